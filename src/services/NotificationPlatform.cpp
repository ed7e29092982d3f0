/*
 * Holds notices by id until their time comes; each update then hands the due ones to the desktop,
 * or drops them while the player is looking at the game. The same update picks up a tap on a shown
 * notice.
 */
#include "services/NotificationPlatform.h"

#include "engine/application/Platform.h"
#include "engine/base/Clock.h"

LISTED(NotificationPlatform)

void NotificationPlatform::SendNotification(int id, const std::string& message, DateTime fireDate) {
	m_waiting[id] = {message, fireDate};
}

void NotificationPlatform::CancelAllNotifications() {
	m_waiting.clear();
	ClearBadge();
}

void NotificationPlatform::update() {
	if (const auto token = m_desktop.takeTap()) Platform::returnToGame(*token);
	const DateTime now = Clock::now();
	for (auto waiting = m_waiting.begin(); waiting != m_waiting.end();) {
		if (waiting->second.fireDate > now) {
			++waiting;
			continue;
		}
		// A copy, since the erase destroys the entry whose message is still to be shown.
		const auto [id, notice] = *waiting;
		waiting = m_waiting.erase(waiting);
		if (!m_isLookedAt) show(id, notice.message);
	}
}

void NotificationPlatform::show(int id, const std::string& message) {
	if (Platform::hasDesktop()) m_desktop.show(id, "Tarnwick", message);
	OnShown(message);
}
