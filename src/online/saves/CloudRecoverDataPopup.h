#pragma once

#include "frame/screens/Window.h"
#include "online/saves/CloudStatus.h"

class SaveChooser;

// On the title: offers the game in the cloud slot, and the one whose place another has taken on this computer. Unless
// nobody has played here yet, the player first sees what would be replaced.
class CloudRecoverDataPopup : public Window {
public:
	void Show() override;
	void Login();
	void playWithNewSave();
	void playReplacedGame();
	// The chosen game is the player now, and start-up may go on.
	static inline Event<> OnRecovered;

private:
	void created() override;
	void loginCallback(bool result);
	void offer(const std::string& document);
	void decideOnCopy(bool isCopyChosen);
	void goOn(bool isOtherChosen);

	Ref<Label> m_loginText;
	Ref<CloudStatus> m_saveStatus;
	Ref<Object> m_playWithSaveButton, m_replacedButton;
	Lazy<SaveChooser> m_copyChooser, m_replacedChooser;
	std::string m_saveString, m_replacedGame;

	FIELDS(CloudRecoverDataPopup, m_loginText, m_saveStatus, m_playWithSaveButton, m_replacedButton, m_copyChooser,
	       m_replacedChooser)
	OPERATIONS(CloudRecoverDataPopup, Login, playWithNewSave, playReplacedGame)
};
