#pragma once

#include "minigames/board/TileType.h"

#include <cstdlib>
#include <vector>

// A place on the match-three board: its column from the left, and its row from the bottom.
struct Cell {
	int x = 0, y = 0;

	friend bool operator==(Cell, Cell) = default;
	friend Cell operator+(Cell a, Cell b) { return {a.x + b.x, a.y + b.y}; }
	// In steps along rows and columns.
	int distanceTo(Cell other) const { return std::abs(x - other.x) + std::abs(y - other.y); }
	bool IsAdjacent(Cell other) const { return distanceTo(other) == 1; }
};

namespace Direction {
constexpr Cell Right{1, 0}, Left{-1, 0}, Up{0, 1}, Down{0, -1};
constexpr Cell all[] = {Right, Left, Up, Down};
} // namespace Direction

// A tile as the rules know it. It keeps its last cell when it has left the board.
struct BoardTile {
	// How it came to its cell in the latest step. A special tile is made where the player's tile came to lie.
	enum class TurnAction { None, Fall, Swap };
	static constexpr int noColor = -1, noMatch = -1;

	bool isSpecial() const { return type != TileType::Normal; }
	bool isMatched() const { return match != noMatch; }

	int id = 0; // no two tiles of a game have the same
	Cell cell;
	int color = noColor;
	TileType type = TileType::Normal;
	int clearedColor = noColor; // what a rainbow takes; chance decides unless the player has
	TurnAction turnAction = TurnAction::None;
	int match = noMatch;   // its place among the matches that are being resolved
	bool isFresh = false;  // made by these matches: rockets and bombs pass over it
	bool isQueued = false; // about to go off
	bool isSpent = false;  // it has gone off, or a match has taken it
};

using BoardTiles = std::vector<BoardTile*>;
