#pragma once

#include "events/hall/SeasonalThing.h"

class RowList;

// A button in the avatar's editor for each part that the live event shows off.
class PlayerItemEventGameObject : public SeasonalThing {
	void EventCheck() override;

	Ref<RowList> m_buttonHolder;

	FIELDS(PlayerItemEventGameObject, m_buttonHolder)
};
