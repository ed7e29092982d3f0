#pragma once

#include "engine/application/Input.h"
#include "engine/assets/Lazy.h"
#include "engine/scene/Calls.h"

class Window;

// A key and what it does: `{key: F, press: Loot.CollectAll}`, or `{key: O, opens: SystemMenu}`.
struct Shortcut {
	Key key = Key::None;
	Calls press;
	Lazy<Window> opens; // a global key also closes it again

	FIELDS(Shortcut, key, press, opens)
};

using Shortcuts = std::vector<Shortcut>;
