/*
 * Lets the player set the range of quest levels, which is kept in the QuestManager and not in this
 * window. Both step methods go through choose, which applies a range only if allows accepts it.
 * The same test decides which buttons can be pressed, so buttons and rules can't drift apart.
 */
#include "quests/tools/PreferredLevel.h"

#include "core/Player.h"
#include "frame/sound/SoundManager.h"
#include "heroes/CatSettings.h"

LISTED(PreferredLevel)

namespace {
int lowestWanted() { return Player::instance().QuestM.m_minPreferredQuestLevel; }
int highestWanted() { return Player::instance().QuestM.m_maxPreferredQuestLevel; }
} // namespace

void PreferredLevel::Show() {
	Window::Show();
	// Has to precede refresh, whose button tests use the best level found here.
	calculateMinMaxLevel();
	refresh();
}

void PreferredLevel::changeMin(int step) { choose(lowestWanted() + step, highestWanted()); }

void PreferredLevel::changeMax(int step) { choose(lowestWanted(), highestWanted() + step); }

void PreferredLevel::calculateMinMaxLevel() {
	// Starting from 1 keeps level 1 selectable even with no heroes.
	m_maxLevel = 1;
	for (const Ref<CatData>& hero : Player::instance().cats.getAllCats())
		m_maxLevel = std::max(m_maxLevel, hero->Level());
	// From there on nothing rises by itself, and the range is the player's.
	QuestManager& quests = Player::instance().QuestM;
	if (quests.m_hasManuallyChangedQuestLevel || m_maxLevel < CatSettings::instance().maxLevel) return;
	// Runs once, when a hero has reached the top level and the player hasn't set a range; the flag
	// then stops later calls from overwriting it.
	quests.m_maxPreferredQuestLevel = m_maxLevel;
	quests.m_hasManuallyChangedQuestLevel = true;
}

// The upper bound may lie above the best hero after one was dismissed; it can then only come down.
bool PreferredLevel::allows(int min, int max) const {
	// With a best hero of 10 and an upper bound of 12, 12 is still allowed but 13 is not. After a
	// step down to 11, 12 is out of reach as well.
	return 1 <= min && min <= max && max <= std::max(m_maxLevel, highestWanted());
}

void PreferredLevel::choose(int min, int max) {
	if (!allows(min, max)) return;
	QuestManager& quests = Player::instance().QuestM;
	quests.m_minPreferredQuestLevel = min;
	quests.m_maxPreferredQuestLevel = max;
	quests.m_hasManuallyChangedQuestLevel = true;
	Player::Save(false);
	SoundManager::instance().Play(m_clickSound);
	refresh();
}

void PreferredLevel::refresh() {
	const int min = lowestWanted(), max = highestWanted();
	m_minLvlText->setText(joined(min));
	m_maxLvlText->setText(joined(max));
	m_minLeftButton->setInteractable(allows(min - 1, max));
	// Where both bounds are 5, this button and the one that lowers the upper bound are off, so the
	// bounds can't cross.
	m_minRightButton->setInteractable(allows(min + 1, max));
	m_maxLeftButton->setInteractable(allows(min, max - 1));
	m_maxRightButton->setInteractable(allows(min, max + 1));
}
