/*
 * Checks what GarrsionData does when its amounts and levels change: which events it fires and in
 * what order, what it saves and where it caps. after() clears the preferences, hooks up a
 * Listener, makes the change and returns everything as one line of text, so a wrong order or an
 * extra event shows up in a plain comparison. What is set outside after() is neither heard nor
 * counted as saved. The later tests move the clock through days, weeks and seasons.
 */
#include "core/settings/GarrisonSettings.h"
#include "quests/QuestSettings.h"
#include "quests/reputation/ReputationSettings.h"
#include "tests/GameTest.h"

namespace {
// Writes down what the garrison tells, in order, with what it holds at that moment.
class Listener : public Referent {
public:
	explicit Listener(GarrsionData& garrison) : m_garrison(garrison) {
		listen("gold", garrison.OnGoldChanged);
		listen("gems", garrison.OnGemsChanged);
		listen("tickets", garrison.OnTicketChanged);
		listen("souls", garrison.OnSoulsChanged);
		listen("season", garrison.OnEventChanged);
		listen("material", garrison.OnMaterialChanged);
		listen("exp", garrison.OnExpGained);
		listen("asked", garrison.OnUncappedMaterialChanged);
		listen("asked", garrison.OnUncappedCurrencyRepTokenChange);
		garrison.OnLevelUp.add(this, [this] { m_told += joined("level ", m_garrison.Level(), "; "); });
		garrison.OnRepLevelUp.add(this, [this](Guild guild) { m_told += joined(guild, "; "); });
		garrison.OnUpgraded.add(this, [this](MissionBase::UpgradeType type) { m_told += joined(type, "; "); });
		garrison.OnUpgradedFarming.add(this, [this](RewardEnum type) { m_told += joined(type, "; "); });
	}
	std::string take() { return std::exchange(m_told, ""); }

private:
	void listen(const char* name, Event<RewardEnum, int>& event) {
		event.add(this, [this, name](RewardEnum kind, int difference) {
			// The amount is read while the event is being fired, so the text shows whether a
			// listener hears of a change before or after it is made.
			m_told += joined(name, " ", kind, " ", difference, " at ", m_garrison.amount(kind), "; ");
		});
	}

	GarrsionData& m_garrison;
	std::string m_told;
};

class GarrsionDataTest : public GameTest {
protected:
	// What a change leads to: what listeners hear, and what is saved.
	std::string after(const std::function<void()>& change) {
		Preferences::instance().removeAll();
		Listener listener(garrison());
		change();
		std::string told = listener.take();
		if (Preferences::instance().has("save")) told += "saved";
		if (Preferences::instance().has("MaterialManagerSave")) told += "production saved";
		return told;
	}
};
} // namespace

TEST_F(GarrsionDataTest, EachKindIsCappedToldAndSavedInItsOwnWay) {
	using enum RewardEnum;
	const auto& settings = GarrisonSettings::instance();
	garrison().setMetalLevel(2);
	garrison().setClothLevel(1);
	// metalRoom is the table's entry for the metal level set above, so the two must change
	// together.
	const int metalRoom = settings.m_CommonFull[2], giftRoom = settings.m_RareFull[1];
	const int embers = settings.m_SoulCommonFull[0], tokens = ReputationSettings::instance().m_maxRepTokens;
	// A gain beyond the room is cut: Metal is asked for 70 more but gets 20, and the 70 is told
	// first, at the old amount. Going below zero stops at zero, so 40 to -5 is told as -40. Gems
	// are told and saved even when 7 becomes 7.
	const struct {
		RewardEnum kind;
		int from, to;
		std::string expected;
	} changes[]{
	    {Gold, 40, 15, "gold Gold -25 at 15; "},
	    {Gold, 40, -5, "gold Gold -40 at 0; "},
	    {Gem, 7, 7, "gems Gem 0 at 7; saved"},
	    {HonorToken, 0, 3, ""},
	    {CatTicketRare, 1, 2, "tickets CatTicketRare 1 at 2; "},
	    {SoulBlue, 0, 1000, joined("souls SoulBlue ", embers, " at ", embers, "; saved")},
	    {Blue_Plushi, 0, 2, "saved"},
	    {Metal, metalRoom - 20, metalRoom + 50,
	     joined("asked Metal 70 at ", metalRoom - 20, "; material Metal 20 at ", metalRoom, "; production saved")},
	    {MightyToken, tokens - 1, tokens + 9, joined("asked MightyToken 10 at ", tokens - 1, "; saved")},
	    {Halloween_Bat, 0, 5, "season Halloween_Bat 5 at 5; "},
	    {Winter_ChristmasGift, 0, 999, joined("season Winter_ChristmasGift ", giftRoom, " at ", giftRoom, "; ")},
	    {EnergyPotion, 0, 1, ""},
	};
	for (const auto& [kind, from, to, expected] : changes) {
		garrison().setAmount(kind, from);
		EXPECT_EQ(after([&] { garrison().setAmount(kind, to); }), expected) << enumText(kind) << " to " << to;
	}
	// The row of MightyToken shows just the 10 that were asked for; that only one was granted is
	// seen here.
	EXPECT_EQ(garrison().amount(RewardEnum::MightyToken), tokens);
}

