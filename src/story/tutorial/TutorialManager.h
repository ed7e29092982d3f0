#pragma once

#include "engine/base/Event.h"
#include "engine/data/Mend.h"
#include "story/tutorial/TutorialMissionManager.h"

#include <set>
#include <string>

class ObjectHolder;
class TutorialType;

// What a tap on the overlay's shade does: counts inside its window only, counts anywhere, or is swallowed.
ENUM(FadeType, CutOut, Clickable, Blocking)

// Whether the player is still being taught, and which single lessons were given.
class TutorialManager : public Referent {
public:
	Event<> OnTutorialComplete;

	// Before the hall opens: ends a tutorial whose last mission is claimed.
	void Load();
	// The caller saves.
	void EndTutorial();
	// Counts a step of the first editor.
	static void sendAnalyticsEvent();

	void AddCompletedPopupTutorial(const std::string& tutorialId) { m_completedPopupTutorials.insert(tutorialId); }
	bool HasCompletedPopupTutorial(const std::string& tutorialId) const {
		return m_completedPopupTutorials.contains(tutorialId);
	}

	// The overlay of the present scene, and the scripted step that it shows.
	void HideFade() const;
	FadeType getFadeType() const;
	void playerClick() { OnPlayerClick(); }
	Event<> OnPlayerClick;
	Ref<ObjectHolder> m_objHolder;
	Ref<TutorialType> m_currentTut;
	bool m_preBlock = false; // the shade ignores taps

	bool m_isEvolve = true;
	bool m_isTutorial = true;
	int m_eventIndex = 0;
	TutorialMissionManager m_missionManager;

private:
	std::set<std::string> m_completedPopupTutorials;

	void mend() { Mend::counts(m_eventIndex); }

	FIELDS(TutorialManager, m_isEvolve, m_isTutorial, m_eventIndex, m_completedPopupTutorials, m_missionManager)
};
