/*
 * Chooses what a finished match leaves behind, and which of its tiles becomes that. The result is
 * found first, from shape and count, because the search for the origin reads it. A swapped tile is
 * preferred, then the crossing of a cross, then a fallen tile, then a fixed place in the list,
 * which must not be empty.
 */
#include "minigames/board/MatchThreeMatch.h"

#include <algorithm>
#include <cmath>

void MatchThreeMatch::decide() {
	matchResult = result();
	originTile = origin();
}

// A rocket flies across the line that made it.
TileType MatchThreeMatch::result() const {
	const int count = static_cast<int>(tiles.size());
	// Two lines of three that share a tile come to five, so that count gives a bomb without a look
	// at the lines.
	if (matchType == MatchType::Cross)
		return count != COLOR_CLEAR_COUNT && hasLineOfFive() ? TileType::Rainbow : TileType::Bomb;
	if (count >= COLOR_CLEAR_COUNT) return TileType::Rainbow;
	if (count < RC_CLEAR_COUNT) return TileType::Normal;
	return matchType == MatchType::Horizontal ? TileType::ColumnRocket : TileType::RowRocket;
}

bool MatchThreeMatch::hasLineOfFive() const {
	return std::ranges::any_of(tiles, [this](const BoardTile* tile) {
		const auto sharing = [&](int Cell::*line) {
			return std::ranges::count(tiles, tile->cell.*line, [line](BoardTile* other) { return other->cell.*line; });
		};
		return std::max(sharing(&Cell::x), sharing(&Cell::y)) >= COLOR_CLEAR_COUNT;
	});
}

BoardTile* MatchThreeMatch::origin() const {
	if (!makesSpecial()) return tiles.front();
	if (BoardTile* swapped = firstThat(BoardTile::TurnAction::Swap)) return swapped;
	if (matchType == MatchType::Cross) return GetIntersectingTile();
	if (BoardTile* fallen = firstThat(BoardTile::TurnAction::Fall)) return fallen;
	// For five tiles, 2.5 rounds to the even 2 in the default mode, the middle of a line listed
	// end to end.
	if (matchResult == TileType::Rainbow) return tiles[std::lrint(static_cast<double>(tiles.size()) / 2)];
	return tiles[matchResult == TileType::RowRocket ? 1 : 0];
}

BoardTile* MatchThreeMatch::firstThat(BoardTile::TurnAction came) const {
	const auto found = std::ranges::find(tiles, came, &BoardTile::turnAction);
	return found == tiles.end() ? nullptr : *found;
}

BoardTile* MatchThreeMatch::GetIntersectingTile() const {
	// A branch found at the start itself is passed over below, so the corner of an L comes from
	// the last return.
	BoardTile* start =
	    std::ranges::min(tiles, {}, [](BoardTile* tile) { return std::pair(tile->cell.x, tile->cell.y); });
	for (const Cell direction : Direction::all) {
		if (BoardTile* crossing = GetTileCrossing(start, direction); crossing && crossing != start) return crossing;
	}
	return start;
}

// The first tile on the way from which the match branches off.
BoardTile* MatchThreeMatch::GetTileCrossing(BoardTile* start, Cell direction) const {
	// A step of {0, 1} has the sides {1, 0} and {-1, 0}.
	const Cell side{direction.y, direction.x}, otherSide{-direction.y, -direction.x};
	for (BoardTile* tile = start; tile; tile = tileAt(tile->cell + direction)) {
		if (tileAt(tile->cell + side) || tileAt(tile->cell + otherSide)) return tile;
	}
	return nullptr;
}

BoardTile* MatchThreeMatch::tileAt(Cell cell) const {
	const auto found = std::ranges::find(tiles, cell, &BoardTile::cell);
	return found == tiles.end() ? nullptr : *found;
}
