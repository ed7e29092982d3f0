/*
 * Counts days through MonthlyCard on the player's token card fields, and picks the guild and its
 * token by the day, in a cycle of three. The card holds references, so takeDay on a temporary
 * still changes the player's record.
 */
#include "shop/cards/TokenMonthlyCardManager.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/settings/GarrisonSettings.h"

namespace {
struct Turn {
	Guild guild;
	RewardEnum token;
};

Turn turnOfDay(int day) {
	static constexpr std::array<Turn, 3> turns{{{Guild::Whiskers, RewardEnum::WhiskersToken},
	                                            {Guild::Mighty, RewardEnum::MightyToken},
	                                            {Guild::Zen, RewardEnum::ZenToken}}};
	// Day 4 gives 4 % 3 = 1, which is Mighty. A negative day counts as 0, since the cast would
	// turn it into a huge index.
	return turns[static_cast<std::size_t>(std::max(day, 0)) % turns.size()];
}
} // namespace

MonthlyCard TokenMonthlyCardManager::card() {
	Player& player = Player::instance();
	return {player.m_tokenMonthlyCardLastTime, player.m_tokenMonthlyCardDayAmount};
}

Reward TokenMonthlyCardManager::rewardOfDay(int day) {
	return {static_cast<float>(GarrisonSettings::instance().monthleyTokenAmount), turnOfDay(day).token};
}

void TokenMonthlyCardManager::Claim() {
	// Must be read before takeDay, which raises daysClaimed and would shift the payment to the
	// next guild.
	const Guild guild = turnOfDay(card().daysClaimed()).guild;
	if (!card().takeDay()) return;
	Log::info("Player.instance.m_tokenMonthlyCardDayAmount ", card().daysLeft());
	ZevUtil::AddBoughtRepTokens(guild, GarrisonSettings::instance().monthleyTokenAmount);
	Player::Save(false);
}
