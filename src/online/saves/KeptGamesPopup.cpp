#include "online/saves/KeptGamesPopup.h"

#include "core/Player.h"
#include "online/saves/DescribeGame.h"
#include "online/saves/GPG_CloudSaveSystem.h"
#include "online/saves/InstallGame.h"
#include "online/saves/SaveChooser.h"

LISTED(KeptGamesPopup)

void KeptGamesPopup::Offer(const std::vector<KeptGames::Game>& games, Action<> onChosen) {
	Show();
	m_onChosen = std::move(onChosen);
	const auto fill = [](Object& row, const KeptGames::Game& game) {
		row.find("Name")->find<Label>()->setText(game.state.name);
		row.find("State")->find<Label>()->setText(describe(game.state, ReadXML::Splashscreen));
	};
	m_rows->show<Object>(games, fill, {this, &KeptGamesPopup::compare});
}

void KeptGamesPopup::compare(const KeptGames::Game& game) {
	// The player's own may be past reading, and then there is nothing to compare.
	if (Player::isLoaded) return m_chooser->Offer(game.document, {this, &KeptGamesPopup::decide});
	if (installGame(game.document)) decide(true);
}

void KeptGamesPopup::decide(bool isKeptChosen) {
	Hide();
	if (!isKeptChosen) return;
	GPG_CloudSaveSystem::instance().compareAnew(); // the slot may belong to the game that was here until now
	m_onChosen();
}
