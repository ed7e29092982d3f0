/*
 * Turns the reason for each of the hall's marks off, on and off again in one running game and
 * checks that the mark follows. A table pairs each mark's place with the two functions that change
 * its reason, and one loop works through it. All rows share the same garrison, so what one row
 * leaves behind is there for the next. The end of the first test uses those leftovers, and the
 * second test looks at notices across a repeated opening of the hall.
 */
#include "core/Player.h"
#include "core/settings/GarrisonSettings.h"
#include "hall/MainUI.h"
#include "tests/play/EnterHall.h"

#include <gtest/gtest.h>

namespace {
Player& player() { return Player::instance(); }
GarrsionData& garrison() { return player().garrison; }

struct Mark {
	const char* place;
	void (*light)();
	void (*putOut)();
};

void expectEachToFollowItsReason(Play& play, const std::vector<Mark>& marks) {
	for (const Mark& mark : marks) {
		// Dark comes first, so a mark left burning by an earlier row fails here instead of passing
		// as lit.
		for (const bool isLit : {false, true, false}) {
			isLit ? mark.light() : mark.putOut();
			MainUI::instance->checkPrompts();
			play.wait(1.1);
			EXPECT_EQ(play.sees(mark.place), isLit) << mark.place;
		}
	}
}
} // namespace

PLAY(AMarkInTheYardIsSeenWhileItsReasonLasts) {
	play.setDate(DateTime(2026, 10, 20, 12)); // there is a fair
	enterHallAfterLessons(play);
	garrison().overwriteLevel(30);
	garrison().setGold(0);
	play.tap("Left/Goals/Season");
	// The last row tries the exact limit: 50,000 gold leaves the fair dark and 50,001 lights it.
	expectEachToFollowItsReason(
	    play,
	    {
	        {"Roster/New",
	         [] {
		         garrison().setAmount(RewardEnum::SoulRed, 2);
		         garrison().setGold(2000);
	         },
	         [] { garrison().setGold(0); }},
	        {"Roster/New", [] { player().notifManager.AddNewOutfit("knight_pyjamas"); },
	         [] { player().notifManager.RemoveNewOutfit("knight_pyjamas"); }},
	        {"Mark/Boxes", [] { garrison().setAmount(RewardEnum::CatTicketCommon, 1); },
	         [] { garrison().setAmount(RewardEnum::CatTicketCommon, 0); }},
	        {"Mark/Upgrades", [] { garrison().setGold(3000); }, [] { garrison().setGold(0); }},
	        {"Mark/Outfit", [] { garrison().setAmount(RewardEnum::OutfitBoxShard, 1); },
	         [] { garrison().setAmount(RewardEnum::OutfitBoxShard, 0); }},
	        {"Profile/New", [] { player().notifManager.setUnlockedPart("Wanderer_Green", CustomizePart::Outfit); },
	         [] { player().notifManager.removeUnlockedPart("Wanderer_Green", false); }},
	        {"Profile/New", [] { player().notifManager.setNewStoryQuest(true); },
	         [] { player().notifManager.setNewStoryQuest(false); }},
	        {"Grounds/Honor/New", [] { player().m_honorMissionHasReset = true; },
	         [] { player().m_honorMissionHasReset = false; }},
	        {"Season/Fair/New", [] { garrison().setGold(50'001); }, [] { garrison().setGold(50'000); }},
	    });

	// The table ends with 50,000 gold, and the two SoulRed of its first row are still there.
	// Together they could light Roster/New for their own reason and spoil the next check.
	garrison().setGold(0);
	player().notifManager.AddNewOutfit("tehanu_common");
	MainUI::instance->checkPrompts();
	EXPECT_FALSE(play.sees("Roster/New")) << "for a hero who isn't there";

	garrison().setAmount(RewardEnum::OutfitBoxShard, 1);
	// One shard lit this mark in the table. With each outfit of m_boxOutfits unlocked, the same
	// shard must not.
	for (const auto& outfit : GarrisonSettings::instance().m_boxOutfits) garrison().addUnlockedBoxOutfit(outfit.id);
	MainUI::instance->checkPrompts();
	EXPECT_FALSE(play.sees("Mark/Outfit")) << "for a box that has nothing left to bring";
}

PLAY(TheFirstMarksOfANewGarrisonOutlastTheFirstWayOut) {
	play.openAsNewcomer("Game");
	player().tutManager.EndTutorial();
	player().notifManager.setUnlockedPart("Gardener_Blue", CustomizePart::Outfit);
	play.open("Game");
	EXPECT_TRUE(player().notifManager.partsUnlocked());
}
