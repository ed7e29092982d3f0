#include "frame/notifications/PushNotifPreferencesButton.h"

#include "core/markers/LocalPushManager.h"

LISTED(PushNotifPreferencesButton)

void PushNotifPreferencesButton::enabled() { m_switch->setOn(LocalPushManager::IsWanted(m_type)); }

void PushNotifPreferencesButton::SetPreference(bool wanted) { LocalPushManager::SetPreference(m_type, wanted); }
