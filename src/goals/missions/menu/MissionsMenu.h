#pragma once

#include "engine/interface/Label.h"
#include "frame/screens/Window.h"

class CountdownLabel;
class MissionDisplay;

// The current missions, those of the tutorial while it runs, each in a slot of its own.
class MissionsMenu : public Window {
public:
	void Show() override;
	void Hide() override;
	void FullMissionUpdate();
	// A reward was claimed.
	static inline Event<> OnClaimed;

private:
	void missionCompleted(int /*id*/) { FullMissionUpdate(); }
	void updateSkipTimer();
	void UpdateRepeatingMissionUI(bool usingRepeatingMissions, bool noMissionsLeft);

	std::vector<Ref<MissionDisplay>> m_missionDisplayList;
	Ref<CountdownLabel> m_skipTimer;
	Ref<Label> m_moreComingText, m_repeatingMissionStatus;
	Ref<Object> m_panel; // as high as the missions need

	FIELDS(MissionsMenu, m_missionDisplayList, m_skipTimer, m_moreComingText, m_repeatingMissionStatus, m_panel)
};
