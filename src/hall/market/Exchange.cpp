/*
 * Holds the market's prices and the one exchange that may be under way. An Exchange is only an
 * offer, whose amounts and time follow from its two goods and its steps. RunningExchange::start
 * writes these into the player's record and takes the payment. From then on the state is read from
 * that record and the clock: exists while the flag is set, done when the end time has passed, and
 * over once claim clears the flag.
 */
#include "hall/market/Exchange.h"

#include "core/Player.h"
#include "core/markers/LocalPushManager.h"
#include "core/texts/ReadXML.h"
#include "hall/market/MaterialConverter.h"
#include "services/AnalyticsManager.h"

#include <algorithm>

namespace {
// The order is that of the rows and columns in stepOf, which uses these values as indices.
enum ConverterType { GoldCoins, CommonMaterial, RareMaterial };

ConverterType getConverterType(RewardEnum good) {
	using enum RewardEnum;
	if (good == RareMetal || good == RareWood || good == RareCloth) return RareMaterial;
	return good == Gold ? GoldCoins : CommonMaterial;
}

struct Step {
	int offered;
	double received; // whole or half, so that products are exact
};

// Metal for wood is common for common, {5, 3.5}: three steps cost 15 and bring 10, from 10.5.
Step stepOf(const Exchange& exchange) {
	// A row for what is offered, a column for what is received: gold, common, rare.
	static constexpr Step steps[3][3]{{{1, 1}, {100, 2}, {5000, 1}}, //
	                                  {{5, 20}, {5, 3.5}, {300, 1}},
	                                  {{1, 750}, {1, 100}, {2, 1}}};
	return steps[getConverterType(exchange.from)][getConverterType(exchange.to)];
}

bool isTraded(int kind) { return std::ranges::count(Exchange::goods, static_cast<RewardEnum>(kind)) > 0; }
} // namespace

// The list wraps around, so metal comes after gold.
RewardEnum Exchange::goodAfter(RewardEnum good) {
	const auto place = std::ranges::find(goods, good) - goods.begin();
	return goods.at((place + 1) % goods.size());
}

int Exchange::offered() const { return steps * stepOf(*this).offered; }

// The fraction is dropped from the total and not from each step: two steps of 3.5 bring 7, where
// rounding each would bring 6.
int Exchange::received() const { return static_cast<int>(steps * stepOf(*this).received); }

float Exchange::minutes() const {
	// Four steps towards a rare material take an hour, towards anything else two minutes.
	return static_cast<float>(steps) * (getConverterType(to) == RareMaterial ? 15 : 0.5f);
}

int Exchange::stepsAffordable() const { return Player::instance().garrison.amount(from) / stepOf(*this).offered; }

int Exchange::stepsWithRoom() const {
	// Gold is limited per exchange instead of by a store. At 750 gold a step that allows 66 steps,
	// or 49,500 gold.
	constexpr int mostGoldAtOnce = 50'000;
	const int room = to == RewardEnum::Gold ? mostGoldAtOnce : Player::instance().garrison.room(to);
	return static_cast<int>(room / stepOf(*this).received);
}

int Exchange::mostSteps() const { return std::min(stepsAffordable(), stepsWithRoom()); }

bool RunningExchange::exists() {
	const Player& player = Player::instance();
	return player.exchanging && isTraded(player.m_exFromMat) && isTraded(player.m_exToMat);
}

TimeSpan RunningExchange::timeLeft() { return Player::instance().exchangeEndTime - ZevrinTimeWrapper::Now(); }

bool RunningExchange::start(const Exchange& exchange) {
	// Everything is checked before the first change, so a refused exchange leaves the record
	// untouched.
	if (exists() || exchange.from == exchange.to || exchange.steps < 1 || exchange.steps > exchange.mostSteps())
		return false;
	Player& player = Player::instance();
	player.exchanging = true;
	player.m_exFromMat = static_cast<int>(exchange.from);
	player.m_exToMat = static_cast<int>(exchange.to);
	player.m_exFromAmount = exchange.offered();
	player.m_exToAmount = exchange.received();
	// The full duration is stored beside the end time, because followClock and the progress bar
	// need it later.
	player.exchangeTime = exchange.minutes();
	player.exchangeEndTime = ZevrinTimeWrapper::Now().addMinutes(exchange.minutes());
	player.garrison.add(exchange.from, -exchange.offered());

	player.stats().currency.addConvertedMat(exchange.to, exchange.received(), exchange.from, exchange.offered());
	AnalyticsManager::LogFirebaseEvent("converter", {{"from", exchange.from}, {"to", exchange.to}});
	scheduleNotification();
	Player::Save(false);
	return true;
}

void RunningExchange::finishNow() {
	// Only the end time moves. The exchange still exists and its goods still have to be claimed.
	Player::instance().exchangeEndTime = ZevrinTimeWrapper::Now();
	LocalPushManager::Cancel(PushNotifEnum::MaterialConverter);
	Player::Save(false);
}

void RunningExchange::followClock() {
	Player& player = Player::instance();
	const DateTime now = ZevrinTimeWrapper::Now();
	// If the clock goes back two hours during an exchange of 30 minutes, the end is brought to 30
	// minutes from now.
	ZevrinTimeWrapper::CutBack(player.exchangeEndTime, now.addMinutes(player.exchangeTime));
	ZevrinTimeWrapper::CutBack(player.exchangeAdReadyTime, now.addMinutes(minutesBetweenAds));
}

void RunningExchange::scheduleNotification() {
	if (!exists() || isDone()) return;
	LocalPushManager::Notification(PushNotifEnum::MaterialConverter, timeLeft().totalMinutes(),
	                               ReadXML::getString(ReadXML::Game, "notif_market"));
}

bool RunningExchange::claim() {
	if (!isDone()) return false;
	Player& player = Player::instance();
	// Clearing the flag makes a second claim fail at isDone. The goods and amounts stay in the
	// record, where MaterialConverter::claimButton reads them after the claim.
	player.exchanging = false;
	player.garrison.addPaid(static_cast<RewardEnum>(player.m_exToMat), player.m_exToAmount);
	MaterialConverter::OnExchangeCompleted(MissionBase::ActionStrings::MarketExchange);
	Player::Save(false);
	return true;
}
