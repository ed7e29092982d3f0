/*
 * Finds the picture for a quest's kind of place by its name.
 */
#include "quests/widgets/QuestPlace.h"

#include "engine/assets/Assets.h"
#include "quests/tasks/Quest.h"

LISTED(QuestPlace)

void QuestPlace::show(const QuestType& quest) { show(quest.battleBackground); }

void QuestPlace::showWhereItLed(const Quest& quest) {
	using enum QuestType::BattleBackground;
	constexpr int places = static_cast<int>(COUNT) - 1; // all but the unknown one, which comes first
	const QuestType::BattleBackground place = quest.type()->battleBackground;
	// The id picks the place, so a quest shows the same one each time. With 5 places, id 7 gives 1
	// + 7 % 5 = 3.
	show(place == RANDOM ? static_cast<QuestType::BattleBackground>(1 + quest.id % places) : place);
}

void QuestPlace::show(QuestType::BattleBackground place) {
	setSprite(Assets::find<Sprite>("BattleBackground_" + enumText(place)));
}
