/*
 * Loads roster lists for small sets of heroes and checks which tabs they offer and which cards
 * carry a prompt.
 */
#include "heroes/roster/IceboxList.h"
#include "tests/heroes/HeroesTest.h"

TEST_F(HeroesTest, TheRosterSkipsRaritiesThatNobodyHas) {
	using Tab = IceboxList::CatTabs;
	// Common comes up even when the only hero is sigrun or aurelia, while Rare and Mythic appear
	// only with a hero of their own.
	const std::pair<const char*, std::vector<Tab>> cases[] = {
	    {"knight_common", {Tab::Common, Tab::All}},
	    {"sigrun_common", {Tab::Common, Tab::Rare, Tab::All}},
	    {"aurelia_common", {Tab::Common, Tab::Mythic, Tab::All}},
	};
	for (const auto& [hero, tabs] : cases) {
		Player::Load("{}");
		roster().GenerateNewCat(hero);
		IceboxList list;
		list.load();
		for (const Tab tab : tabs) {
			list.nextTab();
			EXPECT_EQ(list.tab(), tab) << hero;
		}
	}
}

TEST_F(HeroesTest, OnceAFreeHeroCanEvolveTheRosterMarksThemAndNewLooks) {
	for (const char* hero : {"knight_common", "knight_common", "mage_epic", "sigrun_epic"})
		roster().GenerateNewCat(hero);
	roster().getCat(1)->taskId = 1;
	Player::instance().notifManager.AddNewOutfit("mage_rare");
	Player::instance().garrison.setAmount(RewardEnum::SoulRed, 1);
	// With 500 gold knight 0 can evolve and mage 2 shows its new look; knight 1 is on a task.
	// Without gold the new look goes unmarked too.
	for (const auto& [gold, heroes] : {std::pair(0, std::vector<int>()), {500, {0, 2}}}) {
		Player::instance().garrison.setGold(gold);
		IceboxList list;
		list.load();
		std::vector<int> marked;
		for (const IceboxVirtualCatCard* card : list.currentCards()) {
			if (card->m_hasPrompt) marked.push_back(card->id());
		}
		EXPECT_EQ(marked, heroes) << gold;
	}
}
