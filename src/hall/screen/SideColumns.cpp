/*
 * Places items by their running number, filling the first column and then the free rows of further
 * ones.
 */
#include "hall/screen/SideColumns.h"

#include <algorithm>

LISTED(SideColumns)

SideColumns::Cell SideColumns::cellOf(int index) const {
	// One row more than those taken at the least, so that freeRows below can't be 0.
	const int rows = std::max(static_cast<int>(innerSize(&Vec2::y) / m_cell.y), m_takenRows + 1);
	if (index < rows) return {0, index};
	// With 5 rows, 2 of them taken, index 9 is 4 further: column 2, row 3.
	const int further = index - rows, freeRows = rows - m_takenRows;
	return {1 + further / freeRows, m_takenRows + further % freeRows};
}

void SideColumns::arrange(Axis axis) {
	int index = 0;
	for (const Item& item : items(axis, false)) {
		const Cell cell = cellOf(index++);
		const int inwards = m_fromRight ? -cell.column : cell.column;
		const float start = axis == &Vec2::x ? static_cast<float>(inwards) * m_cell.x + (m_cell.x - item.size) / 2
		                                     : static_cast<float>(cell.row) * m_cell.y;
		place(*item.object, axis, start, item.size);
	}
}
