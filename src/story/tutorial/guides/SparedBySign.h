#pragma once

#include "engine/scene/Component.h"

// What the tutorial's sign never covers, whatever it points at in the same window: such as the buttons beside a list,
// whose cards can't name them.
class SparedBySign : public Component {
	FIELDS(SparedBySign)
};
