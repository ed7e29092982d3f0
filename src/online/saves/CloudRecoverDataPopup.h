#pragma once

#include "frame/screens/Window.h"
#include "online/saves/CloudStatus.h"

// On the title: fetches the game in the cloud slot and plays that instead of the one on this computer.
class CloudRecoverDataPopup : public Window {
public:
	void Show() override;
	void Login();
	void playWithNewSave();
	// The fetched game is the player now, and start-up may go on.
	static inline Event<> OnRecovered;

private:
	void created() override;
	void loginCallback(bool result);
	void offer(const std::string& document);

	Ref<Label> m_loginText;
	Ref<CloudStatus> m_saveStatus;
	Ref<Object> m_playWithSaveButton;
	std::string m_saveString;

	FIELDS(CloudRecoverDataPopup, m_loginText, m_saveStatus, m_playWithSaveButton)
	OPERATIONS(CloudRecoverDataPopup, Login, playWithNewSave)
};
