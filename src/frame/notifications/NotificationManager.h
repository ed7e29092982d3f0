#pragma once

#include "avatar/CustomizePart.h"
#include "frame/notifications/NotificationWrapper.h"

#include <map>
#include <string>
#include <vector>

// What is new to look at, until the player has seen it.
class NotificationManager {
private:
	std::map<std::string, CustomizePart> m_unhclaimedPlayerItems; // parts of the avatar, by id
	std::vector<std::string> unlockedAlchemyFormulas;
	std::vector<NotificationWrapper> localNotifications;

	FIELDS(NotificationManager, m_unhclaimedPlayerItems, unlockedAlchemyFormulas, localNotifications)
};
