/*
 * Shares the window between two labels: m_saveStatus tells what the slot holds, m_saveText how a
 * save by hand goes. Each operation blanks the other's label and stops the counting before it
 * begins. Signing in or out while the window is shown looks at the slot afresh.
 */
#include "online/saves/GPG_SettingsPopup.h"

#include "core/Player.h"
#include "frame/widgets/WhileShown.h"
#include "online/accounts/GPGManager.h"
#include "online/saves/GPG_CloudSaveSystem.h"
#include "services/online/GameServices.h"
#include "services/online/OnlineServer.h"

LISTED(GPG_SettingsPopup)

void GPG_SettingsPopup::Show() {
	Window::Show();
	m_logoutButton->setActive(!OnlineServer::isOwn());
	WhileShown::listen(object(), GameServices::instance().OnChanged, this, &GPG_SettingsPopup::lookForCopy);
	lookForCopy();
}

void GPG_SettingsPopup::lookForCopy() {
	stopTasks();
	m_saveText->setText("");
	GPGManager::IsLoggedIn() ? m_saveStatus->LoadSave() : m_saveStatus->clear();
}

void GPG_SettingsPopup::ManualSave() {
	m_confirmSavePopup->Hide();
	m_saveStatus->clear();
	stopTasks();
	// Counting must start before the save is handed over, since SaveToCloud() may call back at
	// once, as when nobody is signed in. Without a running count the callback would show no
	// result.
	m_counting = start(countSeconds());
	GPG_CloudSaveSystem::instance().SaveToCloud(Player::instance().getSave(),
	                                            {this, &GPG_SettingsPopup::ManualSaveCallback});
}

Task GPG_SettingsPopup::countSeconds() {
	m_saveText->setText("");
	for (int waited = 1;; ++waited) {
		co_await seconds(1);
		m_saveText->setText(joined(waited));
	}
}

void GPG_SettingsPopup::ManualSaveCallback(bool result) {
	// This comes before the check below: a written copy settles the slot even if the player has
	// turned to something else.
	if (result) GPG_CloudSaveSystem::instance().setReconciled();
	if (!m_counting) return; // the player looks at the copy by now
	stopTasks();
	const char* saved = OnlineServer::isOwn() ? "menu_cloud_savedHere" : "menu_cloud_savedOnline";
	m_saveText->setText(ReadXML::getString(ReadXML::Game, result ? saved : "menu_cloud_saveFailed"));
}

void GPG_SettingsPopup::Logout() {
	if (GPGManager::IsLoggedIn()) GPGManager::signOut();
	Hide();
}
