#pragma once

#include "avatar/PlayerCatManager.h"
#include "core/SubscriptionData.h"
#include "core/ZevrinTimeWrapper.h"
#include "core/buffs/BuffManager.h"
#include "core/garrison/GarrsionData.h"
#include "core/markers/NotificationManager.h"
#include "core/production/MaterialManager.h"
#include "core/save/History.h"
#include "core/statistics/PlayerStats.h"
#include "events/SeasonRecord.h"
#include "events/pass/SpecialMissionManager.h"
#include "goals/challenges/ChallengeManager.h"
#include "goals/daily/DailyQuestManager.h"
#include "goals/honor/HonorMission.h"
#include "heroes/CatCollection.h"
#include "minigames/MiniGameManager.h"
#include "online/promotion/CrossPromotion.h"
#include "quests/board/QuestManager.h"
#include "quests/tasks/TaskManager.h"
#include "services/store/StoreAccount.h"
#include "shop/offers/SmartFlowReward.h"
#include "shop/vip/VIP.h"
#include "story/tutorial/TutorialManager.h"

#include <optional>

// All that the game remembers of the player: the records of every area, and many small things that belong to single
// features. It is saved as one document. A new one is a fresh game.
class Player : public Referent {
public:
	// The current player. Asking before one is loaded is reported, and fails where there is none.
	static Player& instance();
	static inline bool isLoaded = false;
	static inline bool loading = false;
	// Once for each record that becomes the player: loaded, restored, installed or cleared. The record before it is
	// gone by then, and with it every subscription to its events.
	static inline Event<> OnPlayerLoaded;
	// For whatever subscribes to a record's events or keeps something of it. The operation runs now, if there is a
	// player, and once for each later one, as long as its owner lives. A member function is bound only once.
	template<class Owner, class Operation> static void bind(Owner* owner, Operation operation) {
		bind(Action<>(owner, operation));
	}
	static void bind(const Action<>& bindToRecord);

	// Asks for all to be saved, after any change: a tenth of a second later, and at once while the player is taught.
	// To disk: for what must not even be lost with the power.
	static void Save(bool saveToDisk);
	static void TutorialSave();
	// Saves without any wait, for what may be the game's last moment.
	static void SaveNow();
	static void flush();

	// Loads the player unless that is done; asked once a frame until it is true.
	static bool isPlayerLoaded();
	static void Load();
	// A document that can't be read changes nothing.
	static void Load(const std::string& document);
	// Repairs what it can; null when nothing can be read.
	static std::unique_ptr<Player> deserializePlayer(std::string document);
	// A new game, and no preferences. The old game is kept in a file of its own.
	static void Clear();

	// The document for a copy elsewhere, and the way back: the game begins anew with a copy, if that is a whole game.
	// The game that it replaces is kept in a file of its own.
	std::string getSave() const;
	static bool CreateNewSave(const std::string& document);
	// The game goes on with this state rather than with the other one.
	void takePlaceOf(const Player& other);
	// True holds all saves back, while another game is taking the player's place. False lets them through again.
	static void SetIsSaving(bool isSaving);
	// Whether what the player gets now will be saved.
	static bool canSave();
	static JsonWriter::Style GetDefaultJsonSerializerSettings();

	// Reading them may unlock something: whoever watches for that listens here.
	static inline Event<> OnStatsRead;
	PlayerStats& stats();
	PlayerStats& checkStats() { return _stats; }
	const PlayerStats& checkStats() const { return _stats; }

	// Whether there is weather today, by a chance in percent that is taken once a day.
	bool WeatherForcast(int chance);

	void AddCheckListRewardAsClaimedInEvent(const std::string& eventId);
	int GetChecklistRewardsClaimedInEvent(const std::string& eventId) const;
	void EventRouletteRerollReset();
	void EventRouletteGoldReset();
	bool HasDoneFreeRoulette(const std::string& eventId) const { return m_freeRouletteSpins.contains(eventId); }
	void AddFreeRoulette(const std::string& eventId) { m_freeRouletteSpins.insert(eventId); }
	bool HasFinishedSurvey(const std::string& surveyId) const { return m_finishedSurveys.contains(surveyId); }
	void AddFinishedSurvey(const std::string& surveyId) { m_finishedSurveys.insert(surveyId); }

