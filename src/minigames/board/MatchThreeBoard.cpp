/*
 * Runs a match-three game as a queue of timed steps. A move changes the grid at once and queues
 * examine(), which resolves matches, then special tiles, and calls settle() when neither is left.
 * Removed tiles leave holes that RemoveAndFillInTiles() closes before it queues the next
 * examine(). The observer hears of each change as it begins, while the waits between steps leave
 * time to show it. Moves are accepted only in the Free state, which settle() alone restores.
 */
#include "minigames/board/MatchThreeBoard.h"

#include "minigames/board/MatchThreeMatchFinder.h"

#include <algorithm>

MatchThreeBoard::MatchThreeBoard(const BoardLayout& layout, const MinigameSettings& scores, Random random,
                                 BoardObserver& observer)
    : m_layout(layout), m_scores(scores), m_random(random), m_observer(observer), m_tiles(layout.columns, layout.rows) {
}

// Tiles drop in one after the other, column by column.
void MatchThreeBoard::CreateBoard() {
	constexpr double pause = 0.01;
	double start = 0;
	for (int x = 0; x < m_layout.columns; ++x) {
		for (int y = 0; y < m_layout.rows; ++y, start += pause) {
			const auto height = static_cast<float>(m_layout.rows + y);
			// With 0 as the first new id every tile counts as new, so a colour that already lies
			// twice in a row to the left or below is refused.
			BoardTile& tile = spawn({x, y}, colorFor({x, y}, 2, 0), height);
			after(start, [this, &tile, height] { fall(tile, height); });
		}
	}
	// Each tile falls the full height of the board, which takes 1 / fallingSpeed whatever its row.
	// The start time is by now one pause past the last tile's, so all have landed.
	after(start + 1 / m_layout.fallingSpeed, [this] { examine(); });
}

void MatchThreeBoard::advance(double seconds) {
	const double until = m_now + seconds;
	while (!m_steps.empty() && m_steps.begin()->first <= until) {
		// Taken out before it runs, because a step may queue others. The clock is set to the
		// step's own due time, so follow-ups do not drift with the frame length: in advance(1), a
		// step due after 0.3 that queues another for 0.5 later still sees that one run, at 0.8.
		const auto step = m_steps.extract(m_steps.begin());
		m_now = step.key();
		step.mapped()();
	}
	m_now = until;
}

void MatchThreeBoard::after(double seconds, std::function<void()> step) {
	m_steps.emplace(m_now + seconds, std::move(step));
}

BoardTile* MatchThreeBoard::GetTile(Cell cell) const {
	BoardTile* tile = m_tiles.at(cell);
	return tile && !tile->isQueued ? tile : nullptr;
}

// Moves.

void MatchThreeBoard::SwapTile(Cell firstCell, Cell otherCell) {
	BoardTile *first = GetTile(firstCell), *other = GetTile(otherCell);
	if (m_state != BoardState::Free || !first || !other || !firstCell.IsAdjacent(otherCell)) return;
	if (!first->isSpecial() && !other->isSpecial() && !CanDoNormalSwap(*first, *other)) {
		// The grid stays as it is; the board is only blocked while the tiles go there and back.
		m_state = BoardState::Moving;
		m_observer.swapRefused(*first, *other);
		return after(2 * m_layout.swapTime, [this] { settle(); });
	}

	beginMove();
	first->turnAction = other->turnAction = BoardTile::TurnAction::Swap;
	if (first->isSpecial() && other->isSpecial()) return SwapTileIntoOther(*first, *other);
	for (const auto& [tile, partner] : {std::pair(first, other), std::pair(other, first)}) {
		if (!tile->isSpecial()) continue;
		// Set before the tiles change places, so that a rainbow takes the colour it was swapped
		// with. A special tile needs no match to be swapped.
		tile->clearedColor = partner->color;
		AddTileToActivate(*tile);
	}
	m_tiles.exchange(*first, *other);
	m_observer.swapped(*first, *other);
	after(m_layout.swapTime + m_layout.actionWaitTime, [this] { examine(); });
}

