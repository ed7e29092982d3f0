#pragma once

#include "engine/interface/Button.h"
#include "frame/screens/Window.h"

// A Halloween visitor's question. Closing it leaves the visitor waiting.
class TrickORTreatPopup : public Window {
public:
	void Show() override;
	void GiveTreat();
	void GetTricked();

private:
	void leave(int coolDownHours, const std::string& parting);

	Ref<Button> m_treatButton;

	FIELDS(TrickORTreatPopup, m_treatButton)
	OPERATIONS(TrickORTreatPopup, GiveTreat, GetTricked)
};