	// Time played since the first lessons were over.
	float totalInGameSeconds() const { return _secondsInGame; }
	void AddTotalSecondsInGame();

	const std::array<bool, 5>& GemsReceivedArray() const { return m_gemsReceivedArray; }

	// The areas' records.
	CatCollection cats;
	GarrsionData garrison;
	TaskManager tasks;
	QuestManager QuestM;
	MaterialManager matManager;
	TutorialManager tutManager;
	NotificationManager notifManager;
	MiniGameManager minigameManager;
	SubscriptionData subscriptions;
	MissionManager missionManager;
	SpecialMissionManager specialMissionManager;
	ChallengeManager challengeManager;
	CrossPromotion crossPromotion;
	VIP vipManager;
	DailyQuestManager dailyqManager;
	BuffManager m_buffManager;
	PlayerCatManager m_playerCatManager;
	StoreAccount storeAccount;

	// Settings.
	bool SoundOn = true;
	bool MusicOn = true;
	bool VibrationOn = true;
	bool PushOn = true;
	std::set<PushNotifEnum> PushOnHashSet; // the kinds that are switched off
	bool m_has60FPS = true;
	bool m_autoSkillSortingCatSelection = true;
	bool m_smartSorting = true;
	bool m_prioritizeSkill = true;
	bool m_showCatNameplates = true;
	bool m_showStationNameplates = true;
	bool m_showBackgroundVFX = false;
	bool m_hideFlashingImages = false;

	// The material exchange.
	DateTime exchangeEndTime;
	DateTime exchangeAdReadyTime;
	float exchangeTime = 0;
	bool exchanging = false;
	int m_exToMat = 0;
	int m_exFromMat = 0;
	int m_exToAmount = 0;
	int m_exFromAmount = 0;

	// Battle energy.
	float battleEnergy = 0;
	int refillAdsWatched = 0;
	DateTime lastBattleEnergyCheck;
	DateTime nextBattleEnergyRefill;

	// Quests and reputation.
	DateTime lastQuestRefresh;
	DateTime m_InstantQuestAdReadyTime;
	bool m_openedReputation = false;
	bool m_clearedAllGuildNotifs = false;
	Guild m_rewardOpeningGuild = Guild::NONE;
	DateTime m_repRewardOpenStartTime = ZevrinTimeWrapper::Now();
	float m_repQuestMultiChance = 1;
	std::vector<std::string> m_promisedHeroes; // wait for SpecialCatRewardManager to let them in

	// What the alchemists make, and the trade-up of older saves.
	DateTime m_AlchemyFinishTime = ZevrinTimeWrapper::Now();
	AlchemyCraftables m_NewAlchemyCurrentCraftable = AlchemyCraftables::None;
	std::string m_AlchemyCurrentCraftableString;
	DateTime m_tradeUpFinishTime = ZevrinTimeWrapper::Now();
	AlchemyCraftables m_tradeUpCurrentCraftable = AlchemyCraftables::None;
	std::string m_tradeUpCurrentCraftableString;

	// The game itself: when it began, how often it was started and saved, and by which version.
	DateTime m_startTime = ZevrinTimeWrapper::Now();
	int sessionCount = 0;
	float totalSavePoints = 0;
	DateTime m_saveTimeStamp;
	DateTime m_latestTime; // of all saves, whatever the clock says now
	std::string m_savedOn; // the computer's name
	History m_history;
	std::string m_versionCode;
	int m_bundleVersionCode = 0;
	std::string m_lastShownNewsVersion = "2.5";
	int m_ratedTheGame = 0;

	// Shop and offers.
	DateTime m_freeGemReadyTime;
	DateTime m_freeGemPromptTime;
	DateTime m_lastPurchaseAdShown;
	DateTime m_lastRemoveAdShown;
	bool m_hasBoughtStarterPack = false;
	bool m_hasBoughtExclusivePack = false;
	bool m_hasBoughtMythicPack = false;
	bool m_hasBoughtEssentialPack = false;
	bool hasClaimedAdBox = false;
	bool hasClaimedFreeEmbers = false;
	bool m_hasPupcaller = false;
	DateTime m_gemMonthlyCardSmallLastTime;
	int m_gemMonthlyCardSmallDayAmount = 0;
	DateTime m_tokenMonthlyCardLastTime;
	int m_tokenMonthlyCardDayAmount = 0;
	std::vector<int> m_claimedFreeTimedOffers;
	std::vector<SmartFlowReward> m_smartFlowRewards;
	int m_smartFlowOfferIndex = 0;
	DateTime m_smartFlowOfferEndTime;
	std::vector<SmartFlowReward> m_retentionRewards;

