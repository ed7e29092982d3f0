#pragma once

#include "engine/interface/Label.h"
#include "frame/popups/HallPopup.h"

class PopupFlowManager;

// Tells, once, that the saved game was damaged and what became of it.
class DamagedSavePopup : public HallPopup {
public:
	void Hide() override;

private:
	void created() override;
	void started() override;
	void TakeTurn();
	bool Tell();

	Ref<PopupFlowManager> m_popupFlowManager;
	Ref<Label> m_text;

	FIELDS(DamagedSavePopup, m_popupFlowManager, m_text)
};
