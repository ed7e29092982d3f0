#pragma once

#include "engine/interface/Label.h"
#include "engine/interface/Slider.h"

// A bar that fills up towards a goal, with a text on it.
class ProgressBar : public Component {
public:
	// From 0 to 1. An empty text leaves the old one.
	virtual void UpdateBar(float progress, const std::string& text);
	// Says how much it is, out of how much. Available is what the player may have already, whatever the progress.
	virtual void UpdateBar(float current, float max, bool available);

protected:
	static float share(float current, float max) { return max > 0 ? current / max : 0; }

private:
	Ref<Slider> m_bar;
	Ref<Label> m_text;

	FIELDS(ProgressBar, m_bar, m_text)
};