// A rainbow has to be told its colour, by a swap.
void MatchThreeBoard::ActivateTileFromDoubleClick(Cell cell) {
	BoardTile* tile = GetTile(cell);
	if (m_state != BoardState::Free || !tile || !tile->isSpecial() || tile->type == TileType::Rainbow) return;
	beginMove();
	AddTileToActivate(*tile);
	after(0.01, [this] { examine(); });
}

void MatchThreeBoard::beginMove() {
	m_state = BoardState::Moving;
	m_matchChecksSinceSwap = 1;
	m_observer.moveMade();
}

bool MatchThreeBoard::CanDoNormalSwap(const BoardTile& first, const BoardTile& other) const {
	return MatchThreeMatchFinder::wouldMatch(m_tiles, first, other.cell) ||
	       MatchThreeMatchFinder::wouldMatch(m_tiles, other, first.cell);
}

// The turn loop.

// Matches go first; special tiles wait for them.
void MatchThreeBoard::examine() {
	std::vector<MatchThreeMatch> matches = MatchThreeMatchFinder::FindAllMatches(m_tiles);
	if (!matches.empty()) return HandleMatchResults(std::move(matches));
	m_tilesToActivate.empty() ? settle() : HandleSpecialTiles();
}

// A board without a move gets a rocket, which keeps its colour.
void MatchThreeBoard::settle() {
	// Needs a full board: hasMove() looks into each cell's tile without a null check. When it
	// finds no move there is no special tile either, so the gift replaces a plain one and is
	// itself the next move.
	if (!hasMove()) {
		BoardTile& gift = *m_random.pick(m_tiles.cells());
		gift.type = TileType::RowRocket;
		m_observer.tileChanged(gift);
	}
	m_state = BoardState::Free;
	m_observer.settled();
}

bool MatchThreeBoard::hasMove() const {
	return std::ranges::any_of(m_tiles.cells(),
	                           [this](const BoardTile* tile) { return tile->isSpecial() || canJoinRun(*tile); });
}

bool MatchThreeBoard::canJoinRun(const BoardTile& tile) const {
	// Tries the tile in each neighbouring cell; those beside the board hold no tile and are
	// skipped.
	for (const Cell direction : Direction::all) {
		const Cell neighbour = tile.cell + direction;
		if (m_tiles.at(neighbour) && MatchThreeMatchFinder::wouldMatch(m_tiles, tile, neighbour)) return true;
	}
	return false;
}

BoardTiles MatchThreeBoard::useableTiles() const {
	const BoardTiles specials = tilesWhere(&BoardTile::isSpecial);
	return !specials.empty() ? specials : tilesWhere([this](const BoardTile& tile) { return canJoinRun(tile); });
}

BoardTiles MatchThreeBoard::tilesWhere(const std::function<bool(const BoardTile&)>& isWanted) const {
	BoardTiles tiles;
	for (BoardTile* tile : m_tiles.cells()) {
		if (tile && isWanted(*tile)) tiles.push_back(tile);
	}
	return tiles;
}

// Matches.

void MatchThreeBoard::HandleMatchResults(std::vector<MatchThreeMatch> matches) {
	m_observer.matched(matches, m_matchChecksSinceSwap);
	for (const MatchThreeMatch& match : matches) {
		if (!match.makesSpecial()) continue;
		BoardTile& origin = *match.originTile;
		origin.type = match.matchResult;
		origin.color = BoardTile::noColor;
		// No longer counted as matched, the new special tile is passed over by removeMatched() and
		// stays on the board, though it is still listed in its match.
		origin.match = BoardTile::noMatch;
		origin.isFresh = true;
		m_observer.scored(creationScore(origin.type));
	}
	after(m_layout.matchEffectTime, [this, matches = std::move(matches)] {
		removeMatched(matches);
		// Raised only after the removal, so these tiles score by the current step: at 60 a tile,
		// 60 in the first step, 120 in the second. Waiting special tiles go off before anything
		// falls.
		++m_matchChecksSinceSwap;
		m_tilesToActivate.empty() ? RemoveAndFillInTiles() : HandleSpecialTiles();
	});
}

int MatchThreeBoard::creationScore(TileType special) const {
	if (special == TileType::Bomb) return m_scores.m_bombCreateScore;
	return special == TileType::Rainbow ? m_scores.m_rainbowCreateScore : m_scores.m_rocketCreateScore;
}

