/*
 * Condenses a player into the values by which two saved games are compared. A document takes the
 * same path as a running game, since read() loads it into a player and hands that to of(). The
 * history settles which state is the earlier one, and the counts stand in for it in games of older
 * versions.
 */
#include "core/save/ServerSaveData.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/rewards/TheRedeemer.h"
#include "core/save/SaveDocument.h"

namespace {
// An older game left it to the store's receipts how long its week runs: so all of it may be left.
int goldenDaysOf(const Player& player) {
	const auto* week = player.subscriptions.find(TheRedeemer::Sub_DoubleGoldDoubleExp_Weekly);
	if (!week) return 0;
	return week->paid.amount == 0 ? SubscriptionData::week : week->paid.daysLeft();
}

// None, not 0 cents, for a purse that has not begun, so that it stays apart from an empty one.
std::optional<int> pocketMoneyOf(const Purse& purse) {
	return purse.hasBegun() ? std::optional(purse.cents()) : std::nullopt;
}
} // namespace

ServerSaveData ServerSaveData::of(const Player& player) {
	return {.totalSavePoints = player.totalSavePoints,
	        .garrisonLevel = player.garrison.Level(),
	        .garrisonExp = player.garrison.Exp(),
	        .garrisonGems = player.garrison.Gems(),
	        .catsCount = static_cast<int>(player.cats.getAllCatsIDs().size()),
	        .uniqueCatsCount = ZevUtil::getCollectedUniqueCats(player),
	        .goldenDays = goldenDaysOf(player),
	        .vipDays = player.vipManager.daysLeft(),
	        .pocketMoney = pocketMoneyOf(player.storeAccount.purse),
	        .saveTimeStamp = player.m_saveTimeStamp,
	        .savedOn = player.m_savedOn,
	        .startTime = player.m_startTime.toUtc(),
	        .name = player.m_playerCatManager.m_playerCatName,
	        .history = player.m_history};
}

std::optional<ServerSaveData> ServerSaveData::read(const std::string& document) {
	const auto player = SaveDocument::readWhole(document);
	return player ? std::optional(of(*player)) : std::nullopt;
}

bool ServerSaveData::isEarlierStateOf(const ServerSaveData& other) const {
	if (!isSameGarrison(other)) return false;
	return other.history.includes(history) || (history.isOfOlderVersion() && !isAheadOf(other));
}

bool ServerSaveData::isAheadOf(const ServerSaveData& other) const {
	// One larger count is enough, so two games can each be ahead of the other. Level 5 with 10
	// experience beats level 4 with 900, as the pair compares levels first.
	return totalSavePoints > other.totalSavePoints || uniqueCatsCount > other.uniqueCatsCount ||
	       progress() > other.progress() || catsCount > other.catsCount || goldenDays > other.goldenDays ||
	       vipDays > other.vipDays;
}

bool ServerSaveData::looksLike(const ServerSaveData& other) const {
	const auto shown = [](const ServerSaveData& game) {
		// Gems count here, unlike in isAheadOf(); save points and pocket money are left out.
		return std::tuple(game.garrisonLevel, game.garrisonExp, game.garrisonGems, game.catsCount, game.uniqueCatsCount,
		                  game.goldenDays, game.vipDays);
	};
	return shown(*this) == shown(other);
}
