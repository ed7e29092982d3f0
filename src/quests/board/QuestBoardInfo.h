#pragma once

#include "quests/board/QuestSlot.h"

#include <memory>

// All quests on the board, and those that it offered lately and won't offer again yet.
class QuestBoardInfo : public Referent {
public:
	const std::vector<std::unique_ptr<QuestSlot>>& getQuestSlots() const { return questsSlots; }

private:
	std::vector<std::unique_ptr<QuestSlot>> questsSlots;
	std::vector<std::string> previousQuests;

	FIELDS(QuestBoardInfo, questsSlots, previousQuests)
};
