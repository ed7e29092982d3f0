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
	const bool isInHall = Scenes::activeName() == "Game" && StateManager::instance().getState() == StateEnum::Mainhall;
	m_notificationIcon->setActive(isInHall && !m_hasReadNotifications);
}

void NotificationPopup::AddNotification(const std::string& message) {
	const Ref<NotificationCard> card = copy(m_cardPrefab, m_content);
	card->object()->setFirstSibling();
	card->Setup(message);
	m_cards.push_back(card);
	if (m_cards.size() > MAX_NOTIFICATIONS_TO_DISPLAY) {
		destroy(m_cards.front()->object());
		m_cards.erase(m_cards.begin());
	}
	m_hasReadNotifications = false;
	showBell();
}

void NotificationPopup::OnNotificationsRead() {
	for (const Ref<NotificationCard>& card : m_cards) card->MarkAsRead();
	m_hasReadNotifications = true;
	showBell();
}
