#pragma once

#include "engine/scene/Object.h"

#include <limits>

// One of a Vec2's two numbers: layouts work out all widths before any height, since texts wrap.
using Axis = float Vec2::*;

// A component whose object can take its size from what it shows.
class Content {
public:
	virtual ~Content() = default;
	virtual float wantedSize(Axis axis) = 0;
};

// How an object counts in the row, column or grid that it stands in, where that isn't simply by its own size.
class LayoutItem : public Component {
public:
	bool needsRect() const override { return true; }

	// Negative numbers leave it as it is.
	Vec2 size() const { return m_size; }
	// Its share of the room that is left over.
	Vec2 growth() const { return m_growth; }
	// Stands where it likes.
	bool isLeftOut() const { return m_isLeftOut; }

private:
	Vec2 m_size{-1, -1};
	Vec2 m_growth;
	bool m_isLeftOut = false;

	FIELDS(LayoutItem, m_size, m_growth, m_isLeftOut)
};

// Gives its object the size that its content wants: a text's lines, all that stands in a row.
class FitToContent : public Component {
public:
	bool needsRect() const override { return true; }
	bool arranges() const override { return true; }

	bool fits(Axis axis) const { return isEnabled() && (axis == &Vec2::x ? m_width : m_height); }
	float limit(Axis axis) const { return axis == &Vec2::x ? m_widest : std::numeric_limits<float>::max(); }

private:
	void enabled() override { object()->rearrange(); }

	bool m_width = false;
	bool m_height = true;
	float m_widest = std::numeric_limits<float>::max(); // for texts, which then wrap

	FIELDS(FitToContent, m_width, m_height, m_widest)
};