	// Daily goals.
	DateTime m_calendarStartTime;
	int m_currCalDay = 0;
	DateTime m_dailyResourceCollectDate;
	std::array<bool, 3> m_dailyResourceCollect{};
	DateTime m_freeLoginRewardStartTime = ZevrinTimeWrapper::Now();
	bool m_hasClaimedFreeLoginReward = false;
	DateTime m_nextHonorMissionReset = ZevrinTimeWrapper::Now();
	std::vector<std::unique_ptr<HonorMission>> m_currentHonorMissions;
	int m_honorMissionsCompletedThisBatch = 0;
	bool m_honorMissionHasReset = false;

	// Friends.
	int m_friendshipReward = 0;
	int m_weeklyClaimedRewards = 0;
	DateTime lastCollectedMultiplayerChest;
	DateTime m_lastRewardCheck = ZevrinTimeWrapper::Now();
	DateTime m_lastReferralCheck = ZevrinTimeWrapper::Now();
	std::set<std::string> m_friendsInvited;
	int m_referredUserTokens = 0;
	int m_referredUserTotal = 0;
	bool m_hasCommentInChat = false;
	bool m_hasShownSocialMediaPopup = false;
	std::array<bool, 5> m_gemsReceivedArray{}; // whether its gift was taken, for each of the SocialMediaPages

	// Events.
	DateTime m_trickOrTreatCooldDown = ZevrinTimeWrapper::Today();
	DateTime m_boughtTime;
	std::string m_lastButterflyStringId;
	std::map<std::string, int> m_eventIAPCatBuffs;
	bool checkedChecklistRedeem = false;
	DateTime eventRouletteRerollTime;
	int eventRouletteTimesRerolled = 0;
	int eventRouletteFreeRerolled = 0;
	DateTime eventRouletteGoldReset;
	bool eventRouletteHasBoughtGold = false;
	bool eventRouletteHasNewPool = false;
	DateTime eventShopClosedTime;
	std::optional<std::vector<int>> m_currentRouletteReward;
	std::string m_currentRouletteEvent;            // the name of the event at which that prize was won
	std::map<std::string, SeasonRecord> m_seasons; // by name; those of the SeasonRecords that don't run

	// Only while the game runs.
	DateTime m_openedAt = ZevrinTimeWrapper::Now();
	DateTime m_savedBefore; // the last time before that
	std::string m_savedOnBefore;
	History m_historyBefore;
	std::string m_currentButterflyStringId;
	bool m_shownStartPopups = false;
	bool m_noStartPopupShown = true;

private:
	static void makeCurrent(std::unique_ptr<Player> player);
	void mend();

	static inline std::unique_ptr<Player> s_instance;

	bool m_playRandomWeather = false;
	DateTime m_nextWeatherCheck = ZevrinTimeWrapper::Today();
	std::map<std::string, int> m_eventChecklistRewardsClaimed;
	std::set<std::string> m_finishedSurveys;
	std::set<std::string> m_freeRouletteSpins;
	float _secondsInGame = 0;
	PlayerStats _stats;
	// Nothing reads them; older versions of the game expect them.
	DateTime m_startTimeForBundle = ZevrinTimeWrapper::Now();
	DateTime m_startTimeExclusiveBundle = ZevrinTimeWrapper::Now();
	DateTime m_startTimeLevelUpBundle;

