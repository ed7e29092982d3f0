/*
 * Puts the caption on the clipboard, opens the picture in another program and tells the player how
 * that went.
 */
#include "avatar/pictures/ZevrinNativeShare.h"

#include "core/settings/Zevrin_PlatformSettings.h"
#include "core/texts/ReadXML.h"
#include "engine/application/Platform.h"
#include "engine/assets/Assets.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"

void ZevrinNativeShare::Share(const std::string& shareText, const std::filesystem::path& imagePath) {
	// This comes first, so the words are ready to paste even if no program opens the picture.
	Platform::setClipboard(shareText);
	const char* outcome = Platform::openFile(imagePath) ? "share_opened" : "share_noProgram";
	GlobalErrorTooltipManager::instance().hideTooltip();
	GlobalErrorTooltipManager::instance().showTooltip(ReadXML::getString(ReadXML::Game, outcome),
	                                                  2 * ErrorTooltip::s_usualLife);
}

const std::string& ZevrinNativeShare::storeLink() { return Assets::settings<Zevrin_PlatformSettings>().m_storeLink; }

std::string ZevrinNativeShare::withLink(const std::string& text, const std::string& link) {
	// Without a link the text stays as it is, with no space added at its end.
	return link.empty() ? text : text + " " + link;
}
