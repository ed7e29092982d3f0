/*
 * Turns what the board's rules report into pictures, motion and sound. Each frame hands its time
 * to the board, which answers through the observer methods; these look up a tile's picture by its
 * id and start a movement or an effect. Pictures that are about to vanish are taken out of the
 * list, leaving an empty place, so that a second report about the same tile finds nothing to do. A
 * hint is shown after a pause once the board has settled.
 */
#include "minigames/matchthree/MatchThreeBoardManager.h"

#include "core/Player.h"
#include "engine/scene/Object.h"
#include "frame/sound/SoundManager.h"
#include "minigames/Seasonal.h"
#include "minigames/matchthree/MatchThreeMatchEffectHandler.h"

#include <limits>

LISTED(MatchThreeBoardManager)

void MatchThreeBoardManager::SetupGame() {
	// The hint and the selection let go of their pictures before these are destroyed.
	CancelHelpMarker();
	select({});
	for (const Ref<Object>& tile : m_tileParent->children()) destroy(tile);
	// A new grid numbers its tiles from 0 again, and the pictures are found by those numbers.
	m_pictures.clear();
	m_sprites = seasonalEntry(m_tileSets).m_sprites;
	// The board draws from a generator of its own, seeded by the shared one.
	const Random chance(Random::shared().range(0, std::numeric_limits<int>::max()));
	m_board.emplace(m_layout, MinigameSettings::instance(), chance, *this);
	m_board->CreateBoard();
}

void MatchThreeBoardManager::update() {
	if (m_board) m_board->advance(Time::frame());
}

// Places.

Vec2 MatchThreeBoardManager::cellSize() const {
	const Vec2 size = object()->size();
	return {size.x / static_cast<float>(m_layout.columns), size.y / static_cast<float>(m_layout.rows)};
}

Vec2 MatchThreeBoardManager::GetGridPosition(Cell cell) const {
	// The half leads to the middle: with cells 100 wide, column 2 lies 250 from the corner.
	const Vec2 middle{static_cast<float>(cell.x) + 0.5f, static_cast<float>(cell.y) + 0.5f};
	return object()->rect().corner() + middle * cellSize();
}

Cell MatchThreeBoardManager::cellAt(Vec2 point) const {
	const Vec2 way = point - object()->rect().corner(), size = cellSize();
	// Rounds down rather than towards zero, so a point half a cell left of the corner gives column
	// -1 and not 0.
	return {static_cast<int>(std::floor(way.x / size.x)), static_cast<int>(std::floor(way.y / size.y))};
}

// Pictures.

Ref<Sprite> MatchThreeBoardManager::spriteOf(const BoardTile& tile) const {
	return tile.isSpecial() ? m_specialSprites.at(tile.type) : m_sprites.at(tile.color);
}

Ref<MatchThreeTile> MatchThreeBoardManager::pictureOf(const BoardTile& tile) const { return m_pictures.at(tile.id); }

Ref<MatchThreeTile> MatchThreeBoardManager::takePicture(const BoardTile& tile) {
	return std::exchange(m_pictures.at(tile.id), nullptr);
}

Ref<Object> MatchThreeBoardManager::putOnBoard(Ref<Object> effect, Cell cell) const {
	const Ref<Object> made = copy(effect, m_effectParent);
	made->setAnchoredPosition(GetGridPosition(cell));
	return made;
}

void MatchThreeBoardManager::select(std::optional<Cell> cell) {
	if (m_selectedTile) m_selectedTile->setSelected(false);
	m_selected = cell;
	// A chosen cell must hold a tile, for the answer is dereferenced.
	m_selectedTile = cell ? pictureOf(*rules().GetTile(*cell)) : nullptr;
	if (!m_selectedTile) return;
	// Choosing the hinted tile takes the hint away and begins the pause anew.
	if (m_selectedTile == m_currentHelpTile) StartHelpMarkerTimer();
	m_selectedTile->setSelected(true);
	SoundManager::instance().Play(m_selectSound);
}

// What the rules tell.

void MatchThreeBoardManager::moveMade() {
	CancelHelpMarker();
	OnMove();
}

