/*
 * Follows a colour name from entry to entry until it reaches "#rrggbb" or "none". Entries win over
 * derived shades; a name without one that ends in -dark or -light is mixed from the value of its
 * stem, so "red-dark-light" needs only "red".
 */
#include "art/Palette.h"

#include "engine/base/Color.h"
#include "engine/base/Text.h"

#include <stdexcept>

namespace {

// Shades are warm, so that they sit well beside the brown outlines.
const Color shade{0.84f, 0.77f, 0.74f};
const Color shine{1, 0.97f, 0.87f};
constexpr float shineStrength = 0.42f;
constexpr int mostSteps = 50; // from a name to its colour

std::string text(Color colour) { return colour.text().substr(0, 7); }

} // namespace

std::string Palette::value(const std::string& name, int steps) const {
	if (name == "none") return name;
	if (name.starts_with('#')) {
		if (!Color::parse(name)) throw std::runtime_error(joined("\"", name, "\" is no colour"));
		return name;
	}
	// Each hop, by entry or by ending, adds a step, so entries that name each other throw at step
	// 51 instead of recursing without end.
	if (steps > mostSteps) throw std::runtime_error(joined("the colour \"", name, "\" is made of itself"));
	const auto found = m_colours.find(name);
	if (found != m_colours.end()) return value(found->second, steps + 1);

	const auto dash = name.rfind('-');
	const std::string kind = dash == name.npos ? "" : name.substr(dash);
	if (kind != "-dark" && kind != "-light") throw std::runtime_error(joined("there is no colour \"", name, "\""));
	const Color base = Color::parse(value(name.substr(0, dash), steps + 1)).value();
	return text(kind == "-dark" ? base * shade : lerp(base, shine, shineStrength));
}
