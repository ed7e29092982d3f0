/*
 * Works out how far the player has come with one guild and moves that along: tokens fill a bar, a
 * full bar earns a chest, and the chest opens after a wait or for gems. Each answer is derived
 * anew from the player's record and the reputation settings. The guilds share one opening slot in
 * that record, a guild and a start time, which is why the functions about the wait and its price
 * are static. startOpening() fills the slot, and state() tells whether it is this guild's.
 */
#include "quests/reputation/GuildStanding.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "engine/base/Random.h"
#include "quests/reputation/ReputationSettings.h"
#include "services/GameAnalyticsManager.h"

#include <array>

namespace {
constexpr int giftTokens = 45;
constexpr std::array firstWhiskersRewards{"playercat_base_RedCapes_Red", "playercat_base_RedCapes_Orange",
                                          "playercat_base_RedCapes_Black"};
} // namespace

bool GuildStanding::areGuildsUnlocked() {
	return Player::instance().garrison.Level() >= ReputationSettings::instance().m_minGuildLevel;
}

bool GuildStanding::isAChestReady() {
	return GuildStanding(Player::instance().m_rewardOpeningGuild).state() == State::CanCollect;
}

// The order matters: the time belongs to whichever guild holds the slot, so it is asked for after
// the slot is known to be this guild's.
GuildStanding::State GuildStanding::state() const {
	if (!ZevUtil::IsRepRewardAvailable(m_guild)) return State::Default;
	if (Player::instance().m_rewardOpeningGuild != m_guild) return State::CanCraft;
	return ReputationSettings::instance().CanCollectReward() ? State::CanCollect : State::Crafting;
}

int GuildStanding::exp() const { return ZevUtil::GetRepExp(m_guild); }

int GuildStanding::requiredExp() const {
	return ReputationSettings::instance().GetRequiredExp(ZevUtil::GetRepLevel(m_guild));
}

int GuildStanding::shownLevel() const {
	const int level = ZevUtil::GetRepLevel(m_guild);
	const bool rises = state() != State::Default && level < ReputationSettings::instance().m_maxRepLevel;
	return rises ? level + 1 : level;
}

void GuildStanding::repair() {
	Player& player = Player::instance();
	if (state() == State::Default && exp() >= requiredExp()) ZevUtil::AddRepExp(m_guild, 0); // which earns the chest
	// The state is read again, because the line before may just have earned the chest, and then
	// the slot must stay with this guild.
	if (state() == State::Default && player.m_rewardOpeningGuild == m_guild) player.m_rewardOpeningGuild = Guild::NONE;
	ZevrinTimeWrapper::CutBack(player.m_repRewardOpenStartTime);
}

bool GuildStanding::canGoOn() const {
	if (state() == State::Default) return tokensToTurnIn() > 0;
	return state() != State::CanCraft || Player::instance().m_rewardOpeningGuild == Guild::NONE;
}

int GuildStanding::tokensToTurnIn() const {
	const int earned = ZevUtil::GetRepTokens(m_guild);
	// The two kinds aren't mixed in one go: with 30 points wanted, 10 earned and 50 bought tokens,
	// this gives 10, and after those are handed in 20 of the bought ones.
	return std::min(requiredExp() - exp(), earned > 0 ? earned : ZevUtil::GetBoughtRepTokens(m_guild));
}

bool GuildStanding::TurnInTokens() {
	const int amount = tokensToTurnIn();
	if (amount <= 0) return false;
	if (ZevUtil::GetRepTokens(m_guild) > 0) {
		ZevUtil::AddRepTokens(m_guild, -amount);
	} else {
		ZevUtil::AddBoughtRepTokens(m_guild, -amount);
	}
	ZevUtil::AddRepExp(m_guild, amount);
	return true;
}

bool GuildStanding::startOpening() {
	Player& player = Player::instance();
	if (player.m_rewardOpeningGuild != Guild::NONE) return false;
	player.m_repRewardOpenStartTime = ZevrinTimeWrapper::Now();
	player.m_rewardOpeningGuild = m_guild;
	Player::Save(false);
	return true;
}

TimeSpan GuildStanding::chestTimeLeft() {
	return ReputationSettings::instance().chestReadyTime() - ZevrinTimeWrapper::Now();
}

int GuildStanding::gemsToFinish() {
	return ZevUtil::GetMaxGemCostReputation(static_cast<float>(chestTimeLeft().totalHours()));
}

bool GuildStanding::finishForGems() {
	if (ReputationSettings::instance().CanCollectReward()) return true; // nothing is left to pay for
	Player& player = Player::instance();
	const int price = gemsToFinish();
	if (player.garrison.Gems() < price) return false;
	GameAnalyticsManager::NewResourceEvent(GameAnalyticsManager::FlowType::Sink, "Gem", static_cast<float>(price),
	                                       "Speedup", "SpeedupReputation");
	// Moves the start back by what is left, so that the wait ends now: of 24 hours with 10 left,
	// the start goes from 14 hours ago to 24.
	player.m_repRewardOpenStartTime = player.m_repRewardOpenStartTime - chestTimeLeft();
	player.garrison.setGems(player.garrison.Gems() - price);
	Player::Save(false);
	return true;
}

const ReputationReward* GuildStanding::drawReward() const {
	const ReputationSettings& settings = ReputationSettings::instance();
	if (m_guild == Guild::Whiskers && ZevUtil::GetRepLevel(m_guild) == 1) {
		const char* id = Random::shared().pick(firstWhiskersRewards);
		// An id that the settings don't list gives null, and the draw by weight below takes over.
		if (const ReputationReward* cape = settings.GetSpecificReward(m_guild, id)) return cape;
	}
	return settings.GetRandomReward(m_guild);
}

bool GuildStanding::isGiftWaiting() { return !Player::instance().m_openedReputation; }

void GuildStanding::takeGift() {
	if (!isGiftWaiting()) return;
	Player::instance().m_openedReputation = true;
	ZevUtil::AddRepTokens(Guild::Whiskers, giftTokens);
	Player::Save(false);
}
