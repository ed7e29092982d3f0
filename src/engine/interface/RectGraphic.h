#pragma once

#include "engine/draw/Graphic.h"

// A graphic that fills its object's rectangle. One that takes taps covers what lies behind it.
class RectGraphic : public Graphic {
public:
	bool needsRect() const override { return true; }
	Rect area() const override;

	bool takesTaps() const { return m_takesTaps; }
	void setTakesTaps(bool takes) { m_takesTaps = takes; }

	// How a control shows its state; multiplies the graphic's own colour.
	void setStateColor(Color color) { m_stateColor = color; }

protected:
	explicit RectGraphic(bool takesTaps) : m_takesTaps(takesTaps) {}
	Color stateColor() const { return m_stateColor; }

private:
	bool m_takesTaps;
	Color m_stateColor;

	FIELDS(RectGraphic, m_takesTaps)
	OPERATIONS(RectGraphic, setTakesTaps)
};
