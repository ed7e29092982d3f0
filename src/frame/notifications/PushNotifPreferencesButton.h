#pragma once

#include "engine/interface/Toggle.h"
#include "frame/notifications/NotificationWrapper.h"

// The switch for one kind of notice, which shows whether the player wants it.
class PushNotifPreferencesButton : public Component {
public:
	void SetPreference(bool wanted);

private:
	void enabled() override;

	PushNotifEnum m_type = PushNotifEnum::Alchemy;
	Ref<Toggle> m_switch;

	FIELDS(PushNotifPreferencesButton, m_type, m_switch)
	OPERATIONS(PushNotifPreferencesButton, SetPreference)
};
