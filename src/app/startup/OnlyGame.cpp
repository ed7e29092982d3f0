#include "app/startup/OnlyGame.h"

#include "engine/application/Platform.h"
#include "engine/base/Files.h"
#include "frame/texts/LocalizationBundleLoader.h"
#include "frame/texts/ReadXML.h"

bool OnlyGame::claim() {
	if (Files::claimDataFolder()) return true;
	ReadXML::LoadSplashscreenLocalization(LocalizationBundleLoader::GetLang());
	Platform::showDialogAndWait(ReadXML::getString(ReadXML::Splashscreen, "save_already_running"),
	                            ReadXML::getString(ReadXML::Splashscreen, "save_already_running_ok"));
	return false;
}
