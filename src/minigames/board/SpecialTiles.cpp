// The special tiles of the match-three board: what two of them make together, and what each does when it goes off.

#include "minigames/board/MatchThreeBoard.h"

#include <algorithm>

namespace {
constexpr double s_beat = 1.0 / 60; // between two that go off together

bool isRocket(TileType type) { return type == TileType::RowRocket || type == TileType::ColumnRocket; }

// Of two special tiles that aren't both rockets.
TileType pairOf(TileType one, TileType other) {
	using enum TileType;
	if (one == other) return one == Bomb ? DoubleBomb : DoubleRainbow;
	if (!isRocket(one) && !isRocket(other)) return BombRainbow;
	return one == Bomb || other == Bomb ? BombRocket : RainbowRocket;
}
} // namespace

// The pair goes off where the other tile lies. The first of two bombs stays in its cell, for the blast to take.
void MatchThreeBoard::SwapTileIntoOther(BoardTile& first, BoardTile& other) {
	const bool areRockets = isRocket(first.type) && isRocket(other.type);
	other.type = areRockets ? TileType::ColumnRocket : pairOf(first.type, other.type);
	first.type = areRockets ? TileType::RowRocket : TileType::Normal;
	if (other.type != TileType::DoubleBomb) {
		m_tiles.remove(first);
		first.cell = other.cell;
	}
	if (areRockets) AddTileToActivate(first);
	AddTileToActivate(other);
	m_observer.merged(first, other);
	after(m_layout.swapTime, [this] { HandleSpecialTiles(); });
}

// Without a colour, it can't be matched away before its turn.
void MatchThreeBoard::AddTileToActivate(BoardTile& tile) {
	if (std::exchange(tile.isQueued, true)) return;
	tile.color = BoardTile::noColor;
	m_tilesToActivate.push_back(&tile);
}

// One after the other; the queue may grow meanwhile.
void MatchThreeBoard::HandleSpecialTiles(std::size_t next) {
	if (next == m_tilesToActivate.size()) {
		m_tilesToActivate.clear();
		return waitForEffects(std::max<double>(m_layout.specialTileActivationTime, m_effectsEnd - m_now));
	}
	setOff(*m_tilesToActivate[next]);
	after(s_beat, [this, next] { HandleSpecialTiles(next + 1); });
}

void MatchThreeBoard::setOff(BoardTile& special) {
	m_tiles.remove(special);
	special.isSpent = true;
	m_observer.scored(activationScore(special.type));
	const BoardTiles affected = reachOf(special);
	const double seconds = beginEffect(special, affected);
	m_effectsEnd = std::max(m_effectsEnd, m_now + seconds + m_layout.actionWaitTime);
	m_observer.wentOff(special, affected, seconds);
}

int MatchThreeBoard::activationScore(TileType special) const {
	switch (special) {
	case TileType::Bomb:
		return m_scores.m_bombCreateScore;
	case TileType::BombRocket:
		return m_scores.m_bombCreateScore + m_scores.m_scorePerTile;
	case TileType::DoubleBomb:
		return 2 * m_scores.m_bombActivateScore;
	case TileType::BombRainbow:
		return m_scores.m_bombActivateScore + m_scores.m_scorePerTile;
	case TileType::RainbowRocket:
	case TileType::DoubleRainbow:
		return 2 * m_scores.m_scorePerTile;
	default:
		return m_scores.m_scorePerTile;
	}
}

BoardTiles MatchThreeBoard::reachOf(BoardTile& special) {
	const Cell at = special.cell;
	const auto within = [&](auto isNear) {
		return tilesWhere([&](const BoardTile& tile) {
			return isNear(std::abs(tile.cell.x - at.x), std::abs(tile.cell.y - at.y)) && !tile.isFresh &&
			       !tile.isQueued;
		});
	};
	switch (special.type) {
	case TileType::ColumnRocket:
		return within([](int dx, int) { return dx == 0; });
	case TileType::RowRocket:
		return within([](int, int dy) { return dy == 0; });
	case TileType::BombRocket:
		return within([](int dx, int dy) { return dx <= 1 || dy <= 1; });
	case TileType::Bomb:
		return within([](int dx, int dy) { return dx + dy <= 2; });
	case TileType::DoubleBomb:
		return within([](int dx, int dy) { return dx + dy <= 3; });
	case TileType::DoubleRainbow:
		return within([](int, int) { return true; });
	default:
		if (special.clearedColor == BoardTile::noColor) special.clearedColor = m_random.range(0, m_layout.colors);
		return tilesWhere(
		    [&](const BoardTile& tile) { return !tile.isSpecial() && tile.color == special.clearedColor; });
	}
}

