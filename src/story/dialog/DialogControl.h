#pragma once

#include "core/rewards/SpecialCatRewardManager.h"
#include "frame/screens/Window.h"
#include "story/dialog/CutsceneDialog.h"
#include "story/dialog/DialogEffects.h"

// Plays a dialog over all other windows, step by step. A tap hurries what is moving, the next one goes on.
class DialogControl : public Window {
public:
	// Without a script it completes at once. `fade` darkens what lies behind; after a replay the window stays open for
	// the next one. A dialog that still runs is dropped.
	void PlayDialog(Ref<CutsceneDialog> dialogue, bool fade, bool replay);
	// Ends the dialog here. To exit is to close the window without telling anybody.
	void FinishDialog(bool exit);
	// Covers the screen for a moment between two replays. A dialog that starts meanwhile waits for it.
	Task PlayTransition();
	void SkipLine();
	// What Escape does: it closes the book that is read again, and goes on with a story that happens now.
	void GoBack() { m_inReplayScene ? FinishDialog(true) : SkipLine(); }

	// Whether the scene's player is in the middle of a dialog.
	static bool isRunning();
	Event<> onDialogComplete;

private:
	// A speaker's place, and what the script has put there.
	struct Slot {
		Ref<CutsceneSpeaker> view;
		CutsceneLine::CutsceneSpeaker speaker = CutsceneLine::CutsceneSpeaker::NONE;
		bool isOnScreen = false;
	};

	void closed() override { stop(); }
	void stop();
	void setStage(const CutsceneDialog& dialogue);

	Task run(Ref<CutsceneDialog> dialogue);
	Task dismissPrevious(bool wait);
	void dimOthers(const CutsceneLine& line, const CutsceneLine& next);

	// The kinds of step.
	Task perform(const CutsceneDialog& dialogue, const CutsceneLine& line);
	Task say(const CutsceneLine& line, std::string text);
	Task move(const CutsceneLine& line);
	Task appear(const CutsceneLine& line);
	Task leave(const CutsceneLine& line);
	Task playEffect(const CutsceneLine& line);

	// What the steps share.
	Task setSpeaker(const CutsceneLine& line, bool mayReplaceVisibly);
	Task CharacterLeave(Ref<CutsceneSpeaker> view);
	Task MoveCharacter(const CutsceneLine& line, bool hide);
	float goalOf(const CutsceneLine& line, bool hide) const;
	bool isStillTalking(const CutsceneLine& line) const;
	void occupy(const CutsceneLine& line);
	void vacate();
	Slot& slotOf(const CutsceneLine& line) { return m_slots.at(static_cast<std::size_t>(line.speakerID)); }

	std::vector<Ref<CutsceneSpeaker>> speakers; // by SpeakerPosition
	Ref<DialogEffects> m_effects;
	Ref<Animator> m_fader;
	Ref<Object> m_goOnMark;     // shown while a line waits for its tap
	Ref<Object> m_replayHolder; // the controls of a replay
	Ref<SpecialCatRewardManager> m_specialCatRewardManager;

	std::array<Slot, 4> m_slots;
	Slot* m_current = nullptr;  // of the present step
	Slot* m_previous = nullptr; // of the step before, if that left its speaker standing
	bool m_isRunning = false, m_inReplayScene = false, m_transitioning = false;
	bool m_keepID = false; // this is the first step of a dialog that continues another
	bool skipLine = false;

	FIELDS(DialogControl, speakers, m_effects, m_fader, m_goOnMark, m_replayHolder, m_specialCatRewardManager)
	OPERATIONS(DialogControl, SkipLine, GoBack, FinishDialog)
};
