#pragma once

#include "engine/interface/Image.h"

// Leads to the quests of its level, while the board offers any.
class QuestTab : public Component {
public:
	int level() const { return tabLevel; }
	void unlockTab() { setUnlocked(true); }
	void lockTab() { setUnlocked(false); }

private:
	void setUnlocked(bool unlocked);

	int tabLevel = -1;
	Ref<Image> m_locked, m_unlocked;

	FIELDS(QuestTab, tabLevel, m_locked, m_unlocked)
};
