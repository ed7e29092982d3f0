/*
 * Draws a bar for each level from the counts in the player's statistics, scaled to the highest of
 * them. It also works out how many quests have ended in all, and shows a note when the counts by
 * level add up to fewer.
 */
#include "avatar/profile/QuestsByLevel.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "engine/interface/Label.h"
#include "engine/scene/Object.h"
#include "frame/bars/PercentBarParent.h"

#include <numeric>

LISTED(QuestsByLevel)

namespace {
const auto& questsByLevel() { return Player::instance().checkStats().misc.questsByLevel; }
} // namespace

void QuestsByLevel::Show() {
	constexpr float lowest = 0.03f; // still seen as a bar
	Window::Show();
	m_chart->hidePercentBar();
	const auto most = static_cast<float>(std::ranges::max(questsByLevel()));
	for (int index = 0; const int quests : questsByLevel()) {
		const auto done = static_cast<float>(quests);
		// A level without quests gets -1 instead of a height. With 200 as the most, 3 quests would
		// give 0.015 and are raised to 0.03. The division only happens when quests is above 0, so
		// most is then above 0 too.
		m_chart->setPercent(quests > 0 ? std::max(lowest, done / most) : -1, done, index++);
	}
	m_chart->showPercentBar();

	const int counted = std::reduce(questsByLevel().begin(), questsByLevel().end());
	m_latest->object()->setActive(counted < questsBroughtHome());
	m_latest->setText(
	    filled(ReadXML::getString(ReadXML::Game, "profile_latestQuests"), ZevUtil::displayNumber(counted)));
}

bool QuestsByLevel::tellsSomething() {
	return std::ranges::count_if(questsByLevel(), [](int quests) { return quests > 0; }) > 1;
}

// Takes the ids handed out so far, counted from 1, less the tasks that are still listed: a next id
// of 51 with 4 tasks gives 46.
int QuestsByLevel::questsBroughtHome() {
	const TaskManager& tasks = Player::instance().tasks;
	return tasks.nextId() - 1 - static_cast<int>(tasks.getTasks().size());
}
