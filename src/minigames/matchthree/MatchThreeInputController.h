#pragma once

#include "engine/interface/PointerTarget.h"
#include "minigames/matchthree/MatchThreeBoardManager.h"
#include "minigames/matchthree/MatchThreeGameManager.h"

// Makes moves on the match-three board. A tap selects a tile; a tap on its neighbour, or a swipe towards that, swaps
// the two; a quick second tap sets off a rocket or a bomb. The keys do the same through a cursor.
class MatchThreeInputController : public PointerTarget {
public:
	CLASS_ENUM(Way, Right, Left, Up, Down)

	bool takesDrags() const override { return true; }
	void pressed(Vec2 point) override;
	void dragged(Vec2 point) override;
	void DeselectTile() { m_board->select({}); }

	// The keys. The first one that is pressed only shows the cursor.
	void MoveCursor(Way way);
	void PressCursor();
	void QuickSwap(Way way);

private:
	bool acceptsMoves() const { return m_gameManager->isRunning() && m_board->isFree(); }
	void CheckNewSelection(Cell cell, bool isDoublePress);
	void swap(Cell first, Cell other);
	bool showCursor();

	Ref<MatchThreeBoardManager> m_board;
	Ref<MatchThreeGameManager> m_gameManager;
	Ref<Object> m_cursor;
	float m_dragThreshold = 3; // percent of the screen's height
	float m_doublePressCooldown = 0.5f;

	std::optional<Vec2> m_firstPos; // of a press that may still become a swipe
	double m_doublePressEnd = 0;
	Cell m_cursorCell{3, 3};

	FIELDS(MatchThreeInputController, m_board, m_gameManager, m_cursor, m_dragThreshold, m_doublePressCooldown)
	OPERATIONS(MatchThreeInputController, DeselectTile, MoveCursor, PressCursor, QuickSwap)
};
