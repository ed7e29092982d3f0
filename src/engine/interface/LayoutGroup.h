#pragma once

#include "engine/interface/LayoutItem.h"

#include <vector>

// Lays out the rectangles right below its object, in their order, leaving out hidden ones. Switched off, it leaves
// them alone.
class LayoutGroup : public Component, public Content {
public:
	bool needsRect() const override { return true; }
	bool arranges() const override { return true; }

	Insets margins() const { return m_margins; }
	void setMargins(Insets margins) { change(m_margins, margins); }

	// Lays out the objects and all that lies in unbroken rows below them.
	static void arrange(const std::vector<Ref<Object>>& objects);

protected:
	struct Item {
		Ref<Object> object;
		float size = 0;
		float growth = 0;
	};
	virtual void arrange(Axis axis) = 0;
	// With their sizes along the axis. What they get by growing doesn't count.
	std::vector<Item> items(Axis axis, bool allGrow) const;
	// From the left or from the top.
	static void place(Object& child, Axis axis, float start, float size);
	float innerSize(Axis axis) const { return object()->rect().size().*axis - m_margins.size().*axis; }
	float firstMargin(Axis axis) const { return axis == &Vec2::x ? m_margins.left : m_margins.top; }

	template<class T> void change(T& member, T value) {
		member = value;
		object()->rearrange();
	}

private:
	void enabled() override { object()->rearrange(); }
	static void arrange(Object& object, Axis axis);
	static void fit(Object& object, Axis axis);

	Insets m_margins;

	FIELDS(LayoutGroup, m_margins)
};

// One after another.
class LineLayout : public LayoutGroup {
public:
	float wantedSize(Axis axis) override;

protected:
	LineLayout(Axis along, Vec2 align) : m_along(along), m_align(align) {}

private:
	void arrange(Axis axis) override;
	bool fills(Axis axis) const { return axis == &Vec2::x ? m_fillsWidth : m_fillsHeight; }

	Axis m_along;
	float m_spacing = 0;
	Vec2 m_align;               // where they stand in room that is left over, in parts from the lower left
	bool m_fillsWidth = false;  // all get as wide as there is room
	bool m_fillsHeight = false; // all get as high

	FIELDS(LineLayout, m_spacing, m_align, m_fillsWidth, m_fillsHeight)
};

class RowLayout : public LineLayout {
public:
	RowLayout() : LineLayout(&Vec2::x, {0.5f, 0.5f}) {}
	FIELDS(RowLayout)
};

class ColumnLayout : public LineLayout {
public:
	ColumnLayout() : LineLayout(&Vec2::y, {0.5f, 1}) {}
	FIELDS(ColumnLayout)
};

// Cells of one size, row after row.
class GridLayout : public LayoutGroup {
public:
	void setCell(Vec2 cell) { change(m_cell, cell); }
	float wantedSize(Axis axis) override;

private:
	void arrange(Axis axis) override;
	std::size_t columns(std::size_t items) const;
	float length(Axis axis, std::size_t items) const;

	Vec2 m_cell{100, 100};
	Vec2 m_spacing;
	int m_columns = 0;     // 0: as many as there is room for
	bool m_isEven = false; // rows of one length, as far as that can be, in place of full ones
	Vec2 m_align{0.5f, 1};

	FIELDS(GridLayout, m_cell, m_spacing, m_columns, m_isEven, m_align)
};
