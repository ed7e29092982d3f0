#pragma once

#include "engine/scene/Object.h"

// Marks the hall's VIP button while the first VIP days wait to be claimed.
class InstantiatorVIP_Popup : public Component {
	void created() override;
	void bindToPlayer();
	void showMark();

	Ref<Object> m_buttonNotif;

	FIELDS(InstantiatorVIP_Popup, m_buttonNotif)
};
