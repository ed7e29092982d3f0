/*
 * Hands a picture of the framed hero to the popup, with a caption that has the hero's name filled
 * into one of several wordings. ButtonActive stores that name, so it has to run before Pic.
 */
#include "avatar/pictures/CatScreenShot.h"

#include "avatar/pictures/TakeScreenshotPopup.h"
#include "avatar/pictures/ZevrinNativeShare.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "engine/assets/Lazy.h"
#include "engine/base/Random.h"

LISTED(CatScreenShot)

void CatScreenShot::ButtonActive(const std::string& catName) {
	m_catname = catName;
	m_button->setActive(true);
}

void CatScreenShot::Pic() {
	lazy<TakeScreenshotPopup>()->Show(Capture(),
	                                  ZevrinNativeShare::withLink(shareText(), ZevrinNativeShare::storeLink()),
	                                  "Share:Cat:PreviewPicture");
}

std::string CatScreenShot::shareText() const {
	constexpr int wordings = 4;
	// Without a name there is nothing to fill a wording with.
	if (m_catname.empty()) return "#tarnwick";
	return filled(ReadXML::getString(ReadXML::Game, joined("share_hero", Random::shared().range(0, wordings))),
	              m_catname);
}
