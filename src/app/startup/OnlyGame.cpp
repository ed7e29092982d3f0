#include "app/startup/OnlyGame.h"

#include "app/language/LocalizationBundleLoader.h"
#include "core/texts/ReadXML.h"
#include "engine/application/Platform.h"
#include "engine/base/Files.h"

bool OnlyGame::claim() {
	if (Files::claimDataFolder()) return true;
	ReadXML::LoadSplashscreenLocalization(LocalizationBundleLoader::GetLang());
	Platform::showDialogAndWait(ReadXML::getString(ReadXML::Splashscreen, "save_already_running"),
	                            ReadXML::getString(ReadXML::Splashscreen, "save_already_running_ok"));
	return false;
}
