#pragma once

#include "engine/scene/Component.h"

// The hall's way to the missions, with a mark while one of them waits to be claimed.
class MissionsButton : public Component {
	void update() override;

	Ref<Object> m_MissionNotif;

	FIELDS(MissionsButton, m_MissionNotif)
};
