/*
 * Checks colours on their way to hue, saturation and brightness and back, and the blending between
 * two of them. Hue is a share of a full turn, so the tests multiply it by 360 to speak in degrees.
 */
#include "frame/display/HSBColor.h"

#include <gtest/gtest.h>

namespace {
void expectNear(Color actual, Color expected) {
	EXPECT_NEAR(actual.r, expected.r, 1e-5f) << actual.text();
	EXPECT_NEAR(actual.g, expected.g, 1e-5f) << actual.text();
	EXPECT_NEAR(actual.b, expected.b, 1e-5f) << actual.text();
	// Alpha takes no part in the conversion, so it has to come back exactly.
	EXPECT_EQ(actual.a, expected.a);
}
} // namespace

TEST(HSBColor, EveryHueComesBack) {
	// Grey and black have no hue of their own; 0 is expected for them.
	const std::pair<Color, float> colors[] = {{{1, 0, 0, 0.5f}, 0},      {{1, 0.5f, 0}, 30},   {{0.5f, 0.5f, 0}, 60},
	                                          {{0.2f, 0.8f, 0.2f}, 120}, {{0, 1, 0.5f}, 150},  {{0, 0.5f, 1}, 210},
	                                          {{0, 0, 1}, 240},          {{0.5f, 0, 1}, 270},  {{1, 0.2f, 0.6f}, 330},
	                                          {{0.4f, 0.4f, 0.4f}, 0},   {{0, 0, 0, 0.25f}, 0}};
	for (const auto& [color, degrees] : colors) {
		const HSBColor converted(color);
		EXPECT_NEAR(converted.h * 360, degrees, 1e-3f) << color.text();
		expectNear(converted.ToColor(), color);
	}
}

TEST(HSBColor, FadesTheShorterWayAndKeepsHueBesideBlackAndGrey) {
	const HSBColor red(0, 1, 1), black(0, 0, 0), grey(0, 0, 0.5f);
	// The remainder lies between -180 and 180, so a hue just below 360 also counts as near 0.
	const auto hue = [](HSBColor a, HSBColor b) { return std::remainder(HSBColor::Lerp(a, b, 0.5f).h * 360, 360.0f); };
	// A plain average of 350 and 10 would be 180, on the far side of the circle.
	EXPECT_NEAR(hue({350 / 360.0f, 1, 1}, {10 / 360.0f, 1, 1}), 0, 1e-3f);
	EXPECT_NEAR(hue({20 / 360.0f, 1, 1}, {340 / 360.0f, 1, 1}), 0, 1e-3f);
	// Grey takes over the other hue: 0.3 of a turn is 108 degrees.
	EXPECT_NEAR(hue(grey, {0.3f, 1, 1}), 108, 1e-3f);
	// Black must take over red's saturation too. Blending it from 0 would give a washed-out 0.25,
	// 0.1875, 0.1875.
	expectNear(HSBColor::Lerp(black, red, 0.25f).ToColor(), {0.25f, 0, 0});
	expectNear(HSBColor::Lerp(red, black, 0.75f).ToColor(), {0.25f, 0, 0});
}
