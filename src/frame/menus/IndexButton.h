#pragma once

#include "engine/interface/Button.h"
#include "engine/interface/Label.h"
#include "frame/sound/Sound.h"

// Leafs through a number of things with two arrows: round and round, or from a first to a last.
class IndexButton : public Component {
public:
	// The callback is told of the index, which begins at 0, whenever it changes.
	void Setup(int startIndex, int count, Action<int> indexChangeCallback);
	void SetIndex(int index, bool callback);
	void SetCount(int count);
	void NextIndex() { Turn(1); }
	void PreviousIndex() { Turn(-1); }
	void setLocked(bool locked) { m_lockImage->setActive(locked); }

private:
	bool canTurn(int step) const;
	void Turn(int step);

	Ref<Button> m_rightButton, m_leftButton;
	Ref<Object> m_lockImage;
	Ref<Label> m_indexText;
	Ref<Sound> m_clickSound;
	bool m_wraps = true;

	int m_index = 0, m_count = 1;
	Action<int> m_indexChangeCallback;

	FIELDS(IndexButton, m_rightButton, m_leftButton, m_lockImage, m_indexText, m_clickSound, m_wraps)
	OPERATIONS(IndexButton, NextIndex, PreviousIndex)
};
