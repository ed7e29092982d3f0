/*
 * Manages the player's battle energy, which lives in Player along with the time of the last
 * settling. settle turns the time since then into energy, the other methods change the stock
 * directly, and refillByAd also keeps the pause between ads and saves the player.
 */
#include "battle/rules/BattleEnergy.h"

#include "core/Player.h"
#include "core/ZevrinTimeWrapper.h"
#include "core/settings/AtLevel.h"
#include "quests/QuestSettings.h"

#include <cmath>

namespace {
constexpr double energyPerSecond = 0.25;
constexpr int maxAds = 1, minutesBetweenAds = 30;

bool hasAdPauseEnded() {
	return ZevrinTimeWrapper::IsOver(Player::instance().nextBattleEnergyRefill,
	                                 ZevrinTimeWrapper::Now().addMinutes(minutesBetweenAds));
}
} // namespace

float BattleEnergy::capacity() {
	return atLevel(QuestSettings::instance().battleEnergyCapacity, Player::instance().garrison.QuestBoardLevel());
}

// By whole taps, as the bar shows it.
bool BattleEnergy::isFull() { return std::floor(Player::instance().battleEnergy) >= capacity(); }

void BattleEnergy::settle() {
	Player& player = Player::instance();
	const DateTime now = ZevrinTimeWrapper::Now();
	// A clock that was set back, as at the end of summer time, takes nothing away.
	const double seconds = std::max(0.0, (now - player.lastBattleEnergyCheck).totalSeconds());
	// One minute gives 60 * 0.25 = 15 energy.
	const auto regained = static_cast<float>(seconds * energyPerSecond);
	player.battleEnergy = std::clamp(player.battleEnergy + regained, 0.f, capacity());
	// Moved even when nothing came back, so that after the clock was set back, time counts from
	// the new hour at once.
	player.lastBattleEnergyCheck = now;
}

void BattleEnergy::fillToMax() { Player::instance().battleEnergy = capacity(); }

void BattleEnergy::add(int amount) { Player::instance().battleEnergy += static_cast<float>(amount); }

void BattleEnergy::spendOne() {
	float& energy = Player::instance().battleEnergy;
	energy = std::max(energy - 1, 0.f);
}

bool BattleEnergy::isAdRefillDue() { return Player::instance().refillAdsWatched < maxAds || hasAdPauseEnded(); }

void BattleEnergy::refillByAd() {
	Player& player = Player::instance();
	// Starting again from 0 makes this ad the first one, which sets the next pause. Without the
	// reset the count would go to 2, no new pause would be set, and ads would stay due.
	if (hasAdPauseEnded()) player.refillAdsWatched = 0;
	if (++player.refillAdsWatched == 1)
		player.nextBattleEnergyRefill = ZevrinTimeWrapper::Now().addMinutes(minutesBetweenAds);
	fillToMax();
	Player::Save(false);
}
