#pragma once

#include "core/save/KeptGames.h"
#include "frame/screens/Window.h"
#include "frame/widgets/RowList.h"

class SaveChooser;

// On the title: the games that had to make way for another one, each with whose it is, its level and its time. The one
// that is played now is kept among them when the player goes back to another.
class KeptGamesPopup : public Window {
public:
	// The callback hears when one of them is the player's game again.
	void Offer(const std::vector<KeptGames::Game>& games, Action<> onChosen);

private:
	void compare(const KeptGames::Game& game);
	void decide(bool isKeptChosen);

	Ref<RowList> m_rows;
	Lazy<SaveChooser> m_chooser;
	Action<> m_onChosen;

	FIELDS(KeptGamesPopup, m_rows, m_chooser)
};
