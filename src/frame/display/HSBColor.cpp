/*
 * Converts colours between RGB and HSB and blends them by hue.
 */
#include "frame/display/HSBColor.h"

HSBColor::HSBColor(Color color) : a(color.a) {
	const float most = std::max({color.r, color.g, color.b}), least = std::min({color.r, color.g, color.b});
	// Black keeps hue and saturation at 0, which also avoids a division by zero.
	if (most <= 0) return;
	b = most;
	s = (most - least) / most;
	if (most == least) return;
	const float sixth = 1 / (6 * (most - least));
	if (color.g == most) {
		// Each channel's hue lies a third of the circle on. Orange (1, 0.5, 0) takes the last
		// branch: 0.5 / 6 gives about 0.083.
		h = 1 / 3.0f + (color.b - color.r) * sixth;
	} else if (color.b == most) {
		h = 2 / 3.0f + (color.r - color.g) * sixth;
	} else {
		h = (color.g - color.b) * sixth;
		if (h < 0) h += 1;
	}
}

Color HSBColor::ToColor() const {
	// A channel is full for a third of the circle around its own hue, and gone for the third opposite.
	const auto channel = [this](float ownHue) {
		// The distance round the circle in sixths, from 0 to 3. For that orange, green is 1.5 away
		// and comes out as 0.5.
		const float away = std::abs(std::remainder(h - ownHue, 1.0f)) * 6;
		return clamp01(b * (1 - s * clamp01(away - 1)));
	};
	return {channel(0), channel(1 / 3.0f), channel(2 / 3.0f), a};
}

HSBColor HSBColor::Lerp(HSBColor a, HSBColor b, float t) {
	t = clamp01(t);
	HSBColor between(a.h, a.s, lerp(a.b, b.b, t), lerp(a.a, b.a, t));
	if (a.b == 0) {
		between.h = b.h;
		between.s = b.s;
	} else if (b.b != 0) {
		between.s = lerp(a.s, b.s, t);
		if (a.s == 0) {
			between.h = b.h;
		} else if (b.s != 0) {
			// From 0.9 to 0.1 the step is +0.2, not -0.8; at t = 0.75 that makes 1.05, which the
			// next line brings back to 0.05.
			between.h = a.h + std::remainder(b.h - a.h, 1.0f) * t;
			between.h -= std::floor(between.h);
		}
	}
	return between;
}
