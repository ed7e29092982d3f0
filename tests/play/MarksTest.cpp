#include "avatar/editor/AvatarDraft.h"
#include "core/Player.h"
#include "engine/interface/Interface.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "frame/notifications/NewMark.h"
#include "frame/screens/ScreenStack.h"
#include "tests/play/Play.h"

#include <gtest/gtest.h>

namespace {
bool isInYard() { return Scenes::activeName() == "Game" && ScreenStack::instance().isBaseOnTop(); }

// Those in front that say that something is new, here or further on.
std::vector<Ref<NewMark>> marksInSight() {
	std::vector<Ref<NewMark>> marks = World::findAll<NewMark>();
	std::erase_if(marks, [](const Ref<NewMark>& mark) {
		const Ref<Window> window = mark->object()->findAbove<Window>();
		const bool isInFront = window ? window->isOnTop() : ScreenStack::instance().isBaseOnTop();
		return !mark->isLive() || !isInFront || mark->kind() == NewMark::Kind::Gain ||
		       !NewMark::isSeen(*mark->object());
	});
	return marks;
}

// The first and the last part of each kind that the player may have and doesn't wear.
void unlockPartsOfTheAvatar() {
	const AvatarDraft look(&PlayerCatSpriteDatabase::getAvailablePlayerCatParts);
	for (const CustomizePart kind : AvatarDraft::kinds) {
		AvatarDraft::Parts parts = look.offered(kind);
		std::erase_if(parts, [&](const PlayerCatPart& part) {
			const auto fits = [&](const PlayerCatPart& coat) { return part.stringID.starts_with(coat.stringID); };
			const bool canBeWorn =
			    kind != CustomizePart::Hair || std::ranges::any_of(look.offered(CustomizePart::Base), fits);
			return !part.isOwned() || !canBeWorn || part.stringID == look.worn(kind).stringID;
		});
		ASSERT_GE(parts.size(), 2u) << enumText(kind);
		for (const PlayerCatPart& part : {parts.front(), parts.back()})
			Player::instance().notifManager.setUnlockedPart(part.stringID, kind);
	}
}

void bringNewsOfAllKinds() {
	Player& player = Player::instance();
	GarrsionData& garrison = player.garrison;
	while (garrison.Level() < 30) garrison.setExp(static_cast<int>(garrison.expRequired()));
	garrison.setGold(1'000'000);
	garrison.setAmount(RewardEnum::SoulRed, 20);
	garrison.setAmount(RewardEnum::OutfitBoxShard, garrison.OutfitBoxShards() + 3);
	for (const char* hero : {"maren", "poppy", "quinn"}) {
		player.cats.GenerateNewCat(joined(hero, "_common"));
		player.notifManager.addNewCat(hero);
	}
	for (const char* look : {"knight_pyjamas", "maren_rare"}) player.notifManager.AddNewOutfit(look);
	unlockPartsOfTheAvatar();
	player.notifManager.setNewStoryQuest(true);
	player.m_honorMissionHasReset = true;
}
} // namespace

// One player takes the first mark of a screen, and one the last.
PLAY_IN_SITTINGS(MarksLeadToAllThatIsNew, 2) {
	play.setDate(DateTime(2026, 10, 20 + Play::sitting(), 12)); // there is a fair
	play.open("Game");
	bringNewsOfAllKinds();
	play.open("Game");
	play.wait(2);
	std::string way;
	for (int steps = 0; steps < 150; ++steps) {
		const auto marks = marksInSight();
		if (play.sees("Stage/Panel/Claim")) {
			play.tap("Stage/Panel/Claim");
		} else if (play.sees("Leaving/Panel/No")) {
			play.tap("Leaving/Panel/No");
		} else if (!marks.empty()) {
			const Ref<Object> mark = (Play::sitting() == 0 ? marks.front() : marks.back())->object();
			way += mark->described() + '\n';
			ASSERT_TRUE(Interface::tap(mark, {})) << way;
		} else if (isInYard()) {
			break;
		} else {
			play.press(Key::Escape);
		}
		play.wait(1);
	}
	EXPECT_TRUE(isInYard() && marksInSight().empty()) << way;
	const Player& player = Player::instance();
	EXPECT_EQ(player.notifManager.getNewCats().size(), 0u);
	EXPECT_EQ(player.notifManager.GetNewOutfits().size(), 0u);
	for (const auto& [id, kind] : player.notifManager.getUnlockedParts()) ADD_FAILURE() << "never claimed: " << id;
	EXPECT_FALSE(player.notifManager.checkNewStoryQuest()) << way;
	EXPECT_FALSE(player.m_honorMissionHasReset) << way;
}