TEST_F(GarrsionDataTest, NothingThatIsGainedCanOverflow) {
	constexpr int most = std::numeric_limits<int>::max();
	garrison().setGold(most - 1);
	garrison().add(RewardEnum::Gold, most);
	EXPECT_EQ(garrison().Gold(), most);
	// The sum has to be made in 64 bits, or it would overflow before the setter could cap it.
	garrison().setBoughtZenTokens(std::int64_t{most} + 1);
	EXPECT_EQ(garrison().BoughtZenTokens(), most);
}

TEST_F(GarrsionDataTest, ExperienceBringsOneLevelAtATime) {
	const int required = GarrisonSettings::instance().expRequiredPerLevel[1];
	EXPECT_EQ(after([&] { garrison().setExp(required - 1); }), joined("exp Experience ", required - 1, " at 0; saved"));
	// Experience that goes down is saved but not told.
	EXPECT_EQ(after([&] { garrison().setExp(1); }), "saved");
	EXPECT_EQ(after([&] { garrison().setExp(required * 100); }), "level 2; saved") << "the gain itself isn't told";
	EXPECT_EQ(garrison().Exp(), 0) << "the rest is lost";
	EXPECT_EQ(garrison().ExpProgression(), 0);

	// Beyond the table the last entry is the base of a formula.
	const int last = static_cast<int>(GarrisonSettings::instance().expRequiredPerLevel.size()) - 1;
	while (garrison().Level() < GarrsionData::_maxLevel) {
		const float before = garrison().expRequired();
		garrison().setExp(static_cast<int>(before));
		// Up to the last entry the growth is whatever the table gives. Above it each level must
		// cost 450 more than the one before: if the last entry is 5000, the next levels need 5450
		// and 5900.
		const float growth = garrison().Level() > last ? 450 : garrison().expRequired() - before;
		ASSERT_EQ(garrison().expRequired(), before + growth) << "at level " << garrison().Level();
	}
	// At the highest level experience is dropped: nothing is told, saved or kept.
	EXPECT_EQ(after([&] { garrison().setExp(100); }), "");
	EXPECT_EQ(garrison().Exp(), 0);
}

TEST_F(GarrsionDataTest, GuildsEarnTheirChestAndThenTheirLevel) {
	const int required = ReputationSettings::instance().GetRequiredExp(1);
	EXPECT_EQ(after([&] { garrison().setZenExp(required - 1); }), "saved");
	EXPECT_EQ(after([&] { garrison().setZenExp(required); }), "Zen; saved");
	EXPECT_TRUE(garrison().ZenRewardAvailable);
	EXPECT_EQ(garrison().ZenLevel(), 1) << "only the chest brings the level";

	const int highest = ReputationSettings::instance().m_maxRepLevel;
	// Reaching the highest level this way neither tells nor saves anything. The 5 set next must be
	// gone in the end, and the level beyond the highest must not be taken.
	EXPECT_EQ(after([&] { garrison().setZenLevel(highest); }), "");
	garrison().setZenExp(5);
	garrison().setZenLevel(highest + 1);
	EXPECT_EQ(garrison().ZenLevel(), highest);
	EXPECT_EQ(garrison().ZenExp(), 0);
}

