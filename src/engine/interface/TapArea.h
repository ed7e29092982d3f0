#pragma once

#include "engine/interface/AuthoredEvent.h"
#include "engine/interface/PointerTarget.h"

// An area that answers the pointer without looking like a button: the shade behind a window, a whole scene.
class TapArea : public PointerTarget {
public:
	AuthoredEvent<> OnPress, OnClick;

	bool needsRect() const override { return true; }
	void pressed(Vec2) override { OnPress(); }
	void clicked(Vec2) override { OnClick(); }

	FIELDS(TapArea, OnPress, OnClick)
};
