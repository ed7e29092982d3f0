/*
 * Keeps the week's missions in the player's data, ranks the heroes for them and trades a hero for
 * honor tokens. The tests that rank the heroes are the ones that guard deliver, so the list and
 * the delivery follow the same rules. The missions belong to the player's data, and missions only
 * hands out handles to them.
 */
#include "goals/honor/HonorBatch.h"

#include "core/Player.h"
#include "goals/honor/HonorSettings.h"
#include "heroes/CatTypeDatabase.h"
#include "heroes/definitions/CatType.h"

#include <algorithm>

namespace {
// A hero who is asked for by name may be of any rank.
bool isOfTheKind(const CatData& hero, const HonorMission& mission) {
	const Ref<CatType> type = CatTypeDatabase::instance().getCatType(hero.catTypeID);
	if (!mission.isForAnyone()) return type->baseType == mission.catBaseType;
	return type->grade == mission.minCatGrade && hero.Evolution() >= mission.minCatEvolution;
}

bool isFreeToGo(const CatData& hero, const HonorMission& mission) {
	// The level counts for a hero who is asked for by name, too.
	return hero.Level() >= mission.minCatLevel && Player::instance().cats.reasonToStay(hero).empty();
}
} // namespace

bool HonorBatch::isUnlocked() {
	return Player::instance().garrison.Level() >= HonorSettings::instance().m_minGuildLevel;
}

// The first batch comes even when the clock stands before the game's beginning.
void HonorBatch::CheckReset() {
	constexpr int week = 7;
	Player& player = Player::instance();
	const DateTime now = ZevrinTimeWrapper::Now();
	DateTime& nextReset = player.m_nextHonorMissionReset;
	while (nextReset > now.addDays(week)) nextReset = nextReset.addDays(-week); // the clock was set back
	const TimeSpan overdue = now - nextReset;
	const bool isDue = overdue >= TimeSpan();
	// An empty batch is filled even when none is due, and the date then stays as it is. While the
	// missions are locked nothing is drawn, and a reset that is overdue stays so.
	if (!isUnlocked() || (!isDue && !player.m_currentHonorMissions.empty())) return;

	// Whole weeks are added until the date lies ahead, which keeps the weekday. At 16 days
	// overdue, 16 / 7 + 1 = 3 weeks are added, and the next reset is 5 days away.
	if (isDue) nextReset += TimeSpan::fromDays(week * (overdue.days() / week + 1));
	player.m_currentHonorMissions = HonorSettings::instance().CreateMissionBatch();
	// The bonuses of the new batch count from zero; an old count left here would hold them back.
	player.m_honorMissionsCompletedThisBatch = 0;
	player.m_honorMissionHasReset = true;
	Player::Save(false);
	Log::info("HONOR MISSIONS RESET!");
	OnReset();
}

std::vector<Ref<HonorMission>> HonorBatch::missions() {
	std::vector<Ref<HonorMission>> missions;
	for (const auto& mission : Player::instance().m_currentHonorMissions) missions.emplace_back(mission.get());
	return missions;
}

int HonorBatch::completedCount() {
	return static_cast<int>(
	    std::ranges::count_if(missions(), [](const auto& mission) { return mission->isCompleted; }));
}

std::vector<Ref<CatData>> HonorBatch::GetEligibleCatsForMission(const HonorMission& mission) {
	std::vector<Ref<CatData>> heroes = Player::instance().cats.getAllCats();
	std::erase_if(heroes, [&](const Ref<CatData>& hero) { return !isOfTheKind(*hero, mission); });
	std::ranges::stable_sort(heroes, std::greater(), [&](const Ref<CatData>& hero) {
		// Pairs compare by their first part, so a free hero of level 12 comes before a bound one
		// of level 30. Equal pairs keep their order.
		return std::pair(isFreeToGo(*hero, mission), hero->Level());
	});
	return heroes;
}

bool HonorBatch::deliver(Ref<HonorMission> mission, int heroId) {
	Player& player = Player::instance();
	const Ref<CatData> hero = player.cats.getCat(heroId);
	// All tests come before the first change, and those for null before the handles are used.
	if (!mission || mission->isCompleted || !hero || !isOfTheKind(*hero, *mission) || !isFreeToGo(*hero, *mission))
		return false;

	const HonorSettings& settings = HonorSettings::instance();
	int& paidUpTo = player.m_honorMissionsCompletedThisBatch;
	player.cats.removeCat(heroId);
	mission->CompleteMission();
	// The mission must be complete by now, as completedCount includes it, while paidUpTo still
	// holds the count before it. The third delivery thus asks for the bonus between 2 and 3.
	player.garrison.add(RewardEnum::HonorToken,
	                    settings.RewardFromMission(*mission) + settings.bonusBetween(paidUpTo, completedCount()));
	// The count that has been paid for never falls within a batch, so no stretch is paid twice.
	paidUpTo = std::max(paidUpTo, completedCount());
	Player::Save(false);
	return true;
}