void MatchThreeBoardManager::tileAdded(const BoardTile& tile, float height) {
	const Ref<MatchThreeTile> picture = copy(m_tilePrefab, m_tileParent);
	picture->object()->setName(joined("Tile", tile.id));
	// The height is counted in cells from the middle of the bottom row, not from the tile's own
	// cell.
	picture->object()->setAnchoredPosition(GetGridPosition({tile.cell.x, 0}) + Vec2{0, height * cellSize().y});
	picture->Setup(spriteOf(tile));
	// Works as a lookup by id only while tiles are reported once each, in the order in which they
	// were made.
	m_pictures.push_back(picture);
}

void MatchThreeBoardManager::tileFalls(const BoardTile& tile, double seconds) {
	pictureOf(tile)->fallTo(GetGridPosition(tile.cell), seconds);
}

void MatchThreeBoardManager::swapped(const BoardTile& first, const BoardTile& other) {
	for (const BoardTile* tile : {&first, &other})
		pictureOf(*tile)->moveTo(GetGridPosition(tile->cell), m_layout.swapTime);
	SoundManager::instance().Play(m_swapSound);
}

void MatchThreeBoardManager::swapRefused(const BoardTile& first, const BoardTile& other) {
	CancelHelpMarker();
	const Vec2 here = GetGridPosition(first.cell), there = GetGridPosition(other.cell);
	pictureOf(first)->bounceOff(there, here, m_layout.swapTime);
	pictureOf(other)->bounceOff(here, there, m_layout.swapTime);
	SoundManager::instance().Play(m_refusedSound);
}

void MatchThreeBoardManager::merged(const BoardTile& first, const BoardTile& other) {
	// The picture is given up here, so when the first tile later goes off or is destroyed, none is
	// found.
	takePicture(first)->mergeInto(GetGridPosition(other.cell), m_layout.swapTime);
	SoundManager::instance().Play(m_swapSound);
}

void MatchThreeBoardManager::matched(const std::vector<MatchThreeMatch>& matches, int cascadeStep) {
	m_matchEffectHandler->PlayAllEffects(matches, cascadeStep);
}

void MatchThreeBoardManager::wentOff(const BoardTile& special, const BoardTiles& affected, double seconds) {
	Player::instance().stats().miniGame.matchThree.UseSpecialTile(special.type);
	// Empty for the first of two merged rockets, whose picture went with the merge.
	if (const Ref<MatchThreeTile> picture = takePicture(special)) destroy(picture->object());

	const Ref<Object> made = putOnBoard(m_effectPrefabs.at(special.type)->object(), special.cell);
	const bool hasRays = bool(made->find<MatchThreeEffectTileRainbow>());
	// The rules count rocket speed in cells a second: 10 cells of width 80 make 800 units.
	MatchThreeEffectTile::Reach reach{{}, seconds, m_layout.rocketSpeed * cellSize().x};
	for (const BoardTile* tile : affected) {
		// Measured from the special tile, where the effect is placed.
		reach.tiles.push_back(GetGridPosition(tile->cell) - GetGridPosition(special.cell));
		if (const Ref<MatchThreeTile> picture = pictureOf(*tile); picture && hasRays) picture->MarkRainbowDestroy();
	}
	made->find<MatchThreeEffectTile>()->Setup(reach);
}

void MatchThreeBoardManager::tileDestroyed(const BoardTile& tile) {
	if (const Ref<MatchThreeTile> picture = takePicture(tile)) picture->burst();
}

void MatchThreeBoardManager::tileChanged(const BoardTile& tile) {
	if (const Ref<MatchThreeTile> picture = pictureOf(tile)) picture->ChangeToSpecialTile(spriteOf(tile));
}

// The hint.

void MatchThreeBoardManager::StartHelpMarkerTimer() {
	CancelHelpMarker();
	m_hinting = start(ShowHelpMarker());
}

void MatchThreeBoardManager::CancelHelpMarker() {
	if (m_hinting) m_hinting->stop();
	if (m_currentHelpTile) std::exchange(m_currentHelpTile, nullptr)->setHinted(false);
}

Task MatchThreeBoardManager::ShowHelpMarker() {
	co_await seconds(helpMarkerCooldown);
	// No hint appears while a tile is selected. The usable tiles are asked for only afterwards, so
	// that they fit the board as it is then.
	co_await until([this] { return !m_selected; });
	const BoardTiles useable = rules().useableTiles();
	m_currentHelpTile = pictureOf(*Random::shared().pick(useable));
	m_currentHelpTile->setHinted(true);
}
