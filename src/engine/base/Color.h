#pragma once

#include "engine/base/Geometry.h"

#include <optional>
#include <string>
#include <string_view>

// A colour with its opacity, each part from 0 to 1, not multiplied by the opacity.
struct Color {
	float r = 1, g = 1, b = 1, a = 1;

	friend bool operator==(const Color&, const Color&) = default;
	friend Color operator*(Color x, Color y) { return {x.r * y.r, x.g * y.g, x.b * y.b, x.a * y.a}; }
	Color withAlpha(float alpha) const { return {r, g, b, alpha}; }

	// Reads "#RGB", "#RRGGBB" and "#RRGGBBAA", the mark being optional, and the names that rich text knows.
	static std::optional<Color> parse(std::string_view text);
	// The form "#RRGGBBAA".
	std::string text() const;

	static const Color white, black, clear;
};

inline const Color Color::white{1, 1, 1, 1};
inline const Color Color::black{0, 0, 0, 1};
inline const Color Color::clear{0, 0, 0, 0};

inline Color lerp(Color x, Color y, float t) {
	return {lerp(x.r, y.r, t), lerp(x.g, y.g, t), lerp(x.b, y.b, t), lerp(x.a, y.a, t)};
}
