#pragma once

#include "engine/animate/Animator.h"
#include "engine/scene/Persistent.h"
#include "frame/tooltips/TooltipDynamicSize.h"

// Explains a thing in a bubble beside it, until the next press, until a window opens or closes, or until the thing is
// gone.
class TooltipManager : public Persistent<TooltipManager> {
public:
	void Show(const std::string& text, Ref<Object> thing);
	void Hide();
	bool isShown() const { return m_tooltip->object()->active(); }

private:
	void created() override;
	void update() override;

	Ref<TooltipDynamicSize> m_tooltip;
	Ref<Animator> m_animator;
	Ref<Object> m_thing;

	FIELDS(TooltipManager, m_tooltip, m_animator)
};
