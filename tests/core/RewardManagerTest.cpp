/*
 * Checks how rewards are rolled, granted, limited by the stores and multiplied by quests, traits
 * and buffs. Exact rules are compared as numbers or as text, and those that rest on chance by the
 * average of many draws with a tolerance. Rewards run from a description through a roll to
 * giveReward() or givePaid(), and the tests step in at each of these points. Several of them first
 * bring a store to just below its capacity, because the rules change there.
 */
#include "core/rewards/RewardManager.h"
#include "core/ZevUtil.h"
#include "core/rewards/TicketRandomizer.h"
#include "frame/display/SpriteManager.h"
#include "heroes/definitions/Trait.h"
#include "quests/QuestSettings.h"
#include "quests/QuestType.h"
#include "quests/reputation/ReputationSettings.h"
#include "shop/vip/VIP_Settings.h"
#include "tests/GameTest.h"

#include <algorithm>

namespace {
class RewardManagerTest : public GameTest {
protected:
	void SetUp() override {
		GameTest::SetUp();
		Player::instance().tutManager.m_isTutorial = false;
	}

	// Finds the place where a kind is stored: two have a counter of their own, the garrison holds
	// what it counts, and the rest are materials.
	int held(RewardEnum kind) {
		if (kind == RewardEnum::Experience) return garrison().Exp();
		if (kind == RewardEnum::VIP_Days) return Player::instance().vipManager.daysRemaining();
		return GarrsionData::counts(kind) ? garrison().amount(kind) : ZevUtil::getRewardMaterial(kind);
	}

	// How often something happens, or how much it brings, on average.
	static float average(const std::function<float()>& happens) {
		// For a chance of 0.1 the average of 20000 draws strays by about 0.002, so a tolerance of
		// 0.01 leaves ample room.
		constexpr int times = 20000;
		float sum = 0;
		for (int i = 0; i < times; ++i) sum += happens();
		return sum / times;
	}
};

class Story : public QuestType {
public:
	// Without extras the outcome of getReward() is fixed and can be compared as a whole.
	bool hasExtraRewards() const override { return false; }
};

bool has(const std::vector<RewardEnum>& kinds, RewardEnum kind) {
	return std::ranges::find(kinds, kind) != kinds.end();
}

// Turns a list into text such as "Metal 5; Gold 10; ", so that one comparison covers kinds,
// amounts and order.
std::string text(const std::vector<Reward>& rewards) {
	std::string text;
	for (const Reward& reward : rewards) text += joined(reward.Type, " ", reward.getFullAmount(), "; ");
	return text;
}
} // namespace

TEST_F(RewardManagerTest, EveryKindIsShownRolledGrantedAndReadBack) {
	using enum RewardEnum;
	const std::vector neverRolled{CatContract, SpecialCat, NONE};
	const std::vector givenAsMaterial{Red_Plushi, Green_Plushi, Blue_Plushi, EasterEgg, Snowball, HonorToken};
	// Heroes and outfits are given by their shops, or as the reward says; the others stand for what a roll turns into
	// another kind, or are left over from older versions.
	const std::vector notCounted{CatContract, SpecialCat, CatOutfit, CatTicket, DailySoul, SaintPatrick_Clover, NONE};
	// Runs up to SIZE, so a new kind is tested as soon as it is added and has to be sorted into
	// the lists above if it is an exception.
	for (int number = 0; number < static_cast<int>(SIZE); ++number) {
		const auto kind = static_cast<RewardEnum>(number);
		SCOPED_TRACE(enumText(kind));
		EXPECT_TRUE(kind == NONE || SpriteManager::instance().getReward(kind));

		// The Christmas gift is rolled in December, the other kinds in February.
		Clock::set(kind == Winter_ChristmasGift ? DateTime(2026, 12, 10) : DateTime(2026, 2, 10));
		const auto rolled = RewardManager::RewardInfoToReward({kind, 1, 3, "Lunar"}, 10);
		EXPECT_EQ(rolled.has_value(), !has(neverRolled, kind));
		EXPECT_TRUE(!rolled || rolled->getFullAmount() > 0);

		const int before = held(kind);
		// The fraction is dropped: 2.9 counts as 2.
		RewardManager::giveReward(Reward(2.9f, kind));
		// These are put in by hand, so for them only the reading back is checked.
		if (has(givenAsMaterial, kind)) ZevUtil::setMaterial(kind, 2);
		EXPECT_EQ(held(kind) - before, has(notCounted, kind) ? 0 : 2);
	}
}

