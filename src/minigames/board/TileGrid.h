#pragma once

#include "minigames/board/BoardTile.h"

#include <deque>

// The cells of the match-three board, and which tile lies in each. It keeps every tile that it has made, so that one
// which has left its cell can still be spoken of.
class TileGrid {
public:
	TileGrid(int columns, int rows) : m_columns(columns), m_rows(rows), m_cells(columns * rows) {}
	TileGrid(const TileGrid&) = delete;

	int rows() const { return m_rows; }
	bool holds(Cell cell) const { return cell.x >= 0 && cell.x < m_columns && cell.y >= 0 && cell.y < m_rows; }
	// Null for an empty cell, and beside the board.
	BoardTile* at(Cell cell) const { return holds(cell) ? m_cells[indexOf(cell)] : nullptr; }
	// Column by column, each from the bottom. Empty cells are null.
	const BoardTiles& cells() const { return m_cells; }
	// Also the id of the next one.
	int madeTiles() const { return static_cast<int>(m_tiles.size()); }

	BoardTile& add(Cell cell, int color);
	void move(BoardTile& tile, Cell to);
	void exchange(BoardTile& first, BoardTile& other);
	// Does nothing when it has left already.
	void remove(const BoardTile& tile);

	// How many tiles of a colour follow a cell in one direction, the cell itself not counted.
	int runAfter(Cell cell, Cell direction, int color) const;

private:
	int indexOf(Cell cell) const { return cell.x * m_rows + cell.y; }

	int m_columns, m_rows;
	BoardTiles m_cells;
	std::deque<BoardTile> m_tiles;
};
