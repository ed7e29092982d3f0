/*
 * Turns a shake into a cry and some bags, and lets followed heroes speak from time to time.
 * createLoot draws each bag's content by itself and hands it to the loot manager, which places it
 * if a bag is free.
 */
#include "heroes/life/CatClickManager.h"

#include "core/Player.h"
#include "engine/base/Random.h"
#include "events/ZevrinEventManager.h"
#include "frame/sound/SoundManager.h"
#include "heroes/definitions/CatType.h"
#include "heroes/life/CatClickLoot_Manager.h"
#include "heroes/life/ClickFollowCat.h"

LISTED(CatClickManager)

namespace {
constexpr std::string_view PUPCALLER = "pupcaller";

RewardEnum goldOr(RewardEnum other, int percent) {
	// Draws 0 to 99, so 5 percent means the draws 0 to 4.
	return Random::shared().range(0, 100) < percent ? other : RewardEnum::Gold;
}

bool stealsGems(const CatType& type) { return type.hasTraits() && type.traits.front()->id == "gemthief"; }
} // namespace

void CatClickManager::update() {
	// The count runs on while words are switched off or nobody is followed, so one may come in the
	// first frame that allows it.
	if (++ticker <= delay || m_dontShowClickNotif || m_list.empty()) return;
	ticker = 0;
	Random::shared().pick(m_list)->dialogNotif();
}

void CatClickManager::createLoot(Vec2 pos, const CatType& catType) {
	playRandomClickSound(catType.baseType);
	// Stands after the cry: a hero still complains when the day's loot is used up.
	if (!Player::instance().dailyqManager.CanShakeCatForGold()) return;
	for (int bags = Random::shared().range(1, 4); bags > 0; --bags)
		m_looManager->showNewLoot(pos - Vec2{0, 0.65f}, drawLoot(catType));
}

RewardEnum CatClickManager::drawLoot(const CatType& catType) {
	if (ZevrinEventManager::isCurrentEvent("Easter")) return goldOr(RewardEnum::EasterEgg, 5);
	if (ZevrinEventManager::isCurrentEvent("Winter")) return goldOr(RewardEnum::Snowball, 15);
	return stealsGems(catType) ? goldOr(RewardEnum::Gem, 50) : RewardEnum::Gold;
}

void CatClickManager::playRandomClickSound(const std::string& name) {
	// Measured in unscaled time, so the pause between cries doesn't stretch or shrink with the
	// game's speed.
	if (Time::unscaledNow() < m_silentUntil) return;
	m_silentUntil = Time::unscaledNow() + m_soundDelay;
	const bool barks = name.find(PUPCALLER) != std::string::npos;
	SoundManager::instance().Play(Random::shared().pick(barks ? m_pupSounds : m_catSounds));
}
