#pragma once

#include "core/markers/NotificationWrapper.h"
#include "engine/interface/Toggle.h"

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
