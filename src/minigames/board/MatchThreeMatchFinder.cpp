/*
 * Scans the grid cell by cell and gathers runs of one colour into matches. A run that is long
 * enough is added to a match, and the tiles it brought are then asked for runs across it, so a
 * match grows by recursion. Each tile carries the index of its match, which is how a later run
 * finds the one it touches.
 */
#include "minigames/board/MatchThreeMatchFinder.h"

std::vector<MatchThreeMatch> MatchThreeMatchFinder::FindAllMatches(TileGrid& grid) {
	MatchThreeMatchFinder finder(grid);
	for (BoardTile* tile : grid.cells()) {
		finder.m_growing = static_cast<int>(finder.m_matches.size());
		if (tile) finder.CheckTileForMatch(*tile);
	}
	// Waits for the whole scan, since a later run can still add tiles to an earlier match or turn
	// it into a cross.
	for (MatchThreeMatch& match : finder.m_matches) match.decide();
	return std::move(finder.m_matches);
}

bool MatchThreeMatchFinder::wouldMatch(const TileGrid& grid, const BoardTile& tile, Cell neighbour) {
	if (grid.at(neighbour)->color == tile.color) return false;
	const auto run = [&](Cell direction) {
		// After the swap the tile's old cell holds the neighbour's colour, so nothing is counted
		// that way. Two matching tiles to the left and none to the right give 2 + 1 + 0 = 3, a
		// match.
		return neighbour + direction == tile.cell ? 0 : grid.runAfter(neighbour, direction, tile.color);
	};
	return run(Direction::Left) + 1 + run(Direction::Right) >= MIN_MATCH_LENGTH ||
	       run(Direction::Down) + 1 + run(Direction::Up) >= MIN_MATCH_LENGTH;
}

// A tile that lies in a line already is only asked for a line across it.
void MatchThreeMatchFinder::CheckTileForMatch(BoardTile& tile) {
	if (tile.isSpecial()) return;
	if (!tile.isMatched() || typeOf(tile) == MatchType::Vertical) {
		followRun(tile, Direction::Left);
		followRun(tile, Direction::Right);
	}
	if (!tile.isMatched() || typeOf(tile) == MatchType::Horizontal) {
		followRun(tile, Direction::Up);
		followRun(tile, Direction::Down);
	}
}

void MatchThreeMatchFinder::followRun(BoardTile& start, Cell direction) {
	const int length = 1 + m_grid.runAfter(start.cell, direction, start.color);
	if (length < MIN_MATCH_LENGTH) return;
	const auto size = [this] { return m_growing < std::ssize(m_matches) ? m_matches[m_growing].tiles.size() : 0; };
	const std::size_t before = size();
	addRun(start, direction, length);
	// The size is read anew on each pass because nested calls append to the same list. When the
	// run went to another match, the size stays as it was and nothing is visited.
	for (std::size_t i = before + 1; i < size(); ++i) CheckTileForMatch(*m_matches[m_growing].tiles[i]);
}

// A run with three free tiles is the growing match's. Fewer go to the match that the run touches.
void MatchThreeMatchFinder::addRun(BoardTile& start, Cell direction, int length) {
	const MatchType line = direction.y == 0 ? MatchType::Horizontal : MatchType::Vertical;
	BoardTiles free;
	int touched = start.match;
	for (Cell cell = start.cell; length-- > 0; cell = cell + direction) {
		BoardTile* tile = m_grid.at(cell);
		if (!tile->isMatched())
			free.push_back(tile);
		else if (line == MatchType::Vertical)
			touched = tile->match;
	}
	if (std::ssize(free) >= MIN_MATCH_LENGTH)
		join(m_growing, free, line);
	else if (touched != BoardTile::noMatch)
		join(touched, free, line);
}

void MatchThreeMatchFinder::join(int place, const BoardTiles& tiles, MatchType line) {
	if (place == std::ssize(m_matches)) m_matches.emplace_back();
	// Taken only after a match may have been appended, which can move the others in memory.
	MatchThreeMatch& match = m_matches[place];
	// A cross stays a cross, as no single line equals it.
	match.matchType = match.matchType == MatchType::None || match.matchType == line ? line : MatchType::Cross;
	for (BoardTile* tile : tiles) {
		tile->match = place;
		match.tiles.push_back(tile);
	}
}

MatchThreeMatch::MatchType MatchThreeMatchFinder::typeOf(const BoardTile& tile) const {
	return m_matches[tile.match].matchType;
}
