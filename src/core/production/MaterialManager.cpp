/*
 * Works out what the metal, wood and cloth stations have produced from the time since each was
 * last collected, so nothing has to run while the player is away. While registered, each timer
 * tick sends that time to the listeners, and tells them which stations are worth collecting. A
 * collection goes through giveRewards, which restarts the station, hands the amount to
 * RewardManager, counts it for the daily quest and saves. The amount has to be calculated before
 * that call, since the restart sets the elapsed time back to nothing.
 */
#include "core/production/MaterialManager.h"

#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/rewards/RewardManager.h"
#include "core/scenes/SceneChangeEventManager.h"
#include "core/settings/AtLevel.h"
#include "core/settings/GarrisonSettings.h"

#include <algorithm>

namespace {
// The position here is the slot in m_startTimes: metal 0, wood 1, cloth 2. Those times are saved
// by position, so a new order would give a station the time of another, and a fourth kind needs a
// larger array.
constexpr std::array produced{RewardEnum::Metal, RewardEnum::Wood, RewardEnum::Cloth};

// No station stands still until a moment that the device's clock once showed by mistake.
void forgetWrongClock(MaterialManagerSave& stations) {
	for (DateTime& start : stations.m_startTimes) ZevrinTimeWrapper::CutBack(start);
}
} // namespace

void MaterialManager::regTimerListener() {
	// Both subscriptions are undone together in unRegTimerListener, which the scene change calls.
	ExternalTimer::OnTimerTick.add(this, &MaterialManager::updateTime);
	SceneChangeEventManager::instance().onSceneChanged.add(this, &MaterialManager::unRegTimerListener);
	forgetWrongClock(m_MaterialManagerSave);
}

void MaterialManager::unRegTimerListener() {
	ExternalTimer::OnTimerTick.remove(this, &MaterialManager::updateTime);
	SceneChangeEventManager::instance().onSceneChanged.remove(this, &MaterialManager::unRegTimerListener);
}

void MaterialManager::updateTime() {
	// Repeated on each tick, as the device's clock may be changed while the hall is open.
	forgetWrongClock(m_MaterialManagerSave);
	for (const RewardEnum material : produced) {
		onTimeTick(timeSinceCollected(material), material);
		if (calculateCollected(material) != -1) onTimeComplete(material);
	}
}

int MaterialManager::calculateCollected(RewardEnum material) const {
	const GarrisonSettings& settings = GarrisonSettings::instance();
	const int level = ZevUtil::getFarmLevel(material);
	const float minutesToFill = atLevel(settings.m_CollectionTime, level);
	const auto full = static_cast<float>(atLevel(settings.m_CollectionFull, level));
	const TimeSpan elapsed = timeSinceCollected(material);

	// A start time in the future counts as no time at all, and a full station stops here. Longer
	// waiting pays through overtimeFactor alone.
	const float minutes = std::clamp(static_cast<float>(elapsed.totalMinutes()), 0.0f, minutesToFill);
	const float produced = minutes * (full / minutesToFill);
	// One unit or less counts as nothing. The fraction is cut off before the factor applies: with
	// 60 minutes to fill and 30 when full, 25 minutes make 12.5 and pay 12, while 480 minutes make
	// 30 and pay twice that, 60.
	if (produced <= 1) return -1;
	return overtimeFactor(static_cast<int>(elapsed.totalMinutes()), static_cast<int>(minutesToFill)) *
	       static_cast<int>(produced);
}

TimeSpan MaterialManager::timeSinceCollected(RewardEnum material) const {
	return ZevrinTimeWrapper::Now() - m_MaterialManagerSave.m_startTimes[getIndex(material)];
}

int MaterialManager::overtimeFactor(int minutes, int minutesToFill) {
	constexpr int mostExtra = 4;
	// With 60 minutes to fill, term is 240. At 479 minutes the whole division gives 0 and the
	// factor is 1, at 480 it is 2, at 720 it is 3, and from 1200 on it stays 5. A term of 0 would
	// divide by zero, so it counts as no overtime.
	const int term = 4 * minutesToFill;
	return term == 0 ? 1 : 1 + std::clamp((minutes - term) / term, 0, mostExtra);
}

void MaterialManager::giveRewards(RewardEnum mat, int amount) {
	// calculateCollected returns -1 for a station with nothing worth taking. Its start time must
	// stay, or the minutes gathered so far would be lost.
	if (amount == -1) return;
	Player& player = Player::instance();
	m_MaterialManagerSave.m_startTimes[getIndex(mat)] = ZevrinTimeWrapper::Now();
	giveMat(mat, amount);
	player.dailyqManager.RegisterDailyQuestChange(DailyQuestType::CollectMaterials, amount);
	// The station has begun anew; what it gave must not be lost.
	Player::Save(false);
}

void MaterialManager::giveMat(RewardEnum index, int amount) {
	// Hands out the station materials alone and leaves the start times as they are; another kind
	// is logged and nothing is given.
	if (std::ranges::find(produced, index) == produced.end()) {
		return Log::error("MaterialManager  giveMat() - SOMETHING WENT WRONG");
	}
	RewardManager::giveReward({static_cast<float>(amount), index});
}

int MaterialManager::SetMaterialAmount(RewardEnum type, int newAmount) {
	using enum RewardEnum;
	constexpr std::array settable{
	    RareMetal,       RareWood,      RareCloth,       Gold,          Gem,         Metal,         Wood,
	    Cloth,           SoulRed,       SoulGreen,       SoulBlue,      SoulRedRare, SoulGreenRare, SoulBlueRare,
	    CatTicketCommon, CatTicketRare, CatTicketMythic, WhiskersToken, MightyToken, ZenToken};
	// A kind that isn't listed, such as Experience or HonorToken, leaves the garrison untouched.
	if (std::ranges::find(settable, type) == settable.end()) return -1;
	GarrsionData& garrison = Player::instance().garrison;
	garrison.setAmount(type, newAmount);
	// Read back rather than returning newAmount, so the caller learns what the garrison really
	// holds.
	return garrison.amount(type);
}

int MaterialManager::getIndex(RewardEnum material) {
	const auto found = std::ranges::find(produced, material);
	if (found != produced.end()) return static_cast<int>(found - produced.begin());
	Log::error("MaterialManager getIndex() - Invalid RewardEnum received!");
	// After the error, an unknown kind shares slot 0 with metal, so callers should pass a produced
	// kind.
	return 0;
}
