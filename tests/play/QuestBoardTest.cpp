/*
 * Plays the quest board from the yard to the return of a party, checking labels, the player's data
 * and where keyboard focus goes. A test enters the hall, puts a chosen quest on the board with
 * openQuest, seats heroes and taps Send. Quests, skills, rewards and boosts are written straight
 * into the Player singleton, so that results don't hang on what the board happens to draw. The
 * helpers wait after their taps because screens need time to open and close, and they build on
 * each other: sendOneHero needs openQuest and seatFirstHero.
 */
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/rewards/RewardManager.h"
#include "core/scenes/SceneMessenger.h"
#include "core/texts/Filled.h"
#include "engine/interface/Button.h"
#include "engine/interface/Focus.h"
#include "engine/interface/ScrollView.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "frame/StateManager.h"
#include "frame/menus/Highlighter.h"
#include "frame/screens/ScreenStack.h"
#include "heroes/view/StoneCatCard.h"
#include "quests/QuestType.h"
#include "quests/tasks/Quest.h"
#include "rewards/RewardHolder.h"
#include "services/NotificationPlatform.h"
#include "shop/ads/AdsController.h"
#include "tests/play/EnterHall.h"
#include "tests/play/WatchAd.h"

#include <gtest/gtest.h>

namespace {
// Gives null for an id that isn't on the board. Callers that use the result at once must have put
// the quest there first.
Ref<QuestSlot> boardSlot(const std::string& id) {
	return Player::instance().QuestM.getQuestBoardInfo()->getQuestSlotWithTypeID(id);
}

// Puts the quest on the board, asking for these skills, and opens it.
void openQuest(Play& play, const std::string& id, std::vector<std::string> skills) {
	// A quest that is on the board already keeps its slot and its rewards, so tests may set
	// rewards before they open it. Only the skills are replaced.
	Player::instance().QuestM.createQuestWithID(id);
	boardSlot(id)->m_skills = std::move(skills);
	// The board is opened only if it isn't showing, so this can be called again after a quest was
	// closed with Escape.
	if (!play.sees("QuestBoard")) play.tap("Places/Quests");
	play.wait(0.5);
	const Ref<Object> card = play.find("Cards/" + id);
	// The card may lie outside the visible part of the row, where a tap would miss it.
	card->findAbove<ScrollView>()->reveal(*card);
	play.tap("Cards/" + id);
	play.wait(0.6);
}

// Seats and candidate cards are both counted from 1. The first card must be a hero who is still
// free, which depends on the filter and the order in force.
void seatFirstHero(Play& play, int seat = 1) {
	play.tap(joined("PartySeat", seat));
	play.wait(0.5);
	play.tap("CandidateCard1");
	play.wait(0.6);
}

// Cards that aren't live are skipped, so the result is the current page alone, in the order shown.
std::vector<int> candidates(Play& play) {
	std::vector<int> ids;
	for (const auto& card : play.find("Panel/Heroes")->findAllBelow<StoneCatCard>()) {
		if (card->isLive()) ids.push_back(card->m_catID);
	}
	return ids;
}

// Only for a start that is refused: a successful one closes the popup, and there would be no
// message left to read.
std::string refusalOfStart(Play& play) {
	play.tap("Panel/Send");
	play.wait(0.4);
	return play.label("QuestBoardPopup/Panel/Message/Bubble/Text");
}

// Highlighters point at what a refused start lacks, such as three empty seats or the one price
// that can't be paid.
std::size_t highlightCount(Play& play) { return play.find("QuestBoardPopup")->findAllBelow<Highlighter>().size(); }

// The boost must be created before it can be looked up among the available ones. It is switched on
// directly, without going through the backpack.
void giveBoost(const std::string& id) {
	BuffManager& buffs = Player::instance().m_buffManager;
	buffs.createBuff(*buffs.getBuff(id));
	buffs.getAvailableBuff(id)->activated = true;
}

// The ids of the quests on the board, from left to right, but for stories.
std::vector<std::string> cardsOnBoard(Play& play) {
	std::vector<std::string> ids;
	for (const Ref<Object>& card : play.find("Quests/Cards")->children()) {
		// A child whose name has no slot on the board is no quest and is passed over.
		const Ref<QuestSlot> slot = boardSlot(card->name());
		if (slot && !slot->isStory) ids.push_back(card->name());
	}
	return ids;
}

void sendOneHero(Play& play, const std::string& id) {
	openQuest(play, id, {});
	seatFirstHero(play);
	play.tap("Panel/Send");
	play.wait(0.5);
}
} // namespace

