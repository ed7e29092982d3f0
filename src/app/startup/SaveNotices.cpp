/*
 * Listens to the events of the saved game, the player and the preferences, and answers with a
 * popup, a banner or a request to restart. Damage is looked up both when a player is loaded and
 * when the object starts, so it is found whichever comes first. A failed write starts a task that
 * shows one banner until a flush succeeds, then another for a moment.
 */
#include "app/startup/SaveNotices.h"

#include "app/popups/DamagedSavePopup.h"
#include "app/startup/DiskTrouble.h"
#include "core/Player.h"
#include "core/save/SavedGame.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "engine/data/Preferences.h"
#include "services/DefaultAndroidPopup.h"

LISTED(SaveNotices)

namespace {
constexpr double secondsBetweenWrites = 3;
constexpr double secondsOfGoodNews = 4;

void askForRestart() {
	DefaultAndroidPopup::restartPopup("Error (Code: 103). Could not Load properly. Please restart application.");
}
} // namespace

void SaveNotices::created() {
	Persistent::created();
	SavedGame::recover();
	SavedGame::OnGivenUp.add(this, askForRestart);
	Player::OnPlayerLoaded.add(this, &SaveNotices::tellOfDamage);
	Preferences& preferences = Preferences::instance();
	preferences.OnFailingChanged.add(this, &SaveNotices::tellOfSaving);
	// The last save comes when this object has gone.
	if (!preferences.OnPutAside.has(SavedGame::noteReplaced)) preferences.OnPutAside.add(SavedGame::noteReplaced);
}

void SaveNotices::tellOfDamage() {
	const auto damage = SavedGame::untoldDamage();
	if (damage && damage->outcome != SavedGame::Damage::Outcome::Replaced) m_damagePopup->Tell(*damage);
}

void SaveNotices::tellOfSaving() {
	const std::error_code failure = Preferences::instance().failure();
	// Without an error there is nothing to tell; a retry that is running takes its own banner
	// down.
	if (!failure) return;
	m_failingText->setText(filled(ReadXML::getString(ReadXML::Splashscreen, "save_failing"), describe(failure)));
	// A new failure replaces the running retry, so two tasks never switch the same banners against
	// each other.
	if (m_retrying) m_retrying->stop();
	m_retrying = start(retryUntilSavingWorks());
}

// The player may make room on the disk and then leave without doing anything that asks for a save.
Task SaveNotices::retryUntilSavingWorks() {
	m_workingBanner->setActive(false);
	m_failingBanner->setActive(true);
	// The wait comes before the first flush, so the failing banner stays for at least 3 seconds.
	do {
		co_await seconds(secondsBetweenWrites);
	} while (!Preferences::instance().flush());
	m_failingBanner->setActive(false);
	m_workingBanner->setActive(true);
	co_await seconds(secondsOfGoodNews);
	m_workingBanner->setActive(false);
}
