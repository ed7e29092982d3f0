#pragma once

#include "engine/interface/AuthoredEvent.h"
#include "engine/interface/PointerTarget.h"

// Lets a tap through to what lies under it, after saying that there was one.
class ClickThrough : public PointerTarget {
public:
	AuthoredEvent<> m_callback;

	void clicked(Vec2 point) override;

private:
	int m_index = 1; // which of all that lies there gets the tap, counted from the front, where this is 0

	FIELDS(ClickThrough, m_callback, m_index)
};
