#pragma once

#include "engine/assets/Lazy.h"
#include "engine/base/Event.h"

class CheckTouch;
class TrickORTreatPopup;

// Answers a tap on the yard's visitor, and keeps the messes that one of Halloween's visitors may leave behind.
class InstantiatorTrickOrTreatPopup : public Component {
public:
	CLASS_ENUM(Trick, Fire, Fog, Vines, Smoke, Giants, COUNT)

	// Empty outside of the hall.
	static inline Ref<InstantiatorTrickOrTreatPopup> instance;

	// Whether the visitor has come for a treat. Any other leads to the calendar.
	bool trickOrTreat = false;
	void Show();

	void play(Trick trick);
	// The visitor has had its answer, and the next one keeps away for so long. Saves.
	void sendVisitorAway(int coolDownHours);
	Event<> OnVisitorLeft;

private:
	void created() override { instance = this; }
	void growVines();

	Lazy<TrickORTreatPopup> m_prefab;
	Ref<Object> m_alchemyCampfire, m_guildhallFog, m_fortressSmoke;
	std::array<Ref<Object>, 3> m_stationVines;
	Ref<CheckTouch> m_catTouch;

	FIELDS(InstantiatorTrickOrTreatPopup, m_prefab, m_alchemyCampfire, m_guildhallFog, m_fortressSmoke, m_stationVines,
	       m_catTouch)
	OPERATIONS(InstantiatorTrickOrTreatPopup, Show)
};
