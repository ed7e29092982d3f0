#pragma once

#include "frame/bars/ProgressBar.h"

class MissionBase;

// One mission of the pass's present step, and how far the player is with it.
class SpecialMissionDisplay : public Component {
public:
	void UpdateMission(const MissionBase& mission);

private:
	Ref<Label> m_headline;
	Ref<ProgressBar> m_progressBar;
	Ref<Object> m_finishedMark;

	FIELDS(SpecialMissionDisplay, m_headline, m_progressBar, m_finishedMark)
};
