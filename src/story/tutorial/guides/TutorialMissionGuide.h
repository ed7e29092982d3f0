#pragma once

#include "engine/scene/Object.h"
#include "story/tutorial/TutorialMission.h"

// One step on the way to a tutorial mission's goal, placed in the screen where that step is taken. It acts while its
// mission stands at that step, and then moves the mission on to the next.
class TutorialMissionGuide : public Component {
public:
	// A guide completes its mission, whose id this tells.
	static inline Event<int> OnGuideTriggered;

	// The guides that are shown and have an open mission.
	static std::vector<Ref<TutorialMissionGuide>> listening();
	const TutorialMission& mission() const { return *m_missionBase; }
	int index() const { return m_index; }

	// Whether its step could be taken on the screen that the player has before them.
	virtual bool isInReach() const { return false; }
	void triggerGuide();

protected:
	// Whether it has an open mission.
	bool isListening() const { return m_missionBase != nullptr; }
	int currentStep() const;
	bool isAtStep() const;
	const std::string& guideId() const { return m_guideId; }
	// In each frame of the tutorial, and once after it.
	virtual void follow() {}
	// Whether the step's own objects are still to be hidden.
	virtual bool liesAhead() const { return currentStep() <= m_index; }

private:
	void enabled() override;
	void update() override;
	void begin();
	void findMission();
	void setObjectsHidden(bool areHidden);

	Ref<TutorialMissionResource> m_missionResource; // unless set, any current mission that has this step
	std::string m_guideId;
	std::string m_alternateGuideId; // a mission that stands at this step when the guide first sees it goes on here
	bool m_completeMissionOnClick = false;
	bool m_triggerOtherMissionsOnClick = false;
	bool m_hideObject = false;
	std::vector<Ref<Object>> m_hideObjects; // never the guide's own

	const TutorialMission* m_missionBase = nullptr;
	int m_index = -1;
	bool m_isStartup = true, m_hasHiddenObjects = false;

	FIELDS(TutorialMissionGuide, m_missionResource, m_guideId, m_alternateGuideId, m_completeMissionOnClick,
	       m_triggerOtherMissionsOnClick, m_hideObject, m_hideObjects)
};

// Whether the player can get at something now: it is shown, and its window is on top.
bool isBeforeThePlayer(const Object& thing);
