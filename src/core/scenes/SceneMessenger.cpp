#include "core/scenes/SceneMessenger.h"

#include "core/Player.h"
#include "core/markers/LocalPushManager.h"
#include "services/NotificationPlatform.h"

LISTED(SceneMessenger)

void SceneMessenger::created() {
	Persistent::created();
	Player::OnPlayerLoaded.add({this, [] {
		                            if (Player::isLoaded) LocalPushManager::ScheduleAllNotifications();
	                            }});
}

void SceneMessenger::focusChanged(bool focused) {
	Log::info(focused ? "-----------------FOCUSED" : "-----------------UNFOCUSED");
	Player::SaveNow();
	if (!focused) return;
	Log::info("App regained focus — clearing displayed notifications");
	NotificationPlatform::instance().ClearBadge();
}

void SceneMessenger::quitting() { Player::SaveNow(); }
