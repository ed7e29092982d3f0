#pragma once

#include "core/save/ServerSaveData.h"
#include "engine/interface/Button.h"
#include "engine/interface/Label.h"
#include "frame/screens/Window.h"
#include "frame/widgets/SecondTap.h"

// Shows the player's game beside a copy that they may miss, and lets them go on with either. The other one is kept.
class SaveChooser : public Window {
public:
	// An outdated copy is an earlier state of this very game. A different one has something that this lacks, or is of
	// another garrison. Of a declined state of this garrison the player has said already that the game goes on without
	// it. No such answer holds for another garrison: it may be somebody else's, who plays here, too.
	enum class Verdict { Unreadable, Outdated, Declined, Different };
	static Verdict judge(const std::string& copy);

	// For a different copy. The callback hears whether that was chosen, and nothing when the window is only closed.
	void Offer(std::string copy, Action<bool> onChosen = {});

	void ToggleLocalButton() { toggle(Choice::Local); }
	void ToggleCopyButton() { toggle(Choice::Copy); }
	void SelectSave();

private:
	enum class Choice { None, Local, Copy };
	void toggle(Choice choice) { mark(choice == m_choice ? Choice::None : choice); }
	void mark(Choice choice);
	std::string story() const;

	Ref<Label> m_story, m_localText, m_copyText;
	Ref<Object> m_localMarker, m_copyMarker;
	Ref<Button> m_selectButton;
	Ref<SecondTap> m_secondTap;

	std::string m_copy;
	ServerSaveData m_localState, m_copyState;
	Choice m_choice = Choice::None;
	Action<bool> m_onChosen;

	FIELDS(SaveChooser, m_story, m_localText, m_copyText, m_localMarker, m_copyMarker, m_selectButton, m_secondTap)
	OPERATIONS(SaveChooser, ToggleLocalButton, ToggleCopyButton, SelectSave)
};
