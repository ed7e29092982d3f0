/*
 * Drives one button through four states. The owner picks the state with the Show methods, and a
 * click runs the action that belongs to the latest one. Initialize must come before any click, as
 * the actions are called without a check.
 */
#include "hall/alchemy/widgets/AlchemyCraftingButton.h"

#include "core/ZevUtil.h"
#include "core/texts/ReadXML.h"
#include "hall/alchemy/Formula.h"

LISTED(AlchemyCraftingButton)

void AlchemyCraftingButton::Initialize(Action<> craftAction, Action<> speedUpAction, Action<> claimAction) {
	m_craftAction = std::move(craftAction);
	m_speedUpAction = std::move(speedUpAction);
	m_claimAction = std::move(claimAction);
}

void AlchemyCraftingButton::ButtonClicked() {
	switch (m_state) {
	case CraftingButtonState::Craft:
		return m_craftAction();
	case CraftingButtonState::SpeedUp:
		return m_speedUpAction();
	case CraftingButtonState::Claim:
		return m_claimAction();
	// Does nothing, even if a click gets through while the button is out of reach.
	case CraftingButtonState::Busy:
		return;
	}
}

// An impossible craft still has the state Craft, so a click that arrives runs the craft action,
// which must check for itself.
void AlchemyCraftingButton::ShowCraft(const Formula& formula, bool isPossible) {
	const char* textId = formula.heroCount() > 0 ? "menu_alchemy_selectHeroes" : "button_alchemy_craft";
	SetState(CraftingButtonState::Craft, ReadXML::getString(ReadXML::Game, textId), isPossible);
}

void AlchemyCraftingButton::ShowSpeedUp(TimeSpan timeLeft) {
	SetState(CraftingButtonState::SpeedUp, ZevUtil::displayTimespan(timeLeft, false));
}

void AlchemyCraftingButton::ShowClaim() {
	SetState(CraftingButtonState::Claim, ReadXML::getString(ReadXML::Game, "button_claim"));
}

void AlchemyCraftingButton::ShowBusy(const std::string& textId) {
	SetState(CraftingButtonState::Busy, ReadXML::getString(ReadXML::Game, textId), false);
}

// All states pass through here, so each call also resets the sprite, gem and mark of the state
// before.
void AlchemyCraftingButton::SetState(CraftingButtonState state, const std::string& text, bool isPossible) {
	m_state = state;
	m_text->setText(text);
	m_button->setWithinReach(isPossible);
	m_image->setSprite(state == CraftingButtonState::SpeedUp ? m_speedUpSprite : m_enabledSprite);
	m_gemIcon->setActive(state == CraftingButtonState::SpeedUp);
	m_notif->setActive(state == CraftingButtonState::Claim);
}
