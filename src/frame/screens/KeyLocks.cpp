/*
 * Keeps one list of locks for all owners. Both hold and intercept go by KeyLock::holds, but hold
 * only asks, while intercept also runs the action of the first lock that fits.
 */
#include "frame/screens/KeyLocks.h"

#include "frame/screens/Window.h"

namespace {
struct KeyLock {
	Ref<Component> owner;
	Key key;
	Action<> instead;

	bool holds(Key pressed) const {
		// The owner may be gone while its entry is still in the list.
		if (!owner || key != pressed) return false;
		const Ref<Window> window = owner->object()->findAbove<Window>();
		return !window || window->isOnTop();
	}
};
std::vector<KeyLock> s_keyLocks;
} // namespace

void KeyLocks::add(Component& owner, const std::vector<Key>& keys, const Action<>& instead) {
	// A new call replaces the owner's earlier locks instead of adding to them.
	remove(owner);
	for (const Key key : keys) s_keyLocks.push_back({&owner, key, instead});
}

void KeyLocks::remove(const Component& owner) {
	// Entries whose owners are gone are swept out along with it.
	std::erase_if(s_keyLocks, [&](const KeyLock& lock) { return !lock.owner || lock.owner.get() == &owner; });
}

bool KeyLocks::hold(Key key) {
	return std::ranges::any_of(s_keyLocks, [key](const KeyLock& one) { return one.holds(key); });
}

bool KeyLocks::intercept(Key key) {
	const auto lock = std::ranges::find_if(s_keyLocks, [key](const KeyLock& one) { return one.holds(key); });
	if (lock == s_keyLocks.end()) return false;
	const Action<> instead = lock->instead; // it may change the locks
	instead();
	return true;
}
