#pragma once

#include "engine/interface/Button.h"
#include "engine/interface/Label.h"
#include "engine/interface/Slider.h"
#include "frame/screens/Window.h"

// Asks for the player's age and consent when the game is started for the first time; afterwards it lets pass. Nothing
// of the game is loaded before.
class GDPR_Popup : public Component {
public:
	// The way is free. Never told before everything on the title has been created.
	static inline Event<> OnLoadingComplete;

	void onAgeSliderChanged(float value);
	void clickYes();
	void clickNo();

private:
	void created() override;
	void started() override { Show(); }
	void Show();
	Task hideCo();

	Ref<Window> m_popup;
	Ref<Button> m_confirmButton;
	Ref<Label> m_sliderText;
	Ref<Slider> m_ageSlider;
	Ref<Object> m_hint;
	float waitTime = 4; // the longest that a slow store may keep the player from the title

	FIELDS(GDPR_Popup, m_popup, m_confirmButton, m_sliderText, m_ageSlider, m_hint, waitTime)
	OPERATIONS(GDPR_Popup, onAgeSliderChanged, clickYes, clickNo)
};
