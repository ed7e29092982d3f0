#pragma once

#include "engine/scene/Calls.h"
#include "story/tutorial/guides/TutorialMissionGuide.h"

// A step that the game takes by itself, once the player has come to its screen.
class ActingGuide : public TutorialMissionGuide {
public:
	bool isInReach() const override;

protected:
	// Ends, now or later, with triggerGuide.
	virtual void act() {}

private:
	void follow() override;

	const TutorialMission* m_actedFor = nullptr;

	FIELDS(ActingGuide)
};

// Plays a dialog, unless the player has heard it out before.
class TutorialMissionGuideDialog : public ActingGuide {
public:
	bool isInReach() const override;

private:
	void finish();
	void act() override;

	Ref<CutsceneDialog> m_dialog;
	bool m_fadeDialog = true;

	FIELDS(TutorialMissionGuideDialog, m_dialog, m_fadeDialog)
};

// Calls what its author says.
class TutorialMissionGuideInvoker : public ActingGuide {
	void act() override;

	Calls m_event;

	FIELDS(TutorialMissionGuideInvoker, m_event)
};

// Shows a popup tutorial, unless the player has read it.
class TutorialMissionGuidePopupTutorial : public ActingGuide {
	void act() override;

	std::string m_popupTutorialID;

	FIELDS(TutorialMissionGuidePopupTutorial, m_popupTutorialID)
};
