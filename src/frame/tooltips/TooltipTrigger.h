#pragma once

#include "engine/assets/TextId.h"
#include "engine/interface/PointerTarget.h"

// An icon that explains itself when it is tapped, most of them only once the first lessons are over.
class TooltipTrigger : public PointerTarget {
public:
	// What the tooltip says when content names no text for it.
	std::string triggerString = "No text set for this :(";

	void clicked(Vec2 point) override;

private:
	void created() override;
	void activateTooltip();

	TextId stringID;
	bool m_helpsInLessons = false;

	FIELDS(TooltipTrigger, triggerString, stringID, m_helpsInLessons)
};
