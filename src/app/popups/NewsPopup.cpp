#include "app/popups/NewsPopup.h"

#include "core/Player.h"
#include "core/settings/GarrisonSettings.h"
#include "events/ZevrinEventManager.h"
#include "frame/popups/PopupFlowManager.h"
#include "frame/texts/Filled.h"
#include "frame/texts/ReadXML.h"

LISTED(NewsPopup)

void NewsPopup::created() {
	if (m_popupFlowManager) m_popupFlowManager->AddListener(this, &NewsPopup::internalStart);
}

void NewsPopup::internalStart() {
	const std::string& version = GarrisonSettings::instance().m_versionCode;
	std::string& lastShown = Player::instance().m_lastShownNewsVersion;
	if (lastShown == version) return m_popupFlowManager->NextPopup(false);
	lastShown = version;
	showNews();
}

void NewsPopup::showNews() {
	Show();
	const ZevrinEventManager::ManagerSettings& events = ZevrinEventManager::getSettings();
	const auto* event = events.GetCurrentEvent() ? events.GetCurrentEvent() : events.GetMostRecentEvent();
	if (!event) return;
	m_banner->setSprite(event->m_newsBanner);
	m_bannerText->setText(ReadXML::getString(event->m_bannerText));
	m_patchNotes->setText(ReadXML::getString(event->m_patchNotes));
	m_patchVersion->setText(filled(ReadXML::getString(ReadXML::Game, "menu_news_version"), event->m_patchVersion));
}

void NewsPopup::hideNews() {
	Hide();
	if (m_popupFlowManager) m_popupFlowManager->NextPopup(true);
	destroy(object());
}
