#pragma once

#include "core/save/KeptGames.h"
#include "frame/screens/Window.h"
#include "online/saves/CloudStatus.h"

class KeptGamesPopup;
class SaveChooser;

// On the title: offers the game in the cloud slot, or a later state in which its garrison was left here, and leads to
// all that are kept on this computer. Unless nobody has played here yet, the player first sees what would be replaced.
class CloudRecoverDataPopup : public Window {
public:
	void Show() override;
	void Login();
	void playWithNewSave();
	void showKeptGames();
	// The chosen game is the player now, and start-up may go on.
	static inline Event<> OnRecovered;

private:
	void created() override;
	void loginCallback(bool result);
	void forgetCopy();
	void offer(const std::string& slot);
	void preferLaterState();
	void decideOnCopy(bool isCopyChosen);
	void play();

	Ref<Label> m_loginText;
	Ref<CloudStatus> m_saveStatus;
	Ref<Object> m_playWithSaveButton, m_keptButton;
	Lazy<SaveChooser> m_copyChooser, m_formerChooser;
	Lazy<KeptGamesPopup> m_keptGamesPopup;
	std::string m_saveString;
	std::string m_unseenSlot; // the slot's own state, where a later one is offered
	std::vector<KeptGames::Game> m_keptGames;

	FIELDS(CloudRecoverDataPopup, m_loginText, m_saveStatus, m_playWithSaveButton, m_keptButton, m_copyChooser,
	       m_formerChooser, m_keptGamesPopup)
	OPERATIONS(CloudRecoverDataPopup, Login, playWithNewSave, showKeptGames)
};
