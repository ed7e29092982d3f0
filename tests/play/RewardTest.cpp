/*
 * Checks how rewards are shown and handed over: the tiles of a RewardHolder, boxes and chests that
 * open by taps, gifts that full stores can't take, and heroes given as prizes. No scenario goes on
 * from another; each sets up its own player state and shows the popup it needs. The boxes share a
 * rhythm of a tap to open, a pause and a tap to put away, and the waits between keep a tap from
 * coming too early. What was granted, and at which of the taps, is read from the Player singleton
 * or from a callback.
 */
#include "core/Player.h"
#include "core/rewards/RewardManager.h"
#include "core/rewards/SpecialCatRewardManager.h"
#include "core/rewards/TheRedeemer.h"
#include "engine/assets/Assets.h"
#include "events/pass/PassTrack.h"
#include "heroes/IceboxLimit.h"
#include "rewards/MysteryBox.h"
#include "rewards/RewardChestPopup.h"
#include "rewards/RewardHolder.h"
#include "shop/ads/AdsController.h"
#include "tests/play/EnterHall.h"

#include <gtest/gtest.h>

// Five rewards become six tiles. Gold 10 with a bonus of 5 splits into "10" and "+5", while the
// gem has a bonus alone and so gets no tile for its 0. Experience of 350.9 is shown as 350,
// without the fraction.
PLAY(RewardsFlyOutOfTheirChest) {
	play.open("Game");
	const Ref<RewardHolder> holder = play.show("ChestRewards")->find<RewardHolder>();
	holder->createRewardSlot({10, 5, 0, RewardEnum::Gold}, 1);
	holder->createRewardSlot({2, RewardEnum::RareWood}, 1);
	holder->createRewardSlot({0, 0, 1, RewardEnum::Gem}, 1);
	holder->createRewardSlot({4, RewardEnum::Metal}, 1);
	holder->createRewardSlot({350.9f, RewardEnum::Experience}, 1);
	// Called once all tiles exist: experience was added last and must come first.
	holder->setListOrder();

	const std::vector<std::string> expected{"350", "10", "<b>+</b>5", "2", "<b>+</b>1", "4"};
	std::vector<std::string> shown;
	for (const Ref<RewardSlot>& slot : holder->getRewardSlots()) shown.push_back(slot->text()->text());
	EXPECT_EQ(shown, expected) << "experience, gold, then all else; what a bonus adds has a tile of its own";

	for (int i = 0; i < holder->getRewardSize(); ++i) {
		// Tiles stay hidden until showRewards is called for their index.
		EXPECT_FALSE(holder->getRewardSlots()[i]->text()->object()->shown());
		holder->showRewards(i);
		play.wait(0.25);
		play.picture(joined("reward-flies-", i));
	}
	play.wait(1);
	play.picture("rewards-shown");
	const auto tile = [&](int i) { return holder->getRewardSlots()[i]->text()->object(); };
	// With six tiles in five places the first one has to give way, and the last one stands at the
	// place named One.
	EXPECT_FALSE(tile(0)->shown()) << "there is room for five";
	EXPECT_NEAR(tile(5)->position().x, play.find("ChestRewards/One")->position().x, 0.01);

	// Tile 1 is the plain gold after sorting, so 10 * 1.5 = 15 must appear there and not on the
	// bonus tile.
	holder->updateSlot(RewardEnum::Gold, 1.5f);
	play.wait(0.5);
	EXPECT_EQ(tile(1)->find<Label>()->text(), "15") << "the party's traits bring half as much again";
}

// Walks through the enum by name, so a new reward is covered without a change here. Its sprite
// must be named exactly like its enumerator, or the check fails with that name.
PLAY(EveryRewardCanBeShown) {
	play.open("Game");
	const Ref<RewardHolder> holder = play.show("RewardsSheet")->find<RewardHolder>();
	for (const auto& [name, value] : enumNames(RewardEnum()).all()) {
		const auto kind = static_cast<RewardEnum>(value);
		// These two mark the ends of the enum and are no rewards.
		if (kind == RewardEnum::NONE || kind == RewardEnum::SIZE) continue;
		EXPECT_TRUE(Assets::has<Sprite>(name)) << name;
		// The enumerator's value serves as the amount, which tells the tiles apart in the picture.
		holder->createRewardSlot({static_cast<float>(value), kind});
	}
	play.wait(1);
	play.picture("rewards");
}

