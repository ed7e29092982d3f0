/*
 * Shows the tabs between the lowest and highest offered level, unlocking those with a quest.
 */
#include "quests/panel/QuestTabs.h"

#include "engine/scene/Object.h"
#include "quests/panel/QuestTab.h"

LISTED(QuestTabs)

void QuestTabs::unlock(const std::set<int>& levels) {
	for (const Ref<QuestTab>& tab : tabList) {
		const int level = tab->level();
		// The check for empty comes first, as an empty set has no first element to read.
		tab->object()->setActive(!levels.empty() && level >= *levels.begin() && level <= *levels.rbegin());
		levels.contains(level) ? tab->unlockTab() : tab->lockTab();
	}
}
