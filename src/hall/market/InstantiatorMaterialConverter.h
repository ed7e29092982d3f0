#pragma once

#include "engine/scene/Object.h"

// The market's stall in the yard, which bears a mark while goods wait to be claimed.
class InstantiatorMaterialConverter : public Component {
	void started() override;
	void showMark();

	Ref<Object> m_worldNotif;

	FIELDS(InstantiatorMaterialConverter, m_worldNotif)
};
