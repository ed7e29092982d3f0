/*
 * Checks curves made of keys, each with a time, a value and the slopes before and after it, in
 * their smooth, straight and pointwise forms.
 */
#include "engine/base/Curve.h"

#include <gtest/gtest.h>

TEST(Curve, EasesByDefaultAndKeepsItsEnds) {
	const Curve ease;
	for (const float u : {0.0f, 0.1f, 0.5f, 0.8f, 1.0f}) EXPECT_NEAR(ease(u), 3 * u * u - 2 * u * u * u, 1e-6f);
	EXPECT_EQ(ease(-3), 0);
	EXPECT_EQ(ease(7), 1);
}

TEST(Curve, PassesThroughItsKeysWithTheirSlopes) {
	// The keys are given in the wrong order and still have to be found by their times.
	const Curve curve({{4, 10, -2, 0}, {0, 2, 0, 3}});
	EXPECT_EQ(curve(0), 2);
	EXPECT_EQ(curve(4), 10);
	const float step = 0.001f;
	EXPECT_NEAR((curve(step) - curve(0)) / step, 3, 0.02f);
	EXPECT_NEAR((curve(4) - curve(4 - step)) / step, -2, 0.02f);
}

TEST(Curve, RunsStraightAndJumps) {
	// Two keys at time 1 make a jump, and the later one counts there. At 2, halfway from 20 to 0,
	// the value is 10.
	const Curve curve = Curve::straight({{0, 0}, {1, 10}, {1, 20}, {3, 0}});
	EXPECT_FLOAT_EQ(curve(0.25f), 2.5f);
	EXPECT_EQ(curve(1), 20);
	EXPECT_FLOAT_EQ(curve(2), 10);
	EXPECT_EQ(Curve(std::vector<Curve::Key>())(1), 0);
}

TEST(Curve, PassesThroughPointsWithoutSwingingOver) {
	EXPECT_EQ(Curve::through({{0, 0}, {1, 1}}), Curve());
	const Curve curve = Curve::through({{0, 0}, {1, 8}, {2, 9}, {3, 2}});
	float last = 0;
	// The points rise until time 2, so the curve may not fall before it.
	for (float time = 0; time <= 2; time += 0.01f) {
		EXPECT_GE(curve(time), last);
		last = curve(time);
	}
	EXPECT_FLOAT_EQ(curve(1), 8);
	EXPECT_LE(curve(2.01f), 9);
}
