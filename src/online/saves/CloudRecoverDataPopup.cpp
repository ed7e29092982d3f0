/*
 * Carries a document found in the cloud slot to the player's choice. OnGameFound leads to offer(),
 * which fills m_saveString with what the play button would install, and playWithNewSave() then
 * installs it or asks first. m_unseenSlot holds the slot's own document only while a later state
 * stands in its place, and this also picks the chooser. Both ways settle the slot in
 * decideOnCopy(), and play() closes the window before start-up is told to go on.
 */
#include "online/saves/CloudRecoverDataPopup.h"

#include "core/Player.h"
#include "online/accounts/GPGManager.h"
#include "online/saves/CloudSaveChecker.h"
#include "online/saves/InstallGame.h"
#include "online/saves/KeptGamesPopup.h"
#include "services/online/GameServices.h"

#include <algorithm>

LISTED(CloudRecoverDataPopup)

namespace {
// The player's own game may be past reading. Then none is here that another could repeat, or be compared with.
bool isPlayed(const ServerSaveData& game) {
	return Player::isLoaded && game.isRepeatedBy(ServerSaveData::of(Player::instance()));
}
bool isPlayedOn(const ServerSaveData& game) {
	return Player::isLoaded && game.isEarlierStateOf(ServerSaveData::of(Player::instance()));
}
} // namespace

void CloudRecoverDataPopup::created() {
	m_saveStatus->OnGameFound.add(this, &CloudRecoverDataPopup::offer);
	// One account's game must not be played into the slot of the next.
	GameServices::instance().OnChanged.add(this, &CloudRecoverDataPopup::forgetCopy);
}

void CloudRecoverDataPopup::Show() {
	Window::Show();
	m_loginText->setText("");
	m_keptGames = KeptGames::all();
	// With no player loaded isPlayed() is false for each game, so the whole list stays.
	std::erase_if(m_keptGames, [](const KeptGames::Game& game) { return isPlayed(game.state); });
	std::ranges::stable_sort(m_keptGames, std::greater(), [](const auto& game) { return game.state.progress(); });
	m_keptButton->setActive(!m_keptGames.empty());
	forgetCopy();
}

void CloudRecoverDataPopup::forgetCopy() {
	m_saveStatus->clear();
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

void CloudRecoverDataPopup::offer(const std::string& slot) {
	const auto game = ServerSaveData::read(slot);
	const bool isHereAlready = game && isPlayed(*game);
	// The text explains why the play button goes dark: m_saveString is emptied below.
	if (isHereAlready) m_loginText->setText(ReadXML::getString(ReadXML::Game, "menu_server_upToDate"));
	m_saveString = isHereAlready ? "" : slot;
	// This has to come before preferLaterState(), which fills it only if it finds a later state.
	// Otherwise the document of an earlier fetch would be kept as if it were this slot's.
	m_unseenSlot.clear();
	m_playWithSaveButton->setActive(!m_saveString.empty());
	// Where the player has already gone on from this copy, the copy itself stays on offer and no
	// later state is looked for.
	if (game && !isPlayedOn(*game)) preferLaterState();
}

void CloudRecoverDataPopup::preferLaterState() {
	std::string latest = KeptGames::latestStateOf(m_saveString);
	if (latest == m_saveString) return;
	m_unseenSlot = std::exchange(m_saveString, std::move(latest));
	m_loginText->setText(ReadXML::getString(ReadXML::Splashscreen, "menu_cloud_replaced"));
	// CloudStatus has written the slot's own state into the label before OnGameFound, so the label
	// must be set again to match what the button plays.
	m_saveStatus->show(ServerSaveData::read(m_saveString).value());
}

void CloudRecoverDataPopup::playWithNewSave() {
	// The order matters: the session count is read only once a player is loaded.
	const bool isNewHere = !Player::isLoaded || Player::instance().sessionCount == 0;
	Lazy<SaveChooser>& chooser = m_unseenSlot.empty() ? m_copyChooser : m_formerChooser;
	if (!isNewHere) return chooser->Offer(m_saveString, {this, &CloudRecoverDataPopup::decideOnCopy});
	// If installing fails, the window stays open and the slot is not settled.
	if (installGame(m_saveString)) decideOnCopy(true);
}

void CloudRecoverDataPopup::decideOnCopy(bool isCopyChosen) {
	CloudSaveChecker::useLocalAfterKeeping(m_unseenSlot);
	isCopyChosen ? play() : Hide();
}

void CloudRecoverDataPopup::showKeptGames() {
	m_keptGamesPopup->Offer(m_keptGames, {this, &CloudRecoverDataPopup::play});
}

void CloudRecoverDataPopup::play() {
	Hide();
	OnRecovered();
}
