#pragma once

#include "core/markers/NotificationWrapper.h"

// Tells the player when something is done that takes long, also while another window is in front: one notice of each
// kind, unless that kind is switched off. The player's record keeps those to come, so that they outlast a restart.
// Whoever has given one gives it again whenever the hall opens, in the language that is spoken then.
class LocalPushManager {
public:
	// Takes the place of the kind's last one.
	static void Notification(PushNotifEnum kind, double minutes, const std::string& message);
	// Withdraws the kind's notice, if one is to come.
	static void Cancel(PushNotifEnum kind);
	// Hands all that are still to come to the desktop anew.
	static void ScheduleAllNotifications();
	static void CleanupExpiredNotifications();

	// The kinds that the player wants; all, to begin with. What is still to come of a kind comes even when it is
	// switched off: only new ones are refused.
	static bool IsWanted(PushNotifEnum kind);
	static void SetPreference(PushNotifEnum kind, bool wanted);
};
