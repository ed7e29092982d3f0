#pragma once

#include "engine/base/Text.h"

#include <cstdint>
#include <variant>
#include <vector>

// One thing that an event tells: a whole number, a number or a text. Truth values and names of enumerations are texts.
struct AnalyticsParameter {
	using Variant = std::variant<std::int64_t, double, std::string>;

	template<class T> AnalyticsParameter(std::string name, const T& value)
	    : Name(std::move(name)), Value(variant(value)) {}

	std::string Name;
	Variant Value;

private:
	template<class T> static Variant variant(const T& value) {
		if constexpr (std::floating_point<T>)
			return static_cast<double>(value);
		else if constexpr (std::integral<T> && !std::same_as<T, bool>)
			return static_cast<std::int64_t>(value);
		else
			return joined(value);
	}
};

// Notes what the player does in the game, as named events in the AnalyticsFile. Nothing leaves this machine.
class AnalyticsManager {
public:
	// LogFirebaseEvent("mission", {{"id", 12}, {"state", "started"}})
	static void LogFirebaseEvent(const std::string& eventName, const std::vector<AnalyticsParameter>& parameters = {});
};
