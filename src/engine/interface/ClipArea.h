#pragma once

#include "engine/draw/Visual.h"

// A window in the interface: nothing below its object shows, or can be tapped, outside of its rectangle.
class ClipArea : public Visual {
public:
	bool needsRect() const override { return true; }
	void surround(Surroundings& surroundings) override;

private:
	Insets m_inset; // lets less through, or more when negative

	FIELDS(ClipArea, m_inset)
};