// Each effect answers how many seconds it takes.
double MatchThreeBoard::beginEffect(const BoardTile& special, const BoardTiles& affected) {
	switch (special.type) {
	case TileType::ColumnRocket:
	case TileType::RowRocket:
		return sweep(special.cell, special.type, affected);
	case TileType::BombRocket:
		return sweepCross(special.cell, affected);
	case TileType::Bomb:
	case TileType::DoubleBomb:
		return blast(affected);
	case TileType::RainbowRocket:
	case TileType::BombRainbow:
		return makeSpecial(affected, special.type);
	default:
		return takeAll(affected);
	}
}

// A rocket takes each tile as it passes. It sets off other special tiles, but not its like, whose line is its own.
double MatchThreeBoard::sweep(Cell from, TileType rocket, const BoardTiles& affected, double delay) {
	int Cell::*const along = rocket == TileType::RowRocket ? &Cell::x : &Cell::y;
	const int last = (rocket == TileType::RowRocket ? m_layout.columns : m_layout.rows) - 1;
	const int farthest = std::max(from.*along, last - from.*along);
	const double seconds = std::min<double>(farthest / m_layout.rocketSpeed, m_layout.specialTileActivationTime);
	for (BoardTile* tile : affected) {
		const double wait = delay + std::max(0.01, seconds * std::abs(tile->cell.*along - from.*along) / farthest);
		tile->isSpecial() && tile->type != rocket ? ActivateSpecialTile(*tile, wait) : DestroyTile(*tile, wait);
		m_swept.push_back(tile);
	}
	return delay + seconds;
}

// The second sweep is given the tiles of the first as well, so those of the three rows score twice.
double MatchThreeBoard::sweepCross(Cell from, const BoardTiles& affected) {
	BoardTiles rows = affected;
	std::erase_if(rows, [from](const BoardTile* tile) { return std::abs(tile->cell.y - from.y) > 1; });
	const double across = sweep(from, TileType::RowRocket, rows);
	return std::max(across, sweep(from, TileType::ColumnRocket, affected, m_layout.actionWaitTime));
}

double MatchThreeBoard::blast(const BoardTiles& affected) {
	for (BoardTile* tile : affected) tile->isSpecial() ? ActivateSpecialTile(*tile, 0.3) : DestroyTile(*tile, 0.25);
	return m_layout.specialTileActivationTime;
}

double MatchThreeBoard::takeAll(const BoardTiles& affected) {
	for (BoardTile* tile : affected) DestroyTile(*tile, m_timerSplit * m_layout.rainbowTileActivationTime);
	return m_layout.rainbowTileActivationTime;
}

double MatchThreeBoard::makeSpecial(const BoardTiles& affected, TileType pair) {
	const double seconds = m_layout.rainbowTileActivationTime;
	for (BoardTile* tile : affected) {
		const TileType rocket = m_random.range(0, 2) == 0 ? TileType::ColumnRocket : TileType::RowRocket;
		tile->type = pair == TileType::BombRainbow ? TileType::Bomb : rocket;
		after(m_timerSplit * seconds, [this, tile] { m_observer.tileChanged(*tile); });
		ActivateSpecialTile(*tile, seconds);
	}
	return seconds;
}

// The cell is free at once, so that no other effect finds the tile.
void MatchThreeBoard::DestroyTile(BoardTile& tile, double waitTime) {
	m_tiles.remove(tile);
	after(waitTime, [this, &tile] {
		if (tile.isSpent) return;
		m_observer.tileDestroyed(tile);
		m_observer.scored(m_scores.m_scorePerTile);
	});
}

// A chain doesn't wait for the effects before it to end.
void MatchThreeBoard::ActivateSpecialTile(BoardTile& tile, double waitTime) {
	after(waitTime, [this, &tile] {
		if (tile.isSpent) return;
		AddTileToActivate(tile);
		if (m_effectWait != 0) waitForEffects(s_beat);
	});
}

// Takes the place of a wait that is running.
void MatchThreeBoard::waitForEffects(double seconds) {
	m_effectWait = ++m_effectWaits;
	after(seconds, [this, wait = m_effectWait] {
		if (wait == m_effectWait) endEffects();
	});
}

void MatchThreeBoard::endEffects() {
	m_effectWait = 0;
	for (const BoardTile* tile : std::exchange(m_swept, {})) m_tiles.remove(*tile);
	if (m_tilesToActivate.empty()) return RemoveAndFillInTiles();
	for (BoardTile* tile : tilesWhere(&BoardTile::isFresh)) tile->isFresh = false;
	examine();
}
