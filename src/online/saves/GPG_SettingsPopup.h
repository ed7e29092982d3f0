#pragma once

#include "frame/screens/Window.h"
#include "online/saves/CloudStatus.h"

// The cloud slot by hand: write the game to it, see what it holds, sign out.
class GPG_SettingsPopup : public Window {
public:
	void Show() override;
	void lookForCopy();
	void saveButton() { m_confirmSavePopup->Show(); }
	void ManualSave();
	void Logout();

private:
	Task countSeconds();
	void ManualSaveCallback(bool result);

	Ref<Window> m_confirmSavePopup;
	Ref<Label> m_saveText;
	Ref<CloudStatus> m_saveStatus;
	Ref<Object> m_logoutButton;

	Ref<RunningTask> m_counting; // the seconds of a save by hand

	FIELDS(GPG_SettingsPopup, m_confirmSavePopup, m_saveText, m_saveStatus, m_logoutButton)
	OPERATIONS(GPG_SettingsPopup, lookForCopy, saveButton, ManualSave, Logout)
};
