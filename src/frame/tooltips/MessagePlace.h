#pragma once

#include "engine/scene/Object.h"

class Window;

// Where the messages of the window stand that it lies in: on its lower edge, and as wide as it is. Nothing else is
// there.
class MessagePlace : public Component {
public:
	// In the coordinates of the screen's sheet. A window without a place of its own has the middle of the lower edge.
	static Rect in(const Ref<Window>& window, const Object& sheet);

private:
	void enabled() override { s_open.push_back(this); }
	void disabled() override { std::erase(s_open, this); }

	static inline std::vector<MessagePlace*> s_open;

	FIELDS(MessagePlace)
};
