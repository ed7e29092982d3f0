#pragma once

#include "engine/interface/Button.h"
#include "engine/interface/Label.h"

class Animator;
class ProgressBar;
class Quest;
class QuestPlace;
class QuestSkillHolder;
class QuestSlot;
class QuestType;
class RewardHolder;
class RowList;

// A quest's card on the board: what it asks for and brings while it waits, its party and the time left once it runs.
class QuestHolder : public Component {
public:
	// From here on the card follows the quest by itself.
	void show(QuestSlot& slot);
	// The same away from the board, where nothing can be done with it.
	void showPreview(QuestSlot& slot);
	// For a tap on a quest that waits, and on one whose party is back.
	void addButtonEventListener(Action<> action) { clickAreaButton->OnClick.add(std::move(action)); }
	void addFinishButtonEventListener(Action<> action) { finishButton->OnClick.add(std::move(action)); }

	// Joins the party of a running quest.
	void startBattleButton();

	Ref<QuestType> getQuestType() const { return m_questType; }
	// Empty while it waits.
	Ref<Quest> getQuest() const { return m_quest; }

	Ref<Object> m_adHolder; // where the board may offer to end the quest at once

protected:
	virtual void setTimeLeft(float minutes);

	Ref<Label> m_timeLeft;
	Ref<ProgressBar> m_progress;

private:
	void startedQuest(std::string id, Ref<Quest> quest);
	void fill();
	void showParty();
	void showRewards();
	void updateTime();

	Ref<Animator> m_animator;
	Ref<Label> headline, m_levelText, m_seats;
	Ref<QuestPlace> m_place;
	Ref<QuestSkillHolder> m_skillHolder;
	Ref<RewardHolder> rewardHolder;
	Ref<RowList> Cats;
	Ref<Button> clickAreaButton, finishButton;
	Ref<Object> m_chooseButton, battleButton;

	Ref<QuestSlot> m_slot;
	Ref<QuestType> m_questType;
	Ref<Quest> m_quest;

	FIELDS(QuestHolder, m_adHolder, m_animator, m_timeLeft, m_progress, headline, m_levelText, m_seats, m_place,
	       m_skillHolder, rewardHolder, Cats, clickAreaButton, finishButton, m_chooseButton, battleButton)
	OPERATIONS(QuestHolder, startBattleButton)
};

// The card of a quest that only battles end: its minutes are the boss's health.
class BossQuestHolder : public QuestHolder {
	void setTimeLeft(float minutes) override;

	FIELDS(BossQuestHolder)
};
