#pragma once

#include "core/rewards/Reward.h"
#include "goals/missions/MissionBase.h"
#include "story/dialog/CutsceneDialog.h"
#include "story/tutorial/TutorialMissionResource.h"

// A mission of the tutorial: a goal like any other, with what is set up for it and what is told after it. The event
// pass writes its missions in the same form.
class TutorialMission : public MissionBase {
public:
	CLASS_ENUM(MissionClaimAction, NONE, PlayDialog)

	// Whether this is its quest, its shop item, its hero or its extra text: what a keyed guide looks for.
	bool isAbout(const std::string& key) const {
		return !key.empty() && (key == m_questID || key == m_shopItem || key == catString || key == m_ExtraStr);
	}

	Ref<TutorialMissionResource> missionResource;
	std::string catString; // the base type of the hero that it is about

	// After the claim.
	MissionClaimAction claimAction = MissionClaimAction::NONE;
	Ref<CutsceneDialog> dialog;
	bool triggerGuideOnClaimActionCompleted = false; // the dialog's end moves that mission's guide past its first step
	Ref<TutorialMissionResource> missionToTrigger;

	// Until its goal is reached.
	std::string m_questID;                // is kept on the board
	bool m_stopStartedQuestTimer = false; // running quests stand still
	std::string m_shopItem;               // is the one thing that may be bought
	std::vector<Reward> m_allowance;      // the treasury is topped up to this, so that no spending leaves it short

	FIELDS(TutorialMission, missionResource, catString, claimAction, dialog, triggerGuideOnClaimActionCompleted,
	       missionToTrigger, m_questID, m_stopStartedQuestTimer, m_shopItem, m_allowance)
};
