#include "online/saves/CloudRecoverDataPopup.h"

#include "online/accounts/GPGManager.h"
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
	offer("");
}

void CloudRecoverDataPopup::Login() {
	m_loginText->setText(ReadXML::getString(ReadXML::Splashscreen, "signin_waiting"));
	GPGManager::initGPG({this, &CloudRecoverDataPopup::loginCallback});
}

void CloudRecoverDataPopup::loginCallback(bool result) {
	const char* id = result ? "menu_cloud_loginsuccess" : "menu_cloud_loginfailed";
	m_loginText->setText(ReadXML::getString(ReadXML::Splashscreen, id));
}

void CloudRecoverDataPopup::offer(const std::string& document) {
	m_saveString = document;
	m_playWithSaveButton->setActive(!document.empty());
}

void CloudRecoverDataPopup::playWithNewSave() {
	if (!installGame(m_saveString)) {
		return m_loginText->setText(ReadXML::getString(ReadXML::Splashscreen, "menu_cloud_notInstalled"));
	}
	GPG_CloudSaveSystem::instance().setReconciled();
	Hide();
	OnRecovered();
}
