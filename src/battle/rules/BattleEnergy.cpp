#include "battle/rules/BattleEnergy.h"

#include "core/Player.h"
#include "core/ZevrinTimeWrapper.h"
#include "core/settings/AtLevel.h"
#include "quests/QuestSettings.h"

namespace {
constexpr double energyPerSecond = 0.25;
constexpr int maxAds = 1, minutesBetweenAds = 30;
} // namespace

float BattleEnergy::capacity() {
	return atLevel(QuestSettings::instance().battleEnergyCapacity, Player::instance().garrison.QuestBoardLevel());
}

void BattleEnergy::settle() {
	Player& player = Player::instance();
	const DateTime now = ZevrinTimeWrapper::Now();
	const double regained = (now - player.lastBattleEnergyCheck).totalSeconds() * energyPerSecond;
	player.battleEnergy = std::clamp(player.battleEnergy + static_cast<float>(regained), 0.f, capacity());
	player.lastBattleEnergyCheck = now;
}

void BattleEnergy::fillToMax() { Player::instance().battleEnergy = capacity(); }

bool BattleEnergy::isAdRefillDue() {
	const Player& player = Player::instance();
	return player.refillAdsWatched < maxAds || ZevrinTimeWrapper::Now() >= player.nextBattleEnergyRefill;
}

void BattleEnergy::refillByAd() {
	Player& player = Player::instance();
	const DateTime now = ZevrinTimeWrapper::Now();
	if (now >= player.nextBattleEnergyRefill) player.refillAdsWatched = 0;
	if (++player.refillAdsWatched == 1) player.nextBattleEnergyRefill = now.addMinutes(minutesBetweenAds);
	fillToMax();
	Player::Save(false);
}
