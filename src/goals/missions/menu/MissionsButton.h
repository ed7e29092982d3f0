#pragma once

#include "engine/scene/Component.h"

// The hall's way to the missions, with a mark while one of them waits to be claimed.
class MissionsButton : public Component {
	void update() override;

	Ref<Object> m_MissionNotif;

	FIELDS(MissionsButton, m_MissionNotif)
};

// The key that opens the missions from any scene, by way of the hall.
class MissionsKey : public Component {
public:
	void Open();

private:
	void started() override;

	static inline bool s_isWanted = false; // by the scene that is being left

	FIELDS(MissionsKey)
	OPERATIONS(MissionsKey, Open)
};
