#include "frame/bars/ProgressBar.h"

#include <cmath>

LISTED(ProgressBar)

void ProgressBar::UpdateBar(float progress, const std::string& text) {
	m_bar->setValue(progress);
	if (!text.empty()) m_text->setText(text);
}

void ProgressBar::UpdateBar(float current, float max, bool /*available*/) {
	ProgressBar::UpdateBar(share(current, max), joined(std::lrint(current), "/", max));
}
