#include "hall/alchemy/widgets/AlchemyCraftingButton.h"

#include "core/ZevUtil.h"
#include "core/texts/ReadXML.h"
#include "hall/alchemy/Formula.h"
#include "hall/alchemy/widgets/AlchemyCatSelectPopup.h"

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
	case CraftingButtonState::Busy:
		return;
	}
}

void AlchemyCraftingButton::ShowCraft(const Formula& formula, bool isPossible) {
	const char* textId = formula.heroCount() > 0 ? AlchemyCatSelectPopup::question(formula) : "button_alchemy_craft";
	SetState(CraftingButtonState::Craft, ReadXML::getString(ReadXML::Game, textId),
	         isPossible ? m_enabledSprite : m_disabledSprite);
}

void AlchemyCraftingButton::ShowSpeedUp(TimeSpan timeLeft) {
	SetState(CraftingButtonState::SpeedUp, ZevUtil::displayTimespan(timeLeft, false), m_speedUpSprite);
}

void AlchemyCraftingButton::ShowClaim() {
	SetState(CraftingButtonState::Claim, ReadXML::getString(ReadXML::Game, "button_claim"), m_enabledSprite);
}

void AlchemyCraftingButton::ShowBusy(const std::string& textId) {
	SetState(CraftingButtonState::Busy, ReadXML::getString(ReadXML::Game, textId), m_disabledSprite);
}

void AlchemyCraftingButton::SetState(CraftingButtonState state, const std::string& text, Ref<Sprite> look) {
	m_state = state;
	m_text->setText(text);
	m_image->setSprite(look);
	m_gemIcon->setActive(state == CraftingButtonState::SpeedUp);
	m_notif->setActive(state == CraftingButtonState::Claim);
}
