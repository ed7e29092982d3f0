/*
 * Shows the heroes of a HeroListing as cards and passes the chosen one to a callback. StartSelect
 * stores both and fills the page. A new skill or trait goes through showFromStart, which redraws
 * tabs and cards, while the sort button redraws the cards alone.
 */
#include "quests/start/CatSelection.h"

#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "engine/interface/Button.h"
#include "heroes/CatTypeDatabase.h"
#include "heroes/view/StoneCatCard.h"
#include "quests/QuestType.h"
#include "quests/party/QuestPlan.h"
#include "quests/start/SortingTabButton.h"
#include "quests/widgets/FreeHeroCounter.h"
#include "quests/widgets/QuestSkill.h"
#include "story/tutorial/guides/TutorialMissionGuideButton.h"

LISTED(CatSelection)

void CatSelection::StartSelect(const QuestPlan& plan, HeroListing listing, Action<Ref<CatData>> chosen) {
	Show();
	m_listing = std::move(listing);
	m_chosen = std::move(chosen);
	m_questLevel = plan.type().level;
	m_levelText->setText(filled(ReadXML::getString(ReadXML::Game, "menu_qb_asksFor"), m_questLevel));
	m_skillHolder->show(plan.requiredSkills(), plan.type().isStory());
	// The marks stand for the party as it is now, before this choice.
	m_skillHolder->showCheckmarks(plan.evaluation().isSkillCovered);
	m_anyHeroText->setActive(plan.requiredSkills().empty());
	m_freeHeroes->updateUnavailableCatAmount(m_listing->awayCount());
	showFromStart();
}

void CatSelection::sortButton() {
	m_descendingSort = !m_descendingSort;
	m_descendingSortArrow->setActive(m_descendingSort);
	m_ascendingSortArrow->setActive(!m_descendingSort);
	showCards();
}

void CatSelection::setSortingSkill(std::string id) {
	m_listing->setSortingSkill(id);
	showFromStart();
}

void CatSelection::setSortingTrait(std::string id) {
	m_listing->setSortingTrait(id);
	showFromStart();
}

void CatSelection::showFromStart() {
	// The tabs are filled again too, so that they show the sorting in use and ask the listing anew
	// what it offers.
	showTabs();
	m_catCards->clear();
	showCards();
}

void CatSelection::showTabs() {
	std::vector<SortingChoice> skills, traits;
	// Each skill gets an entry, with the listing's answer as its last value, whereas a trait that
	// isn't offered gets none.
	for (const Ref<Skill>& skill : CatTypeDatabase::instance().skills()) {
		skills.push_back({skill->id, skill->sprite, skill->title(), m_listing->offersSkill(skill->id)});
	}
	for (const Ref<Trait>& trait : m_listing->offeredTraits())
		traits.push_back({trait->id, trait->sprite, trait->title()});
	m_skillSortingButton->init(skills, m_listing->sortingSkill(), {this, &CatSelection::setSortingSkill});
	m_traitSortingButton->init(traits, m_listing->sortingTrait(), {this, &CatSelection::setSortingTrait});
}

void CatSelection::showCards() {
	m_catCards->show<StoneCatCard>(m_listing->entries(m_descendingSort), std::bind_front(&CatSelection::addCard, this),
	                               {this, &CatSelection::SelectCat});
}

void CatSelection::addCard(StoneCatCard& card, const HeroListing::Entry& entry) const {
	const bool isFree = entry.exclusion == HeroListing::Exclusion::NONE;
	// The reason matters only for a hero who isn't free. Any exclusion other than Assigned is
	// shown as being on a quest.
	const char* reason = entry.exclusion == HeroListing::Exclusion::Assigned ? "menu_questboard_catselection_assigned"
	                                                                         : "icebox_card_onQuest";
	card.setCat(entry.hero->id);
	TutorialMissionGuideButton::SetKey(*card.object(), isFree ? "free" : "");
	// A low level is only marked here and doesn't block the choice; the quest board refuses the
	// start because of it.
	card.LevelTooLow(entry.hero->Level() < m_questLevel);
	card.SetUnavaliable(!isFree, ReadXML::getString(ReadXML::Game, reason));
	card.find<Button>()->setInteractable(isFree);
}

void CatSelection::SelectCat(HeroListing::Entry entry) {
	// The window closes first, since the quest board's callback then moves the focus to its own
	// controls.
	Hide();
	m_chosen(entry.hero);
}
