/*
 * Puts a share on the slider and a text on the label; the version with two amounts works out both
 * and hands them to the other.
 */
#include "frame/bars/ProgressBar.h"

#include "core/ZevUtil.h"

#include <cmath>

LISTED(ProgressBar)

void ProgressBar::UpdateBar(float progress, const std::string& text) {
	m_bar->setValue(progress);
	if (!text.empty()) m_text->setText(text);
}

void ProgressBar::UpdateBar(float current, float max, bool /*available*/) {
	const bool isWhole = max == std::floor(max);
	const std::string most = isWhole ? ZevUtil::displayNumber(static_cast<int>(max)) : joined(max);
	// Named with its class, so that an override of the text version in a subclass is not called
	// from here.
	ProgressBar::UpdateBar(share(current, max),
	                       joined(ZevUtil::displayNumber(static_cast<int>(std::lrint(current))), "/", most));
}