	// Saved games keep this order: whoever adds a member, adds it to the later ones.
	FIELDS(Player,
	       // The areas' records.
	       cats, garrison, tasks, QuestM, matManager, tutManager, notifManager, minigameManager, subscriptions,
	       missionManager, specialMissionManager, challengeManager, crossPromotion, vipManager,
	       // Switches, and the daily goals.
	       SoundOn, MusicOn, PushOn, PushOnHashSet, VibrationOn, dailyqManager,
	       // The material exchange.
	       exchangeEndTime, exchangeAdReadyTime, exchangeTime, exchanging, m_exToMat, m_exFromMat, m_exToAmount,
	       m_exFromAmount,
	       // Battle energy.
	       battleEnergy, refillAdsWatched, lastBattleEnergyCheck, nextBattleEnergyRefill,
	       // Times and counts of the game itself.
	       lastQuestRefresh, totalSavePoints, sessionCount, m_calendarStartTime, m_currCalDay, m_startTime,
	       m_startTimeForBundle, m_startTimeExclusiveBundle, m_startTimeLevelUpBundle,
	       // Adverts and news.
	       m_freeGemReadyTime, m_freeGemPromptTime, m_InstantQuestAdReadyTime, m_lastShownNewsVersion,
	       m_lastPurchaseAdShown, m_lastRemoveAdShown, m_hasShownSocialMediaPopup,
	       // The alchemists.
	       m_AlchemyFinishTime, m_NewAlchemyCurrentCraftable, m_AlchemyCurrentCraftableString, m_tradeUpFinishTime,
	       m_tradeUpCurrentCraftable, m_tradeUpCurrentCraftableString,
	       // Boosts, the avatar, and the game's version.
	       m_buffManager, m_playerCatManager, m_versionCode, m_bundleVersionCode,
	       // What is had or done once, and the last save.
	       m_gemsReceivedArray, m_hasBoughtStarterPack, m_hasBoughtExclusivePack, m_hasBoughtMythicPack,
	       m_hasBoughtEssentialPack, m_ratedTheGame, m_saveTimeStamp,
	       // How heroes are sorted, and what is shown.
	       m_autoSkillSortingCatSelection, m_smartSorting, m_prioritizeSkill, m_showCatNameplates,
	       m_showStationNameplates, m_showBackgroundVFX, m_hideFlashingImages,
	       // Weather and visitors.
	       m_playRandomWeather, m_nextWeatherCheck, m_trickOrTreatCooldDown, m_boughtTime, m_lastButterflyStringId,
	       // Friends, and gifts.
	       m_friendshipReward, m_weeklyClaimedRewards, lastCollectedMultiplayerChest, hasClaimedAdBox,
	       hasClaimedFreeEmbers, m_lastRewardCheck, m_lastReferralCheck, m_friendsInvited, m_referredUserTokens,
	       m_referredUserTotal, m_hasCommentInChat, m_hasPupcaller,
	       // Reputation, and honor.
	       m_openedReputation, m_clearedAllGuildNotifs, m_rewardOpeningGuild, m_repRewardOpenStartTime,
	       m_repQuestMultiChance, m_nextHonorMissionReset, m_currentHonorMissions, m_honorMissionsCompletedThisBatch,
	       m_honorMissionHasReset,
	       // What comes day by day.
	       m_gemMonthlyCardSmallLastTime, m_gemMonthlyCardSmallDayAmount, m_tokenMonthlyCardLastTime,
	       m_tokenMonthlyCardDayAmount, m_freeLoginRewardStartTime, m_hasClaimedFreeLoginReward,
	       m_dailyResourceCollectDate, m_dailyResourceCollect,
	       // Events, and the rate of frames.
	       m_eventIAPCatBuffs, m_eventChecklistRewardsClaimed, checkedChecklistRedeem, m_has60FPS,
	       // The roulette, and surveys.
	       eventRouletteRerollTime, eventRouletteTimesRerolled, eventRouletteFreeRerolled, eventRouletteGoldReset,
	       eventRouletteHasBoughtGold, eventRouletteHasNewPool, eventShopClosedTime, m_finishedSurveys,
	       m_currentRouletteReward, m_freeRouletteSpins,
	       // Offers and statistics.
	       m_claimedFreeTimedOffers, _secondsInGame, _stats, m_smartFlowRewards, m_smartFlowOfferIndex,
	       m_smartFlowOfferEndTime, m_retentionRewards,
	       // Later members. The slashes keep each in a line of its own.
	       m_promisedHeroes,       //
	       m_savedOn,              //
	       m_currentRouletteEvent, //
	       m_seasons,              //
	       storeAccount,           //
	       m_latestTime,           //
	       // The last one, for it counts the changes in all the others.
	       m_history)
	PROPERTIES(Player, GemsReceivedArray)
};
