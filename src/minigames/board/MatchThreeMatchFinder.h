#pragma once

#include "minigames/board/MatchThreeMatch.h"
#include "minigames/board/TileGrid.h"

// Finds the runs of three or more tiles of one colour, and joins those that cross.
class MatchThreeMatchFinder {
public:
	static constexpr int MIN_MATCH_LENGTH = 3;

	// Each with its result and its origin. Their tiles are marked as matched.
	static std::vector<MatchThreeMatch> FindAllMatches(TileGrid& grid);
	// Whether a tile would lie in a run if it changed places with its neighbour.
	static bool wouldMatch(const TileGrid& grid, const BoardTile& tile, Cell neighbour);

private:
	using MatchType = MatchThreeMatch::MatchType;
	explicit MatchThreeMatchFinder(TileGrid& grid) : m_grid(grid) {}

	void CheckTileForMatch(BoardTile& tile);
	void followRun(BoardTile& start, Cell direction);
	void addRun(BoardTile& start, Cell direction, int length);
	void join(int match, const BoardTiles& tiles, MatchType line);
	MatchType typeOf(const BoardTile& tile) const;

	TileGrid& m_grid;
	std::vector<MatchThreeMatch> m_matches;
	int m_growing = 0; // the place of the match that the present cell begins, which is made when it gets tiles
};