TEST_F(GarrsionDataTest, BuildingsTellOfTheirUpgradesAndHoldMore) {
	EXPECT_EQ(after([&] { garrison().setSleepHallLevel(2); }), "Sleephall; ");
	EXPECT_EQ(garrison().CatCapacity(), GarrisonSettings::instance().sleepHallCapacity[2]);
	EXPECT_EQ(after([&] { garrison().setWoodLevel(4); }), "Wood; ");

	const std::vector<int>& boards = QuestSettings::instance().MaxQuestAmount;
	const int highest = static_cast<int>(boards.size()) - 1;
	// The board refuses a level outside its table, above or below: nothing is told, and the
	// capacity stays that of the highest.
	EXPECT_EQ(after([&] { garrison().setQuestBoardLevel(highest); }), "QuestBoard; ");
	EXPECT_EQ(after([&] { garrison().setQuestBoardLevel(highest + 1); }), "");
	EXPECT_EQ(after([&] { garrison().setQuestBoardLevel(-1); }), "");
	EXPECT_EQ(garrison().QuestCapacity(), boards.back());

	// Levels that no table knows hold as much as the last one.
	garrison().setSleepHallLevel(99);
	garrison().setMetalLevel(99);
	EXPECT_EQ(garrison().CatCapacity(), GarrisonSettings::instance().sleepHallCapacity.back());
	EXPECT_EQ(garrison().capacity(RewardEnum::RareMetal), GarrisonSettings::instance().m_RareFull.back());

	garrison().setFortress_Limit(10);
	EXPECT_EQ(garrison().Fortress_Limit(), 32);
	garrison().setFortress_Limit(600);
	EXPECT_EQ(garrison().Fortress_Limit(), 504);
}

TEST_F(GarrsionDataTest, PoolsAreFullAgainOnEachNewDay) {
	const int tickets = garrison().mythicCatTicketPool();
	EXPECT_GT(tickets, 0) << "each kind of ticket has as many as the common one";
	garrison().setMythicCatTicketPool(tickets - 3);
	EXPECT_EQ(garrison().mythicCatTicketPool(), tickets - 3);
	// The last second of the day keeps the three tickets used up, and midnight fills the pool
	// again. This needs a clock that starts on 4 March, for an earlier start would find the pool
	// already full here.
	Clock::set(DateTime(2026, 3, 4, 23, 59, 59));
	EXPECT_EQ(garrison().mythicCatTicketPool(), tickets - 3);
	Clock::set(DateTime(2026, 3, 5));
	EXPECT_EQ(garrison().mythicCatTicketPool(), tickets);
	for (int day = 5; day < 12; ++day) {
		Clock::set(DateTime(2026, 3, day));
		EXPECT_GT(garrison().soulPool(), 0) << "every weekday has something, also " << day << " March";
	}
}

TEST_F(GarrsionDataTest, GoldBuysOneOutfitBoxAWeek) {
	garrison().GoldOutfitBoxReset();
	garrison().GoldOutfitBoxBought();
	// The week goes by the calendar and not by seven days from the purchase: it ends as Monday
	// begins. The reset runs before each question, because it is what lifts the mark.
	for (const auto& [day, isBought] : {std::pair(8, true), std::pair(9, false)}) { // Sunday and Monday
		Clock::set(DateTime(2026, 3, day, 0, 0, 1));
		garrison().GoldOutfitBoxReset();
		EXPECT_EQ(garrison().hasBoughtGoldOutfitBox(), isBought);
	}
}

TEST_F(GarrsionDataTest, AClockThatWasWrongBarsNoOutfitBoxForLong) {
	// A purchase noted in 2040 could bar the box for some 14 years once the clock is right. Back
	// in 2026 it still counts as bought at first, but only until the next Monday.
	Clock::set(DateTime(2040, 1, 1));
	garrison().GoldOutfitBoxReset();
	garrison().GoldOutfitBoxBought();
	for (const auto& [day, isBought] : {std::pair(4, true), std::pair(9, false)}) { // Wednesday and Monday
		Clock::set(DateTime(2026, 3, day, 0, 0, 1));
		garrison().GoldOutfitBoxReset();
		EXPECT_EQ(garrison().hasBoughtGoldOutfitBox(), isBought);
	}
}

TEST_F(GarrsionDataTest, EachSeasonHasAPackOfItsOwn) {
	const std::string pack = "sku.tw.bundle.event.pack";
	// The id is stored with season and year, while hasBought() is asked for the bare pack and goes
	// by the current date. January belongs to the winter that began the year before, so 3 January
	// 2027 still finds Winter_2026.
	garrison().addBoughtItem(pack + "Winter_2026");
	const auto isBoughtOn = [&](int year, int month, int day) {
		Clock::set(DateTime(year, month, day, 12));
		return garrison().hasBought(pack);
	};
	EXPECT_TRUE(isBoughtOn(2026, 12, 26));
	EXPECT_TRUE(isBoughtOn(2027, 1, 3)) << "the same winter";
	EXPECT_FALSE(isBoughtOn(2027, 12, 26));
	EXPECT_FALSE(isBoughtOn(2027, 7, 10));
}
