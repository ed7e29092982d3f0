/*
 * Lends each living object a slot in one table, and a handle finds its object by slot and
 * generation. Retiring raises the generation, so handles to {5, 0} read as empty even when a new
 * object gets {5, 1}. Freed slots are reused, the latest first.
 */
#include "engine/base/Ref.h"

#include "engine/base/CallStack.h"
#include "engine/base/Text.h"

#include <vector>

namespace {
struct Slot {
	Referent* target = nullptr;
	std::uint32_t generation = 0;
};

// Never destroyed: static objects may hold handles until the very end of the program.
struct Table {
	std::vector<Slot> slots{Slot{}}; // slot 0 is every empty handle's
	std::vector<std::uint32_t> free;
};
Table& table() {
	static Table& table = *new Table;
	return table;
}
} // namespace

// Kept out of line so that the return address lies in the function that used the handle.
[[gnu::noinline]] void EmptyHandle::raise() {
	throw EmptyHandle(joined("an empty handle was used in ", functionAt(__builtin_return_address(0))));
}

Referent::Referent() {
	auto& [slots, free] = table();
	if (free.empty()) {
		free.push_back(static_cast<std::uint32_t>(slots.size()));
		slots.emplace_back();
	}
	const std::uint32_t slot = free.back();
	free.pop_back();
	slots[slot].target = this;
	m_place = {slot, slots[slot].generation};
}

Referent::~Referent() { retire(); }

void Referent::retire() {
	if (m_place.slot == 0) return;
	Slot& slot = table().slots[m_place.slot];
	slot.target = nullptr;
	++slot.generation;
	table().free.push_back(m_place.slot);
	// Makes a second retire, such as the destructor's, do nothing.
	m_place = {};
}

Referent* Referent::at(Place place) {
	const Slot& slot = table().slots[place.slot];
	return slot.generation == place.generation ? slot.target : nullptr;
}
