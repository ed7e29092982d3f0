/*
 * Checks whom a listing offers for a seat and in what order, by the player's three sorting
 * settings and by who is free. Heroes are hired or sent away first, then a plan is made for the
 * quest, and the listing is read from the plan. Orders are compared as lists of the heroes
 * themselves.
 */
#include "quests/party/HeroListing.h"

#include "tests/quests/QuestTest.h"

class HeroListingTest : public QuestTest {
protected:
	static QuestSlot& askingFor(std::vector<std::string> skills) {
		QuestSlot& slot = offer("salt_road");
		slot.m_skills = std::move(skills);
		return slot;
	}
	static std::vector<Ref<CatData>> heroesOf(const HeroListing& listing) {
		std::vector<Ref<CatData>> heroes;
		for (const HeroListing::Entry& entry : listing.entries(true)) heroes.push_back(entry.hero);
		return heroes;
	}
};

// A mage knows magic, and healing too once it is epic.
TEST_F(HeroListingTest, EachSwitchChangesTheOrder) {
	const auto knight = hire("knight_common 9"), mage = hire("mage_common 5"), epic = hire("mage_epic 5"),
	           elder = hire("mage_rare 7");
	const QuestPlan plan(askingFor({"cooking", "magic", "healing"}));
	// Nobody knows cooking, so sorting by skill settles on magic and drops the knight. By level
	// alone it is 9, 7, 5, 5. Priority puts the epic mage first for two skills, and smart sorting
	// moves her just before the other mage of level 5.
	const struct {
		bool bySkill, smart, priority;
		std::vector<Ref<CatData>> order;
	} cases[] = {
	    {false, false, false, {knight, elder, mage, epic}},
	    {false, false, true, {epic, elder, mage, knight}},
	    {true, false, false, {elder, mage, epic}},
	    {true, true, false, {elder, epic, mage}},
	    {true, true, true, {epic, elder, mage}},
	};
	for (const auto& [bySkill, smart, priority, order] : cases) {
		player().m_autoSkillSortingCatSelection = bySkill;
		player().m_smartSorting = smart;
		player().m_prioritizeSkill = priority;
		EXPECT_EQ(heroesOf(HeroListing(plan, 0)), order) << bySkill << smart << priority;
	}
}

TEST_F(HeroListingTest, ThoseWhoCannotComeStandLast) {
	const auto away = player().cats.getCat(send("pantry_mouse")->catIds.front());
	// The highest level here, so that level alone would put this hero first.
	away->setLevel(10);
	const auto seated = hire("archer_common 8"), own = hire("mage_common 3"), stale = hire("knight_common 2");
	// No such task was started, so this hero still stands among those who can come.
	stale->taskId = 99;
	player().cats.setToUnavilable(stale->id);
	QuestPlan plan(askingFor({}));
	plan.place(0, seated);
	plan.place(1, own);

	HeroListing listing(plan, 1);
	// The listing is for seat 1, so whoever sits there can be chosen, while the one in seat 0
	// counts as away.
	EXPECT_EQ(heroesOf(listing), (std::vector{own, stale, away, seated}));
	EXPECT_EQ(listing.awayCount(), 2);
	listing.setSortingSkill("fighting");
	EXPECT_EQ(heroesOf(listing), (std::vector{stale, away}));
	listing.setSortingSkill("archery");
	EXPECT_EQ(listing.sortingSkill(), "") << "the only archer has a seat";
}
