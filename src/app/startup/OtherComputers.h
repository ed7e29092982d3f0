#pragma once

#include "core/save/SyncedGames.h"
#include "engine/assets/Lazy.h"

class SaveChooser;

// Lets the player go on from what they have done on another computer, where a sync tool brings the saved game. A game
// that was left open changes over as soon as somebody is there again. Where both have something new, the player
// chooses.
class OtherComputers : public Component {
private:
	void started() override;
	Task follow();
	Task offerChoice();

	SyncedGames m_games;
	Lazy<SaveChooser> m_chooser;

	FIELDS(OtherComputers, m_chooser)
};
