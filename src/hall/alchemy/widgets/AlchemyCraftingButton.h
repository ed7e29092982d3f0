#pragma once

#include "engine/interface/Button.h"
#include "engine/interface/Label.h"

class Formula;

// The one button of a craft. It begins it, hurries it or claims it, whichever it shows.
class AlchemyCraftingButton : public Component {
public:
	void Initialize(Action<> craftAction, Action<> speedUpAction, Action<> claimAction);
	void ButtonClicked();

	// A craft that isn't possible is greyed, but its action still runs, to say why.
	void ShowCraft(const Formula& formula, bool isPossible);
	void ShowSpeedUp(TimeSpan timeLeft);
	void ShowClaim();
	// Takes no taps, and says why with a text of the sheet Game.
	void ShowBusy(const std::string& textId);

private:
	enum class CraftingButtonState { Craft, SpeedUp, Claim, Busy };
	void SetState(CraftingButtonState state, const std::string& text, bool isPossible = true);

	Ref<Button> m_button;
	Ref<Image> m_image;
	Ref<Label> m_text;
	Ref<Object> m_notif, m_gemIcon;
	Ref<Sprite> m_enabledSprite, m_speedUpSprite;

	Action<> m_craftAction, m_speedUpAction, m_claimAction;
	CraftingButtonState m_state = CraftingButtonState::Busy;

	FIELDS(AlchemyCraftingButton, m_button, m_image, m_text, m_notif, m_gemIcon, m_enabledSprite, m_speedUpSprite)
	OPERATIONS(AlchemyCraftingButton, ButtonClicked)
};
