#pragma once

#include "engine/base/TimeSpan.h"
#include "quests/board/QuestSlot.h"

#include <functional>
#include <memory>

// All quests on the board, each at most once, and the schedule by which new ones take the place of those that wait.
// Whatever it adds or removes is told by the events of QuestManager.
class QuestBoardInfo : public Referent {
public:
	// In the order in which they came.
	const std::vector<std::unique_ptr<QuestSlot>>& getQuestSlots() const { return questsSlots; }
	std::vector<Ref<QuestSlot>> getQuestSlots(QuestState state) const;
	// Empty when the quest isn't on the board.
	Ref<QuestSlot> getQuestSlotWithTypeID(const std::string& id) const;

	// Does nothing when the quest is there already.
	void add(const QuestType& quest);
	void removeUnstartedQuestSlot(const std::string& id);
	void questFinished(int taskId);

	// Changes the board, and saves, when that is due. Running quests, stories and the open quest stay.
	void updateDeleteTime();
	// Negative when it is overdue.
	TimeSpan timeTilNextQuestRefresh() const;
	// Makes the next tick change the board, and the schedule begin anew from there.
	void RefreshQuests();
	// How many more quests have room. Running ones and stories take none.
	int getNewQuestAmount() const;
	// Draws so many of the levels that the player prefers, and adds them, the hardest first.
	void createNewQuests(int amount);

	// After loading: drops the quests and tasks that can't go on, and frees their heroes.
	void repair();

private:
	void removeSlots(const std::function<bool(const QuestSlot&)>& goes);
	void replaceWaitingQuests();
	void clearWrongQuests();
	void clearTasks();

	std::vector<std::unique_ptr<QuestSlot>> questsSlots;
	std::vector<std::string> previousQuests; // what the next draw leaves out
	bool m_manualReset = false;

	FIELDS(QuestBoardInfo, questsSlots, previousQuests)
};
