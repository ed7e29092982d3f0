#pragma once

#include "engine/base/Text.h"

#include <cstdint>
#include <variant>
#include <vector>

// One thing that an event tells: a whole number, a number or a text. Truth values and names of enumerations are texts.
struct AnalyticsParameter {
	template<class T> AnalyticsParameter(std::string name, const T& value) : Name(std::move(name)) {
		if constexpr (std::floating_point<T>) {
			Value = static_cast<double>(value);
		} else if constexpr (std::integral<T> && !std::same_as<T, bool>) {
			Value = static_cast<std::int64_t>(value);
		} else {
			Value = joined(value);
		}
	}

	std::string Name;
	std::variant<std::int64_t, double, std::string> Value;
};

// Tells the makers of the game what players do in it. Nothing leaves this machine: events go to the log.
class AnalyticsManager {
public:
	// LogFirebaseEvent("mission", {{"id", 12}, {"state", "started"}})
	static void LogFirebaseEvent(const std::string& eventName, const std::vector<AnalyticsParameter>& parameters = {});
};