PLAY(APartyIsChosenAndSentOut) {
	enterHallAfterLessons(play);
	openQuest(play, "salt_road", {"archery", "magic", "cooking"});
	EXPECT_EQ(play.label("Chance/Bar"), "Chance 50%");
	EXPECT_EQ(refusalOfStart(play), "This quest needs more heroes.");
	EXPECT_EQ(highlightCount(play), 3u);
	play.picture("quest-empty");

	play.tap("PartySeat1");
	play.wait(0.5);
	EXPECT_EQ(StateManager::instance().getState(), StateEnum::CatSelection);
	EXPECT_EQ(play.label("BySkill"), "Archery");
	// The list opens filtered by the skill that belongs to the seat, and only hero 1 knows
	// archery.
	EXPECT_EQ(candidates(play), std::vector{1});
	// The second click of a double click must not seat another hero or open the next seat.
	play.doubleClick("CandidateCard1");
	play.wait(0.6);
	EXPECT_EQ(StateManager::instance().getState(), StateEnum::QuestboardPop) << "one choice, one seat";
	EXPECT_EQ(highlightCount(play), 0u);
	seatFirstHero(play, 2);
	// Two of three skills are covered: 25 * 2 / 3 = 16.67, which is cut to 16.
	EXPECT_EQ(play.label("Shares/Skills"), "+ Skills 16/25");
	play.picture("quest-two");

	play.tap("PartySeat3");
	play.wait(0.5);
	// A filter that would leave the list empty gives way to all heroes. Those already seated are
	// still listed, but can't be chosen again.
	EXPECT_EQ(play.label("BySkill"), "Any skill") << "nobody cooks";
	EXPECT_EQ(candidates(play), (std::vector{0, 1, 2}));
	EXPECT_FALSE(play.find("CandidateCard2")->find<Button>()->isInteractable());
	play.picture("quest-assigned");
	play.tap("CandidateCard1");
	play.wait(0.6);
	// The sum is 50 + 16.67 + 6.25 = 72.92, which is cut to 72 and not rounded up.
	EXPECT_EQ(play.label("Chance/Bar"), "Chance 72%"); // 50 + 2/3 of 25 + 3/12 of 25

	Player& player = Player::instance();
	// setMaterial adds to the stock, so the difference is passed to end up with exactly 49 wood,
	// one short of the full price of 50.
	ZevUtil::setMaterial(RewardEnum::Wood, 49 - ZevUtil::getRewardMaterial(RewardEnum::Wood));
	EXPECT_EQ(refusalOfStart(play), "You need more gold or materials.");
	EXPECT_EQ(highlightCount(play), 1u);

	// The boosts are given while the backpack lies over the quest. On return the popup must show
	// the lower price: 25 wood, which the 49 can pay, leaving 24.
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

// After each choice the focus goes on to the next empty seat and starts over at the first: from 2
// to 3 to 1. With every seat taken it moves to the button that sends the party out.
PLAY(KeysLeadFromSeatToSeatAndToTheStart) {
	enterHallAfterLessons(play);
	// salt_road costs 50 wood, so the price is no hurdle when the focus reaches the start.
	ZevUtil::setMaterial(RewardEnum::Wood, 50);
	openQuest(play, "salt_road", {});
	Focus::set(play.find("PartySeat2")->findBelow<Control>(), true);
	for (const int seat : {2, 3, 1}) {
		EXPECT_EQ(Focus::control()->object(), play.find(joined("PartySeat", seat)));
		play.press(Key::Enter);
		play.wait(0.7);
		EXPECT_TRUE(play.sees("CatSelection")) << seat;
		play.press(Key::Tab);
		play.press(Key::Enter);
		play.wait(0.7);
		EXPECT_FALSE(play.sees("CatSelection")) << seat;
	}
	ASSERT_TRUE(Focus::isShown());
	EXPECT_EQ(Focus::control()->object(), play.find("Panel/Send"));
}

PLAY(ALongJourneyTellsWhatWouldHalveIt) {
	enterHallAfterLessons(play);
	openQuest(play, "night_light", {"fighting", "archery", "magic"});
	play.picture("quest-long");
	EXPECT_TRUE(play.sees("QuestBoardPopup/Panel/Hurry"));
	giveBoost("SpeedPotion");
	// Closing the quest and opening it again builds the popup with the boost in force.
	play.press(Key::Escape);
	openQuest(play, "night_light", {"fighting", "archery", "magic"});
	EXPECT_FALSE(play.sees("QuestBoardPopup/Panel/Hurry")) << "it is halved already";
}

// Eight heroes join the three from the start and get the ids 3 to 10 in the order listed. The
// number after each name is the level, by which the expected orders can be worked out.
PLAY(CandidatesAreNarrowedSortedAndPaged) {
	enterHallAfterLessons(play);
	Player& player = Player::instance();
	for (const char* hero : {"barley_common 4", "aurelia_rare 7", "nome_common1 2", "sigrun_epic 10", "cassio_common 3",
	                         "dewie_common 9", "knight_rare 5", "mage_epic 6"})
		player.cats.GenerateNewCat(hero);
	// Otherwise the list would open narrowed to archery, as in the first test, and not show
	// everyone.
	player.m_autoSkillSortingCatSelection = player.m_prioritizeSkill = false;
	openQuest(play, "salt_road", {"archery", "magic", "cooking"});
	play.tap("PartySeat1");
	play.wait(0.5);
	// Levels fall from 10 (hero 6) and 9 (hero 8) to 2 (hero 5), followed by the heroes from the
	// start. A page holds nine, so two of the eleven are left for the next.
	EXPECT_EQ(candidates(play), (std::vector{6, 8, 4, 10, 9, 3, 7, 5, 0}));
	play.picture("quest-candidates");
	play.press(Key::Right);
	EXPECT_EQ(candidates(play), (std::vector{1, 2}));
	play.tap("ByLevel");
	// Turning the order round keeps the second page open. It now ends the rising order, with level
	// 9 (hero 8) before level 10 (hero 6).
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
	// Filters are dropped when the list is closed, while the direction of the sorting stays: hero
	// 0 now comes first.
	EXPECT_EQ(play.label("ByTrait"), "Any trait");
	EXPECT_EQ(candidates(play).front(), 0) << "the order of levels is kept";
}

PLAY(TheBoardOpensThreeWaysAndChangesOnTime) {
	enterHallAfterLessons(play);
	play.tap("Grounds/Board");
	play.wait(0.6);
	EXPECT_EQ(StateManager::instance().getState(), StateEnum::Questboard);
	const std::vector<std::string> first = cardsOnBoard(play);
	ASSERT_EQ(first.size(), 4u);
	play.picture("board");

	// One quest is held open while the clock passes the next change of the board. It must still be
	// there afterwards, though the rest is drawn anew.
	play.tap("Cards/" + first[1]);
	play.wait(0.5);
	play.skip(TimeSpan::fromMinutes(4));
	play.press(Key::Escape);
	play.wait(0.3);
	const std::vector<std::string> second = cardsOnBoard(play);
	EXPECT_EQ(second.size(), 4u);
	EXPECT_EQ(std::ranges::count(second, first[1]), 1) << "the open quest stays";
	// Compared without regard to order, since the same quests in other places would not be a
	// change.
	EXPECT_FALSE(std::ranges::is_permutation(first, second)) << "the others are drawn anew, and one may come again";

	// The key closes the board when it is open. Pressed in the roster, it leads back to the game
	// scene and opens the board there, with the same quests as before.
	play.press(Key::Q);
	play.wait(0.5);
	EXPECT_FALSE(play.sees("QuestBoard"));
	play.tap("Places/Roster");
	play.waitFor("RosterCard1");
	play.wait(1.5);
	play.press(Key::Q);
	play.waitFor("QuestBoard");
	EXPECT_EQ(Scenes::activeName(), "Game");
	EXPECT_EQ(cardsOnBoard(play), second);
}

PLAY(RunningQuestsLeadTheBoardAndAnAdEndsTheLongest) {
	enterHallAfterLessons(play);
	AdsController::Init();
	sendOneHero(play, "pantry_mouse");
	sendOneHero(play, "kitten_up_tree");
	// Two of three are away, so one is left.
	EXPECT_EQ(play.label("QuestBoard/Free"), "1/3");
	play.wait(1);
	play.picture("board-running");

	play.tap("InstantQuestAdButton");
	watchAd(play);
	play.wait(1.2);
	const std::vector<std::string> cards = cardsOnBoard(play);
	// The ad has ended kitten_up_tree, the longer of the two, so it moves to the front although it
	// set out second.
	EXPECT_EQ(cards.at(0), "kitten_up_tree");
	EXPECT_EQ(cards.at(1), "pantry_mouse");
	EXPECT_FALSE(play.sees("InstantQuestAdButton")) << "not again for hours";
	play.press(Key::Escape);
	play.wait(0.6);
	EXPECT_EQ(play.label("Places/Quests/Back"), "1");
	play.picture("board-mark");
}

PLAY_AFTER(RunningQuestsLeadTheBoardAndAnAdEndsTheLongest, ABattleShortensItsQuestOnce) {
	enterHallAfterLessons(play);
	EXPECT_EQ(play.label("Places/Quests/Back"), "1");
	// Stands in for a battle that has just been fought: the messenger carries the quest and the
	// time to take off into the next scene.
	SceneMessenger::instance().m_quest = QuestManager::getQuest(*boardSlot("pantry_mouse"));
	SceneMessenger::instance().m_questTime = 1;
	// The scene is loaded twice on purpose. If the message weren't used up by the first visit, the
	// time removed would be 2 after the second.
	for (int visit = 0; visit < 2; ++visit) {
		ZevUtil::LoadScene("Game");
		play.wait(3);
	}
	EXPECT_EQ(QuestManager::getQuest(*boardSlot("pantry_mouse"))->m_timeRemoved, 1);
	EXPECT_EQ(play.label("Places/Quests/Back"), "2");
}

PLAY(AnAdWithdrawsTheNoticeOfItsQuestAndReturnsWhateverTheClockDoes) {
	enterHallAfterLessons(play);
	AdsController::Init();
	// Counts the planned notices about quests by their Id, leaving out those of other kinds.
	const auto notices = [] {
		return std::ranges::count(Player::instance().notifManager.localNotifications, PushNotifEnum::Quest,
		                          &NotificationWrapper::Id);
	};
	sendOneHero(play, "kitten_up_tree");
	EXPECT_EQ(notices(), 1);
	play.waitFor("InstantQuestAdButton");
	play.tap("InstantQuestAdButton");
	watchAd(play);
	EXPECT_EQ(notices(), 0);

	// Turns the clock back by a year. The time at which the next ad is ready was set before that
	// and would now lie a year ahead; it must be brought back to within three hours.
	play.skip(TimeSpan::fromMinutes(-60 * 24 * 365));
	sendOneHero(play, "pantry_mouse");
	play.wait(1.2);
	EXPECT_LE(Player::instance().m_InstantQuestAdReadyTime, Clock::now().addHours(3));
}

PLAY(TellsOfEveryPartyWhileTheYardStaysOpen) {
	enterHallAfterLessons(play);
	int told = 0;
	NotificationPlatform::instance().OnShown.add([&told](const std::string&) { ++told; });
	for (const char* id : {"pantry_mouse", "kitten_up_tree"}) sendOneHero(play, id);
	// Without focus the game goes on running, and each party must be told of at its own time: one
	// within 70 s, the other by 200 s.
	World::setFocus(false);
	play.wait(70);
	EXPECT_EQ(told, 1);
	play.wait(130);
	EXPECT_EQ(told, 2);
}

PLAY(AnOpenQuestShowsWhatItBringsNow) {
	enterHallAfterLessons(play);
	openQuest(play, "pantry_mouse", {});
	// The slots are looked up on every call, because the popup may fill them anew when the buff
	// arrives. The quest must promise gold, or there is nothing to find.
	const auto shownGold = [&] {
		const auto& shown = play.find("QuestBoardPopup")->findBelow<RewardHolder>()->getRewardSlots();
		const auto isGold = [](const Ref<RewardSlot>& slot) { return slot->type() == RewardEnum::Gold; };
		return (*std::ranges::find_if(shown, isGold))->reward().getFullAmount();
	};
	const float before = shownGold();
	Player::instance().QuestM.addDoubleGoldExpBuff();
	EXPECT_EQ(shownGold(), 2 * before);
}

PLAY(WhoChoosesAPartyLearnsWhatTheStoresCantTake) {
	enterHallAfterLessons(play);
	Player::instance().QuestM.createQuestWithID("pantry_mouse");
	// Fixed before the quest is opened, so that the wood at stake is known to be 2.
	boardSlot("pantry_mouse")->m_rewards = {{5, RewardEnum::Experience}, {10, RewardEnum::Gold}, {2, RewardEnum::Wood}};
	openQuest(play, "pantry_mouse", {});
	EXPECT_FALSE(play.sees("PromisedReward/NoRoom"));
	GarrsionData& garrison = Player::instance().garrison;
	// Leaves room for 1 wood where 2 are promised. The quest is open already, so the mark has to
	// appear without opening it again.
	garrison.setAmount(RewardEnum::Wood, garrison.capacity(RewardEnum::Wood) - 1);
	play.wait(0.1);
	play.tap("PromisedReward/NoRoom");
	EXPECT_EQ(play.label("TooltipManager/Edges/Bubble"), "Your stores have no room for more.");
	play.wait(0.3);
	play.picture("quest-no-room");
}

PLAY(ACardShowsTwoRewardsAndThePayBeforeAndAfterTheStart) {
	enterHallAfterLessons(play);
	openQuest(play, "pantry_mouse", {});
	play.press(Key::Escape);
	// This refers to the slot's own list. Changing it by hand tells nobody, so the rewards must be
	// put in order and the change announced before the card can show them.
	std::vector<Reward>& rewards = boardSlot("pantry_mouse")->m_rewards;
	rewards = {{8, RewardEnum::Gem},        {2, RewardEnum::CatTicketCommon},
	           {5, RewardEnum::Experience}, {10, RewardEnum::Gold},
	           {1, RewardEnum::Gem},        {4, RewardEnum::Winter_Snowball}};
	RewardManager::orderRewards(rewards);
	QuestManager::OnRewardsChanged();
	const auto shown = [&] {
		std::string amounts;
		for (const auto& tile : play.find("Cards/pantry_mouse")->findBelow<RewardHolder>()->getRewardSlots())
			amounts += joined(tile->reward().amount, " ");
		return amounts;
	};
	// The 8 and 1 gems are added up to 9 and the 4 snowballs come next, which fills the two places
	// for rewards. Then follows the pay, 10 gold and 5 experience. The 2 tickets find no place.
	EXPECT_EQ(shown(), "9 4 10 5 ") << "all gems, and the season's goods before tickets";
	sendOneHero(play, "pantry_mouse");
	EXPECT_EQ(shown(), "9 4 10 5 ");
}

PLAY(TheBoardFollowsAPartyThatSetsOut) {
	enterHallAfterLessons(play);
	// Harder quests stand further to the front, so these six push pantry_mouse out towards the end
	// of the row.
	for (const char* id : {"sardine_shares", "salt_road", "tusk_tavern", "curiosity", "eclipse", "leviathan"})
		Player::instance().QuestM.createQuestWithID(id);
	openQuest(play, "pantry_mouse", {}); // easier than those, and thus far down the row
	const Ref<ScrollView> row = play.find("Cards/pantry_mouse")->findAbove<ScrollView>();
	EXPECT_GT(row->horizontalPosition(), 0.2f);
	seatFirstHero(play);
	EXPECT_EQ(play.label("Chance/Bar"), "Chance 95%, the best there is");
	play.picture("quest-best");
	play.tap("Panel/Send");
	play.wait(0.5);
	// Running quests lead the board, so the card jumps to the front, and the row must scroll after
	// it.
	EXPECT_LT(row->horizontalPosition(), 0.2f);
	play.picture("board-follows");
}

PLAY(AQuestWithoutRewardsTakesNothing) {
	enterHallAfterLessons(play);
	Player& player = Player::instance();
	giveBoost("SpeedPotion");
	// Read before the start, to show that a failed one uses up no charge of the boost.
	const int charges = player.m_buffManager.getAvailableBuff("SpeedPotion")->getVariable();
	openQuest(play, "pantry_mouse", {});
	seatFirstHero(play);
	// Done only after the hero is seated, so that the start itself meets the lack. A single reward
	// left over is already refused.
	boardSlot("pantry_mouse")->m_rewards.resize(1);
	// Both messages must be announced before the tap that causes them.
	play.expectError("No_Rewards");
	play.expectError("checkAndStartQuest");
	play.tap("Panel/Send");
	play.wait(0.5);
	EXPECT_FALSE(play.sees("QuestBoardPopup"));
	EXPECT_TRUE(play.logged("Error (Code: 101)"));
	EXPECT_TRUE(player.tasks.getTasks().empty());
	EXPECT_EQ(player.m_buffManager.getAvailableBuff("SpeedPotion")->getVariable(), charges);
}

PLAY(ABossIsNotEndedByWaitingOrByAnAd) {
	enterHallAfterLessons(play);
	AdsController::Init();
	Player::instance().QuestM.createQuestWithID("sardine_shares");
	openQuest(play, "baron_tuskworth", {"fighting", "archery", "magic", "music"});
	// A boss has health in the place where other quests show their time.
	EXPECT_EQ(play.label("Panel/Time/Text"), filled("{0} health", ZevUtil::displayNumber(9000)));
	seatFirstHero(play);
	for (int seat = 2; seat <= 3; ++seat) seatFirstHero(play, seat);
	play.picture("quest-boss");
	play.tap("Panel/Send");
	play.wait(1.2);
	EXPECT_TRUE(play.sees("Cards/baron_tuskworth/Battle"));
	EXPECT_FALSE(play.sees("InstantQuestAdButton"));
	play.picture("board-boss");
	// Ten hours would be over for a quest that runs by the clock, but here no finish may be
	// offered.
	play.skip(TimeSpan::fromMinutes(600));
	EXPECT_FALSE(play.sees("Cards/baron_tuskworth/Finish"));
}

PLAY(TheBoardIsEnlargedUpToItsLastLevel) {
	enterHallAfterLessons(play);
	GarrsionData& garrison = Player::instance().garrison;
	ZevUtil::setMaterial(RewardEnum::Gold, 4000);
	play.press(Key::Q);
	play.wait(0.5);
	for (int step = 0; step < 3; ++step) play.press(Key::Right);
	play.picture("board-end");
	play.tap("Cards/Upgrade");
	play.wait(0.6);
	for (int tap = 0; tap < 2; ++tap) play.tap("Offer/Buy");
	play.wait(1.5);
	EXPECT_EQ(garrison.QuestBoardLevel(), 1);
	// With the board still open, the key pressed below would close it.
	ScreenStack::instance().closeAll();
	garrison.setQuestBoardLevel(4);
	play.press(Key::Q);
	play.wait(0.5);
	EXPECT_FALSE(play.sees("Cards/Upgrade"));
}

// Tabs exist only while the board holds quests of more than one level. A tab leads to the first
// card of its level, by pointer or by key.
PLAY(TabsLeadAlongAFullBoardToTheQuestsOfTheirLevel) {
	enterHallAfterLessons(play);
	play.press(Key::Q);
	play.wait(0.6);
	EXPECT_FALSE(play.sees("Below/Tabs")) << "all are of one level";
	Player& player = Player::instance();
	player.garrison.setQuestBoardLevel(4);
	player.QuestM.m_maxPreferredQuestLevel = 6;
	player.QuestM.getQuestBoardInfo()->RefreshQuests();
	play.wait(1.5);
	play.picture("board-tabs");

	const auto levelOf = [](const std::string& id) { return boardSlot(id)->type()->level; };
	const std::vector<std::string> cards = cardsOnBoard(play);
	// Cards are sorted from the hardest to the easiest, so the two ends give the range of levels.
	const int hardest = levelOf(cards.front()), easiest = levelOf(cards.back());
	ASSERT_GT(hardest, easiest);
	play.tap(joined("Below/Tabs/", easiest));
	play.wait(0.3);
	EXPECT_TRUE(play.sees("Cards/" + cards.back()));
	play.picture("board-tabs-end");
	Focus::set(play.find(joined("Below/Tabs/", hardest))->find<Control>(), true);
	play.press(Key::Enter);
	play.wait(0.3);
	// The focus goes from the tab into the card, so that the next stroke could open the quest.
	EXPECT_TRUE(Focus::control()->object()->isUnder(*play.find("Cards/" + cards.front())));
	play.press(Key::Enter);
	play.wait(0.3);
	EXPECT_FALSE(play.sees("QuestBoardPopup")) << "a quick second stroke is meant for the tab";
	play.tap("Cards/" + cards.front());
	play.wait(0.5);
	EXPECT_TRUE(play.sees("QuestBoardPopup"));
	play.press(Key::Escape);

	EXPECT_FALSE(play.sees("Below/Tabs/10")) << "nothing so hard is offered";
	// A level strictly between the two ends is needed: taking away its quests leaves a gap, and
	// the tab must stay in place but be out of use.
	const int between = hardest - 1;
	ASSERT_GT(between, easiest);
	// Goes through the list taken earlier, as the board itself changes with each removal. The
	// level is read before the quest is gone.
	for (const std::string& id : cards) {
		if (levelOf(id) == between) player.QuestM.getQuestBoardInfo()->removeUnstartedQuestSlot(id);
	}
	play.wait(1.5);
	EXPECT_FALSE(play.find(joined("Below/Tabs/", between))->find<Button>()->isInteractable());

	player.QuestM.m_maxPreferredQuestLevel = 1;
	player.QuestM.getQuestBoardInfo()->RefreshQuests();
	play.wait(1.5);
	EXPECT_FALSE(play.sees("Below/Tabs"));
}

// The fourth hero is needed for this: with two away and one seated the limit of three is reached,
// while a hero is still free. The refusal is thus due to the limit and not to an empty list.
PLAY(NoMoreHeroesSetOutThanTheFortressAllows) {
	enterHallAfterLessons(play);
	Player::instance().cats.GenerateNewCat("barley_common");
	for (const char* id : {"pantry_mouse", "sunbeam"}) sendOneHero(play, id);
	openQuest(play, "kindling", {});
	seatFirstHero(play);
	play.tap("PartySeat2");
	play.wait(0.4);
	EXPECT_EQ(play.label("QuestBoardPopup/Panel/Message/Bubble/Text"), "No more heroes can be away at once.");
	play.tap("PartySeat1");
	play.wait(0.4);
	EXPECT_TRUE(play.sees("CatSelection")) << "a hero can still be exchanged";
}
