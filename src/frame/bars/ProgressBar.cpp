#include "frame/bars/ProgressBar.h"

#include "core/ZevUtil.h"

#include <cmath>

LISTED(ProgressBar)

void ProgressBar::UpdateBar(float progress, const std::string& text) {
	m_bar->setValue(progress);
	if (!text.empty()) m_text->setText(text);
}

void ProgressBar::UpdateBar(float current, float max, bool /*available*/) {
	ProgressBar::UpdateBar(share(current, max), joined(ZevUtil::displayNumber(static_cast<int>(std::lrint(current))),
	                                                   "/", ZevUtil::displayNumber(static_cast<int>(max))));
}
