#pragma once

#include "core/save/SyncedGames.h"
#include "engine/scene/Component.h"

// Lets the player go on from what they have done on another computer, where a sync tool brings the saved game. A game
// that was left open changes over as soon as somebody is there again.
class OtherComputers : public Component {
private:
	void started() override { start(follow()); }
	Task follow();

	SyncedGames m_games;

	FIELDS(OtherComputers)
};
