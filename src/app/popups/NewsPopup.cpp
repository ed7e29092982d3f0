#include "app/popups/NewsPopup.h"

#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "events/ZevrinEventManager.h"

LISTED(NewsPopup)

void NewsPopup::Show() {
	Window::Show();
	const ZevrinEventManager::ManagerSettings& events = ZevrinEventManager::getSettings();
	const auto* event = events.GetCurrentEvent() ? events.GetCurrentEvent() : events.GetMostRecentEvent();
	if (!event) return;
	m_banner->setSprite(event->m_newsBanner);
	m_bannerText->setText(ReadXML::getString(event->m_bannerText));
	m_patchNotes->setText(ReadXML::getString(event->m_patchNotes));
	m_patchVersion->setText(filled(ReadXML::getString(ReadXML::Game, "menu_news_version"), event->m_patchVersion));
}