// While patron days are left, gold tiles carry the gleaming material on their icon and wood tiles
// don't. Both tiles are made after the days are set.
PLAY(PatronsSeeWhatTheirDaysBring) {
	play.open("Game");
	Player::instance().vipManager.setDaysRemaining(3);
	const Ref<RewardHolder> holder = play.show("RewardRow")->find<RewardHolder>();
	for (const RewardEnum kind : {RewardEnum::Gold, RewardEnum::Wood}) holder->createRewardSlot({10, kind});
	const Ref<Material> gleam = Assets::find<Material>("Shine_Boost");
	const auto material = [&](int i) {
		return holder->getRewardSlots()[i]->object()->find("Frame/Tile/Icon")->find<Image>()->material();
	};
	EXPECT_EQ(material(0), gleam);
	EXPECT_NE(material(1), gleam);
}

// Everything is full, and the first tap on each gift only says so.
PLAY(GiftsThatCanWaitAskBeforeTheySpill) {
	// Set before the hall is entered, so that the winter event, whose badges are claimed further
	// down, is running.
	play.setDate(DateTime(2026, 12, 1, 12));
	enterHallAfterLessons(play);
	AdsController::Init();
	Player& player = Player::instance();
	for (const char* hero : {"aila_common", "anastasia_common"}) player.cats.GenerateNewCat(hero);
	// Meets each mission of the current pass step, as its reward can't be claimed before.
	for (const TutorialMission& mission : PassTrack().step()->missions)
		player.specialMissionManager.setMissionAmount(mission.m_id, mission.m_amount, {});
	// One call counts one second, so 1500 calls make 25 minutes of play and the timed gifts fall
	// due.
	for (int second = 0; second < 25 * 60; ++second) player.AddTotalSecondsInGame();
	for (int kind = 0; kind < static_cast<int>(RewardEnum::SIZE); ++kind) {
		const auto full = static_cast<RewardEnum>(kind);
		// Kinds that aren't counted have no store to fill and are skipped.
		if (GarrsionData::counts(full)) player.garrison.setAmount(full, player.garrison.capacity(full));
	}
	// Makes the first tap on a gift and pictures the question it brings. The caller then checks
	// that nothing has been claimed yet.
	const auto asks = [&](const char* button, const char* picture) {
		play.wait(0.5);
		play.tap(button);
		play.wait(0.3);
		play.picture(picture);
	};
	const auto leaveForTheYard = [&] {
		play.press(Key::Escape);
		play.wait(0.5);
	};
	play.tap("Season/Events");
	play.tap("Tabs/Pass");
	asks("PassPage/Claim", "spill-pass");
	// The pass hasn't moved after the first tap; the second one claims and takes it from 0 to 1.
	EXPECT_EQ(player.specialMissionManager.getCurrentMaxIndex(), 0);
	play.tap("PassPage/Claim");
	EXPECT_EQ(player.specialMissionManager.getCurrentMaxIndex(), 1);
	play.tap("Tabs/Badges");
	asks("Rewards/Claim", "spill-badges");
	EXPECT_EQ(player.GetChecklistRewardsClaimedInEvent("Winter_2026"), 0);
	leaveForTheYard();

	play.tap("Offers/Gifts");
	asks("TimedGift1/Claim", "spill-timed");
	// Gift 1 has just asked, but that must not count as a yes for gift 2, whose own first tap only
	// asks as well.
	play.tap("TimedGift2/Claim");
	EXPECT_TRUE(player.m_claimedFreeTimedOffers.empty()) << "each gift asks for itself";
	play.tap("TimedGift2/Claim");
	// Gifts are kept by index from 0, so 1 is TimedGift2.
	EXPECT_EQ(player.m_claimedFreeTimedOffers, std::vector{1});
	leaveForTheYard();

	play.tap("Goals/Daily");
	play.tap("Tabs/Owl");
	play.wait(1); // until the owl has landed
	asks("Invitation/Accept", "spill-owl");
	EXPECT_FALSE(play.sees("AdScreen")) << "nobody sits through an ad for nothing";
	play.tap("Invitation/Accept");
	play.waitFor("AdScreen/Collect");
}

