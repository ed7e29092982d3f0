/*
 * Plays the card game of pairs and fights battles, each from the hall and back again. Memory reads
 * the table anew before each move, so cards that are gone drop out by themselves, and what it has
 * seen lasts for one game only. In a fight the player joins the first party that lets itself be
 * pressed, strikes in a bounded loop and then leaves.
 */
#include "frame/widgets/RowList.h"
#include "minigames/memory/MemoryGameCard.h"
#include "quests/QuestType.h"
#include "quests/cards/QuestHolder.h"
#include "quests/tasks/Quest.h"
#include "tests/play/year/Gamer.h"
#include "tests/play/year/Habits.h"

namespace {
// The cards that still lie face down, in the order in which a player goes through them.
std::vector<Ref<MemoryGameCard>> hiddenCards(Gamer& gamer) {
	const Ref<Object> table = gamer.find("Table/Cards");
	std::vector<Ref<MemoryGameCard>> cards;
	if (!table) return cards;
	for (const Ref<MemoryGameCard>& card : table->find<RowList>()->rows<MemoryGameCard>()) {
		if (card->mayBeTurned()) cards.push_back(card);
	}
	return cards;
}

// Remembers every picture that was turned once.
class Memory {
public:
	explicit Memory(Gamer& gamer) : m_gamer(gamer) {}

	void play() {
		// The bound ends the game even if cards stay on the table that can't be turned.
		for (int moves = 0; moves < 40; ++moves) {
			const auto cards = hiddenCards(m_gamer);
			if (cards.size() < 2) return;
			if (!turnKnownPair(cards)) turnUnknown(cards);
			m_gamer.watch(0.6);
		}
	}

private:
	using Cards = std::vector<Ref<MemoryGameCard>>;

	bool isKnown(const Ref<MemoryGameCard>& card) const { return m_seen.contains(card.get()); }

	// The portrait can be read from a card that still lies face down, so isKnown() is what keeps
	// the player honest: only cards turned before may be partners.
	Ref<MemoryGameCard> knownPartner(const Ref<MemoryGameCard>& card, const Cards& cards) const {
		for (const Ref<MemoryGameCard>& other : cards) {
			if (other != card && isKnown(other) && other->getPortrait() == card->getPortrait()) return other;
		}
		return {};
	}

	void turn(const Ref<MemoryGameCard>& card) {
		m_gamer.press(card->object());
		m_seen.insert(card.get());
	}

	bool turnKnownPair(const Cards& cards) {
		for (const Ref<MemoryGameCard>& card : cards) {
			const Ref<MemoryGameCard> partner = isKnown(card) ? knownPartner(card, cards) : Ref<MemoryGameCard>();
			if (!partner) continue;
			turn(card);
			turn(partner);
			return true;
		}
		return false;
	}

	// The second card is chosen after the first is turned, when its picture is known. With cards
	// 3, 5 and 8 unknown, 3 is turned, then its partner if that was seen before, otherwise 8.
	void turnUnknown(const Cards& cards) {
		Cards unknown;
		std::ranges::copy_if(cards, std::back_inserter(unknown), [this](const auto& card) { return !isKnown(card); });
		if (unknown.empty()) return;
		turn(unknown.front());
		const Ref<MemoryGameCard> partner = knownPartner(unknown.front(), cards);
		turn(partner ? partner : unknown.back());
	}

	Gamer& m_gamer;
	std::set<const MemoryGameCard*> m_seen;
};

bool joinParty(Gamer& gamer) {
	const Ref<Object> row = gamer.find("Quests/Cards");
	if (!row) return false;
	auto cards = row->findAllBelow<QuestHolder>();
	// Holders without a quest go first, before anything is asked about a quest's type.
	std::erase_if(cards, [](const Ref<QuestHolder>& card) { return !card->getQuest(); });
	// Bosses move to the front and the rest keep their order: A, boss B, C becomes B, A, C. any_of
	// then stops at the first card whose button could be pressed.
	std::ranges::stable_partition(cards, [](const auto& card) { return card->getQuestType()->isBoss(); });
	return std::ranges::any_of(cards, [&](const Ref<QuestHolder>& card) {
		return gamer.press(joined("Cards/", card->object()->name(), "/Battle"));
	});
}
} // namespace

void playMemory(Gamer& gamer) {
	if (!gamer.press("Goods/Games") || !gamer.press("Memory/Play")) return gamer.goHome();
	gamer.watch(2);
	gamer.press("Start/Play");
	gamer.watch(1.5);
	Memory(gamer).play();
	gamer.watch(3);
	gamer.goHome();
}

// Joins a party, if it can against a boss, and strikes until the arms are tired.
void fight(Gamer& gamer) {
	if (!gamer.press("Places/Quests") || !joinParty(gamer)) return gamer.goHome();
	gamer.watch(3);
	// Ends early when the retreat button is gone, which is taken as the end of the battle.
	for (int strikes = 0; strikes < 60 && gamer.sees("BattleHud/Retreat"); ++strikes) {
		gamer.hit(Key::Space);
		if (strikes == 20) gamer.hit(Key::Digit1);
		if (strikes == 30) gamer.hit(Key::Digit2);
		if (strikes == 40) gamer.hit(Key::Digit3);
		for (const char* hero : {"Hero1", "Hero2", "Hero3"}) {
			// Heroes are looked at on strikes 0, 10, 20 and so on to 50, since a press takes far
			// longer than a strike.
			if (strikes % 10 == 0 && gamer.sees(joined("Party/", hero, "/Ready"))) gamer.press(joined("Party/", hero));
		}
	}
	// A press on a missing button does nothing, so these steps serve both for a battle that is
	// over and for one that is left.
	gamer.press("BattleHud/Retreat");
	gamer.watch(3);
	gamer.press("LeaveBattlePopup/Panel/Return");
	gamer.watch(2);
	gamer.goHome();
}
