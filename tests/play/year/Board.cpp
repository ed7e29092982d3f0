#include "quests/QuestType.h"
#include "quests/cards/QuestHolder.h"
#include "quests/tasks/Quest.h"
#include "tests/play/year/Gamer.h"
#include "tests/play/year/Habits.h"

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
		if (std::ranges::none_of(all, isBack)) return;
		emptyChest(gamer);
	}
}

int number(const std::string& text) {
	const auto digit = text.find_first_of("0123456789");
	return digit == text.npos ? 0 : std::atoi(text.c_str() + digit);
}

// The best first: the story, then what ends while the player is there; who leaves sends everybody far away.
std::vector<Ref<QuestType>> waitingQuests(Gamer& gamer) {
	std::vector<Ref<QuestType>> quests;
	for (const Ref<QuestHolder>& card : cards(gamer)) {
		if (!card->getQuest() && card->getQuestType()) quests.push_back(card->getQuestType());
	}
	const double minutesLeft = gamer.timeLeft().totalMinutes();
	const bool isLeaving = minutesLeft < 4;
	std::ranges::stable_sort(quests, {}, [=](const Ref<QuestType>& quest) {
		if (quest->isStory()) return std::pair(0, 0.0f);
		if (isLeaving) return std::pair(1, -quest->duration);
		return quest->duration <= minutesLeft ? std::pair(1, -static_cast<float>(quest->level))
		                                      : std::pair(2, -quest->duration);
	});
	return quests;
}

bool fillSeats(Gamer& gamer) {
	for (int seat = 1; gamer.sees(joined("PartySeat", seat)); ++seat) {
		if (!gamer.press(joined("PartySeat", seat)) || !gamer.press("CandidateCard1")) return false;
	}
	return true;
}

// Whether a party has left.
bool send(Gamer& gamer, const std::string& quest) {
	if (!gamer.press(joined("Cards/", quest, "/Open"))) return false;
	const bool isWorthIt = fillSeats(gamer) && number(gamer.reads("Chance/Bar")) >= leastChance;
	if (isWorthIt) gamer.press("Panel/Send");
	const bool hasLeft = !gamer.sees("QuestBoardPopup");
	gamer.returnTo("QuestBoard");
	return hasLeft;
}

void sendWhoIsFree(Gamer& gamer) {
	for (const Ref<QuestType>& quest : waitingQuests(gamer)) {
		const int free = number(gamer.reads("QuestBoard/Free"));
		if (free == 0) return;
		if (quest->slots <= free) send(gamer, quest->getID());
		if (!openBoard(gamer)) return;
	}
}
} // namespace

void playBoard(Gamer& gamer) {
	claimWhoIsBack(gamer);
	if (openBoard(gamer)) sendWhoIsFree(gamer);
	gamer.goHome();
}
