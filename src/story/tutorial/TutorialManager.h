#pragma once

#include "engine/base/Event.h"
#include "engine/data/Mend.h"
#include "story/tutorial/TutorialMissionManager.h"

#include <set>
#include <string>

// Whether the player is still being taught, and which single lessons were given.
class TutorialManager : public Referent {
public:
	Event<> OnTutorialComplete;

	// Once in each run of the game, before the hall opens.
	void Load();

	void AddCompletedPopupTutorial(const std::string& tutorialId) { m_completedPopupTutorials.insert(tutorialId); }
	bool HasCompletedPopupTutorial(const std::string& tutorialId) const {
		return m_completedPopupTutorials.contains(tutorialId);
	}

	bool m_isEvolve = true;
	bool m_isTutorial = true;
	int m_eventIndex = 0;
	TutorialMissionManager m_missionManager;

private:
	void EndTutorial();

	std::set<std::string> m_completedPopupTutorials;

	void mend() { Mend::counts(m_eventIndex); }

	FIELDS(TutorialManager, m_isEvolve, m_isTutorial, m_eventIndex, m_completedPopupTutorials, m_missionManager)
};