// Takes three taps. The first opens the box, the second comes 0.8 s later and must be ignored, and
// the third, after another pause, hands the reward to the callback. The bonus of 3 isn't part of
// the label, which shows the plain 12.
PLAY(OpensAMysteryBox) {
	play.open("Game");
	const Ref<Object> box = play.show("MysteryBox");
	std::vector<std::pair<Reward, CatBox>> given;
	box->find<MysteryBox>()->init([&](const Reward& reward, CatBox inner) { given.emplace_back(reward, inner); },
	                              {12, 3, 0, RewardEnum::Gold});
	play.wait(1);
	play.picture("mystery-box");
	EXPECT_FALSE(play.sees("Prize"));

	play.tap("MysteryBox/Around");
	play.wait(0.8);
	play.tap("MysteryBox/Around");
	EXPECT_TRUE(given.empty()) << "one hasty tap too many mustn't put it away unseen";
	EXPECT_EQ(play.label("Prize"), "12");
	play.wait(0.3);
	play.picture("mystery-box-open");

	play.tap("MysteryBox/Around");
	ASSERT_EQ(given.size(), 1u);
	EXPECT_EQ(given[0].first.Type, RewardEnum::Gold);
	EXPECT_EQ(given[0].second, CatBox::None);
	play.wait(0.5);
	// The Ref turns false once the box is gone, half a second after the last tap.
	EXPECT_FALSE(box);
}

// This way of showing rewards is for display alone: gold must be the same after the chest was
// opened as before, so a caller has to grant them itself.
PLAY(AChestShowsWhatIsThePlayersAlready) {
	play.open("Game");
	const GarrsionData& garrison = Player::instance().garrison;
	const int gold = garrison.Gold();
	const Ref<Object> chest = play.show("RewardChest");
	chest->find<RewardChestPopup>()->ShowSeveralRewards(
	    {{450, RewardEnum::Gold}, {12, RewardEnum::Gem}, {1, RewardEnum::CatTicketMythic}});
	play.wait(1);
	play.picture("chest");
	play.tap("RewardChest/Around");
	play.wait(1.2);
	play.picture("chest-open");
	EXPECT_EQ(garrison.Gold(), gold);

	play.tap("RewardChest/Around");
	play.wait(0.5);
	EXPECT_FALSE(chest);
}

// The callback belongs to the second tap. It must not have run while the shirt is on show, and it
// must have run right after the tap, without a wait.
PLAY(OpensAnOutfitBox) {
	play.open("Game");
	bool wasClosed = false;
	play.show("OutfitBox")->find<RewardChestPopup>()->ShowOutfitBox(Assets::find<Sprite>("shirt"), [&] {
		wasClosed = true;
	});
	play.wait(1);
	play.picture("outfit-box");
	play.tap("OutfitBox/Around");
	play.wait(1.2);
	play.picture("outfit-box-open");
	EXPECT_FALSE(wasClosed);
	play.tap("OutfitBox/Around");
	EXPECT_TRUE(wasClosed);
}

// The prize is granted by the tap that opens the chest, as the checks follow it without a wait.
// The general RareEmber turns into the Zen guild's own kind, the waiting reward is cleared, and
// the guild whose reward was being opened is reset to NONE.
PLAY(GuildsThankWithAChest) {
	play.open("Game");
	Player& player = Player::instance();
	player.garrison.ZenRewardAvailable = true;
	player.m_rewardOpeningGuild = Guild::Zen;
	ReputationReward thanks;
	thanks.rewardType = ReputationReward::ReputationRewardType::RareEmber;
	thanks.rewardAmount = 3;
	thanks.rewardSprite = Assets::find<Sprite>("SoulRedRare");
	play.show("ZenChest")->find<RewardChestPopup>()->Show(thanks, Guild::Zen);
	play.wait(1);
	play.picture("guild-chest");
	play.tap("ZenChest/Around");
	EXPECT_EQ(player.garrison.amount(RewardEnum::SoulRedRare), 3) << "each guild has its own ember";
	EXPECT_FALSE(player.garrison.ZenRewardAvailable);
	EXPECT_EQ(player.garrison.ZenLevel(), 2);
	EXPECT_EQ(player.m_rewardOpeningGuild, Guild::NONE);
	play.wait(1.2);
	play.picture("guild-chest-open");
}

