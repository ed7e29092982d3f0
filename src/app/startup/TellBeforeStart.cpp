#include "app/startup/TellBeforeStart.h"

#include "app/language/LocalizationBundleLoader.h"
#include "core/texts/ReadXML.h"
#include "engine/application/Platform.h"

void tellBeforeStart(const char* textId) {
	ReadXML::LoadSplashscreenLocalization(LocalizationBundleLoader::GetLang());
	Platform::showDialogAndWait(ReadXML::getString(ReadXML::Splashscreen, textId),
	                            ReadXML::getString(ReadXML::Splashscreen, "save_already_running_ok"));
}
