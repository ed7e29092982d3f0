#include "core/Player.h"
#include "core/ZevUtil.h"
#include "engine/base/Random.h"
#include "goals/challenges/TradeUp.h"
#include "hall/alchemy/AlchemyFormula.h"
#include "hall/alchemy/widgets/FormulaPrefab.h"
#include "hall/market/Exchange.h"
#include "heroes/view/CatCard.h"
#include "tests/play/year/Gamer.h"
#include "tests/play/year/Habits.h"
#include "tests/play/year/Wishes.h"

namespace {
// Buttons turn grey when there is something in the way.
bool isGreen(Gamer& gamer, std::string_view button) { return gamer.showsPicture(button, "button-green"); }

// Gives up heroes that the player has twice; those who are dear can't be chosen.
bool chooseHeroes(Gamer& gamer) {
	for (int card = 1; gamer.sees(joined("AlchemyCatSelectPopupCard", card)); ++card) {
		gamer.press(joined("AlchemyCatSelectPopupCard", card));
		for (int hero = 1; gamer.sees(joined("ChoiceCard", hero)); ++hero) gamer.press(joined("ChoiceCard", hero));
		gamer.press("CatSelect_Popup/Panel/Confirm");
		if (!gamer.returnTo("AlchemyCatSelectPopup")) return false;
	}
	return gamer.pressTwice("AlchemyCatSelectPopup/Panel/Craft");
}

// Somebody whom no egg needs.
bool chooseUnneeded(Gamer& gamer) {
	for (int choice = 1; gamer.sees(joined("ChoiceCard", choice)); ++choice) {
		const std::string card = joined("ChoiceCard", choice);
		if (!Wishes::needs(gamer.find(card)->findBelow<CatCard>()->m_catID)) return gamer.press(card);
	}
	return false;
}

// As the station says it: "You have 60 of 99".
bool hasPlentyOf(const Formula& formula) {
	const AlchemyCraftables product = static_cast<const AlchemyFormula&>(formula).m_newCraftableType;
	return product != AlchemyCraftables::Cat && product != AlchemyCraftables::Pet &&
	       ZevUtil::getCraftable(product) > ZevUtil::getCraftableCapacity(product) / 2;
}

// Tries another thing each time, but for eggs, which are best from the top.
bool brewFrom(Gamer& gamer, std::string_view tab, int leastMinutes) {
	if (!gamer.press(joined("Shelf/Tabs/", tab))) return false;
	int cards = 0;
	while (gamer.sees(joined("FormulaPrefab", cards + 1))) ++cards;
	const int first = tab == "Eggs" || cards == 0 ? 0 : Random::shared().range(0, cards);
	for (int step = 0; step < cards; ++step) {
		const int card = (first + step) % cards + 1;
		const Ref<Object> row = gamer.find(joined("FormulaPrefab", card));
		const Formula& formula = *row->find<FormulaPrefab>()->getFormula();
		if (formula.m_createDuration < leastMinutes || (leastMinutes > 0 && hasPlentyOf(formula)) ||
		    (gamer.sees(joined("FormulaPrefab", card, "/Collected")) && !Wishes::wantsAnother(formula.m_catType)) ||
		    !Wishes::canSpareFor(formula) || !gamer.press(row) || !isGreen(gamer, "Info/Craft"))
			continue;
		gamer.press("Info/Craft");
		const bool isBrewing = gamer.sees("AlchemyCatSelectPopup") ? chooseHeroes(gamer) : gamer.press("Info/Craft");
		if (!gamer.returnTo("AlchemyStation")) return true;
		if (isBrewing && !isGreen(gamer, "Info/Craft")) return true;
	}
	return false;
}
} // namespace

// The kettle holds one thing at a time, which is best one that takes until the next sitting.
void brew(Gamer& gamer) {
	gamer.press(Key::C);
	if (Gamer::windowInFront() != "AlchemyStation") return gamer.goHome();
	gamer.press("Strip/Fetch");
	for (int taps = 0; taps < 2 && gamer.sees("Info/Craft/New"); ++taps)
		gamer.press("Info/Craft"); // once more if it asks
	if (!gamer.returnTo("AlchemyStation")) return;
	if (!gamer.sees("Strip/Hurry")) {
		const char* others[] = {"Boosts", "Battle", "Pets"};
		const int first = Random::shared().range(0, 3);
		const auto brewsAnything = [&](int leastMinutes) {
			return std::ranges::any_of(
			    std::array{"Eggs", others[first], others[(first + 1) % 3], others[(first + 2) % 3]},
			    [&](const char* tab) { return brewFrom(gamer, tab, leastMinutes); });
		};
		if (!brewsAnything(120)) brewsAnything(0);
	}
	gamer.goHome();
}

