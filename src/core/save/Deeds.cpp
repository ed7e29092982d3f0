#include "core/save/Deeds.h"

#include "engine/base/CheckSum.h"

#include <algorithm>
#include <unordered_set>

namespace {
// Names are looked up line by line, so this is much quicker than the standard one, and tells them apart well enough.
struct NameHash {
	std::size_t operator()(std::string_view name) const {
		return name.empty() ? 0 : name.size() + 37 * name[name.size() / 2] + 1009 * name.back();
	}
};

// Members, of whatever record, that change though the player does nothing, or nothing that matters. What is missing
// here brings a needless question when somebody has only looked into their game; and where the player is behind such a
// change, something else must tell of it: what it has cost or brought, or the statistics.
const std::unordered_set<std::string_view, NameHash> movingByThemselves{
    // Switches, which are no reason to ask which garrison is the right one.
    "SoundOn", "MusicOn", "VibrationOn", "PushOn", "PushOnHashSet", "m_has60FPS", "m_autoSkillSortingCatSelection",
    "m_smartSorting", "m_prioritizeSkill", "m_showCatNameplates", "m_showStationNameplates", "m_showBackgroundVFX",
    "m_hideFlashingImages",
    // Pocket money grows, and what it pays for is a deed.
    "m_cents", "m_countedAt", "m_savings",
    // The game itself.
    "m_history", "m_saveTimeStamp", "m_latestTime", "m_savedOn", "totalSavePoints", "sessionCount", "_secondsInGame",
    "m_versionCode", "m_bundleVersionCode", "m_lastShownNewsVersion", "localNotifications", "m_completedPopupTutorials",
    "nightTimePlay", "playedOnNewYears", "m_playRandomWeather", "m_nextWeatherCheck", "m_playerQuotes",
    "m_defaultQuotesSet", "levelPutOff",
    // Buffs end, and come again with a paid week that only a wrong clock had ended.
    "availableBuffs",
    // Quests, and the heroes that look for work.
    "m_questBoardInfo", "lastQuestRefresh", "m_repQuestMultiChance", "timeLeft", "_soulPool", "_soulPoolTime",
    "_catTicketPool", "_catTicketTime", "_rareCatTicketPool", "_rareCatTicketTime", "_mythicCatTicketPool",
    "_mythicCatTicketTime",
    // Energy, and plays for a day.
    "battleEnergy", "lastBattleEnergyCheck", "nextBattleEnergyRefill", "refillAdsWatched", "availableEnergy",
    "availableGems", "nextRefill", "nextGems",
    // Goals, and gifts of a day or a week.
    "dailyqManager", "m_currentMissions", "m_calendarStartTime", "m_currCalDay", "m_dailyResourceCollectDate",
    "m_dailyResourceCollect", "m_freeLoginRewardStartTime", "m_hasClaimedFreeLoginReward", "m_nextHonorMissionReset",
    "m_currentHonorMissions", "m_honorMissionsCompletedThisBatch", "m_honorMissionHasReset", "m_lastRewardCheck",
    "m_lastReferralCheck", "m_trickOrTreatCooldDown",
    // Offers, and what is left of VIP days.
    "outfitBoxResetTime", "boughtGoldOutfitBox", "m_freeGemPromptTime", "m_lastPurchaseAdShown", "m_lastRemoveAdShown",
    "m_smartFlowRewards", "m_smartFlowOfferIndex", "m_smartFlowOfferEndTime", "m_retentionRewards", "_daysRemaining",
    "m_lastDaysRemainingCheck", "m_waitingDays", "m_hasEnded", "hasLapsed", "m_gemMonthlyCardSmallLastTime",
    "m_tokenMonthlyCardLastTime", "m_hasShownSocialMediaPopup", "crossPromotion",
    // Seasons.
    "m_currentEventName", "m_currentEventStoryIndex", "currentMissionGroup", "m_eventIAPCatBuffs",
    "eventRouletteRerollTime", "eventShopClosedTime", "m_currentMaxIndex", "m_collectedCurrencyRest",
    "m_unclaimedPremiumReward", "m_completedSpecialMissionGroups", "m_lastCompletedSpecialMissionTime",
    "m_lastClearedSpecialMissionTime", "m_completedEvent", "eventRouletteGoldReset", "eventRouletteHasBoughtGold",
    "eventRouletteTimesRerolled", "eventRouletteFreeRerolled", "eventRouletteHasNewPool", "m_lastButterflyStringId",
    "m_claimedPremiumIndex", "_activePremium", "snowmanProgress", "m_seasons", "unlockedAlchemyFormulas",
    // Times that are cut back when the clock is behind. Whatever they belong to has cost or brought something.
    "exchangeEndTime", "exchangeAdReadyTime", "m_AlchemyFinishTime", "lastCollectedMultiplayerChest", "finishTime",
    "daysToNextChallengeAfterFinishTime", "startTime", "m_freeGemReadyTime", "m_InstantQuestAdReadyTime",
    "m_repRewardOpenStartTime", "m_skipTime"};

// The name of the member that a line begins with, or nothing.
std::string_view memberOf(std::string_view line) {
	return line.starts_with('"') ? line.substr(1, line.find('"', 1) - 1) : std::string_view();
}
} // namespace

std::vector<std::string_view> membersThatAreNoDeeds() { return {movingByThemselves.begin(), movingByThemselves.end()}; }

// The document has a member a line, and each level is indented further.
std::uint64_t sumOfDeeds(std::string_view document) {
	std::uint64_t sum = 0;
	std::size_t passedOver = document.npos; // the indentation of the member that is left out
	while (!document.empty()) {
		const std::size_t end = std::min(document.find('\n'), document.size() - 1);
		std::string_view line = document.substr(0, end);
		document.remove_prefix(end + 1);
		const std::size_t indentation = std::min(line.find_first_not_of(' '), line.size());
		line.remove_prefix(indentation);
		const std::string_view member = memberOf(line);
		const bool isInside = indentation > passedOver || (indentation == passedOver && member.empty());
		if (isInside) continue;
		passedOver = movingByThemselves.contains(member) ? indentation : document.npos;
		if (passedOver == document.npos) sum = sum * 31 + checkSum(line);
	}
	return sum;
}
