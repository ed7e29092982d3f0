#pragma once

#include "engine/interface/RectGraphic.h"

// The frame around the control that the keys have reached.
class FocusFrame : public RectGraphic {
public:
	FocusFrame() : RectGraphic(false) { setOrder(10'000); } // nothing beside the control covers it
	Rect area() const override;
	void draw(Batcher& batcher) override;

	FIELDS(FocusFrame)
};
