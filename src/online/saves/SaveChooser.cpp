#include "online/saves/SaveChooser.h"

#include "core/Player.h"
#include "core/save/SaveDocument.h"
#include "core/save/SavedGame.h"
#include "online/saves/InstallGame.h"
#include "online/saves/ServerSaveData.h"

LISTED(SaveChooser)

SaveChooser::Verdict SaveChooser::judge(const std::string& copy) {
	const auto game = SaveDocument::readWhole(copy);
	if (!game) return Verdict::Unreadable;
	Player& player = Player::instance();
	const bool isSameGarrison = game->m_startTime.toUtc() == player.m_startTime.toUtc();
	const bool isAhead = ServerSaveData::of(*game).isAheadOf(ServerSaveData::of(player));
	return isSameGarrison && !isAhead ? Verdict::Outdated : Verdict::Different;
}

void SaveChooser::Offer(std::string copy, Action<bool> onChosen) {
	ServerSaveData local = ServerSaveData::of(Player::instance());
	local.saveTimeStamp = SavedGame::lastPlayed();
	const ServerSaveData other = ServerSaveData::of(*SaveDocument::readWhole(copy));
	Show();
	m_copy = std::move(copy);
	m_onChosen = std::move(onChosen);
	m_localText->setText(local.describedBeside(other));
	m_copyText->setText(other.describedBeside(local));
	mark(Choice::None);
}

void SaveChooser::mark(Choice choice) {
	m_choice = choice;
	m_localMarker->setActive(choice == Choice::Local);
	m_copyMarker->setActive(choice == Choice::Copy);
	m_selectButton->setInteractable(choice != Choice::None);
	m_secondTap->disarm();
}

void SaveChooser::SelectSave() {
	if (m_choice == Choice::None || !m_secondTap->confirms()) return;
	if (m_choice == Choice::Copy && !installGame(m_copy)) return;
	m_onChosen(m_choice == Choice::Copy);
	Hide();
}
