/*
 * Turns each message from the NotificationPlatform into a card and keeps the cards in m_cards,
 * oldest first. The bell depends on the scene, the game's state and m_hasReadNotifications, so
 * showBell runs whenever one of these changes.
 */
#include "frame/notifications/NotificationPopup.h"

#include "engine/scene/Scenes.h"
#include "frame/StateManager.h"
#include "services/NotificationPlatform.h"

LISTED(NotificationCard)
LISTED(NotificationPopup)

void NotificationPopup::created() {
	Persistent::created();
	NotificationPlatform::instance().OnShown.add(this, &NotificationPopup::AddNotification);
	StateManager::instance().OnStateChanged.add(this, &NotificationPopup::showBell);
	Scenes::OnLoaded.add(this, &NotificationPopup::showBell);
}

void NotificationPopup::showBell() {
	// The state alone isn't enough, since it may say Mainhall while another scene is active.
	const bool isInHall = Scenes::activeName() == "Game" && StateManager::instance().getState() == StateEnum::Mainhall;
	m_notificationIcon->setActive(isInHall && !m_hasReadNotifications);
}

// What is said again takes the place of what was said before.
void NotificationPopup::AddNotification(const std::string& message) {
	const auto same = std::ranges::find_if(m_cards, [&](const auto& card) { return card->message() == message; });
	if (same != m_cards.end()) drop(same);
	const Ref<NotificationCard> card = copy(m_cardPrefab, m_content);
	// On screen the newest card comes first, while in m_cards it comes last.
	card->object()->setFirstSibling();
	card->Setup(message);
	m_cards.push_back(card);
	// The 41st card pushes out the one at the front, which is the oldest.
	if (m_cards.size() > MAX_NOTIFICATIONS_TO_DISPLAY) drop(m_cards.begin());
	m_hasReadNotifications = false;
	showBell();
}

void NotificationPopup::drop(Cards::iterator card) {
	// The object goes before the entry, because erasing makes the iterator invalid.
	destroy((*card)->object());
	m_cards.erase(card);
}

void NotificationPopup::OnNotificationsRead() {
	// The cards stay in the list and lose only their unread marks.
	for (const Ref<NotificationCard>& card : m_cards) card->MarkAsRead();
	m_hasReadNotifications = true;
	showBell();
}
