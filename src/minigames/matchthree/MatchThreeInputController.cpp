/*
 * Turns presses, swipes and keys into selections and swaps on the board. Pointer and cursor
 * presses meet in CheckNewSelection, which decides between selecting, swapping and setting off a
 * tile, while swipes and QuickSwap go straight to swap. Moves are taken only while the game has
 * moves left and the board is free. The selection itself is kept by the board.
 */
#include "minigames/matchthree/MatchThreeInputController.h"

#include "engine/application/Input.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/interface/Interface.h"
#include "engine/scene/Object.h"

LISTED(MatchThreeInputController)

namespace {
// The value of the way serves as an index, so Way and Direction::all must keep the same order.
Cell stepOf(MatchThreeInputController::Way way) { return Direction::all[static_cast<int>(way)]; }
} // namespace

// The pointer. A press that begins while the board is busy stays without effect.

void MatchThreeInputController::pressed(Vec2 point) {
	m_firstPos.reset();
	m_cursor->setActive(false);
	if (!acceptsMoves() || Input::touches() > 1) return;
	const double now = Interface::timeOfInput();
	// Each accepted press also opens the next window: with 0.5 seconds, a press at 10.0 makes one
	// at 10.3 a double press, and the window then lasts until 10.8.
	const bool isDoublePress = now < std::exchange(m_doublePressEnd, now + m_doublePressCooldown);
	// With nothing selected, as after a swap, a quick second press is dropped before it can select
	// a tile or begin a swipe.
	if (isDoublePress && !m_board->selected()) return;
	m_firstPos = point;
	const Vec2 onBoard = m_board->object()->placement().inverse().apply(Camera::main()->screenToWorld(point));
	CheckNewSelection(m_board->cellAt(onBoard), isDoublePress);
}

void MatchThreeInputController::dragged(Vec2 point) {
	const std::optional<Cell> selected = m_board->selected();
	if (!m_firstPos || !selected || !acceptsMoves() || Input::touches() > 1) return;
	const Vec2 way = point - *m_firstPos;
	// The longer axis has to pass the threshold: on a height of 1000, 3 percent asks for more than
	// 30.
	if (std::max(std::abs(way.x), std::abs(way.y)) <= m_dragThreshold / 100 * Screen::current()->area().height) return;
	// Forgetting the start limits a press to one swap, however far the drag goes on.
	m_firstPos.reset();
	const Cell sideways = way.x > 0 ? Direction::Right : Direction::Left;
	const Cell upright = way.y > 0 ? Direction::Up : Direction::Down;
	swap(*selected, *selected + (std::abs(way.x) > std::abs(way.y) ? sideways : upright));
}

void MatchThreeInputController::CheckNewSelection(Cell cell, bool isDoublePress) {
	const std::optional<Cell> selected = m_board->selected();
	if (!m_board->rules().GetTile(cell)) return DeselectTile();
	if (selected && selected->IsAdjacent(cell)) return swap(*selected, cell);
	if (selected != cell) return m_board->select(cell);
	if (!isDoublePress) return;
	m_board->rules().ActivateTileFromDoubleClick(cell);
	// The selection goes only if the activation has set the board in motion; otherwise the tile
	// stays selected.
	if (!m_board->isFree()) DeselectTile();
}

void MatchThreeInputController::swap(Cell first, Cell other) {
	DeselectTile();
	m_board->rules().SwapTile(first, other);
}

// The keys.

void MatchThreeInputController::MoveCursor(Way way) {
	if (!showCursor()) return;
	if (const Cell next = m_cursorCell + stepOf(way); m_board->rules().tiles().holds(next)) m_cursorCell = next;
	showCursor();
}

void MatchThreeInputController::PressCursor() {
	// Passed as a double press, so pressing on the selected cell sets it off without any time
	// limit.
	if (showCursor() && acceptsMoves()) CheckNewSelection(m_cursorCell, true);
}

void MatchThreeInputController::QuickSwap(Way way) {
	if (showCursor() && acceptsMoves()) swap(m_cursorCell, m_cursorCell + stepOf(way));
}

// Whether it was shown already.
bool MatchThreeInputController::showCursor() {
	const bool wasShown = m_cursor->active();
	m_cursor->setActive(true);
	m_cursor->setAnchoredPosition(m_board->GetGridPosition(m_cursorCell));
	return wasShown;
}