// What the day, the week and the month ask for, and offer in return.
void tradeUp(Gamer& gamer) {
	if (!gamer.press("Goals/Daily") || !gamer.press("Tabs/TradeUp")) return gamer.goHome();
	using Type = TradeUp::Type;
	for (const auto& [kind, type] : {std::pair{"Day", Type::Daily}, {"Week", Type::Weekly}, {"Month", Type::Monthly}}) {
		gamer.press(joined("TradeUp/Kinds/", kind));
		if (gamer.sees("TradeUp/Craft/New")) gamer.press("TradeUp/Craft");
		if (!gamer.returnTo("DailyEventsMenu")) return;
		if (!Wishes::canSpareFor(TradeUp(type).formula()) || !isGreen(gamer, "TradeUp/Craft") ||
		    !gamer.press("TradeUp/Craft"))
			continue;
		gamer.sees("AlchemyCatSelectPopup") ? chooseHeroes(gamer) : gamer.press("TradeUp/Craft");
		if (!gamer.returnTo("DailyEventsMenu")) return;
	}
	gamer.goHome();
}

void visitGuilds(Gamer& gamer) {
	if (!gamer.walkTo("Grounds/Guilds") || !gamer.press("Grounds/Guilds")) return;
	for (const char* guild : {"Whiskers", "Mighty", "Zen"}) {
		if (Gamer::windowInFront() != "ReputationMenu") break;
		gamer.press("Gift");
		for (int presses = 0; presses < 3 && gamer.press(joined(guild, "/Go")); ++presses) {
			gamer.watch(1.5);
			if (!gamer.returnTo("ReputationMenu")) return;
		}
		gamer.press(Key::Right);
	}
	gamer.goHome();
}

// When a store is nearly full, half of it goes for the rarest good, or for gold when there is enough of that too.
void exchange(Gamer& gamer) {
	if (!gamer.walkTo("Market/Stall") || !gamer.press("Market/Stall")) return;
	gamer.press("Running/Claim");
	const auto amount = [&](int row) { return gamer.number(joined("Give/Goods/MarketChoice", row)); };
	const auto fullness = [&](int row) {
		return static_cast<float>(amount(row)) / Player::instance().garrison.capacity(Exchange::goods.at(row - 1));
	};
	const auto excess = [&](int row) { return Wishes::isKept(Exchange::goods.at(row - 1)) ? 0 : fullness(row); };
	constexpr int gold = 7;
	const int most = std::ranges::max({1, 2, 3, 4, 5, 6}, {}, excess), least = std::ranges::min({4, 5, 6}, {}, amount);
	const int wanted = fullness(least) < 0.5f ? least : gold;
	if (excess(most) > 0.8f && gamer.press(joined("Give/Goods/MarketChoice", most)) &&
	    gamer.press(joined("Get/Goods/MarketChoice", wanted)) && gamer.press("Choose/Steps"))
		gamer.press("Choose/Start");
	gamer.goHome();
}

void bringHonor(Gamer& gamer) {
	if (!gamer.walkTo("Grounds/Honor") || !gamer.press("Grounds/Honor")) return;
	for (int card = 1; gamer.sees(joined("HonorMissionDisplay", card)); ++card) {
		if (!gamer.press(joined("HonorMissionDisplay", card, "/Send"))) continue;
		if (chooseUnneeded(gamer)) gamer.pressTwice("CatSelect_Popup/Panel/Confirm");
		if (!gamer.returnTo("HonorMenu")) return;
	}
	if (gamer.press("HonorMenu/Panel/Tabs/Second")) {
		// The first of its goods is the dearest: a ticket for the best of boxes.
		const int price = gamer.number("HonorDisplayCase1/Buy/Amount");
		for (int tickets = 0; tickets < 3 && gamer.number("HonorMenu/Purse/Amount") >= price; ++tickets) {
			if (!gamer.press("HonorDisplayCase1") || !gamer.pressTwice("Offer/Buy")) break;
			if (!gamer.returnTo("HonorMenu")) return;
		}
	}
	gamer.goHome();
}

// Puts on what has newly come into the wardrobe, or another colour.
void dressUp(Gamer& gamer) {
	if (!gamer.sees("Player/Profile/New") || !gamer.press("Player/Profile") || !gamer.press("Panel/Customize"))
		return gamer.goHome();
	for (const char* row : {"Face", "Coat", "Tail", "Item", "Outfit", "Weapon"}) {
		if (!gamer.sees(joined("Rows/", row, "/New")) || !gamer.press(joined("Rows/", row))) continue;
		for (int steps = 0; steps < 40 && !gamer.press("Claim"); ++steps) gamer.hit(Key::Right);
	}
	gamer.press("Rows/Coat");
	if (!gamer.press("Colour3")) gamer.press("Colour2");
	gamer.press("Confirm");
	gamer.goHome();
}
