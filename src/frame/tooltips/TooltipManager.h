#pragma once

#include "engine/animate/Animator.h"
#include "engine/scene/Persistent.h"
#include "frame/tooltips/TooltipDynamicSize.h"

// Explains what the player tapped, in a bubble beside it, until the next press, or until a window opens or closes.
class TooltipManager : public Persistent<TooltipManager> {
public:
	void Show(const std::string& text, const Object& thing);
	void Hide();

private:
	void created() override;
	void update() override;

	Ref<TooltipDynamicSize> m_tooltip;
	Ref<Animator> m_animator;

	FIELDS(TooltipManager, m_tooltip, m_animator)
};
