#pragma once

#include "engine/assets/Lazy.h"
#include "engine/assets/TextId.h"

class ObjectHolder;
class TutorialMission;

// Keeps the pointer on the one thing that a new player should press. It goes by what is on the screen, so the player
// may close windows, run ahead or restart the game: a mission goes on from its furthest step in reach, and where
// there is none, the pointer shows the way on or out.
class TutorialPathfinder : public Component {
public:
	struct Advice {
		Ref<Object> target;
		TextId hint;
		std::vector<Ref<Object>> spared; // which the sign leaves to be seen
		bool isForWaiting = false;
		bool isWayOut = false; // which most players find before the arrow does
	};

	// What the pointer shows now; no target when it is hidden.
	const Advice& advice() const { return m_advice; }

private:
	void lateUpdate() override;
	static Advice think();
	static Advice followMission(const TutorialMission& mission);
	static Advice wayOut();
	static Advice escapeKey();
	void show(Advice advice);
	void leadKeys();

	Lazy<ObjectHolder> m_overlay;
	Advice m_advice;
	double m_lastAdvised = Time::now(), m_changed = Time::now();
	bool m_hasTalked = false; // since it last pointed at something

	FIELDS(TutorialPathfinder, m_overlay)
};
