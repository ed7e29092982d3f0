#pragma once

#include "engine/interface/LayoutGroup.h"

// Hangs the buttons at a side of the main screen one below the other, and begins a further column towards the middle
// of the screen whenever one is full.
class SideColumns : public LayoutGroup {
public:
	float wantedSize(Axis axis) override { return object()->rect().size().*axis; }

private:
	struct Cell {
		int column = 0;
		int row = 0;
	};
	void arrange(Axis axis) override;
	Cell cellOf(int index) const;

	Vec2 m_cell{148, 160}; // a button and the words under it
	bool m_fromRight = false;
	int m_takenRows = 0; // at the top of the further columns, where something else lies

	FIELDS(SideColumns, m_cell, m_fromRight, m_takenRows)
};
