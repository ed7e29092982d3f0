#include "app/startup/TellBeforeStart.h"

#include "app/language/LocalizationBundleLoader.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "engine/application/Platform.h"

void tellBeforeStart(const char* textId, const std::string& first, const std::string& second) {
	ReadXML::LoadSplashscreenLocalization(LocalizationBundleLoader::GetLang());
	Platform::showDialogAndWait(filled(ReadXML::getString(ReadXML::Splashscreen, textId), first, second),
	                            ReadXML::getString(ReadXML::Splashscreen, "save_already_running_ok"));
}
