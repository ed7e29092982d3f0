#pragma once

#include "engine/base/Log.h"
#include "engine/base/Ref.h"

#include <exception>
#include <functional>

// Tells a component what the player does with it. What goes wrong there is logged, and the frame goes on.
template<class Target> void tell(Ref<Target> target, auto hook, const auto&... arguments) {
	if (!target) return;
	try {
		std::invoke(hook, *target, arguments...);
	} catch (const std::exception& error) {
		Log::error(target ? target->described() : "something that is gone", " failed when touched: ", error.what());
	}
}
