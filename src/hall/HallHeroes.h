#pragma once

#include "engine/base/Random.h"
#include "engine/interface/PointerTarget.h"
#include "heroes/evolve/UpgradeCatPopup.h"

// The garrison's heroes at home: they stroll, sit down, stretch and say something now and then. One that is tapped
// hops, and can rise to its next rank.
class HallHeroes : public PointerTarget {
public:
	void clicked(Vec2 screenPoint) override;

private:
	void started() override;
	void lateUpdate() override;

	void refresh();
	void add(int id);
	Vec2 takePlace(Ref<Cat> cat);
	bool isInSight(std::size_t place) const;
	bool isBesideOthers(std::size_t place) const;

	Task live(Ref<Cat> cat);
	Task stroll(Ref<Cat> cat);
	Task chat();
	void say(Ref<Cat> cat);
	Task offerToEvolve(Ref<Cat> cat);
	void evolved(Ref<Cat> cat);

	// Where they may stand without hiding each other or the fireplace, and who does or is on the way there.
	std::vector<Vec2> m_places;
	std::vector<Ref<Cat>> m_takers;

	std::vector<Ref<Cat>> m_cats;
	Lazy<UpgradeCatPopup> m_evolvePopup;
	Ref<RunningTask> m_offering; // to be copied
	Ref<Sound> m_meow;
	Random m_chance{1}; // of its own, so that their moods don't change what the game draws

	FIELDS(HallHeroes, m_places, m_evolvePopup, m_meow)
};
