#pragma once

#include "engine/animate/Animator.h"
#include "engine/interface/Raycaster.h"
#include "engine/scene/Persistent.h"
#include "frame/StateManager.h"
#include "frame/tooltips/TooltipDynamicSize.h"

// Explains what the player tapped, in a bubble beside it, until it is tapped away or another screen opens.
class TooltipManager : public Persistent<TooltipManager> {
public:
	void Show(const std::string& text, Vec2 screenPoint);
	void Hide();

private:
	void created() override;
	void stateChangeListener(StateEnum state);

	Ref<Raycaster> m_rayCaster; // so that taps go to the bubble only while there is one
	Ref<TooltipDynamicSize> m_tooltip;
	Ref<Animator> m_animator;
	StateEnum currentState = StateEnum::Mainhall;

	FIELDS(TooltipManager, m_rayCaster, m_tooltip, m_animator)
	OPERATIONS(TooltipManager, Hide)
};
