/*
 * Fills the slots of a player's mission record and starts level missions at what the player
 * already has. PlayerLoadedCallback sets the manager that the instance methods here work on, so it
 * has to run first; init then listens, fills free slots and brings the missions up to date. Slots
 * are filled from the ordered list, starting at the record's current max index, and from the
 * repeating missions once that list is used up. Amounts are set through the manager, whose
 * callback marks a finished mission and then fires onMissionComplete.
 */
#include "goals/missions/MissionManagerIngame.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "engine/scene/World.h"
#include "goals/missions/MissionSettings.h"
#include "quests/reputation/ReputationSettings.h"

#include <algorithm>

LISTED(MissionManagerIngame)

namespace {
// Starts from 0, so a player without heroes yields 0, which initMissionValues takes as nothing to
// set.
template<class Measure> int bestHero(Measure measure) {
	int best = 0;
	for (const Ref<CatData>& hero : Player::instance().cats.getAllCats()) best = std::max(best, measure(*hero));
	return best;
}

// A level counts from the moment that its chest is earned.
int earnedLevel(Guild guild) {
	const int level = ZevUtil::GetRepLevel(guild);
	// With level 4, a chest waiting and a maximum of 10 this gives 5; at level 10 it stays 10.
	return ZevUtil::IsRepRewardAvailable(guild) && level < ReputationSettings::instance().m_maxRepLevel ? level + 1
	                                                                                                    : level;
}

// The level that a mission follows, counted from 1 as the player sees it; 0 for a mission that follows none.
int presentLevel(const MissionBase& mission) {
	using enum MissionBase::UpgradeType;
	using Strings = MissionBase::UpgradeStrings;
	const GarrsionData& garrison = Player::instance().garrison;
	switch (mission.m_UpgradeType) {
	case Sleephall:
		return garrison.SleepHallLevel() + 1;
	case QuestBoard:
		return garrison.QuestBoardLevel() + 1;
	case MetalStation:
		return garrison.MetalLevel() + 1;
	case WoodStation:
		return garrison.WoodLevel() + 1;
	case ClothStation:
		return garrison.ClothLevel() + 1;
	case GarrisonLevelUp:
		return garrison.Level();
	case WhiskersLevelUp:
		return earnedLevel(Guild::Whiskers);
	case MightyLevelUp:
		return earnedLevel(Guild::Mighty);
	case ZenLevelUp:
		return earnedLevel(Guild::Zen);
	case CatLevelUp:
		// Other missions of this type follow no level, and the 0 leaves their count as it is.
		if (mission.m_ExtraStr != Strings::SpecificCatLevel) return 0;
		return bestHero([](const CatData& hero) { return hero.Level(); });
	case EvolveCat:
		if (mission.m_ExtraStr != Strings::SpecificEvolveRank) return 0;
		return bestHero([](const CatData& hero) { return static_cast<int>(hero.Evolution()) + 1; });
	default:
		return 0;
	}
}
} // namespace

MissionManagerIngame& MissionManagerIngame::instance() {
	// Decided anew on each call, so a reference kept across the end of the tutorial still means
	// the tutorial's controller.
	return _tutorialInstance && Player::instance().tutManager.m_isTutorial ? *_tutorialInstance : normalInstance();
}

MissionManagerIngame& MissionManagerIngame::normalInstance() {
	// Adding the component has to run created(), which sets _instance; the dereference below
	// relies on that.
	if (!_instance) Object::make("MissionManagerIngame", World::persistent())->add<MissionManagerIngame>();
	return *_instance;
}

void MissionManagerIngame::created() { _instance = this; }

void MissionManagerIngame::PlayerLoadedCallback() {
	Player& player = Player::instance();
	removeStaticListeners();
	manager = &player.missionManager;
	manager->validateAndCleanupMissions();
	// Removed before it may be added again, so that loading twice during the tutorial doesn't
	// leave init registered twice.
	player.tutManager.OnTutorialComplete.remove(this, &MissionManagerIngame::init);
	if (!player.tutManager.m_isTutorial) return init();
	player.tutManager.OnTutorialComplete.add(this, &MissionManagerIngame::init);
}

void MissionManagerIngame::init() {
	addStaticListeners();
	// Filling comes before initMissions, so that its pass covers old and new missions alike.
	addMissions();
	initMissions();
}

const MissionBase* MissionManagerIngame::getMissionBase(int id) const {
	const MissionBase* definition = manager->getMissionResourceWithId(id);
	// Repeating missions are looked up among the current ones, so a miss there is logged; a lower
	// id without a definition returns null with no message from here.
	if (!definition && id >= MissionManager::repeatingIdOffset)
		Log::error("MissionManagerIngame Could not find repeating mission with ID ", id, " in current missions");
	return definition;
}

