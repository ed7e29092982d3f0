/*
 * Plays the quest board for a simulated player: parties that are back are claimed first, which
 * frees their heroes for the quests then sent out. It works through the Gamer's presses, and
 * whether a press succeeded decides what comes next. Claiming and sending change the board, so it
 * is opened again and its cards are looked up anew between rounds.
 */
#include "engine/base/Random.h"
#include "heroes/view/CatCard.h"
#include "quests/QuestType.h"
#include "quests/cards/QuestHolder.h"
#include "quests/tasks/Quest.h"
#include "tests/play/year/Gamer.h"
#include "tests/play/year/Habits.h"
#include "tests/play/year/Wishes.h"

#include <algorithm>

namespace {
constexpr int leastChance = 50; // worth a party

bool openBoard(Gamer& gamer) {
	if (Gamer::windowInFront() != "QuestBoard") {
		gamer.goHome();
		gamer.press("Places/Quests");
	}
	return gamer.returnTo("QuestBoard");
}

std::vector<Ref<QuestHolder>> cards(Gamer& gamer) {
	const Ref<Object> row = gamer.find("Quests/Cards");
	return row ? row->findAllBelow<QuestHolder>() : std::vector<Ref<QuestHolder>>();
}

void emptyChest(Gamer& gamer) {
	gamer.watch(0.6);
	// The limit keeps a chest that won't empty from holding up the whole sitting.
	for (int taps = 0; taps < 30 && gamer.sees("Loot/Left"); ++taps) gamer.press("Loot/Chest");
	gamer.watch(1);
	gamer.press("RewardPopup/Claim");
}

void claimWhoIsBack(Gamer& gamer) {
	while (openBoard(gamer)) {
		const auto all = cards(gamer);
		const auto isBack = [&](const Ref<QuestHolder>& card) {
			return gamer.press(joined("Cards/", card->object()->name(), "/Finish"));
		};
		// The search presses as it goes and stops at the first card that could be finished, so
		// each round claims one party. The rest wait for the next round, with fresh cards.
		if (std::ranges::none_of(all, isBack)) return;
		emptyChest(gamer);
	}
}

// The best first: the story, then what ends while the player is there. Who leaves sends everybody as far away as they
// can go until the next sitting.
std::vector<Ref<QuestType>> waitingQuests(Gamer& gamer) {
	std::vector<Ref<QuestType>> quests;
	for (const Ref<QuestHolder>& card : cards(gamer)) {
		// A card that has a quest is already under way; one with only a type still waits for a
		// party.
		if (!card->getQuest() && card->getQuestType()) quests.push_back(card->getQuestType());
	}
	// Only battles end a boss's quest, and one of them is enough at a time.
	const bool fightsBoss = std::ranges::any_of(
	    cards(gamer), [](const Ref<QuestHolder>& card) { return card->getQuest() && card->getQuestType()->isBoss(); });
	// Who takes no advice gets the whole list in random order, with quests that are too long and a
	// second boss among them.
	if (!gamer.temper().takesAdvice) {
		Random::shared().shuffle(quests);
		return quests;
	}
	std::erase_if(quests, [=](const Ref<QuestType>& quest) { return quest->isBoss() && fightsBoss; });
	const double minutesLeft = gamer.timeLeft().totalMinutes();
	// With ten minutes left and quests of 5 and 30 minutes, the player stays and drops the long
	// one. With three minutes left, both are measured against the time away.
	const bool isLeaving = minutesLeft < 4 || std::ranges::none_of(quests, [=](const Ref<QuestType>& quest) {
		                       return quest->duration <= minutesLeft;
	                       });
	const double minutes = isLeaving ? gamer.timeAway().totalMinutes() : minutesLeft;
	std::erase_if(
	    quests, [=](const auto& quest) { return !quest->isStory() && !quest->isBoss() && quest->duration > minutes; });
	// Stories sort first by their 0, the others by the largest product, as it is negated. For
	// somebody leaving, level 4 for 30 minutes (120) beats level 6 for 10 (60); for somebody
	// staying, level 6 wins. Equals keep the board's order.
	std::ranges::stable_sort(quests, {}, [=](const Ref<QuestType>& quest) {
		if (quest->isStory()) return std::pair(0, 0.0f);
		return std::pair(1, -static_cast<float>(quest->level) * (isLeaving ? quest->duration : 1));
	});
	return quests;
}

// The game lists the most useful heroes first. Of those, the first who is up to it, or who isn't and will learn: best
// of all somebody whom an egg needs.
bool chooseHero(Gamer& gamer, const QuestType& quest, bool isToLearn) {
	const auto isFit = [&](const std::string& hero) {
		// Turns the test round for a learner, who must be below the quest's level, while all
		// others must reach it.
		return (gamer.number(hero + "/Front/Rank/Level") >= quest.level) != isToLearn;
	};
	const auto isForAnEgg = [&](const std::string& hero) {
		return Wishes::needs(gamer.find(hero)->findBelow<CatCard>()->m_catID);
	};
	const bool showsWeakestFirst = gamer.sees("CatSelection/Panel/ByLevel/Up");
	// The button flips the order, so it is pressed only when the list runs the wrong way: weakest
	// first for a learner, else strongest first.
	if (showsWeakestFirst != isToLearn) gamer.press("CatSelection/Panel/ByLevel");
	for (const bool asksForEggs : {true, false}) {
		if (asksForEggs && !isToLearn) continue;
		for (int card = 1; gamer.sees(joined("CandidateCard", card)); ++card) {
			const std::string hero = joined("CandidateCard", card);
			if (isFit(hero) && (!asksForEggs || isForAnEgg(hero)) && gamer.press(hero)) return true;
		}
	}
	// Nobody fitted, so the first on the list goes, whatever the level. A story quest fails
	// instead.
	return !quest.isStory() && gamer.press("CandidateCard1");
}

bool fillSeats(Gamer& gamer, const QuestType& quest, bool takesLearner) {
	for (int seat = 1; seat <= quest.slots; ++seat) {
		// Only the last seat, and never the first, so a party of one takes no learner.
		const bool isToLearn = takesLearner && seat > 1 && seat == quest.slots;
		if (!gamer.press(joined("PartySeat", seat)) || !chooseHero(gamer, quest, isToLearn)) return false;
	}
	return true;
}

// Switches on what lies in the backpack.
void useBoosts(Gamer& gamer) {
	const Ref<Object> backpack = gamer.find("QuestBoardPopup/Panel/Backpack");
	// A backpack that was pressed before is left alone.
	if (!backpack || gamer.pressesOf(backpack->described()) > 0 || !gamer.press(backpack)) return;
	for (const Ref<Object>& boost : gamer.find("GuildItemInventory/Panel/Items")->children()) {
		if (boost->shown() && !gamer.sees(boost->name() + "/On") && gamer.press(boost)) gamer.press("Details/Switch");
	}
	gamer.returnTo("QuestBoardPopup");
}

// Whether a party has left.
bool send(Gamer& gamer, const QuestType& quest) {
	const Ref<Object> card = gamer.find(joined("Cards/", quest.getID(), "/Open"));
	constexpr int tries = 2;
	// Read before the card is pressed, as that press counts too. A card that isn't there passes
	// for used up. The first try may take a learner, the second goes without, and there is no
	// third.
	const int triesBefore = card ? gamer.pressesOf(card->described()) : tries;
	if (triesBefore >= tries || !gamer.press(card)) return false;
	const bool takesLearner = triesBefore == 0 && !quest.isStory();
	// The seats have to be filled before the bar is read, since the chance depends on the party.
	const bool isWorthIt = fillSeats(gamer, quest, takesLearner) &&
	                       (!gamer.temper().takesAdvice || gamer.number("Chance/Bar") >= leastChance);
	if (isWorthIt) useBoosts(gamer);
	if (isWorthIt) gamer.press("Panel/Send");
	// Must be asked before the return to the board, which closes the popup in any case.
	const bool hasLeft = !gamer.sees("QuestBoardPopup");
	gamer.returnTo("QuestBoard");
	return hasLeft;
}

void sendWhoIsFree(Gamer& gamer) {
	for (const Ref<QuestType>& quest : waitingQuests(gamer)) {
		// Read anew for each quest, as a party that has left lowers it. A quest with too many
		// seats is passed over, for a smaller one may still fit.
		const int free = gamer.number("QuestBoard/Free");
		if (free == 0) return;
		if (quest->slots <= free) send(gamer, *quest);
		if (!openBoard(gamer)) return;
	}
}
} // namespace

// Easy quests are a waste of good heroes.
void askForHarderQuests(Gamer& gamer) {
	constexpr int levels = 3;
	if (!openBoard(gamer) || !gamer.press("Tools/Levels")) return gamer.goHome();
	while (gamer.press("Max/Up")) {
	}
	// Stops with three levels in the range: at a maximum of 10 the minimum climbs while it is 7 or
	// less, and ends at 8.
	while (gamer.number("Min/Level") <= gamer.number("Max/Level") - levels && gamer.press("Min/Up")) {
	}
	gamer.goHome();
}

void playBoard(Gamer& gamer) {
	claimWhoIsBack(gamer);
	if (openBoard(gamer)) sendWhoIsFree(gamer);
	// This can bring parties home at once, so they are claimed in the same visit.
	if (gamer.press("InstantQuestAdButton")) claimWhoIsBack(gamer);
	gamer.goHome();
}
