#pragma once

#include "quests/widgets/QuestSmallCatCard.h"

// One place in a party: a hero's card, or an invitation to choose one.
class PartySeat : public Component {
public:
	// Nobody leaves it empty. A hero below the quest's level has a red number.
	void show(Ref<CatData> hero, int questLevel);

	// What is to blame when the quest can't start; empty where this seat isn't.
	Ref<Image> emptyPlace() const { return m_empty->object()->active() ? m_empty : Ref<Image>(); }
	Ref<Image> lowLevel() const { return m_isTooLow ? m_card->levelFrame() : Ref<Image>(); }

private:
	Ref<Image> m_empty;
	Ref<QuestSmallCatCard> m_card;

	bool m_isTooLow = false;

	FIELDS(PartySeat, m_empty, m_card)
};
