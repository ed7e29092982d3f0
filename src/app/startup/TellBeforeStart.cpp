/*
 * Fills a text of the title with values and shows it in a dialog that holds up the caller until it
 * is answered. Both functions load the title's texts themselves first, so they don't depend on a
 * scene having done it.
 */
#include "app/startup/TellBeforeStart.h"

#include "app/language/LocalizationBundleLoader.h"
#include "app/startup/DiskTrouble.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "engine/application/Platform.h"

void tellBeforeStart(const char* textId, const std::string& first, const std::string& second) {
	ReadXML::LoadSplashscreenLocalization(LocalizationBundleLoader::GetLang());
	Platform::showDialogAndWait(filled(ReadXML::getString(ReadXML::Splashscreen, textId), first, second),
	                            ReadXML::getString(ReadXML::Splashscreen, "save_already_running_ok"));
}

bool askToReadAgain(const std::string& file, std::error_code reason) {
	ReadXML::LoadSplashscreenLocalization(LocalizationBundleLoader::GetLang());
	const auto text = [](const char* id) { return ReadXML::getString(ReadXML::Splashscreen, id); };
	// The first button asks for another try and the second declines; the dialog's answer is
	// returned as it is.
	return Platform::showDialogAndWait(filled(text("save_unread"), file, describe(reason)), text("save_unread_again"),
	                                   text("retry_cancel"));
}
