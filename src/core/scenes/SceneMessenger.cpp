#include "core/scenes/SceneMessenger.h"

#include "core/Player.h"
#include "core/markers/LocalPushManager.h"
#include "engine/data/Preferences.h"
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

// The former file goes with it, since a sync tool may leave nothing else of the garrison.
void SceneMessenger::quitting() {
	if (Player::canSave()) Preferences::instance().renewFormer();
	Player::SaveNow();
}
