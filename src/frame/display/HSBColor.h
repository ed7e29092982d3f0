#pragma once

#include "engine/base/Color.h"
#include "engine/base/Text.h"

// A colour by its hue, saturation and brightness, each from 0 to 1, to fade from one to another through the hues that
// lie between them rather than through grey.
struct HSBColor {
	float h = 0, s = 0, b = 0, a = 1;

	HSBColor(float h, float s, float b, float a = 1) : h(h), s(s), b(b), a(a) {}
	explicit HSBColor(Color color);
	Color ToColor() const;
	std::string ToString() const { return joined("H:", h, " S:", s, " B:", b); }

	// Goes the shorter way round. Grey and black take on the other colour's hue.
	static HSBColor Lerp(HSBColor a, HSBColor b, float t);
};
