#pragma once

#include "core/save/SavedGame.h"
#include "frame/popups/MessagePopup.h"

// Tells that the saved game was damaged, and what became of it. The player counts as told only on closing it.
class DamagedSavePopup : public MessagePopup {
public:
	void Tell(const SavedGame::Damage& damage);
	void Hide() override;

	FIELDS(DamagedSavePopup)
};
