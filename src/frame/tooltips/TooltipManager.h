#pragma once

#include "engine/animate/Animator.h"
#include "engine/interface/Raycaster.h"
#include "engine/scene/Persistent.h"
#include "frame/tooltips/TooltipDynamicSize.h"

// Explains what the player tapped, in a bubble beside it, until that is tapped away or a window opens or closes.
class TooltipManager : public Persistent<TooltipManager> {
public:
	void Show(const std::string& text, Vec2 screenPoint);
	void Hide();

private:
	void created() override;

	Ref<Raycaster> m_rayCaster; // so that taps go to the bubble only while there is one
	Ref<TooltipDynamicSize> m_tooltip;
	Ref<Animator> m_animator;

	FIELDS(TooltipManager, m_rayCaster, m_tooltip, m_animator)
	OPERATIONS(TooltipManager, Hide)
};
