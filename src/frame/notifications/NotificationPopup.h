#pragma once

#include "engine/interface/Label.h"
#include "engine/scene/Persistent.h"

// One notice that appeared.
class NotificationCard : public Component {
public:
	void Setup(const std::string& message) { m_notificationText->setText(message); }
	const std::string& message() const { return m_notificationText->text(); }
	void MarkAsRead() { m_unreadMark->setActive(false); }

private:
	Ref<Label> m_notificationText;
	Ref<Object> m_unreadMark;

	FIELDS(NotificationCard, m_notificationText, m_unreadMark)
};

// Keeps the notices that appeared since the game began, for a player who missed them on the desktop. While some are
// unread, a bell in the main hall leads to them.
class NotificationPopup : public Persistent<NotificationPopup> {
public:
	void OnNotificationsRead();

private:
	using Cards = std::vector<Ref<NotificationCard>>;
	static constexpr std::size_t MAX_NOTIFICATIONS_TO_DISPLAY = 40;

	void created() override;
	void showBell();
	void AddNotification(const std::string& message);
	void drop(Cards::iterator card);

	Ref<Object> m_content, m_notificationIcon;
	Ref<NotificationCard> m_cardPrefab;
	Cards m_cards; // the newest comes last
	bool m_hasReadNotifications = true;

	FIELDS(NotificationPopup, m_content, m_notificationIcon, m_cardPrefab)
	OPERATIONS(NotificationPopup, OnNotificationsRead)
};
