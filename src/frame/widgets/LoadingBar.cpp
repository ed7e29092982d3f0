/*
 * Raises the fill from 0 to 1 in a coroutine, by the time of each frame.
 */
#include "frame/widgets/LoadingBar.h"

#include "engine/scene/Time.h"

LISTED(LoadingBar)

void LoadingBar::StartLoading() {
	// Without this, an earlier run would go on writing its own fill amount beside the new one.
	if (m_filling) m_filling->stop();
	m_filling = start(Fill());
}

Task LoadingBar::Fill() {
	for (double time = 0; time < 6; time += Time::frame()) {
		fillImage->setFillAmount(static_cast<float>(time / 6));
		co_await nextFrame();
	}
	// The loop ends before it writes a full bar, as its values stay below 1.
	fillImage->setFillAmount(1);
}
