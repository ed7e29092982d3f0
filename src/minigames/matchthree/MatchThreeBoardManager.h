#pragma once

#include "events/ZevrinEventManager.h"
#include "minigames/board/MatchThreeBoard.h"
#include "minigames/matchthree/MatchThreeEffectTile.h"
#include "minigames/matchthree/MatchThreeTile.h"

#include <optional>

class MatchThreeMatchEffectHandler;

// Shows the match-three board in its object's rectangle: lets the time of the rules pass, and answers all that they
// tell with motion and sound. It also marks the selected tile, and hints at a move when the player hesitates.
class MatchThreeBoardManager : public Component, public BoardObserver {
public:
	// A new board takes the place of the old one.
	void SetupGame();
	MatchThreeBoard& rules() { return m_board.value(); }
	bool isFree() const { return m_board && m_board->state() == MatchThreeBoard::BoardState::Free; }
	const BoardLayout& layout() const { return m_layout; }
	Event<> OnMove;
	Event<int> OnScore;

	// The middle of a cell in the board's rectangle, and the cell at a point there, which may lie beside the board.
	Vec2 GetGridPosition(Cell cell) const;
	Cell cellAt(Vec2 point) const;

	std::optional<Cell> selected() const { return m_selected; }
	void select(std::optional<Cell> cell);

	// For effects.
	Ref<Sprite> spriteOf(const BoardTile& tile) const;
	Ref<MatchThreeTile> pictureOf(const BoardTile& tile) const;
	// The same for a tile that is about to vanish; empty when that was seen to already.
	Ref<MatchThreeTile> takePicture(const BoardTile& tile);
	Ref<Object> putOnBoard(Ref<Object> effect, Cell cell) const;

	void tileChanged(const BoardTile& tile) override;

private:
	// The tiles of one season, a picture for each colour.
	struct TileSet {
		ZevrinEventManager::EventType m_eventType = ZevrinEventManager::EventType::NONE;
		std::vector<Ref<Sprite>> m_sprites;

		FIELDS(TileSet, m_eventType, m_sprites)
	};

	void update() override;
	Vec2 cellSize() const;

	// What the rules tell.
	void moveMade() override;
	void scored(int points) override { OnScore(points); }
	void settled() override { StartHelpMarkerTimer(); }
	void tileAdded(const BoardTile& tile, float height) override;
	void tileFalls(const BoardTile& tile, double seconds) override;
	void swapped(const BoardTile& first, const BoardTile& other) override;
	void swapRefused(const BoardTile& first, const BoardTile& other) override;
	void merged(const BoardTile& first, const BoardTile& other) override;
	void matched(const std::vector<MatchThreeMatch>& matches, int cascadeStep) override;
	void wentOff(const BoardTile& special, const BoardTiles& affected, double seconds) override;
	void tileDestroyed(const BoardTile& tile) override;

	// The hint.
	void StartHelpMarkerTimer();
	void CancelHelpMarker();
	Task ShowHelpMarker();

	BoardLayout m_layout;
	float helpMarkerCooldown = 2;
	std::vector<TileSet> m_tileSets; // the first one is for the rest of the year
	std::map<TileType, Ref<Sprite>> m_specialSprites;
	std::map<TileType, Ref<MatchThreeEffectTile>> m_effectPrefabs;
	Ref<MatchThreeTile> m_tilePrefab;
	Ref<Object> m_tileParent, m_effectParent;
	Ref<MatchThreeMatchEffectHandler> m_matchEffectHandler;
	Ref<Sound> m_selectSound, m_swapSound, m_refusedSound;

	std::optional<MatchThreeBoard> m_board;
	std::vector<Ref<Sprite>> m_sprites;
	std::vector<Ref<MatchThreeTile>> m_pictures; // by their tiles' ids
	std::optional<Cell> m_selected;
	Ref<MatchThreeTile> m_selectedTile, m_currentHelpTile;
	Ref<RunningTask> m_hinting;

	FIELDS(MatchThreeBoardManager, m_layout, helpMarkerCooldown, m_tileSets, m_specialSprites, m_effectPrefabs,
	       m_tilePrefab, m_tileParent, m_effectParent, m_matchEffectHandler, m_selectSound, m_swapSound, m_refusedSound)
};
