#pragma once

#include "engine/scene/Component.h"

#include <set>

class QuestTab;

// A tab for each level of quests, below a board that is long to scroll.
class QuestTabs : public Component {
public:
	// Locks those between them, and leaves out all that lie beyond.
	void unlock(const std::set<int>& levels);

private:
	std::vector<Ref<QuestTab>> tabList;

	FIELDS(QuestTabs, tabList)
};
