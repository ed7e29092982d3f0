#include "core/Player.h"
#include "core/ZevUtil.h"
#include "engine/interface/Button.h"
#include "engine/scene/Scenes.h"
#include "frame/StateManager.h"
#include "frame/menus/Highlighter.h"
#include "heroes/view/StoneCatCard.h"
#include "quests/start/QuestBoardPopup.h"
#include "quests/tasks/Quest.h"
#include "tests/play/Play.h"

#include <gtest/gtest.h>

namespace {
Ref<QuestSlot> boardSlot(const std::string& id) {
	return Player::instance().QuestM.getQuestBoardInfo()->getQuestSlotWithTypeID(id);
}

// Puts the quest on the board, asking for these skills, and opens it.
void openQuest(Play& play, const std::string& id, std::vector<std::string> skills) {
	Player::instance().QuestM.createQuestWithID(id);
	boardSlot(id)->m_skills = std::move(skills);
	lazy<QuestBoardPopup>()->initQuestBoardPopup(id);
	play.wait(0.6);
}

void seatFirstHero(Play& play, int seat) {
	play.tap(joined("PartySeat", seat));
	play.wait(0.5);
	play.tap("CandidateCard1");
	play.wait(0.6);
}

std::vector<int> candidates(Play& play) {
	std::vector<int> ids;
	for (const auto& card : play.find("Panel/Heroes")->findAllBelow<StoneCatCard>()) {
		if (card->isLive()) ids.push_back(card->m_catID);
	}
	return ids;
}

std::string refusalOfStart(Play& play) {
	play.tap("Panel/Send");
	play.wait(0.4);
	return play.label("QuestBoardPopup/Panel/Message/Bubble/Text");
}

std::size_t highlightCount(Play& play) { return play.find("QuestBoardPopup")->findAllBelow<Highlighter>().size(); }

void giveBoost(const std::string& id) {
	BuffManager& buffs = Player::instance().m_buffManager;
	buffs.createBuff(*buffs.getBuff(id));
	buffs.getAvailableBuff(id)->activated = true;
}
} // namespace

PLAY(APartyIsChosenAndSentOut) {
	play.open("Game");
	play.wait(0.5);
	openQuest(play, "salt_road", {"archery", "magic", "cooking"});
	EXPECT_EQ(play.label("Chance/Bar"), "Chance 50%");
	EXPECT_EQ(refusalOfStart(play), "This quest needs more heroes.");
	EXPECT_EQ(highlightCount(play), 3u);
	play.picture("quest-empty");

	play.tap("PartySeat1");
	play.wait(0.5);
	EXPECT_EQ(StateManager::instance().getState(), StateEnum::CatSelection);
	EXPECT_EQ(play.label("BySkill"), "Archery");
	EXPECT_EQ(candidates(play), std::vector{1});
	play.tap("CandidateCard1");
	seatFirstHero(play, 2);
	EXPECT_EQ(highlightCount(play), 0u);
	EXPECT_EQ(play.label("Shares/Skills"), "+ Skills 16/25");
	play.picture("quest-two");

	play.tap("PartySeat3");
	play.wait(0.5);
	EXPECT_EQ(play.label("BySkill"), "Any skill") << "nobody cooks";
	EXPECT_EQ(candidates(play), (std::vector{0, 1, 2}));
	EXPECT_FALSE(play.find("CandidateCard2")->find<Button>()->isInteractable());
	play.picture("quest-assigned");
	play.tap("CandidateCard1");
	play.wait(0.6);
	EXPECT_EQ(play.label("Chance/Bar"), "Chance 72%"); // 50 + 2/3 of 25 + 3/12 of 25

	Player& player = Player::instance();
	ZevUtil::setMaterial(RewardEnum::Wood, 49 - ZevUtil::getRewardMaterial(RewardEnum::Wood));
	EXPECT_EQ(refusalOfStart(play), "You need more materials.");
	EXPECT_EQ(highlightCount(play), 1u);

	play.tap("Panel/Backpack");
	play.wait(0.5);
	for (const char* boost : {"ForgedPapers", "SpeedPotion", "GoldShovel", "DiamondLens"}) giveBoost(boost);
	play.press(Key::Escape);
	play.wait(0.6);
	EXPECT_EQ(play.label("QuestCost1"), "25");
	EXPECT_EQ(play.label("RewardChip1"), "5%");
	play.picture("quest-ready");

	play.tap("Panel/Send");
	play.wait(0.5);
	EXPECT_FALSE(play.sees("QuestBoardPopup"));
	EXPECT_EQ(ZevUtil::getRewardMaterial(RewardEnum::Wood), 24);
	EXPECT_EQ(QuestManager::getQuest(*boardSlot("salt_road"))->m_duration, 60);
	EXPECT_EQ(player.cats.getUnavilableCatIDs().size(), 3u);
}

PLAY(CandidatesAreNarrowedSortedAndPaged) {
	play.open("Game");
	play.wait(0.5);
	Player& player = Player::instance();
	for (const char* hero : {"barley_common 4", "aurelia_rare 7", "nome_common1 2", "sigrun_epic 10", "cassio_common 3",
	                         "dewie_common 9", "knight_rare 5", "mage_epic 6"})
		player.cats.GenerateNewCat(hero);
	player.m_autoSkillSortingCatSelection = player.m_prioritizeSkill = false;
	openQuest(play, "salt_road", {"archery", "magic", "cooking"});
	play.tap("PartySeat1");
	play.wait(0.5);
	EXPECT_EQ(candidates(play), (std::vector{6, 8, 4, 10, 9, 3, 7, 5, 0}));
	play.picture("quest-candidates");
	play.press(Key::Right);
	EXPECT_EQ(candidates(play), (std::vector{1, 2}));
	play.tap("ByLevel");
	EXPECT_EQ(candidates(play), (std::vector{8, 6}));

	play.tap("BySkill");
	play.wait(0.5);
	play.picture("quest-skills");
	play.press(Key::Escape);
	play.wait(0.2);
	play.tap("ByTrait");
	play.wait(0.5);
	play.tap("SortingButton2");
	play.wait(0.2);
	EXPECT_EQ(candidates(play).size(), 1u);

	play.press(Key::Escape);
	play.wait(0.2);
	EXPECT_EQ(StateManager::instance().getState(), StateEnum::QuestboardPop);
	play.tap("PartySeat1");
	play.wait(0.5);
	EXPECT_EQ(play.label("ByTrait"), "Any trait");
	EXPECT_EQ(candidates(play).front(), 0) << "the order of levels is kept";
}
