/*
 * Works out which prizes are on the wheel today, and finds lists, colours and the price of a
 * reroll. The pool isn't stored: it is drawn again on each call from seeds made of the player's
 * start time, the day of the year and the rerolls, so equal inputs give an equal wheel. Bundles
 * are drawn first, by their tickets, and a second generator then picks one reward from each.
 */
#include "events/roulette/EventRouletteSettings.h"

#include "avatar/PartRule.h"
#include "core/Player.h"
#include "core/rewards/TicketRandomizer.h"
#include "events/SeasonRule.h"

#include <algorithm>

LISTED(EventRouletteSettings)

namespace {
// isHero and isLook read the first reward without a check, so a prize that is no part of the
// avatar must have one.
const Rule<EventRouletteSettings::BundleReward> s_wheelRule([](const EventRouletteSettings::BundleReward& prize) {
	if (prize.isOutfit) demandPart(prize.partUnlockId, prize.partType);
	Rules::demand(prize.isOutfit || !prize.rewards.empty(), "The wheel would stop at nothing");
});
const Rule<EventRouletteSettings::BundleList> s_wheelsRule([](const EventRouletteSettings::BundleList& wheel) {
	demandSeason(wheel.eventID);
});

int getBundleRandomSeed() {
	const Player& player = Player::instance();
	// The floor of 2 keeps a start at minute or second 0 from wiping the day out of the seed.
	// Minute 1 and second 30 give 2 * 30 = 60, so day 100 with 3 rerolls gives 6003.
	const int ownNumber = std::max(player.m_startTime.minute(), 2) * std::max(player.m_startTime.second(), 2);
	return player.eventRouletteTimesRerolled + ZevrinTimeWrapper::Now().dayOfYear() * ownNumber;
}

int getRewardRandomSeed() {
	const Player& player = Player::instance();
	return player.eventRouletteTimesRerolled + ZevrinTimeWrapper::Now().dayOfYear() * player.m_startTime.dayOfYear();
}
} // namespace

std::vector<EventRouletteSettings::Place> EventRouletteSettings::BundleList::pool() const {
	SubtractiveRandom random(getRewardRandomSeed());
	std::vector<Place> places;
	for (const int bundle : GetCurrentRewardBundles())
		places.push_back({bundle, random.range(0, static_cast<int>(bundles[bundle].rewards.size()))});
	return places;
}

std::vector<int> EventRouletteSettings::BundleList::GetCurrentRewardBundles() const {
	const std::vector<int> tickets = GetAllRewardBundleTickets();
	// The first bundle can be drawn without any tickets.
	const auto drawable =
	    std::ranges::count_if(tickets, [&](const int& held) { return held > 0 || &held == tickets.data(); });
	if (drawable < rewardsPerDay)
		Log::error("EventRouletteSettings.GetCurrentRewardBundles() | There aren't enough bundles for the "
		           "rewardsPerDay value set!");

	SubtractiveRandom random(getBundleRandomSeed());
	std::vector<int> chosen;
	// A bundle that was drawn before is thrown away and drawn again. The bound by drawable lets
	// the loop end: with 10 wanted and 7 drawable it stops at 7, as there is no eighth to find.
	while (std::ssize(chosen) < std::min<std::ptrdiff_t>(rewardsPerDay, drawable)) {
		const int drawn = TicketRandomizer::SystemRandom(tickets, random);
		if (std::ranges::count(chosen, drawn) == 0) chosen.push_back(drawn);
	}
	return chosen;
}

std::vector<int> EventRouletteSettings::BundleList::GetAllRewardBundleTickets() const {
	std::vector<int> tickets;
	// The order of the bundles is kept, so an index drawn from the tickets is also the bundle's
	// index.
	for (const Bundle& bundle : bundles) tickets.push_back(bundle.tickets);
	return tickets;
}

int EventRouletteSettings::BundleList::GetTotalRewardBundleTickets() const {
	return TicketRandomizer::SumIntArray(GetAllRewardBundleTickets());
}

const EventRouletteSettings::BundleReward* EventRouletteSettings::BundleList::at(Place place) const {
	if (place.bundle < 0 || place.bundle >= std::ssize(bundles)) return nullptr;
	const std::vector<BundleReward>& rewards = bundles[place.bundle].rewards;
	return place.reward >= 0 && place.reward < std::ssize(rewards) ? &rewards[place.reward] : nullptr;
}

const EventRouletteSettings::BundleList* EventRouletteSettings::getBundle(std::string_view eventID) const {
	const auto found = std::ranges::find(bundleLists, eventID, &BundleList::eventID);
	return found == bundleLists.end() ? nullptr : &*found;
}

const EventRouletteSettings::BundleList* EventRouletteSettings::getCurrentEventBundle() const {
	const auto* event = ZevrinEventManager::GetCurrentEvent();
	return event ? getBundle(event->kind()) : nullptr;
}

Color EventRouletteSettings::getColorFromChance(float chance) const {
	// The common threshold is tested first, so it has to lie above the rare one for the rare
	// colour to appear.
	return chance >= commonChance ? commonColor : chance >= rareChance ? rareColor : epicColor;
}

int EventRouletteSettings::rerollPrice() const {
	const Player& player = Player::instance();
	// Rerolls are clamped before the multiplication, which keeps the product small. With a maximum
	// of 25 and a step of 5, 3 counted rerolls cost 15, 8 are capped at 25, and none still costs
	// 5.
	const int counted = std::clamp(player.eventRouletteTimesRerolled - player.eventRouletteFreeRerolled, 0, maxGemCost);
	return std::max(std::min(counted * gemCostModifier, maxGemCost), gemCostModifier);
}