TEST_F(RewardManagerTest, OnlyWhatWasPaidForStaysBesideAFullStore) {
	const int tokens = ReputationSettings::instance().m_maxRepTokens;
	const int embers = garrison().capacity(RewardEnum::SoulBlueRare);
	// Leaves room for 50 tokens and 4 embers, so the gift of 100 fills both stores and the
	// remainder is lost.
	garrison().setAmount(RewardEnum::ZenToken, tokens - 50);
	garrison().setAmount(RewardEnum::SoulBlueRare, embers - 4);
	// Shows the distance from each limit: 0 is exactly full, and a positive number lies above it.
	const auto held = [&] {
		return joined(garrison().amount(RewardEnum::SoulBlueRare) - embers, " embers, ",
		              garrison().amount(RewardEnum::ZenToken) - tokens, " and ", garrison().BoughtZenTokens(),
		              " tokens");
	};
	for (const RewardEnum kind : {RewardEnum::ZenToken, RewardEnum::SoulBlueRare})
		RewardManager::giveReward(Reward(100, kind));
	EXPECT_EQ(held(), "0 embers, 0 and 0 tokens");
	for (const RewardEnum kind : {RewardEnum::ZenToken, RewardEnum::SoulBlueRare})
		RewardManager::givePaid(Reward(10, kind));
	// Paid embers go above the capacity of their store, while paid tokens are held in a count of
	// their own.
	EXPECT_EQ(held(), "10 embers, 0 and 10 tokens");
	RewardManager::giveReward(Reward(5, RewardEnum::SoulBlueRare));
	EXPECT_EQ(held(), "10 embers, 0 and 10 tokens") << "a gift neither adds to them nor takes them away";
	garrison().add(RewardEnum::SoulBlueRare, -3);
	EXPECT_EQ(held(), "7 embers, 0 and 10 tokens");
}

TEST_F(RewardManagerTest, ThePlayerHearsOfRewardsThatFindNoRoom) {
	int told = 0;
	Referent listener;
	NotificationManager::OnAnnounced.add({&listener, [&told](const TextId&) { ++told; }});
	// Room for three: 3.5 counts as 3 and still fits, so only the next one is announced.
	garrison().setAmount(RewardEnum::SoulRed, garrison().capacity(RewardEnum::SoulRed) - 3);
	RewardManager::giveReward(Reward(3.5f, RewardEnum::SoulRed));
	EXPECT_EQ(told, 0);
	RewardManager::giveReward(Reward(1, RewardEnum::SoulRed));
	EXPECT_EQ(told, 1);
}

TEST_F(RewardManagerTest, AQuestPaysForItsLevelPartyAndLength) {
	const QuestSettings& settings = QuestSettings::instance();
	QuestType quest;
	quest.level = 4;
	quest.slots = 3;
	quest.duration = 10.9f;
	quest.bonsuGold = 7;
	quest.bonusExp = 8;
	// Three slots bring three times the experience but one and a half times the gold. Multiplying
	// before halving keeps the odd half in whole numbers.
	const int gold = settings.m_BaseGold[4] * 3 / 2, experience = settings.m_BaseExperience[4] * 3;
	// Only the ten full minutes of 10.9 are paid.
	const int goldForTime = settings.m_GoldPerMin[4] * 10 + 7, experienceForTime = settings.m_ExpPerMin[4] * 10 + 8;
	EXPECT_EQ(RewardManager::CalcGold(quest), gold + goldForTime);
	EXPECT_EQ(RewardManager::CalcExperience(quest), experience + experienceForTime);

	VIP& vip = Player::instance().vipManager;
	vip.setLevel(VIP_Settings::instance().maxLevel());
	// The factor 4 below rests on this setting. It applies to the base amount, not to the pay for
	// time or the quest's own bonus.
	ASSERT_EQ(VIP_Settings::instance().getCurrentLevel().questRewardModifier, 4);
	vip.setDaysRemaining(1);
	EXPECT_EQ(RewardManager::CalcGold(quest), 4 * gold + goldForTime);
	EXPECT_EQ(RewardManager::CalcExperience(quest), 4 * experience + experienceForTime);
}

