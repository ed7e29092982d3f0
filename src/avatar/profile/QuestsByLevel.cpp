#include "avatar/profile/QuestsByLevel.h"

#include "core/Player.h"
#include "frame/bars/PercentBarParent.h"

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
		m_chart->setPercent(quests > 0 ? std::max(lowest, done / most) : -1, done, index++);
	}
	m_chart->showPercentBar();
}

bool QuestsByLevel::tellsSomething() {
	return std::ranges::count_if(questsByLevel(), [](int quests) { return quests > 0; }) > 1;
}
