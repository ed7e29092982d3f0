#include "online/saves/SaveChooser.h"

#include "core/Player.h"
#include "core/save/SavedGame.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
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
	const bool isOutdated = game->isEarlierStateOf(ServerSaveData::of(Player::instance()));
	return isOutdated ? Verdict::Outdated : Verdict::Different;
}

void SaveChooser::Offer(std::string copy, Action<bool> onChosen) {
	m_localState = ServerSaveData::of(Player::instance());
	m_localState.saveTimeStamp = SavedGame::lastPlayed();
	m_copyState = ServerSaveData::read(copy).value();
	Show();
	m_copy = std::move(copy);
	m_onChosen = std::move(onChosen);
	const bool isSameGarrison = m_copyState.isSameGarrison(m_localState);
	m_story->setText(isSameGarrison ? text("menu_cloud_compare_text")
	                                : filled(text("menu_cloud_compare_other"), nameIn(m_copyState)));
	m_localText->setText(m_localState.describedBeside(m_copyState));
	m_copyText->setText(m_copyState.describedBeside(m_localState));
	mark(Choice::None);
}

void SaveChooser::mark(Choice choice) {
	m_choice = choice;
	m_localMarker->setActive(choice == Choice::Local);
	m_copyMarker->setActive(choice == Choice::Copy);
	m_selectButton->setInteractable(choice != Choice::None);
	m_secondTap->disarm();
	const ServerSaveData& declined = choice == Choice::Copy ? m_localState : m_copyState;
	m_secondTap->setQuestion(filled(text("menu_cloud_compare_sure"), nameIn(declined), declined.garrisonLevel));
}

void SaveChooser::SelectSave() {
	if (m_choice == Choice::None || !m_secondTap->confirms()) return;
	const bool isCopyChosen = m_choice == Choice::Copy;
	if (!(isCopyChosen ? installGame(m_copy) : keepDeclinedCopy(m_copy))) return;
	m_onChosen(isCopyChosen);
	Hide();
}
