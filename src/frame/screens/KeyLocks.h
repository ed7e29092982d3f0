#pragma once

#include "engine/application/Input.h"
#include "engine/scene/Component.h"

// Keys that are kept from what they usually do, as a button is by an override. A lock lasts no longer than its owner,
// and one whose owner lies in a window only holds while that window is on top.
class KeyLocks {
public:
	static void add(Component& owner, const std::vector<Key>& keys, const Action<>& instead);
	static void remove(const Component& owner);
	// Whether something else would answer the key now.
	static bool hold(Key key);
	// True when a lock has answered the key.
	static bool intercept(Key key);
};