TEST_F(RewardManagerTest, NewQuestsPromiseTheirOwnRewardsAndMore) {
	using enum RewardEnum;
	Story story;
	story.Rewards = {Reward(5, Metal), Reward(10, ZenToken)};
	// Worked out before the buff is created, so these are the plain amounts that are doubled
	// below.
	const int gold = RewardManager::CalcGold(story), experience = RewardManager::CalcExperience(story);
	EXPECT_EQ(text(RewardManager::getReward(story)),
	          joined("Metal 5; ZenToken 10; Experience ", experience, "; Gold ", gold, "; "));

	Player::instance().m_buffManager.createBuff({BuffType::Permanent, "DoubleGoldDoubleExp"});
	QuestType quest;
	quest.Rewards = story.Rewards;
	// A quest with extras lists experience and gold first, unlike the story above. Only this
	// beginning is compared, since what follows depends on luck.
	const std::string first = joined("Experience ", 2 * experience, "; Gold ", 2 * gold, "; ");
	int extras = 0;
	for (int i = 0; i < 100; ++i) {
		const std::vector<Reward> rewards = RewardManager::getReward(quest);
		EXPECT_EQ(text(rewards).substr(0, first.size()), first) << "in the order of all lists";
		// Four rewards are certain: experience, gold, metal and tokens. What goes beyond them is
		// extra.
		extras += static_cast<int>(rewards.size()) - 4;
	}
	EXPECT_GT(extras, 20);
	EXPECT_LT(extras, 100);
}

TEST_F(RewardManagerTest, TicketsDecideHowOftenAnEntryIsDrawn) {
	const std::vector tickets{0, 3, 0, 2};
	std::vector<int> drawn(tickets.size());
	SubtractiveRandom random(1);
	for (int i = 0; i < 6000; ++i) {
		++drawn[TicketRandomizer::Random(tickets)];
		++drawn[TicketRandomizer::SystemRandom(tickets, random)];
	}
	// With its additional ticket the shares are 1, 3, 0 and 2 of 6, and 12000 draws make 2000,
	// 6000, 0 and 4000.
	EXPECT_NEAR(drawn[0], 2000, 200) << "the first one has a ticket more";
	EXPECT_NEAR(drawn[1], 6000, 300);
	EXPECT_EQ(drawn[2], 0);
	EXPECT_NEAR(drawn[3], 4000, 300);
	// An empty list also gives 0, so a caller must check for it before using the result as an
	// index.
	EXPECT_EQ(TicketRandomizer::Random({}), 0);
}

TEST_F(RewardManagerTest, AChestsPrizeFitsIntoTheStores) {
	struct Prize {
		Reward reward;
		int tickets;
	};
	const std::vector<Prize> prizes{{{1, RewardEnum::Gem}, 1}, {{2, RewardEnum::EnergyPotion}, 1000}};
	const auto potions = [&] {
		int count = 0;
		for (int i = 0; i < 100; ++i)
			count += TicketRandomizer::pick(prizes, &Prize::tickets).reward.Type == RewardEnum::EnergyPotion;
		return count;
	};
	const int full = garrison().capacity(RewardEnum::EnergyPotion);
	garrison().setAmount(RewardEnum::EnergyPotion, full - 2);
	EXPECT_GT(potions(), 90);
	// One place is free but the prize is two potions, so it is left out entirely in spite of its
	// 1000 tickets.
	garrison().setAmount(RewardEnum::EnergyPotion, full - 1);
	EXPECT_EQ(potions(), 0);
}

TEST_F(RewardManagerTest, ADayBringsJustSoManyTicketsAndEmbers) {
	using enum RewardEnum;
	std::vector<Reward> tickets;
	// A draw may bring nothing, so there are far more tries than tickets; afterwards the day's
	// supply is used up.
	for (int i = 0; i < 1000; ++i) {
		if (const auto ticket = RewardManager::getRandomCatTicket(10)) tickets.push_back(*ticket);
	}
	const int perKind = static_cast<int>(tickets.size()) / 3;
	for (const RewardEnum kind : {CatTicketCommon, CatTicketRare, CatTicketMythic})
		EXPECT_EQ(std::ranges::count(tickets, kind, &Reward::Type), perKind) << enumText(kind);
	EXPECT_FALSE(RewardManager::getRandomCatTicket(10));
	// A ticket made by hand looks like a drawn one but did not come out of the pool, so it must
	// not refill it.
	RewardManager::giveBackPooledRewards({Reward(1, CatTicketMythic), Reward(1, SoulGreen), Reward(1, Gem)});
	EXPECT_EQ(garrison().mythicCatTicketPool(), 0) << "of another origin";
	RewardManager::giveBackPooledRewards({tickets});
	EXPECT_EQ(garrison().mythicCatTicketPool(), perKind);

	// Embers still come now and then when today's are used up.
	const int pool = garrison().soulPool();
	// Each roll lowers the pool, which is why its size was read once beforehand.
	const RewardInfo soul{DailySoul, 1, 1};
	for (int i = 0; i < pool; ++i) EXPECT_TRUE(RewardManager::RewardInfoToReward(soul, 10));
	EXPECT_NEAR(average([&] { return RewardManager::RewardInfoToReward(soul, 10).has_value(); }), 0.1f, 0.01f);

	// Rare embers and tickets are for harder quests.
	Clock::advance(TimeSpan::fromDays(1));
	EXPECT_FALSE(RewardManager::getDailySoul(1));
	for (int i = 0; i < 100; ++i) {
		const auto ticket = RewardManager::getRandomCatTicket(1);
		EXPECT_TRUE(!ticket || ticket->Type == CatTicketCommon);
	}
}

