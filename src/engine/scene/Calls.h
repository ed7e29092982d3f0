#pragma once

#include "engine/scene/Component.h"

#include <vector>

// What happens when a button is pressed or an animation reaches a moment, as authors write it: a list of
// "Class.Operation", "Class.Operation(argument)" or "Path/Class.Operation(argument)". Without a path, the
// component is the nearest of its class, on the object itself or above.
class Calls {
public:
	// A call that was written without an argument gets the given one, such as the text just typed. One whose target
	// is gone is left out; one that fails is logged and the others are still made.
	void operator()(const Argument& argument = {}) const;
	bool empty() const { return m_calls.empty(); }

private:
	friend struct JsonForm<Calls>;
	struct Call {
		std::string text;
		Ref<Referent> target;
		const ClassInfo* targetClass = nullptr;
		const Operation* operation = nullptr;
		Argument argument;
	};
	static Call resolved(JsonReader& reader);

	std::vector<Call> m_calls;
};

template<> struct JsonForm<Calls> {
	static void write(JsonWriter& writer, const Calls& calls);
	// Takes a single call as well as a list.
	static void read(JsonReader& reader, Calls& calls);
	static void copy(const Calls& from, Calls& to, const Copying& copying);
};
