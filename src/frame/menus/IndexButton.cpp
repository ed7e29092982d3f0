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
	m_rightButton->setInteractable(count > 1);
	m_leftButton->setInteractable(count > 1);
	SetIndex(m_index, false);
}

void IndexButton::SetIndex(int index, bool callback) {
	m_index = index;
	m_indexText->setText(joined(index + 1, "/", m_count));
	if (callback) m_indexChangeCallback(index);
}

void IndexButton::Turn(int step) {
	SetIndex((m_index + step + m_count) % m_count, true);
	SoundManager::instance().Play(m_clickSound);
}
