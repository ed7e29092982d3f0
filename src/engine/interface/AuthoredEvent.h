#pragma once

#include "engine/scene/Calls.h"

#include <memory>

// An event of a control: content says what it calls, and code may add to that.
template<class... Args> class AuthoredEvent {
public:
	void add(Action<Args...> action) { m_state->added.add(std::move(action)); }
	template<class Owner, class Operation> void add(Owner* owner, Operation operation) {
		m_state->added.add(owner, operation);
	}

	void operator()(const Args&... args) const {
		const std::shared_ptr<State> state = m_state; // the control may be gone before all have heard
		state->authored(argument(args...));
		state->added(args...);
	}

private:
	friend struct JsonForm<AuthoredEvent>;
	struct State {
		Calls authored;
		Event<Args...> added;
	};

	static Argument argument() { return {}; }
	static Argument argument(bool value) { return value; }
	static Argument argument(float value) { return static_cast<double>(value); }
	static Argument argument(const std::string& value) { return value; }

	std::shared_ptr<State> m_state = std::make_shared<State>();
};

template<class... Args> struct JsonForm<AuthoredEvent<Args...>> {
	using Type = AuthoredEvent<Args...>;
	static void write(JsonWriter& writer, const Type& event) { writeValue(writer, event.m_state->authored); }
	static void read(JsonReader& reader, Type& event) { readValue(reader, event.m_state->authored); }
	// A copied control has an event of its own, without what code added to the original's.
	static void copy(const Type& from, Type& to, const Copying& copying) {
		to = Type();
		copyValue(from.m_state->authored, to.m_state->authored, copying);
	}
};
