/*
 * Lists the enabled places in the order of their enabling and looks up the strip for a window's
 * messages.
 */
#include "frame/tooltips/MessagePlace.h"

#include "frame/screens/Window.h"
#include "frame/tooltips/AreaOf.h"

LISTED(MessagePlace)

namespace {
std::vector<Ref<MessagePlace>> s_open; // in the order in which they came
} // namespace

void MessagePlace::enabled() { s_open.push_back(this); }

void MessagePlace::disabled() { std::erase(s_open, Ref<MessagePlace>(this)); }

Rect MessagePlace::in(const Ref<Window>& window, const Object& sheet) {
	constexpr Vec2 usual{900, 80};
	constexpr float margin = 6; // to the edge of the screen
	const Rect screen = sheet.rect();
	Rect place{screen.centre().x - usual.x / 2, screen.y, usual.x, usual.y};
	for (const Ref<MessagePlace>& one : s_open) {
		// There is no break here, so a later match replaces an earlier one.
		if (one->object()->findAbove<Window>() == window) place = areaOf(*one->object(), sheet);
	}
	// The usual strip starts right at the edge and is lifted by 6.
	place.y = std::max(place.y, screen.y + margin);
	return place;
}
