#pragma once

#include "core/save/SavedGame.h"
#include "engine/interface/Label.h"
#include "frame/popups/HallPopup.h"

// Tells that the saved game was damaged and what became of it. The player counts as told only on closing it.
class DamagedSavePopup : public HallPopup {
public:
	void Tell(const SavedGame::Damage& damage);
	void Hide() override;

private:
	Ref<Label> m_text;

	FIELDS(DamagedSavePopup, m_text)
};
