#pragma once

#include "engine/base/Random.h"
#include "engine/data/Fields.h"
#include "minigames/MinigameSettings.h"
#include "minigames/board/BoardObserver.h"
#include "minigames/board/TileGrid.h"

#include <functional>
#include <map>

// How large a match-three board is, and how many seconds things take on it.
struct BoardLayout {
	int columns = 8, rows = 7;
	int colors = 5; // at least three

	float swapTime = 0.1f;
	float actionWaitTime = 0.05f; // after a swap or a fall
	float fallingSpeed = 1;       // heights of the board a second
	float matchEffectTime = 1;
	float specialTileActivationTime = 0.7f, rainbowTileActivationTime = 0.7f;
	float rocketSpeed = 16; // cells a second

	FIELDS(BoardLayout, columns, rows, colors, swapTime, actionWaitTime, fallingSpeed, matchEffectTime,
	       specialTileActivationTime, rainbowTileActivationTime, rocketSpeed)
};

// The board of one game of match-three. A move sets off a chain of steps: matches vanish, special tiles go off, tiles
// fall, and the board is examined again, until nothing is left to do. Each step is due at a time of the board's own,
// which passes only in advance(): frame by frame on the screen, or all at once in a test.
class MatchThreeBoard {
public:
	enum class BoardState { Setup, Free, Moving };
	// When a rainbow's rays arrive, as a share of its time.
	static constexpr double m_timerSplit = 0.6;

	MatchThreeBoard(const BoardLayout& layout, const MinigameSettings& scores, Random random, BoardObserver& observer);

	// Fills the board, without any run of three.
	void CreateBoard();
	void advance(double seconds);

	BoardState state() const { return m_state; }
	const TileGrid& tiles() const { return m_tiles; }
	// Null for an empty cell, beside the board, and for a tile that is about to go off.
	BoardTile* GetTile(Cell cell) const;
	// What a hint may point at: the special tiles, or else those that a swap brings into a run.
	BoardTiles useableTiles() const;

	// The moves. Each is ignored unless the board is free and the move is one.
	void SwapTile(Cell first, Cell other);
	void ActivateTileFromDoubleClick(Cell cell);

private:
	// The turn loop.
	void after(double seconds, std::function<void()> step);
	void beginMove();
	void examine();
	void settle();
	bool hasMove() const;
	bool canJoinRun(const BoardTile& tile) const;
	BoardTiles tilesWhere(const std::function<bool(const BoardTile&)>& isWanted) const;
	bool CanDoNormalSwap(const BoardTile& first, const BoardTile& other) const;

	// Matches and falling.
	void HandleMatchResults(std::vector<MatchThreeMatch> matches);
	int creationScore(TileType special) const;
	void removeMatched(const std::vector<MatchThreeMatch>& matches);
	void RemoveAndFillInTiles();
	BoardTile* GetTileAbove(Cell cell) const;
	int colorFor(Cell cell, int longestRun, int firstNewId);
	double fall(BoardTile& tile, float fromHeight);
	BoardTile& spawn(Cell cell, int color, float height);

	// Special tiles: SpecialTiles.cpp
	void SwapTileIntoOther(BoardTile& first, BoardTile& other);
	void AddTileToActivate(BoardTile& tile);
	void HandleSpecialTiles(std::size_t next = 0);
	void setOff(BoardTile& special);
	int activationScore(TileType special) const;
	BoardTiles reachOf(BoardTile& special);
	double beginEffect(const BoardTile& special, const BoardTiles& affected);
	double sweep(Cell from, TileType rocket, const BoardTiles& affected, double delay = 0);
	double sweepCross(Cell from, const BoardTiles& affected);
	double blast(const BoardTiles& affected);
	double takeAll(const BoardTiles& affected);
	double makeSpecial(const BoardTiles& affected, TileType pair);
	void DestroyTile(BoardTile& tile, double waitTime);
	void ActivateSpecialTile(BoardTile& tile, double waitTime);
	void waitForEffects(double seconds);
	void endEffects();

	const BoardLayout m_layout;
	const MinigameSettings& m_scores;
	Random m_random;
	BoardObserver& m_observer;

	TileGrid m_tiles;
	BoardState m_state = BoardState::Setup;
	int m_matchChecksSinceSwap = 0; // multiplies what matched tiles score

	double m_now = 0;
	std::multimap<double, std::function<void()>> m_steps; // by when they are due

	BoardTiles m_tilesToActivate;
	BoardTiles m_swept;      // by rockets; special tiles among them leave their cells when the wait is over
	double m_effectsEnd = 0; // of all that have begun
	int m_effectWait = 0;    // the number of the wait for them; 0 while there is none
	int m_effectWaits = 0;
};
