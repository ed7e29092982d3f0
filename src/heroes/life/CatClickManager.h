#pragma once

#include "core/rewards/RewardEnum.h"
#include "engine/base/Geometry.h"
#include "engine/scene/Component.h"
#include "frame/sound/Sound.h"

class CatClickLoot_Manager;
class CatType;
class ClickFollowCat;

// What comes out of heroes: the loot and the cries of those that are shaken, and now and then a word from one that a
// marker follows.
class CatClickManager : public Component {
public:
	// One to three bags at a place of the world, unless the day's loot is used up.
	void createLoot(Vec2 pos, const CatType& catType);
	// In the voice of a hero, by its base type. Not while the last cry is still in the air.
	void playRandomClickSound(const std::string& name);

	// What a bag holds: mostly gold, at times something of the season, or a gem thief's gems.
	static RewardEnum drawLoot(const CatType& catType);

private:
	void update() override;

	Ref<CatClickLoot_Manager> m_looManager;
	std::vector<Ref<ClickFollowCat>> m_list;
	int delay = 600; // frames between two words
	bool m_dontShowClickNotif = false;
	std::vector<Ref<Sound>> m_catSounds, m_pupSounds;
	double m_soundDelay = 0.5; // seconds

	int ticker = 0;
	double m_silentUntil = 0;

	FIELDS(CatClickManager, m_looManager, m_list, delay, m_dontShowClickNotif, m_catSounds, m_pupSounds, m_soundDelay)
};