void MatchThreeBoard::removeMatched(const std::vector<MatchThreeMatch>& matches) {
	for (const MatchThreeMatch& match : matches) {
		for (BoardTile* tile : match.tiles) {
			if (!tile->isMatched()) continue;
			tile->isSpent = true;
			m_tiles.remove(*tile);
			m_observer.scored(m_scores.m_scorePerTile * m_matchChecksSinceSwap);
		}
	}
}

// Falling.

// New tiles make no run among themselves, unless a quarter of the board is empty: then they may make one of three.
void MatchThreeBoard::RemoveAndFillInTiles() {
	const auto holes = std::ranges::count(m_tiles.cells(), nullptr);
	// On 8 by 7 cells, 14 holes are a quarter and allow runs of three; 13 do not.
	const int longestRun = 4 * holes >= std::ssize(m_tiles.cells()) ? 3 : 2;
	const int firstNewId = m_tiles.madeTiles();
	double longestFall = 0;
	for (int x = 0; x < m_layout.columns; ++x) {
		// Going upwards, each hole takes the nearest tile above and so moves the hole up, until
		// new tiles fill the top. With rows 2 and 3 of seven empty, the tiles from 4, 5 and 6 drop
		// to 2, 3 and 4, and new ones start at heights 7 and 8 for rows 5 and 6.
		for (int y = 0, spawned = 0; y < m_layout.rows; ++y) {
			BoardTile* tile = m_tiles.at({x, y});
			if (tile) {
				tile->turnAction = BoardTile::TurnAction::None;
				tile->isFresh = false;
				continue;
			}
			float height = 0;
			if ((tile = GetTileAbove({x, y}))) {
				// Read before the move, which gives the tile its new cell.
				height = static_cast<float>(tile->cell.y);
				m_tiles.move(*tile, {x, y});
			} else {
				height = static_cast<float>(m_layout.rows + spawned++);
				tile = &spawn({x, y}, colorFor({x, y}, longestRun, firstNewId), height);
			}
			longestFall = std::max(longestFall, fall(*tile, height));
		}
	}
	after(longestFall + m_layout.actionWaitTime, [this] { examine(); });
}

BoardTile* MatchThreeBoard::GetTileAbove(Cell cell) const {
	while (++cell.y < m_layout.rows) {
		if (BoardTile* tile = m_tiles.at(cell)) return tile;
	}
	return nullptr;
}

// Any colour but one of which the new tiles to the left, or those below, are as many in a row as they may be.
int MatchThreeBoard::colorFor(Cell cell, int longestRun, int firstNewId) {
	// Older tiles end the count, so a new tile may still complete a run with them. Only left and
	// down matter, as the board is filled by columns from the left, each from the bottom.
	const auto wouldOverrun = [&](int color, Cell direction) {
		Cell next = cell;
		for (int length = 0; length < longestRun; ++length) {
			const BoardTile* tile = m_tiles.at(next = next + direction);
			if (!tile || tile->id < firstNewId || tile->color != color) return false;
		}
		return true;
	};
	// Each direction can rule out one colour at most, so with three or more there is one left to
	// find.
	while (true) {
		const int color = m_random.range(0, m_layout.colors);
		if (!wouldOverrun(color, Direction::Left) && !wouldOverrun(color, Direction::Down)) return color;
	}
}

BoardTile& MatchThreeBoard::spawn(Cell cell, int color, float height) {
	BoardTile& tile = m_tiles.add(cell, color);
	m_observer.tileAdded(tile, height);
	return tile;
}

double MatchThreeBoard::fall(BoardTile& tile, float fromHeight) {
	// The speed is in board heights, hence the factor of rows: at speed 1 on seven rows, a drop of
	// two cells takes 2/7 of a second.
	const double seconds =
	    (fromHeight - static_cast<float>(tile.cell.y)) / (m_layout.fallingSpeed * static_cast<float>(m_layout.rows));
	tile.turnAction = BoardTile::TurnAction::Fall;
	tile.isFresh = false;
	m_observer.tileFalls(tile, seconds);
	return seconds;
}
