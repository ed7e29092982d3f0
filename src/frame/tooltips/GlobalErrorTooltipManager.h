#pragma once

#include "engine/scene/Persistent.h"
#include "frame/tooltips/ErrorTooltip.h"

// Shows messages over whatever the player looks at, in every scene.
class GlobalErrorTooltipManager : public Persistent<GlobalErrorTooltipManager> {
public:
	// The text as the player reads it, and for how many frames.
	void showTooltip(const std::string& str, float time = ErrorTooltip::s_usualLife);
	void hideTooltip();

private:
	void created() override;

	Ref<ErrorTooltip> m_errorTooltip;

	FIELDS(GlobalErrorTooltipManager, m_errorTooltip)
	OPERATIONS(GlobalErrorTooltipManager, hideTooltip)
};
