/*
 * Pages through a count of entries with two buttons and a text such as "1/5" for index 0. Setup()
 * and SetCount() refresh these without the callback; Turn() calls it.
 */
#include "frame/menus/IndexButton.h"

#include "frame/sound/SoundManager.h"

LISTED(IndexButton)

void IndexButton::Setup(int startIndex, int count, Action<int> indexChangeCallback) {
	m_index = startIndex;
	m_indexChangeCallback = std::move(indexChangeCallback);
	SetCount(count);
}

void IndexButton::SetCount(int count) {
	m_count = count;
	SetIndex(m_index, false);
}

void IndexButton::SetIndex(int index, bool callback) {
	m_index = index;
	m_indexText->setText(joined(index + 1, "/", m_count));
	m_rightButton->setInteractable(canTurn(1));
	m_leftButton->setInteractable(canTurn(-1));
	const Action<int> changed = m_indexChangeCallback; // a copy, since it may call Setup
	if (callback) changed(index);
}

bool IndexButton::canTurn(int step) const {
	// When wrapping, both directions are open as soon as there are two entries.
	return m_wraps ? m_count > 1 : m_index + step >= 0 && m_index + step < m_count;
}

void IndexButton::Turn(int step) {
	if (!canTurn(step)) return;
	// Adding the count keeps the sum from going negative: from 0 a step of -1 with 5 entries gives
	// 4.
	SetIndex((m_index + step + m_count) % m_count, true);
	SoundManager::instance().Play(m_clickSound);
}
