#pragma once

#include "engine/base/DateTime.h"
#include "engine/scene/Persistent.h"
#include "services/DesktopNotices.h"

#include <map>

// Shows notices on the player's desktop when their time comes, at most one for each id, unless the player is looking at
// the game. It can only do so while the game runs; no program waits for them when it is closed.
class NotificationPlatform : public Persistent<NotificationPlatform> {
public:
	// Takes the place of the one with the same id.
	void SendNotification(int id, const std::string& message, DateTime fireDate);
	void CancelAllNotifications();
	// Takes away what is shown; what waits stays.
	void ClearBadge() { m_desktop.closeAll(); }
	// What the desktop shows.
	Event<std::string> OnShown;

private:
	struct Notice {
		std::string message;
		DateTime fireDate;
	};
	void update() override;
	void show(int id, const std::string& message);
	void focusChanged(bool focused) override { m_isLookedAt = focused; }
	void quitting() override { ClearBadge(); } // a tap couldn't bring the game back any more

	std::map<int, Notice> m_waiting;
	DesktopNotices m_desktop;
	bool m_isLookedAt = true;

	FIELDS(NotificationPlatform)
};
