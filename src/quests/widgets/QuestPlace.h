#pragma once

#include "engine/interface/Image.h"
#include "quests/QuestType.h"

class Quest;

// A picture of the place that a quest leads to.
class QuestPlace : public Image {
public:
	// A map with a question mark for one that nobody knows yet.
	void show(const QuestType& quest);
	// Who comes back from an unknown place has been somewhere.
	void showWhereItLed(const Quest& quest);

private:
	void show(QuestType::BattleBackground place);

	FIELDS(QuestPlace)
};
