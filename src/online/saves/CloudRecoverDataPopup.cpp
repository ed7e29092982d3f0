#include "online/saves/CloudRecoverDataPopup.h"

#include "core/Player.h"
#include "core/save/SavedGame.h"
#include "online/accounts/GPGManager.h"
#include "online/saves/CloudSaveChecker.h"
#include "online/saves/GPG_CloudSaveSystem.h"
#include "online/saves/InstallGame.h"
#include "services/online/GameServices.h"

LISTED(CloudRecoverDataPopup)

void CloudRecoverDataPopup::created() {
	m_saveStatus->OnGameFound.add(this, &CloudRecoverDataPopup::offer);
	// One account's game must not be played into the slot of the next.
	GameServices::instance().OnChanged.add(this, [this] { offer(""); });
}

void CloudRecoverDataPopup::Show() {
	Window::Show();
	m_loginText->setText("");
	m_saveStatus->clear();
	m_replacedGame = SavedGame::lastReplaced();
	offer("");
}

void CloudRecoverDataPopup::Login() {
	m_loginText->setText(ReadXML::getString(ReadXML::Splashscreen, "signin_waiting"));
	GPGManager::initGPG({this, &CloudRecoverDataPopup::loginCallback});
}

void CloudRecoverDataPopup::loginCallback(bool result) {
	m_loginText->setText(result ? ReadXML::getString(ReadXML::Splashscreen, "menu_cloud_loginsuccess")
	                            : GPGManager::whyNotSignedIn("menu_cloud_loginfailed"));
}

void CloudRecoverDataPopup::offer(const std::string& document) {
	m_saveString = document;
	m_playWithSaveButton->setActive(!document.empty());
	m_replacedButton->setActive(document.empty() && !m_replacedGame.empty());
}

void CloudRecoverDataPopup::playWithNewSave() {
	const bool isNewHere = Player::instance().sessionCount == 0;
	if (!isNewHere) return m_copyChooser->Offer(m_saveString, {this, &CloudRecoverDataPopup::decideOnCopy});
	if (installGame(m_saveString)) decideOnCopy(true);
}

void CloudRecoverDataPopup::decideOnCopy(bool isCopyChosen) {
	CloudSaveChecker::useLocal();
	goOn(isCopyChosen);
}

void CloudRecoverDataPopup::playReplacedGame() {
	GPG_CloudSaveSystem::instance().compareAnew(); // the slot may belong to the game that is here now
	m_replacedChooser->Offer(m_replacedGame, {this, &CloudRecoverDataPopup::goOn});
}

void CloudRecoverDataPopup::goOn(bool isOtherChosen) {
	Hide();
	if (isOtherChosen) OnRecovered();
}
