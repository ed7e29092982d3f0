#pragma once

#include "engine/base/Log.h"
#include "engine/base/Ref.h"

#include <algorithm>
#include <array>
#include <cstring>
#include <exception>
#include <functional>
#include <vector>

// Something to be called later: an object together with one of its operations. Once the object is gone, calling
// does nothing. Two actions are equal when both object and operation are. One made from a lambda that belongs to an
// object or holds something equals none, not even its own copy.
template<class... Args> class Action {
public:
	Action() = default;
	Action(std::nullptr_t) {}

	// A member function, which may take the arguments or leave them all out.
	template<std::derived_from<Referent> Owner, class Operation>
	requires std::is_member_function_pointer_v<Operation> Action(Owner* owner, Operation operation)
	    : m_owner(static_cast<Referent*>(owner)), m_owned(true) {
		static_assert(sizeof operation <= sizeof m_operation);
		std::memcpy(m_operation.data(), &operation, sizeof operation);
		m_call = [owner, operation](const Args&... args) {
			if constexpr (std::invocable<Operation, Owner&, Args...>) {
				std::invoke(operation, *owner, args...);
			} else {
				std::invoke(operation, *owner);
			}
		};
	}
	template<std::derived_from<Referent> Owner, class Function>
	requires std::invocable<Function, Args...> Action(Owner* owner, Function function)
	    : m_owner(static_cast<Referent*>(owner)), m_owned(true), m_call(std::move(function)) {}
	// Without an owner: a plain function, or a lambda that holds nothing that can die.
	template<class Function>
	requires std::invocable<Function, Args...> Action(Function function) : m_call(std::move(function)) {
		if constexpr (std::convertible_to<Function, void (*)(Args...)>) {
			void (*plain)(Args...) = function;
			std::memcpy(m_operation.data(), &plain, sizeof plain);
		}
	}

	void operator()(const Args&... args) const {
		if (*this) m_call(args...);
	}
	explicit operator bool() const { return m_call && (!m_owned || m_owner); }

	friend bool operator==(const Action& a, const Action& b) {
		return a.m_owner == b.m_owner && a.m_operation == b.m_operation && a.m_operation != Bytes{};
	}

	std::string described() const { return m_owner ? m_owner->described() : "a function"; }

private:
	using Bytes = std::array<char, 16>;

	Ref<Referent> m_owner;
	bool m_owned = false;
	Bytes m_operation{};
	std::function<void(const Args&...)> m_call;
};

// Something that happens, told at once to everyone who subscribed, in the order in which they did. Delivery goes
// over the list as it stood when it began. A subscriber that is gone is dropped; one that fails is logged and
// the others still hear of it.
template<class... Args> class Event {
public:
	Event() = default;
	// Subscriptions stay with the original.
	Event(const Event&) {}
	Event& operator=(const Event&) { return *this; }

	void add(Action<Args...> action) {
		// An event that is seldom raised would otherwise keep everyone who ever subscribed.
		dropGone();
		m_actions.push_back(std::move(action));
	}
	template<class Owner, class Operation> void add(Owner* owner, Operation operation) {
		add(Action<Args...>(owner, operation));
	}

	// Takes away the latest equal subscription; without one nothing happens.
	void remove(const Action<Args...>& action) {
		const auto latest = std::find(m_actions.rbegin(), m_actions.rend(), action);
		if (latest != m_actions.rend()) m_actions.erase(std::next(latest).base());
	}
	template<class Owner, class Operation> void remove(Owner* owner, Operation operation) {
		remove(Action<Args...>(owner, operation));
	}
	void removeAll() { m_actions.clear(); }
	bool has(const Action<Args...>& action) const { return std::ranges::find(m_actions, action) != m_actions.end(); }

	void operator()(const Args&... args) {
		dropGone();
		const std::vector<Action<Args...>> snapshot = m_actions;
		for (const auto& action : snapshot) {
			try {
				action(args...);
			} catch (const std::exception& error) {
				Log::error(action.described(), " failed as a listener: ", error.what());
			}
		}
	}

	bool empty() const {
		return std::none_of(m_actions.begin(), m_actions.end(), [](const auto& action) { return bool(action); });
	}

private:
	void dropGone() {
		std::erase_if(m_actions, [](const auto& action) { return !action; });
	}

	std::vector<Action<Args...>> m_actions;
};
