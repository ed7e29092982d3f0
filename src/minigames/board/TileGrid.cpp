/*
 * Keeps the table of cells and the cell noted in each tile in step. A deque holds the tiles, so
 * pointers to them outlast later additions.
 */
#include "minigames/board/TileGrid.h"

#include <utility>

BoardTile& TileGrid::add(Cell cell, int color) {
	m_tiles.push_back({madeTiles(), cell, color});
	return *(m_cells[indexOf(cell)] = &m_tiles.back());
}

void TileGrid::move(BoardTile& tile, Cell to) {
	remove(tile);
	tile.cell = to;
	m_cells[indexOf(to)] = &tile;
}

void TileGrid::exchange(BoardTile& first, BoardTile& other) {
	// The table goes first, while both tiles still name their old cells.
	std::swap(m_cells[indexOf(first.cell)], m_cells[indexOf(other.cell)]);
	std::swap(first.cell, other.cell);
}

void TileGrid::remove(const BoardTile& tile) {
	if (at(tile.cell) == &tile) m_cells[indexOf(tile.cell)] = nullptr;
}

int TileGrid::runAfter(Cell cell, Cell direction, int color) const {
	for (int length = 0;; ++length) {
		cell = cell + direction;
		const BoardTile* tile = at(cell);
		if (!tile || tile->color != color) return length;
	}
}
