#pragma once

#include "minigames/board/MatchThreeMatch.h"

// What the match-three board tells of a game, each thing at the moment at which it begins.
class BoardObserver {
public:
	virtual ~BoardObserver() = default;

	// A move was accepted; points were earned; the board waits for the next move.
	virtual void moveMade() {}
	virtual void scored(int /*points*/) {}
	virtual void settled() {}

	// A new tile waits so many rows above the bottom one, and falls next.
	virtual void tileAdded(const BoardTile&, float /*height*/) {}
	virtual void tileFalls(const BoardTile&, double /*seconds*/) {}
	// The two have changed places, they went there and back, or the first has joined the other.
	virtual void swapped(const BoardTile& /*first*/, const BoardTile& /*other*/) {}
	virtual void swapRefused(const BoardTile& /*first*/, const BoardTile& /*other*/) {}
	virtual void merged(const BoardTile& /*first*/, const BoardTile& /*other*/) {}

	// The step is 1 for the matches that a move makes, and counts up through those that follow from them.
	virtual void matched(const std::vector<MatchThreeMatch>&, int /*cascadeStep*/) {}
	// A special tile is gone, and reaches for these tiles. Its effect takes so many seconds.
	virtual void wentOff(const BoardTile&, const BoardTiles& /*affected*/, double /*seconds*/) {}
	// An effect has taken a tile. This may be told twice.
	virtual void tileDestroyed(const BoardTile&) {}
	// A plain tile has become special: by a rainbow, or because no move was left.
	virtual void tileChanged(const BoardTile&) {}
};
