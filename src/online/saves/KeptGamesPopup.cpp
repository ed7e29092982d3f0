#include "online/saves/KeptGamesPopup.h"

#include "online/saves/CloudStatus.h"
#include "online/saves/GPG_CloudSaveSystem.h"
#include "online/saves/SaveChooser.h"

LISTED(KeptGamesPopup)

void KeptGamesPopup::Offer(const std::vector<KeptGames::Game>& games, Action<> onChosen) {
	Show();
	m_onChosen = std::move(onChosen);
	const auto describe = [](Object& row, const KeptGames::Game& game) {
		row.find("Name")->find<Label>()->setText(game.state.name);
		row.find("State")->find<Label>()->setText(CloudStatus::describe(game.state, ReadXML::Splashscreen));
	};
	m_rows->show<Object>(games, describe, {this, &KeptGamesPopup::compare});
}

void KeptGamesPopup::compare(const KeptGames::Game& game) {
	m_chooser->Offer(game.document, {this, &KeptGamesPopup::decide});
}

void KeptGamesPopup::decide(bool isKeptChosen) {
	Hide();
	if (!isKeptChosen) return;
	GPG_CloudSaveSystem::instance().compareAnew(); // the slot may belong to the game that was here until now
	m_onChosen();
}
