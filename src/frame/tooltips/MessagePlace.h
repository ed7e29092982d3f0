#pragma once

#include "engine/scene/Object.h"

class Window;

// The strip in which a window's messages stand. Nothing else of the window is there. What only shows at times, and
// would cover it, brings one of its own, since the last to open counts.
class MessagePlace : public Component {
public:
	// In the coordinates of the screen's sheet. A window without one has the middle of the screen's lower edge.
	static Rect in(const Ref<Window>& window, const Object& sheet);

private:
	void enabled() override;
	void disabled() override;

	FIELDS(MessagePlace)
};
