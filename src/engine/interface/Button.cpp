/*
 * Sends a press to the latest override that is left or, without one, to OnClick.
 */
#include "engine/interface/Button.h"

LISTED(Button)

void Button::press() {
	if (!isInteractable()) return;
	std::erase_if(m_overrides, [](const Action<>& action) { return !action; });
	if (m_overrides.empty()) return OnClick();
	const Action<> latest = m_overrides.back(); // it may remove itself
	latest();
}

void Button::addOverride(Action<> action) {
	// Adding one again moves it to the end, where it counts as the latest.
	removeOverride(action);
	m_overrides.push_back(std::move(action));
}
