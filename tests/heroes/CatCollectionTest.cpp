/*
 * Tests the roster from a hero's arrival to its save: the events it sends, who may leave, who
 * walks in the hall, experience, names and the JSON round trip. Each test starts on the fresh
 * player of HeroesTest, so ids count up from 0 in the order of GenerateNewCat, and the
 * expectations rely on those numbers. Listener gathers the events as text, which shows both their
 * order and whether a hero could still be found when told.
 */
#include "tests/heroes/HeroesTest.h"

#include <numeric>

namespace {
// Writes down what a roster tells, in order.
class Listener : public Referent {
public:
	explicit Listener(CatCollection& roster) : m_roster(roster) {
		roster.OnGetCat.add(this, [this](Ref<CatType> type) { told += "got " + type->typeId + "; "; });
		roster.OnCatCollected.add(this, [this](Ref<CatType> type) { told += "first " + type->typeId + "; "; });
		roster.OnCatAdded.add(this, [this](int id) { tell("added", id); });
		roster.OnCatRemoved.add(this, [this](int id) { tell("removed", id); });
		roster.OnCatDismissed.add(this, [this](int id) { tell("dismissed", id); });
	}
	// Hands over the text and empties it, so each expectation sees just what happened since the
	// last one.
	std::string take() { return std::exchange(told, ""); }

private:
	// Looks the hero up while the event runs, so a removal told too late would read (gone).
	void tell(const char* what, int id) { told += joined(what, " ", id, m_roster.getCat(id) ? "; " : " (gone); "); }

	CatCollection& m_roster;
	std::string told;
};
} // namespace

TEST_F(HeroesTest, TheRosterTellsWhoComesAndGoes) {
	Listener listener(roster());
	const auto expectTold = [&](const std::string& expected) { EXPECT_EQ(listener.take(), expected); };

	roster().GenerateNewCat(type("knight_common"));
	expectTold("got knight_common; first knight_common; ");
	roster().GenerateNewCat("knight_common 5");
	expectTold("got knight_common; added 1; ");
	EXPECT_EQ(roster().getCat(1)->Level(), 5);
	// An unknown type yields no hero and no event.
	EXPECT_FALSE(roster().GenerateNewCat("nobody_common 3"));
	expectTold("");

	roster().setToUnavilable(0);
	expectTold("removed 0; ");
	roster().removeFromUnavailable(0);
	expectTold("added 0; ");
	roster().removeFromUnavailable(99);
	expectTold("");
	roster().removeCat(0);
	// No (gone) here: the hero can still be looked up during both events and vanishes only
	// afterwards.
	expectTold("removed 0; dismissed 0; ");
	EXPECT_FALSE(roster().getCat(0));
	EXPECT_TRUE(roster().isCatCollected("knight_common")) << "who was met once stays in the book";
}

TEST_F(HeroesTest, LegendsStayAndSoDoesWhomTheStoryNeedsWheneverTheyCame) {
	// The ids follow the list: the first archer is 3, mage 4, poppy 5 and the second archer 6.
	for (const char* hero : {"lyra", "pim", "knight", "archer", "mage", "poppy", "archer"}) {
		const Ref<CatData> cat = roster().GenerateNewCat(joined(hero, "_common"));
		// The first of a kind arrives as a favourite, so the mark is cleared to leave the other
		// reasons to decide.
		roster().removeFavorite(cat->id);
	}
	const auto mayGo = [&](int id) { return roster().reasonToStay(*roster().getCat(id)).empty(); };
	EXPECT_FALSE(mayGo(3) || mayGo(4));
	EXPECT_TRUE(mayGo(5) && mayGo(6));
	roster().removeCat(3); // as earlier versions allowed
	EXPECT_FALSE(mayGo(6)) << "the second archer is needed now";
	const Ref<CatData> legend = roster().GenerateNewCat("cassio_common");
	roster().removeFavorite(legend->id);
	EXPECT_TRUE(mayGo(roster().GenerateNewCat("cassio_common")->id)) << "boxes bring him again";
	EXPECT_FALSE(mayGo(legend->id));
}

TEST_F(HeroesTest, HeroesWalkInTheHallWhileThereIsRoom) {
	const int capacity = Player::instance().garrison.CatCapacity();
	// One more than fits: ids 0 to capacity, of which the last finds the hall full.
	for (int i = 0; i <= capacity; ++i) roster().GenerateNewCat("knight_common");
	EXPECT_EQ(roster().getActiveCatIDs().size(), static_cast<std::size_t>(capacity));
	EXPECT_EQ(roster().getInactiveCatIDs(), std::vector{capacity});
	EXPECT_EQ(roster().getFavoriteCatIDs(), std::vector{0}) << "only the first of its kind";

	Listener listener(roster());
	EXPECT_FALSE(roster().setToActive(capacity));
	EXPECT_EQ(listener.take(), "");
	roster().setToInactive(0);
	EXPECT_TRUE(roster().setToActive(capacity));
	// The swap is told as two removals, with no addition for the hero who enters.
	EXPECT_EQ(listener.take(), joined("removed 0; removed ", capacity, "; "));
	EXPECT_EQ(roster().getInactiveCatIDs(), std::vector{0});
}

