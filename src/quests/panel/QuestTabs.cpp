#include "quests/panel/QuestTabs.h"

#include "quests/panel/QuestTab.h"

LISTED(QuestTabs)

void QuestTabs::unlock(const std::set<int>& levels) {
	for (const Ref<QuestTab>& tab : tabList) levels.contains(tab->level()) ? tab->unlockTab() : tab->lockTab();
}
