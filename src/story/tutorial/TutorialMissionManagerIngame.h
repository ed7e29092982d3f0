#pragma once

#include "goals/missions/MissionManagerIngame.h"

#include <map>

class CutsceneDialog;
class ShopItem;
class TutorialMission;

// Stands in for the normal controller of missions while the tutorial runs, and ends with it. It sees to it that the
// player has what each mission takes, and remembers the step at which each one's guides stand.
class TutorialMissionManagerIngame : public MissionManagerIngame {
public:
	// Empty unless the tutorial runs.
	static Ref<TutorialMissionManagerIngame> tutorialInstance();
	// Ends the controller of the player before, and makes one for a player who is being taught.
	static void renew();
	void PlayerLoadedCallback() override;

	// The current missions whose goal isn't reached yet.
	std::vector<const TutorialMission*> openMissions() const;
	// A new player buys only what a lesson is about.
	static bool holdsBack(const ShopItem& item);
	// Where the game begins: in the first editor until the avatar is dressed, which is that editor's last step.
	static const char* firstScene();

	// Steps aren't saved: each run of the game begins at 0.
	int currentGuideIndex(int missionId) { return m_guideIndices[missionId]; }
	void guideTriggered(int missionId, int indexPressed);
	// The player has gone ahead or back by a way of their own.
	void resumeGuideAt(int missionId, int index) { m_guideIndices[missionId] = index; }

	// Plays a dialog as soon as no other runs.
	static Task playInTurn(Ref<CutsceneDialog> dialog, bool fade, Action<> then);
	static void playClaimDialog(const TutorialMission& mission);

	Event<int, int> onGuideTriggered; // the mission, and its new step
	Event<> onMissionsAdded;          // after each fill, whether or not it added any

private:
	void created() override { _tutorialInstance = this; }
	void addMissionsInternal() override;
	void provideForMissions();
	void startTutorial();
	void TriggerListener(int missionID);
	void DestroyManager();

	std::map<int, int> m_guideIndices;

	FIELDS(TutorialMissionManagerIngame)
};
