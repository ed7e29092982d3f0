/*
 * Gives the three guilds one set of functions over the separate fields that the garrison has for
 * each. A guild is turned into a row of member pointers, which are then applied to the player's
 * garrison. For a value that is no guild, the getters return -1 or false and the changing
 * functions do nothing. Experience that reaches its requirement makes a reward available; claiming
 * it and raising the level are separate calls.
 */
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "services/AnalyticsManager.h"

namespace {
// What the garrison keeps for one guild.
struct Standing {
	using Number = int (GarrsionData::*)() const;

	RewardEnum tokens;
	Number bought, level, exp;
	void (GarrsionData::*setBought)(std::int64_t);
	void (GarrsionData::*setLevel)(int);
	void (GarrsionData::*setExp)(int);
	bool GarrsionData::*rewardAvailable;
};

// Null for what is no guild.
const Standing* standing(Guild guild) {
	using G = GarrsionData;
	// The rows stand in the order of the Guild values, which serve as the index. A row out of
	// place would give one guild's tokens and levels to another.
	static constexpr std::array standings{
	    Standing{RewardEnum::WhiskersToken, &G::BoughtWhiskersTokens, &G::WhiskersLevel, &G::WhiskersExp,
	             &G::setBoughtWhiskersTokens, &G::setWhiskersLevel, &G::setWhiskersExp, &G::WhiskersRewardAvailable},
	    Standing{RewardEnum::MightyToken, &G::BoughtMightyTokens, &G::MightyLevel, &G::MightyExp,
	             &G::setBoughtMightyTokens, &G::setMightyLevel, &G::setMightyExp, &G::MightyRewardAvailable},
	    Standing{RewardEnum::ZenToken, &G::BoughtZenTokens, &G::ZenLevel, &G::ZenExp, &G::setBoughtZenTokens,
	             &G::setZenLevel, &G::setZenExp, &G::ZenRewardAvailable},
	};
	// A negative value becomes a huge one when made unsigned, so the single comparison covers both
	// ends.
	const auto index = static_cast<std::size_t>(guild);
	return index < standings.size() ? &standings[index] : nullptr;
}

int read(Guild guild, Standing::Number Standing::*number) {
	const Standing* its = standing(guild);
	// Two steps: `number` picks a getter out of the row, and that getter is then called on the
	// garrison.
	return its ? (Player::instance().garrison.*(its->*number))() : -1;
}
} // namespace

int ZevUtil::GetRepTokens(Guild guild) {
	const Standing* its = standing(guild);
	return its ? Player::instance().garrison.amount(its->tokens) : -1;
}

int ZevUtil::GetBoughtRepTokens(Guild guild) { return read(guild, &Standing::bought); }
int ZevUtil::GetRepExp(Guild guild) { return read(guild, &Standing::exp); }
int ZevUtil::GetRepLevel(Guild guild) { return read(guild, &Standing::level); }

void ZevUtil::AddRepTokens(Guild guild, int tokens) {
	if (const Standing* its = standing(guild)) Player::instance().garrison.add(its->tokens, tokens);
}

void ZevUtil::AddBoughtRepTokens(Guild guild, int tokens) {
	// Added in 64 bits, so that two large ints can't overflow before the setter gets the sum.
	if (const Standing* its = standing(guild))
		(Player::instance().garrison.*its->setBought)(std::int64_t{GetBoughtRepTokens(guild)} + tokens);
}

void ZevUtil::AddRepExp(Guild guild, int exp) {
	// The setter does more than store: it marks the reward as available once the requirement is
	// reached, and saves.
	if (const Standing* its = standing(guild)) (Player::instance().garrison.*its->setExp)(GetRepExp(guild) + exp);
}

void ZevUtil::SetRepLevel(Guild guild) {
	const Standing* its = standing(guild);
	if (!its) return;
	const int before = GetRepLevel(guild);
	(Player::instance().garrison.*its->setLevel)(before + 1);
	// Read again, because the setter may leave the level as it was. An unchanged level 10 is
	// logged as "10_MAX", a raised one as plain "10".
	const int level = GetRepLevel(guild);
	AnalyticsManager::LogFirebaseEvent("reputation_level",
	                                   {{"guild", guild}, {"level", joined(level, level == before ? "_MAX" : "")}});
}

bool ZevUtil::IsRepRewardAvailable(Guild guild) {
	const Standing* its = standing(guild);
	return its && Player::instance().garrison.*its->rewardAvailable;
}

void ZevUtil::ClaimRepReward(Guild guild) {
	// Only takes back the mark; the reward itself and the next level are up to the caller.
	if (const Standing* its = standing(guild)) Player::instance().garrison.*its->rewardAvailable = false;
}
