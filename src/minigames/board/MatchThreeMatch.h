#pragma once

#include "minigames/board/BoardTile.h"

// Tiles of one colour in a line of three or more, or in lines that cross.
class MatchThreeMatch {
public:
	enum class MatchType { None, Horizontal, Vertical, Cross };
	static constexpr int RC_CLEAR_COUNT = 4, COLOR_CLEAR_COUNT = 5; // in a line, for a rocket and for a rainbow

	// Once all its tiles are known: what it leaves behind, and where.
	void decide();
	bool makesSpecial() const { return matchResult != TileType::Normal; }

	MatchType matchType = MatchType::None;
	BoardTiles tiles; // in the order in which they were found
	TileType matchResult = TileType::Normal;
	BoardTile* originTile = nullptr; // becomes the special tile

private:
	TileType result() const;
	bool hasLineOfFive() const;
	BoardTile* origin() const;
	BoardTile* firstThat(BoardTile::TurnAction came) const;
	BoardTile* GetIntersectingTile() const;
	BoardTile* GetTileCrossing(BoardTile* start, Cell direction) const;
	BoardTile* tileAt(Cell cell) const;
};
