/*
 * Checks how a draft of the avatar moves between designs, what it refuses, and how tails are tied
 * to the coat. The draft is built with a function that picks the parts on offer, and the saved
 * look has to be set before that.
 */
#include "avatar/editor/AvatarDraft.h"
#include "core/ZevUtil.h"
#include "tests/GameTest.h"

using enum CustomizePart;
using AvatarDrafts = GameTest;

TEST_F(AvatarDrafts, StepFromDesignToDesignInItsLowestColour) {
	AvatarDraft draft(&PlayerCatSpriteDatabase::getTutorialPlayerCatParts);
	draft.step(Face, true);
	EXPECT_EQ(draft.worn(Face).stringID, "Lashes_Green");
	draft.step(Face, false);
	EXPECT_EQ(draft.worn(Face).stringID, "Standard01_Brown");
	draft.step(Face, false);
	// One step back from the first design wraps round to the last.
	EXPECT_EQ(draft.worn(Face).stringID, draft.designs(Face).back().stringID);
}

TEST_F(AvatarDrafts, StayAsTheyAreWhereThereIsNothingToChoose) {
	// Only the last part of each list, which the player doesn't own.
	AvatarDraft draft([](const AvatarDraft::Parts& all) { return AvatarDraft::Parts{all.back()}; });
	for (const CustomizePart kind : AvatarDraft::kinds) {
		draft.step(kind, true);
		draft.wearAnyOwned(kind);
		// An id that is not on offer is refused and leaves the draft unchanged.
		EXPECT_FALSE(draft.wear(kind, "Gone_Red"));
		EXPECT_TRUE(draft.isSaved(kind));
	}
}

TEST_F(AvatarDrafts, NeverWearTheTailOfAnotherCoat) {
	Player::instance().m_playerCatManager.m_playerCatBase = "Tabby_Gray";
	AvatarDraft draft(&PlayerCatSpriteDatabase::getAvailablePlayerCatParts);
	EXPECT_EQ(draft.worn(Hair).stringID, "Tabby_Gray_empty");
	EXPECT_FALSE(draft.wear(Hair, "Plain_Black_curly"));

	// The item bought names no coat; the part announced is that tail in the coat being worn.
	ZevUtil::buyLeaderPart("playercat_tail_MonarchTail_Yellow");
	EXPECT_TRUE(Player::instance().notifManager.getUnlockedParts().contains("Tabby_Gray_monarch"));
}