TEST_F(RewardManagerTest, TraitsAddTheirShare) {
	using enum RewardEnum;
	Clock::set(DateTime(2026, 12, 10));
	const std::vector<Reward> quest{Reward(2, Gem), Reward(100, Gold), Reward(1, RareWood), Reward(4, Winter_Snowball)};
	// "bonuses" is the average sum of what a trait adds per quest, "gold" the average of the
	// quest's own gold afterwards. The gambler adds nothing but alters the gold itself, from 100
	// to 101.2 on average.
	const struct {
		const char* trait;
		float bonuses, gold;
	} traits[]{{"golddigger", 0.05f, 100}, {"flamebringer", 0.2f, 100}, {"lootbringer", 0.45f, 100},
	           {"duplicator", 1, 100},     {"dualism", 1, 100},         {"divinebeing", 0.6f, 100},
	           {"gambler", 0, 101.2f},     {"speedrunner", 0, 100}};
	for (const auto& [id, bonuses, gold] : traits) {
		// An unknown id could pass unnoticed where no bonus is expected, as with "speedrunner".
		ASSERT_TRUE(Assets::has<Trait>(joined("Traits/", id))) << id;
		Trait trait;
		trait.id = id;
		float goldSum = 0;
		EXPECT_NEAR(average([&] {
			            // A fresh copy for each draw, because the call may change the list and the
			            // changes would pile up.
			            std::vector<Reward> rewards = quest;
			            float sum = 0;
			            for (const Reward& bonus : RewardManager::getBonusReward({&trait}, rewards))
				            sum += bonus.traitAmount;
			            goldSum += rewards[1].getFullAmount();
			            return sum;
		            }),
		            bonuses, 0.02f)
		    << id;
		// The divisor has to match the number of draws in average().
		EXPECT_NEAR(goldSum / 20000, gold, 0.8f) << id;
	}
}

TEST_F(RewardManagerTest, BuffsLoseAChargeForWhatTheyBring) {
	BuffManager& buffs = Player::instance().m_buffManager;
	buffs.createBuff(*buffs.getBuff("EmberBeacon"));
	const Ref<ActiveBuff> beacon = buffs.getAvailableBuff("EmberBeacon");
	// A buff that is owned but not activated brings nothing.
	EXPECT_EQ(average([&] { return RewardManager::getBonusReward(buffs.getBuffList()).size(); }), 0);
	beacon->activated = true;
	Reward bonus;
	EXPECT_NEAR(average([&] {
		            const auto bonuses = RewardManager::getBonusReward(buffs.getBuffList());
		            // Keeps one of the bonuses for the charges below.
		            if (!bonuses.empty()) bonus = bonuses[0];
		            return bonuses.size();
	            }),
	            0.1f, 0.01f);
	EXPECT_TRUE(has({RewardEnum::SoulRedRare, RewardEnum::SoulGreenRare, RewardEnum::SoulBlueRare}, bonus.Type));

	// The number of charges is read once, as each checkExtra() takes one. The buff is gone after
	// the last.
	for (int charges = beacon->getVariable(); charges > 0; --charges) {
		ASSERT_TRUE(buffs.getAvailableBuff("EmberBeacon"));
		RewardManager::checkExtra(bonus);
	}
	EXPECT_FALSE(buffs.getAvailableBuff("EmberBeacon"));
	// With no buff left, the same bonus must still be accepted.
	RewardManager::checkExtra(bonus);
}
