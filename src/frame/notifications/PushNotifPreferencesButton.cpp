/*
 * Sets the switch from the stored preference each time it is enabled, and hands a new choice
 * straight to LocalPushManager.
 */
#include "frame/notifications/PushNotifPreferencesButton.h"

#include "core/markers/LocalPushManager.h"

LISTED(PushNotifPreferencesButton)

void PushNotifPreferencesButton::enabled() {
	const bool isWanted = LocalPushManager::IsWanted(m_type);
	Log::info(m_type, " result: ", isWanted);
	m_switch->setOn(isWanted);
}

void PushNotifPreferencesButton::SetPreference(bool wanted) {
	Log::info(m_type);
	LocalPushManager::SetPreference(m_type, wanted);
}
