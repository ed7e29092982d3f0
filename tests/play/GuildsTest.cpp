/*
 * Follows the chests of two guilds from the first tokens to the reward, in three plays that each
 * begin where the last one ended. The first turns in tokens and sets a chest to open, the second
 * lets the wait pass and stops with the chest still shut, and the third opens it and then pays
 * gems to hurry the other guild's. Their order matters, as tokens, gems and the running chest
 * carry over.
 */
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "engine/interface/Button.h"
#include "quests/reputation/ReputationSettings.h"
#include "tests/play/Play.h"

#include <gtest/gtest.h>

namespace {
void goToTheTent(Play& play) {
	play.open("Game");
	play.wait(0.5);
	for (int drags = 0; drags < 2; ++drags) play.drag("Garrison/Sky/Sun", {500, 0});
	play.wait(1);
}

// Doesn't check that the menu comes up, as it must stay shut below the guilds' level.
void openTheGuilds(Play& play) {
	play.tap("Grounds/Guilds");
	play.wait(0.5);
}

void reachTheGuildsLevel() {
	GarrsionData& garrison = Player::instance().garrison;
	// Each pass sets the experience just past what the level asks, then reads the level anew. If
	// 99.5 were required, the cast would give 99 and the sum 100.
	while (garrison.Level() < ReputationSettings::instance().m_minGuildLevel)
		garrison.setExp(static_cast<int>(garrison.expRequired()) + 1);
	garrison.unclaimedLevels = 0;
}

// The menu must be open at this guild, with its wait over. The chest gets one tap and then up to
// three more, for as long as it is still to be seen.
void openTheGuildsChest(Play& play, const std::string& guild) {
	play.tap(guild + "/Go");
	play.wait(1.5);
	play.tap(guild + "Chest/Around");
	play.wait(1.5);
	play.picture("guilds-chest-" + guild);
	for (int taps = 0; taps < 3 && play.sees(guild + "Chest/Around"); ++taps) {
		play.tap(guild + "Chest/Around");
		play.wait(1);
	}
}
} // namespace

PLAY(EarnsTheFirstGuildsChest) {
	goToTheTent(play);
	openTheGuilds(play);
	EXPECT_FALSE(play.sees("ReputationMenu"));
	reachTheGuildsLevel();
	play.wait(3);
	play.picture("guilds-tent");
	openTheGuilds(play);
	play.picture("guilds");

	play.tap("Whiskers/Go");
	EXPECT_EQ(play.label("Whiskers/Message"), "You have no tokens for this guild.");
	const auto looksPossible = [&](const char* guild) {
		return play.find(joined(guild, "/Go"))->find<Button>()->isWithinReach();
	};
	EXPECT_FALSE(looksPossible("Whiskers"));
	const Ref<Button> gift = play.find("Whiskers/Gift")->find<Button>();
	play.tap("Whiskers/Gift");
	// Clicks once more on the button held from before the tap. The gift must still count only
	// once, as 45.
	gift->OnClick();
	EXPECT_TRUE(looksPossible("Whiskers"));
	EXPECT_EQ(play.label("Whiskers/Tokens/Earned/Amount"), "45 / 600");
	play.wait(3);
	play.tap("Whiskers/Go");
	play.wait(1.6);
	play.picture("guilds-full");
	EXPECT_EQ(play.label("Whiskers/Level"), "Level 2");
	// This second press starts the chest, which is why Mighty is turned away below.
	play.tap("Whiskers/Go");

	ZevUtil::AddRepTokens(Guild::Mighty, 100);
	play.press(Key::Right);
	play.tap("Mighty/Go");
	play.tap("Mighty/Go");
	EXPECT_EQ(play.label("Mighty/Message"), "Another guild's chest is being opened.");
	EXPECT_FALSE(looksPossible("Mighty"));
	play.wait(0.5);
	play.picture("guilds-busy");
}

PLAY_AFTER(EarnsTheFirstGuildsChest, OpensAGuildsChestAfterTheWait) {
	goToTheTent(play);
	GarrsionData& garrison = Player::instance().garrison;
	// The next play spends 50 of these and expects 50 to be left.
	garrison.setGems(100);
	EXPECT_FALSE(play.sees("Guilds/New"));
	openTheGuilds(play);
	EXPECT_FALSE(play.sees("Whiskers/Gift"));
	play.picture("guilds-waiting");
	play.tap("Whiskers/Go");
	play.wait(0.5);
	play.picture("guilds-hurry");
	play.skip(TimeSpan::fromHours(24));
	EXPECT_FALSE(play.sees("InstantReputationPopup")) << "there is nothing left to pay for";
	EXPECT_TRUE(play.sees("Guilds/New"));

	// The game ends with the chest in front of the player, but not yet open.
	play.tap("Whiskers/Go");
	play.waitFor("WhiskersChest");
	play.wait(1);
}

PLAY_AFTER(OpensAGuildsChestAfterTheWait, GetsAGuildsRewardOnceAndHurriesTheNext) {
	goToTheTent(play);
	GarrsionData& garrison = Player::instance().garrison;
	openTheGuilds(play);
	openTheGuildsChest(play, "Whiskers");
	EXPECT_EQ(ZevUtil::GetRepLevel(Guild::Whiskers), 2);
	EXPECT_FALSE(play.sees("Guilds/New"));
	const auto ownsCape = [&](const std::string& colour) {
		return garrison.hasClaimedReputationReward("playercat_base_RedCapes_" + colour);
	};
	// The truth values add up, so exactly one of the three capes must have been won.
	EXPECT_EQ(ownsCape("Red") + ownsCape("Orange") + ownsCape("Black"), 1);

	openTheGuilds(play);
	play.tap("Whiskers/Info");
	play.wait(0.5);
	play.drag("Levels/View", {0, 500});
	play.drag("Levels/View", {0, 500});
	play.wait(1);
	play.picture("guilds-rewards");
	EXPECT_TRUE(play.sees("Owned"));
	play.tap("ReputationRewardImage6");
	EXPECT_TRUE(play.sees("PlayerCatPopup")) << "a part can be tried on";
	play.press(Key::Escape);
	play.press(Key::Escape);

	play.tap("Tabs/Second");
	for (int steps = 0; steps < 2; ++steps) { // start the chest, hurry it
		play.tap("Mighty/Go");
		play.wait(0.7);
	}
	EXPECT_EQ(play.label("InstantReputationPopup/Panel/Buy"), "50");
	play.tap("InstantReputationPopup/Panel/Buy");
	EXPECT_EQ(garrison.Gems(), 50);
	openTheGuildsChest(play, "Mighty");
	EXPECT_EQ(ZevUtil::GetRepLevel(Guild::Mighty), 2);
	// The first play gave 100 tokens and turned in 45 of them.
	EXPECT_EQ(ZevUtil::GetRepTokens(Guild::Mighty), 55);

	garrison.setGems(0);
	ZevUtil::AddRepTokens(Guild::Mighty, 500);
	openTheGuilds(play);
	for (int steps = 0; steps < 3; ++steps) { // turn in, start the chest, hurry it
		play.tap("Mighty/Go");
		play.wait(0.7);
	}
	play.tap("InstantReputationPopup/Panel/Buy");
	EXPECT_FALSE(play.sees("ReputationMenu")) << "too few gems lead away to the shop";
	EXPECT_FALSE(ReputationSettings::instance().CanCollectReward());
}
