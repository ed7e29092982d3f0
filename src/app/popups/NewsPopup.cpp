/*
 * Fills the news window each time it is shown, from the current event or, between events, from the
 * most recent one.
 */
#include "app/popups/NewsPopup.h"

#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "events/ZevrinEventManager.h"

LISTED(NewsPopup)

void NewsPopup::Show() {
	Window::Show();
	const ZevrinEventManager::ManagerSettings& events = ZevrinEventManager::getSettings();
	const auto* current = events.GetCurrentEvent();
	const auto* event = current ? current : events.GetMostRecentEvent();
	// Without an event the window is already open and keeps the contents it had.
	if (!event) return;
	m_banner->setSprite(event->m_newsBanner);
	m_bannerText->setText(ReadXML::getString(event->m_bannerText));
	const std::string notes = ReadXML::getString(event->m_patchNotes);
	const std::string past = ReadXML::getString(ReadXML::Game, "menu_news_past");
	// An event that is over has its notes put below the "menu_news_past" text.
	m_patchNotes->setText(current ? notes : joined(past, "\n", notes));
	m_patchVersion->setText(filled(ReadXML::getString(ReadXML::Game, "menu_news_version"), event->m_patchVersion));
}