bool MissionManagerIngame::hasNormalMissionsAvailable() const {
	return MissionSettings::instance().hasMission(manager->getCurrentMaxIndex());
}

void MissionManagerIngame::addMissionsInternal() {
	if (Player::instance().tutManager.m_isTutorial || missionCount() >= slotCount) return;
	Log::info("MissionManagerIngame addMissionsInternal() - Current missions: ", missionCount(),
	          ", Max index: ", manager->getCurrentMaxIndex(),
	          ", Total missions: ", MissionSettings::instance().m_missions.size());
	// Nothing in the loop itself moves the count or the index, so its end depends on what
	// createMission does to the record.
	while (missionCount() < slotCount && hasNormalMissionsAvailable()) {
		// The dereference rests on hasNormalMissionsAvailable having just tested this same index.
		const MissionBase& next = *MissionSettings::instance().getMissionBase(manager->getCurrentMaxIndex());
		manager->createMission(next.m_id);
		initMissionValues(next);
	}
	if (missionCount() >= slotCount) return;
	// Reached only with a slot still free and the list used up. The flag is set even if there are
	// no repeating missions, so the menu asks for those separately.
	manager->setUsingRepeatingMissions(true);
	addRepeatingMissions(missionCount());
}

void MissionManagerIngame::addRepeatingMissions(int currentCount) {
	if (!MissionSettings::instance().hasRepeatingMissions())
		return Log::info("MissionManagerIngame No repeating missions available");
	for (int slot = currentCount; slot < slotCount; ++slot) {
		const MissionBase* definition = drawRepeatingMission();
		// A null draw leaves its slot empty until missions are added again.
		if (!definition) continue;
		manager->createRepeatingMission(definition);
		// Relies on the new mission standing last. Definition 12 is held as 10012, and goalAs
		// carries that id, so that initMissionValues finds the mission in the record.
		initMissionValues(definition->goalAs(getCurrentMissions().back()->m_id));
	}
}

// One that stands in no other slot already, if chance finds it.
const MissionBase* MissionManagerIngame::drawRepeatingMission() const {
	// The limit ends the search when every repeating mission is already given, as with a pool of
	// two and three slots; the last draw is then used twice.
	constexpr int mostDraws = 50;
	const MissionBase* drawn = nullptr;
	for (int draws = 0; draws < mostDraws; ++draws) {
		drawn = MissionSettings::instance().getRandomRepeatingMission();
		if (!drawn || !isGiven(*drawn)) return drawn;
	}
	Log::info("MissionManagerIngame Max attempts reached, using mission ", drawn->m_id);
	return drawn;
}

bool MissionManagerIngame::isGiven(const MissionBase& definition) const {
	// Compares original ids, since a repeating mission's own id, such as 10012, would not match
	// definition 12.
	return std::ranges::count(getCurrentMissions(), definition.m_id, &Mission::getOriginalMissionId) > 0;
}

void MissionManagerIngame::initMissions() {
	for (const auto& mission : getCurrentMissions()) {
		const MissionBase* definition = getMissionBase(mission->m_id);
		if (!definition) continue;
		initMissionValues(definition->goalAs(mission->m_id));
		// Catches missions that were complete before loading; those that follow no level never
		// reach the callback from initMissionValues.
		if (manager->isMissionComplete(mission->m_id)) Player::instance().notifManager.FinishMission(mission->m_id);
	}
}

void MissionManagerIngame::initMissionValues(const MissionBase& mi) {
	const bool isStoryTold =
	    mi.m_QuestType == MissionBase::QuestType::Story && !Player::instance().QuestM.getCurrentStoryQuest();
	// A story mission counts as fully done when no story quest is current; otherwise the level
	// decides, and 0 leaves the record untouched.
	const int amount = isStoryTold ? mi.m_amount : presentLevel(mi);
	if (amount <= 0) return;
	// What was reached stays reached, even if the hero who did it has left.
	const Ref<Mission> mission = manager->getMission(mi.m_id);
	// A record of 7 stays 7 when the best remaining hero has level 5. A mission that the record
	// lacks reads as 0.
	const int reached = mission ? mission->m_currentAmount : 0;
	// Sets the amount instead of adding to it, so repeating this on each load doesn't pile up
	// progress.
	manager->setMissionAmount(mi.m_id, std::max(amount, reached),
	                          {this, &MissionManagerIngame::MissionCompleteCallback});
}

void MissionManagerIngame::MissionCompleteCallback(int id, bool isComplete) {
	Log::info("MissionManagerIngame MissionCompleteCallback(int, bool) Mission with id: ", id,
	          isComplete ? " is complete" : " NOT Complete");
	if (!isComplete) return;
	// Marked as finished before the event goes out, so its listeners, such as the open menu, run
	// with the mark in place.
	Player::instance().notifManager.FinishMission(id);
	onMissionComplete(id);
}
