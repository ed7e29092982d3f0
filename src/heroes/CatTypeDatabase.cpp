/*
 * Looks up hero types, skills and sprite packs, and draws heroes by chance. Types are fetched on
 * first request and then kept in a map, while the skills are gathered once, when the single
 * instance is made. A draw begins with the drawable ids of a grade, strikes some out and picks
 * from the rest. Sprite packs come through a task that hands them to a callback.
 */
#include "heroes/CatTypeDatabase.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/rewards/TicketRandomizer.h"
#include "core/scenes/CoroutineManager.h"
#include "core/settings/GarrisonSettings.h"
#include "engine/assets/Assets.h"
#include "engine/base/Random.h"

#include <algorithm>

CatTypeDatabase& CatTypeDatabase::instance() {
	static CatTypeDatabase database;
	return database;
}

CatTypeDatabase::CatTypeDatabase() : m_skills(Assets::all<Skill>("Skills")) {}

const CatNameData& CatTypeDatabase::catNameData() { return Assets::settings<CatNameData>(); }

Ref<CatType> CatTypeDatabase::getCatType(const std::string& typeId) {
	// Only types that were found are kept, so an unknown id is looked for and logged again at each
	// request. Ask knows first where a miss is expected.
	if (const auto known = m_catTypes.find(typeId); known != m_catTypes.end()) return known->second;
	if (Assets::has<CatType>(typeId)) return m_catTypes[typeId] = Assets::find<CatType>(typeId);
	Log::info("CatNameData LoadCat(string typeid) Path wasn't found. id: ", typeId);
	Log::warning("CatId ", typeId, " wasn't found");
	return {};
}

bool CatTypeDatabase::knows(const std::string& typeId) {
	return m_catTypes.contains(typeId) || Assets::has<CatType>(typeId);
}

const std::vector<std::string>& CatTypeDatabase::getBaseTypes() {
	if (m_baseTypes.empty()) {
		for (const std::string& id : catNameData().m_typeIds) {
			// Takes one id per hero: "knight_common" ends this way, "knight_common1" doesn't.
			if (id.ends_with("common")) m_baseTypes.push_back(ZevUtil::getStartString(id));
		}
	}
	return m_baseTypes;
}

std::vector<Ref<Skill>> CatTypeDatabase::getSkill(const std::vector<std::string>& ids) const {
	std::vector<Ref<Skill>> found;
	for (const std::string& id : ids) {
		// The result follows the order of the ids asked for. An id without a skill adds nothing,
		// so positions need not match.
		std::ranges::copy_if(m_skills, std::back_inserter(found), [&](const auto& skill) { return skill->id == id; });
	}
	return found;
}

// A hero of the calendar may stand here twice; it is then twice as likely.
std::vector<std::string> CatTypeDatabase::drawable(CatSettings::Grade grade) {
	CatCollection& roster = Player::instance().cats;
	std::vector<std::string> ids;
	for (const std::string& id : catNameData().getCatsByRarity(grade)) {
		if (GarrisonSettings::instance().isAlwaysInBoxes(id)) ids.push_back(id);
	}
	for (const std::string& id : GarrisonSettings::instance().m_calendarCats) {
		// Heroes of the calendar count only once collected, and this one id never gets in by way
		// of the calendar.
		if (id == "vaeini_common" || !roster.isCatCollected(id)) continue;
		const Ref<CatType> type = getCatType(id);
		if (type && type->grade == grade) ids.push_back(id);
	}
	return ids;
}

Ref<CatType> CatTypeDatabase::getRandomByGrade(CatSettings::Grade grade) {
	const FixedSizeQueue& previous = Player::instance().cats.previousCats(grade);
	std::vector<std::string> ids = drawable(grade);
	// The queue is only read here; the hero that is drawn isn't entered in it. If it covers all
	// ids, the result is empty.
	std::erase_if(ids, [&](const std::string& id) { return std::ranges::find(previous, id) != previous.end(); });
	return ids.empty() ? Ref<CatType>() : getCatType(Random::shared().pick(ids));
}

Ref<CatType> CatTypeDatabase::getRandomCollectedByGrade(CatSettings::Grade grade) {
	std::vector<std::string> ids = drawable(grade);
	std::erase_if(ids, [](const std::string& id) { return !Player::instance().cats.isCatCollected(id); });
	return ids.empty() ? Ref<CatType>() : getCatType(Random::shared().pick(ids));
}

int CatTypeDatabase::getWeightedRandom(const std::vector<int>& weights) {
	// The number drawn starts at 1 and is bounded by the sum: for weights 2, 3 and 5 that is 10.
	return TicketRandomizer::holder(Random::shared().range(1, TicketRandomizer::SumIntArray(weights)), weights);
}

Ref<RunningTask> CatTypeDatabase::getSpritePack(Action<Ref<CatSpritePack>> callback, const std::string& spritePackId) {
	return CoroutineManager::instance().start(load(spritePackId, std::move(callback)));
}

Ref<RunningTask> CatTypeDatabase::AssignPortrait(const std::string& spritePackId, Ref<Image> image) {
	return getSpritePack(
	    [image](const Ref<CatSpritePack>& pack) {
		    // Tested when the pack arrives, as the image may be gone by then.
		    if (image && pack) image->setSprite(pack->typePortrait);
	    },
	    spritePackId);
}

// Takes its parameters by value, because the coroutine goes on after the caller's own strings may
// have ended.
Task CatTypeDatabase::load(std::string spritePackId, Action<Ref<CatSpritePack>> callback) {
	// Remembered before the wait, so that a change of m_cancellations in the meantime keeps the
	// callback from being called.
	const int cancellations = m_cancellations;
	co_await nextFrame();
	const auto pack = Assets::findIn<CatSpritePack>(CatBundle.bundle, "CatSpritePack_" + spritePackId);
	if (pack && cancellations == m_cancellations) callback(pack);
}

bool CatTypeDatabase::allBundlesLoaded() const {
	// Holds addresses, so that the deliveries themselves are asked and not copies.
	const auto deliveries = {&CatBundle,         &PlayerCatSpriteBundle, &BattleBackroundsBundle, &CutsceneSpriteBundle,
	                         &EnemyPrefabBundle, &MusicClipBundle};
	return std::ranges::all_of(deliveries, &Delivery::hasArrived);
}
