/*
 * Sorts a server copy by how it relates to the game being played, and runs the window in which the
 * player picks one of the two. Offer reads both states and fills the texts, the toggles move a
 * single mark, and SelectSave acts on that mark after a second tap.
 */
#include "online/saves/SaveChooser.h"

#include "core/Player.h"
#include "core/save/SavedGame.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "online/saves/DescribeGame.h"
#include "online/saves/GPG_CloudSaveSystem.h"
#include "online/saves/InstallGame.h"

LISTED(SaveChooser)

namespace {
std::string text(const char* id) { return ReadXML::getString(ReadXML::Game, id); }
std::string nameIn(const ServerSaveData& game) {
	return game.name.empty() ? text("menu_cloud_compare_nameless") : game.name;
}
} // namespace

SaveChooser::Verdict SaveChooser::judge(const std::string& copy) {
	const auto game = ServerSaveData::read(copy);
	if (!game) return Verdict::Unreadable;
	const ServerSaveData played = ServerSaveData::of(Player::instance());
	// Asked first, so an earlier state counts as outdated even if it was also declined.
	if (game->isEarlierStateOf(played)) return Verdict::Outdated;
	const bool isDeclined = game->isSameGarrison(played) && played.history.isPreferredTo(game->history) &&
	                        GPG_CloudSaveSystem::hasStayedWithAccount();
	return isDeclined ? Verdict::Declined : Verdict::Different;
}

void SaveChooser::Offer(std::string copy, Action<bool> onChosen) {
	m_localState = SavedGame::stateAsLeft();
	// value() throws on an empty result, so a copy that judge finds unreadable must not come here.
	m_copyState = ServerSaveData::read(copy).value();
	Show();
	m_copy = std::move(copy);
	m_onChosen = std::move(onChosen);
	m_story->setText(story());
	m_localText->setText(describeBeside(m_localState, m_copyState));
	m_copyText->setText(describeBeside(m_copyState, m_localState));
	mark(Choice::None);
}

std::string SaveChooser::story() const {
	if (!m_copyState.isSameGarrison(m_localState)) return filled(text("menu_cloud_compare_other"), nameIn(m_copyState));
	const bool isLater = m_copyState.history.includes(m_localState.history);
	return text(isLater ? "menu_cloud_compare_later" : "menu_cloud_compare_text");
}

void SaveChooser::mark(Choice choice) {
	m_choice = choice;
	m_localMarker->setActive(choice == Choice::Local);
	m_copyMarker->setActive(choice == Choice::Copy);
	m_selectButton->setInteractable(choice != Choice::None);
	// A first tap made for one choice must not confirm the other.
	m_secondTap->disarm();
}

void SaveChooser::SelectSave() {
	if (m_choice == Choice::None || !m_secondTap->confirms()) return;
	const bool isCopyChosen = m_choice == Choice::Copy;
	// On failure the window stays open with its mark, and the callback hears nothing.
	if (!(isCopyChosen ? installGame(m_copy) : keepDeclinedCopy(m_copy))) return;
	m_onChosen(isCopyChosen);
	Hide();
}