TEST_F(HeroesTest, ExperienceClimbsAllTheLevelsThatItIsWorth) {
	const CatSettings& settings = CatSettings::instance();
	const auto needed = [&](int from, int to) {
		// The end is left out, so needed(1, 4) sums the entries 1, 2 and 3: the way from level 1
		// to level 4.
		return std::accumulate(&settings.expRequiredPerLevel[from], &settings.expRequiredPerLevel[to], 0);
	};
	const Ref<CatData> cat = roster().GenerateNewCat("mage_common");
	std::vector<int> levels;
	Player::instance().garrison.OnUpgraded.add(cat.get(), [&](MissionBase::UpgradeType what) {
		if (what == MissionBase::UpgradeType::CatLevelUp) levels.push_back(cat->Level());
	});

	cat->setExp(needed(1, 2) - 1);
	EXPECT_EQ(cat->Level(), 1);
	// The three levels use up their share, and the 5 left over count towards level 5.
	cat->setExp(needed(1, 4) + 5);
	EXPECT_EQ(cat->Level(), 4);
	EXPECT_EQ(cat->Exp(), 5);
	EXPECT_EQ(levels, (std::vector{4, 4, 4})) << "told of each level, all seeing the last";
	EXPECT_EQ(Player::instance().QuestM.m_maxPreferredQuestLevel, 4);

	// A level picked by hand is kept, so the preferred level stays 4 while the hero climbs to the
	// top.
	Player::instance().QuestM.m_hasManuallyChangedQuestLevel = true;
	cat->setExp(1'000'000);
	EXPECT_EQ(cat->Level(), settings.maxLevel);
	EXPECT_EQ(cat->ExpProgression(), 1);
	EXPECT_EQ(Player::instance().QuestM.m_maxPreferredQuestLevel, 4);
}

TEST_F(HeroesTest, AHeroIsCalledAsItsPlayerWishes) {
	const Ref<CatData> cat = roster().GenerateNewCat("knight_common");
	const std::string usual = cat->Name();
	EXPECT_EQ(usual, ReadXML::getString(ReadXML::Cats, "knight_name"));
	for (const auto& [given, shown] : {std::pair{"Sir Paws", std::string("Sir Paws")}, {"  ", usual}, {"", usual}}) {
		cat->setName(given);
		EXPECT_EQ(cat->Name(), shown);
	}
	cat->setName(usual);
	JsonWriter writer;
	writeValue(writer, *cat);
	EXPECT_NE(writer.text().find(R"("name":"")"), std::string::npos) << "so that it follows the player's language";
}

TEST_F(HeroesTest, SavedRostersComeBackWhateverTheyWentThrough) {
	roster().GenerateNewCat("knight_common");
	roster().GenerateNewCat("nyx_common 7");
	roster().getCat(1)->Evolve();
	roster().getCat(1)->taskId = 3;
	for (const char* id : {"a", "b", "c"}) roster().m_previousCats.Enqueue(id);
	JsonWriter writer;
	writeValue(writer, roster());

	CatCollection same;
	JsonReader reader(writer.text());
	readValue(reader, same);
	JsonWriter again;
	writeValue(again, same);
	// Comparing the texts covers every field that is written without naming them.
	EXPECT_EQ(again.text(), writer.text());
	EXPECT_EQ(same.getCat(1)->catTypeID, "nyx_common1");
	EXPECT_EQ(same.getNewID(), 2);

	// From an older game, a newer one, and a disk with a mind of its own.
	CatCollection odd;
	// The prefix CatSpritePack_ is cut from the old outfit, while the null entry, the unknown
	// unicorn and the id 99 leave hero 4 alone in the roster.
	readDocument(R"({"catCollection": [
		{"id": 4, "catTypeID": "mage_rare", "m_outfit": "CatSpritePack_mage_common"},
		null,
		{"id": 5, "catTypeID": "unicorn_common", "name": "Sparkle"}],
		"activeCats": [4, 5, 99], "inactiveCats": [], "m_previousCats": {"_list": ["a", "b", "c", "d"]}})",
	             odd);
	EXPECT_EQ(odd.getCat(4)->getOutfit(), "mage_common");
	EXPECT_EQ(odd.getActiveCatIDs(), std::vector{4}) << "nothing shows a hero that it doesn't know";
	EXPECT_EQ(odd.getAllCats().size(), 1u);
	odd.m_previousCats.Enqueue("e");
	// The loaded list holds four entries, yet one Enqueue trims it to the newest two.
	EXPECT_EQ(std::vector(odd.m_previousCats.begin(), odd.m_previousCats.end()), (std::vector<std::string>{"d", "e"}));
	JsonWriter kept;
	writeValue(kept, odd);
	EXPECT_NE(kept.text().find("Sparkle"), std::string::npos) << "but the save keeps it";
}
