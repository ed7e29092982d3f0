/*
 * Plays the memory minigame to its result and again, leaves it during the deal, quits right after
 * the last pair and plays it slowly, comparing labels, prizes and statistics. The tests know the
 * cards beforehand: dealtPairs reads the portraits on the table and returns the names with
 * partners side by side, and turn taps two of them. Such a list holds for one deal, so it must be
 * fetched again after the next. A PLAY_AFTER test looks at what the test named first in it has
 * left behind.
 */
#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "engine/scene/Scenes.h"
#include "frame/widgets/RowList.h"
#include "minigames/memory/MemoryGameCard.h"
#include "tests/play/Play.h"
#include "tests/play/daily/DailyGoal.h"
#include "tests/play/missions/BeginMission.h"

#include <gtest/gtest.h>

namespace {
// The names of the cards, pair by pair, once they are dealt.
std::vector<std::string> dealtPairs(Play& play) {
	play.wait(1.2);
	auto cards = play.find("Table/Cards")->find<RowList>()->rows<MemoryGameCard>();
	// Partners share one portrait object, so sorting by its address brings them together, at i and
	// i + 1 for an even i. Which pair comes first depends on the addresses: rely on the pairing,
	// not on the order of the pairs.
	std::ranges::stable_sort(cards, {}, [](Ref<MemoryGameCard> card) { return card->getPortrait().get(); });
	std::vector<std::string> names;
	for (const Ref<MemoryGameCard>& card : cards) names.push_back(card->object()->name());
	return names;
}

void turn(Play& play, const std::string& first, const std::string& other) {
	play.tap(first);
	play.tap(other);
	play.wait(0.15);
}
} // namespace

PLAY(MemoryIsWonAndPlayedAgain) {
	play.setDate(DateTime(2027, 3, 3, 12));
	play.open("MemoryGameScene");
	Player& player = Player::instance();
	const int gems = player.garrison.Gems();
	const OngoingDailyQuest& goal = setDailyGoal(DailyQuestType::PlayMinigame);
	const Mission& mission = beginMission("minigames");
	play.wait(0.5);
	play.picture("memory-start");
	play.tap("Start/Help");
	play.wait(0.3);
	play.picture("memory-help");
	play.press(Key::Escape);
	play.tap("Start/Play");
	std::vector<std::string> cards = dealtPairs(play);
	ASSERT_EQ(cards.size(), 18u);

	// The second tap on the same card must not count as a move. cards[2] belongs to another pair,
	// so it then makes the one mismatch: 1 move, and 9 more for the pairs below give 10.
	turn(play, cards[0], cards[0]);
	EXPECT_EQ(play.label("Table/Moves"), "Moves: 0") << "one card is no pair";
	play.tap(cards[2]);
	play.wait(0.4);
	for (std::size_t i = 0; i < cards.size(); i += 2) {
		if (i == 10) play.picture("memory");
		turn(play, cards[i], cards[i + 1]);
	}
	EXPECT_EQ(play.label("Table/Moves"), "Moves: 10");
	play.press(Key::Escape);
	EXPECT_TRUE(play.sees("Result")) << "nobody leaves without having seen it";
	EXPECT_EQ(player.garrison.Gems(), gems + 1);
	EXPECT_EQ(goal.amountCompleted, 1);
	EXPECT_EQ(mission.m_currentAmount, 1);
	// The mismatch came before the first pair, so the row of nine is unbroken.
	EXPECT_EQ(player.stats().miniGame.memory.highPairsInRow, 9);
	EXPECT_EQ(player.stats().miniGame.memory.TimesRushedFinish, 1);
	play.wait(2.15);
	play.picture("memory-result");

	play.tap("Again");
	cards = dealtPairs(play);
	play.picture("memory-again");
	// Over two seconds pass from here. A clock left running from the first game would count along
	// with the new one and show about twice that.
	turn(play, cards[0], cards[1]);
	play.wait(2);
	EXPECT_EQ(play.label("Table/Moves"), "Moves: 1");
	const std::string time = play.label("Table/Time");
	EXPECT_TRUE(time == "Time: 2s" || time == "Time: 3s") << "one clock runs";
	play.press(Key::Escape);
	play.wait(5);
	EXPECT_NE(play.label("Table/Time"), time) << "it goes on behind the question";
}

PLAY_AFTER(MemoryIsWonAndPlayedAgain, MemoryKeepsItsPrizeAndIsLeftWhileDealing) {
	play.open("MemoryGameScene");
	EXPECT_EQ(Player::instance().minigameManager.availableGems, 3);
	EXPECT_TRUE(play.label("Start/Best").starts_with("Your best:\n10 moves"));
	play.picture("memory-start-again");
	play.tap("Start/Play");
	play.press(Key::Escape);
	play.tap("Warning/Panel/Leave");
	play.waitUntil("the hall", [] { return Scenes::activeName() == "Game"; });
	play.wait(2);
}

PLAY(ClosesTheWindowRightAfterTheLastPair) {
	play.open("MemoryGameScene");
	play.tap("Start/Play");
	const std::vector<std::string> cards = dealtPairs(play);
	for (std::size_t i = 0; i < cards.size(); i += 2) turn(play, cards[i], cards[i + 1]);
	// The result has yet to appear when the game quits, so the next test finds the prize only if
	// it was granted and saved without waiting for that window.
	EXPECT_FALSE(play.sees("Result"));
	play.quit();
}

PLAY_AFTER(ClosesTheWindowRightAfterTheLastPair, HasThePrizeOfThatGame) {
	play.open("MemoryGameScene");
	EXPECT_EQ(Player::instance().minigameManager.availableGems, 3);
}

PLAY(MemoryPlayedSlowlyIsTranquil) {
	play.open("MemoryGameScene");
	play.tap("Start/Play");
	const std::vector<std::string> cards = dealtPairs(play);
	// Ticks the timer 61 times by hand, which puts the game past a minute without waiting for one.
	for (int second = 0; second < 61; ++second) ExternalTimer::OnTimerTick();
	for (std::size_t i = 0; i < cards.size(); i += 2) turn(play, cards[i], cards[i + 1]);
	play.waitFor("Result");
	const PlayerStats::MiniGameStats::Memory& memory = Player::instance().stats().miniGame.memory;
	EXPECT_EQ(std::pair(memory.TimesTranquilFinish, memory.TimesRushedFinish), std::pair(1, 0));
	EXPECT_EQ(memory.RewardTierCount, (std::array{0, 0, 1, 0})) << "the fewest moves alone win no gem";
}

PLAY(MemoryShowsEachSeasonsHeroes) {
	for (const int month : {2, 4, 6, 7, 9, 11, 12}) {
		play.setDate(DateTime(2027, month, 1, 12));
		play.open("MemoryGameScene");
		play.waitFor("Start/Play");
		play.tap("Start/Play");
		// The last of the 18 cards, so the whole deal has come out for that month.
		play.waitFor("MemoryCard18");
	}
}