PLAY(TheAvatarTriesOnWhatAGuildGives) {
	play.open("Game");
	Player& player = Player::instance();
	const auto& rewards = ReputationSettings::instance().m_guilds[0].m_rewards;
	// Looked up by id and dereferenced below, so the first guild must offer this coat.
	const auto coat = std::ranges::find(rewards, "playercat_outfit_Merchant_Green", &ReputationReward::rewardId);
	play.show("WhiskersChest")->find<RewardChestPopup>()->Show(*coat, Guild::Whiskers);
	play.wait(1);
	play.tap("WhiskersChest/Around");
	play.wait(1);
	EXPECT_TRUE(play.sees("Prizes/Prize"));
	play.picture("guild-chest-coat");
	// The second tap doesn't close this chest: the prize gives way to a view of the part with its
	// name.
	play.tap("WhiskersChest/Around");
	play.picture("guild-chest-part");
	EXPECT_EQ(play.label("Part/Name"), "Merchant's Best");
	EXPECT_FALSE(play.sees("Prizes/Prize"));
	EXPECT_TRUE(player.notifManager.getUnlockedParts().contains("Merchant_Green"));
}

// The first tap must already add the hero and mark the reward as claimed, so that quitting while
// the chest is open loses nothing. The announcement waits for the second tap, when the chest no
// longer covers the hero.
PLAY(AHeroFromAChestStaysEvenIfTheGameEndsThere) {
	play.open("Game");
	CatCollection& heroes = Player::instance().cats;
	std::string steppedForward;
	TheRedeemer::OnContractRedeem.add(
	    [&](Ref<ShopItem>, const Ref<CatData>& hero) { steppedForward = hero->catTypeID; });
	const auto& rewards = ReputationSettings::instance().m_guilds[0].m_rewards;
	const auto hero =
	    std::ranges::find(rewards, ReputationReward::ReputationRewardType::SpecialCat, &ReputationReward::rewardType);
	while (!IceboxLimit().IsNextCatOverLimit(0)) heroes.GenerateNewCat("rita_common");
	// The roster has been filled up to its limit, so the new hero fits only if the limit grows by
	// one with it.
	const int places = IceboxLimit().MaxLimit();

	play.show("WhiskersChest")->find<RewardChestPopup>()->Show(*hero, Guild::Whiskers);
	play.wait(1);
	play.tap("WhiskersChest/Around");
	EXPECT_TRUE(heroes.isCatCollected(hero->rewardId));
	EXPECT_TRUE(hero->HasClaimed());
	EXPECT_EQ(IceboxLimit().MaxLimit(), places + 1);
	EXPECT_EQ(steppedForward, "") << "the chest stands in front";
	play.wait(1);
	play.tap("WhiskersChest/Around");
	EXPECT_EQ(steppedForward, hero->rewardId);
}

// Giving a hero as a reward only puts it on a list of promises, and each giveBox redeems one of
// them, in the order they were made. The list must be empty at the end.
PLAY(PromisedHeroesComeOneByOne) {
	play.open("Game");
	const Ref<SpecialCatRewardManager> promises = Object::make("Dialog")->add<SpecialCatRewardManager>();
	for (const char* hero : {"gaspard_common", "kahlo_common"}) {
		Reward reward(1, RewardEnum::SpecialCat);
		// The hero's id travels in the extra text behind a fixed prefix.
		reward.extra = joined("CatBoxHero:hero:", hero);
		RewardManager::giveReward(reward);
	}
	// A round trip through the save: promises that weren't written to it would be lost here.
	Player::Load(Player::instance().getSave()); // they are still due when the game goes on elsewhere
	const CatCollection& heroes = Player::instance().cats;
	EXPECT_FALSE(heroes.isCatCollected("gaspard_common"));
	promises->giveBox();
	EXPECT_TRUE(heroes.isCatCollected("gaspard_common"));
	EXPECT_FALSE(heroes.isCatCollected("kahlo_common"));
	promises->giveBox();
	EXPECT_TRUE(heroes.isCatCollected("kahlo_common"));
	EXPECT_TRUE(Player::instance().m_promisedHeroes.empty());
}

// Has no expectation, only a picture taken 0.6 s after the event is raised.
PLAY(ThrowsAHandfulOfGains) {
	play.open("Game");
	RewardManager::OnShowReward(RewardEnum::Gem);
	play.wait(0.6);
	play.picture("handful");
}
