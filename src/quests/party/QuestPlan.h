#pragma once

#include "quests/party/PartyEvaluation.h"
#include "quests/party/RewardPreview.h"

class Quest;
class QuestSlot;

// A quest of the board that the player is about to start: who is to go, what that would cost and bring, and the start
// itself. While a plan exists, no change of the board takes its quest away. Every answer is worked out when it is asked
// for, so it follows the party, the buffs and the stores.
class QuestPlan {
public:
	// What keeps a quest from starting, in the order in which the player is told. Only stories insist on skills and
	// levels. Gone: it has left the board, or runs already.
	CLASS_ENUM(Obstacle, None, Gone, Heroes, Materials, Skills, Level)

	explicit QuestPlan(QuestSlot& slot);
	QuestPlan(const QuestPlan&) = delete;
	QuestPlan& operator=(const QuestPlan&) = delete;
	~QuestPlan();

	const QuestType& type() const { return *m_type; }
	const std::vector<Ref<Skill>>& requiredSkills() const { return m_requiredSkills; }

	// By seat; an empty handle is an empty seat.
	const std::vector<Ref<CatData>>& party() const { return m_party; }
	// A hero who has another seat leaves that one.
	void place(int seat, Ref<CatData> hero);

	PartyEvaluation evaluation() const;
	// With what traits and buffs add to gold and experience.
	std::vector<Reward> rewards() const;
	std::vector<RewardPreview> previews() const;
	// After all discounts.
	std::vector<QuestMaterial> costs() const;
	static bool canPay(const QuestMaterial& cost);

	Obstacle obstacle() const;
	// Rolls the outcome, pays the materials, uses the buffs, sends the party out and saves. Empty, with nothing paid,
	// when there is an obstacle or the quest has lost its rewards.
	Ref<Quest> start();

private:
	void pay() const;
	void useBuffs() const;

	Ref<QuestSlot> m_slot;
	Ref<QuestType> m_type;
	std::vector<Ref<Skill>> m_requiredSkills;
	std::vector<Ref<CatData>> m_party;
};
