#pragma once

#include "engine/scene/Object.h"

#include <any>
#include <list>

// Subscriptions that end by themselves when a screen is hidden, so that nobody has to take them back:
//
//	WhileShown::listen(m_parent, ExternalTimer::OnTimerTick, this, &QuestBoard::Refresh);
//
// Call it each time the screen is shown; a subscription that is already there is not doubled. The event may be gone
// before the screen is.
class WhileShown : public Component {
public:
	// The screen is the object that is switched off when it closes, or any below that one.
	template<class Source, class Owner, class Operation>
	requires std::is_member_function_pointer_v<Operation>
	static void listen(Ref<Object> screen, Source& event, Owner* owner, Operation operation) {
		event.add(of(*screen).subscription(event, owner, operation));
	}

private:
	// The event takes this for its subscriber, and forgets a subscriber that is gone.
	struct Subscription : Referent {
		Subscription(const void* event, std::any action) : event(event), action(std::move(action)) {}
		template<class Listener> bool is(const void* source, const Listener& listener) const {
			const auto* own = std::any_cast<Listener>(&action);
			return event == source && own && *own == listener;
		}
		std::string described() const override { return "a screen"; }

		const void* event; // only compared
		std::any action;
	};

	template<class... Args> Action<Args...> subscription(const Event<Args...>& event, auto* owner, auto operation) {
		const Action<Args...> action(owner, operation);
		m_subscriptions.remove_if([&](const Subscription& other) { return other.is(&event, action); });
		const auto whenShown = [this, action](const Args&... arguments) {
			if (isLive()) action(arguments...);
		};
		return {&m_subscriptions.emplace_back(&event, action), whenShown};
	}
	static WhileShown& of(Object& screen);
	void disabled() override { m_subscriptions.clear(); }

	std::list<Subscription> m_subscriptions;

	FIELDS(WhileShown)
};
