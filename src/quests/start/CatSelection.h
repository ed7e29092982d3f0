#pragma once

#include "engine/interface/Label.h"
#include "frame/screens/Window.h"
#include "quests/party/HeroListing.h"

#include <optional>

class FreeHeroCounter;
class QuestSkillHolder;
class RowList;
class SortingTabButton;
class StoneCatCard;

// Pages of heroes from which the player picks one for a seat of a party, beside what the quest asks for.
class CatSelection : public Window {
public:
	// `chosen` is not called when the player leaves without a choice.
	void StartSelect(const QuestPlan& plan, HeroListing listing, Action<Ref<CatData>> chosen);

	// Turns the order of levels round. The order is kept from one opening to the next.
	void sortButton();

private:
	void setSortingSkill(std::string id);
	void setSortingTrait(std::string id);
	void showFromStart();
	void showTabs();
	void showCards();
	void addCard(StoneCatCard& card, const HeroListing::Entry& entry) const;
	void SelectCat(HeroListing::Entry entry);

	Ref<RowList> m_catCards;
	Ref<QuestSkillHolder> m_skillHolder;
	Ref<Label> m_levelText;
	Ref<Object> m_anyHeroText; // in place of the skills
	Ref<SortingTabButton> m_skillSortingButton, m_traitSortingButton;
	Ref<Object> m_descendingSortArrow, m_ascendingSortArrow;
	Ref<FreeHeroCounter> m_freeHeroes;

	std::optional<HeroListing> m_listing;
	Action<Ref<CatData>> m_chosen;
	int m_questLevel = 1;
	bool m_descendingSort = true;

	FIELDS(CatSelection, m_catCards, m_skillHolder, m_levelText, m_anyHeroText, m_skillSortingButton,
	       m_traitSortingButton, m_descendingSortArrow, m_ascendingSortArrow, m_freeHeroes)
	OPERATIONS(CatSelection, sortButton)
};
