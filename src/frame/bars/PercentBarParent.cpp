/*
 * Sets each bar's text at once and then grows the bar over several frames in a task. The height of
 * a full bar is measured from the first bar in hidePercentBar(), while m_height is still negative.
 * That call therefore has to come before the first setPercent(), unless the field already holds a
 * height.
 */
#include "frame/bars/PercentBarParent.h"

#include "core/ZevUtil.h"
#include "engine/scene/Time.h"
#include "frame/bars/PercentBar.h"

#include <cmath>

LISTED(PercentBarParent)

void PercentBarParent::setPercent(float percent, float collectedStat, int index) {
	setVisabilityForBar(index, percent != -1);
	if (percent == -1) return;
	const Ref<PercentBar> bar = m_bars.at(index);
	const bool isWhole = collectedStat == std::floor(collectedStat);
	bar->setText(isWhole ? ZevUtil::displayNumber(static_cast<int>(collectedStat)) : joined(collectedStat));
	start(raise(bar->getBar(), std::clamp(percent, 0.f, 1.f) * m_height));
}

void PercentBarParent::setVisabilityForBar(int index, bool visible) { m_bars.at(index)->setVisability(visible); }

void PercentBarParent::showPercentBar() {
	for (const Ref<PercentBar>& bar : m_bars) bar->showPercentBar();
}

void PercentBarParent::hidePercentBar() {
	// A task that is still growing a bar would resize it again after it was emptied.
	stopTasks();
	if (m_height < 0) m_height = m_bars.front()->getBar()->size().y;
	for (const Ref<PercentBar>& bar : m_bars) bar->hidePercentBar();
}

Task PercentBarParent::raise(Ref<Object> bar, float height) {
	const float width = bar->size().x;
	for (float elapsed = 0; elapsed < amountChangeDuration; elapsed += static_cast<float>(Time::frame())) {
		bar->setSize({width, std::floor(height * amountChangeSpeed(elapsed / amountChangeDuration))});
		co_await nextFrame();
	}
	// Sets the exact height, whatever value the curve ended on.
	bar->setSize({width, height});
}
