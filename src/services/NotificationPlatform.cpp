#include "services/NotificationPlatform.h"

#include "engine/base/Clock.h"

void NotificationPlatform::SendNotification(int id, const std::string& message, DateTime fireDate) {
	m_waiting[id] = {message, fireDate};
}

void NotificationPlatform::CancelAllNotifications() {
	m_waiting.clear();
	ClearBadge();
}

void NotificationPlatform::update() {
	std::erase_if(m_waiting, [this](const auto& waiting) {
		const auto& [id, notice] = waiting;
		if (notice.fireDate > Clock::now()) return false;
		m_desktop.show(id, "Tarnwick", notice.message);
		return true;
	});
}
