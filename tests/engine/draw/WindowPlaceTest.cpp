/*
 * Checks where a window goes when displays come and go, and how small it may be made. A case keeps
 * one follower, the window's place and the displays last known, and hands old and new displays
 * over together through change(). Between changes a case may write the place itself, as a player
 * who moves the window would.
 */
#include "engine/draw/WindowPlace.h"

#include <gtest/gtest.h>

#include <ostream>
#include <utility>

// Both operators stay in the global namespace, where SDL_Rect lives, because argument-dependent
// lookup from inside GoogleTest searches there.
static bool operator==(const SDL_Rect& one, const SDL_Rect& other) { return SDL_RectEquals(&one, &other); }
static std::ostream& operator<<(std::ostream& out, const SDL_Rect& place) {
	return out << place.x << "," << place.y << " " << place.w << "x" << place.h;
}

namespace {
constexpr SDL_Rect fullHD{0, 0, 1920, 1080}, low{0, 0, 1280, 720}, second{1920, 0, 1280, 720};

struct WindowPlaceTest : testing::Test {
	WindowPlace follower;
	SDL_Rect place{500, 250, 1280, 720};
	Monitors before{fullHD};

	void change(const Monitors& monitors) {
		place = follower.follow(place, std::exchange(before, monitors), monitors, monitors.front());
	}
};
} // namespace

TEST_F(WindowPlaceTest, ComesOntoTheDisplaysAndGoesBack) {
	const SDL_Rect own = place, onSecond{2000, 40, 1000, 600};
	change({{0, 0, 800, 600}});
	EXPECT_EQ(place, (SDL_Rect{0, 0, 800, 600}));
	change({low});
	EXPECT_EQ(place, low) << "as large as it may be";
	change({fullHD, second});
	EXPECT_EQ(place, own);

	place = onSecond;
	change({fullHD});
	// 1920 - 1000 = 920 is the furthest right at which the whole width still fits.
	EXPECT_EQ(place, (SDL_Rect{920, 40, 1000, 600}));
	change({fullHD, second});
	EXPECT_EQ(place, onSecond);
}

TEST_F(WindowPlaceTest, StaysWhereThePlayerOrTheDesktopPutsIt) {
	const SDL_Rect partlyOutside{1500, 250, 1280, 720}, smaller{100, 100, 1000, 600};
	place = partlyOutside;
	change({fullHD, {0, 1080, 1280, 720}});
	change({fullHD});
	EXPECT_EQ(place, partlyOutside);

	change({low});
	place = smaller;
	change({fullHD});
	EXPECT_EQ(place, smaller);
}

TEST(WindowPlace, TheSmallestSizeMakesNoWindowGrow) {
	const auto smallest = [](SDL_Point size, const Monitors& monitors) {
		const SDL_Point smallest = WindowPlace::smallest(size, monitors);
		return std::pair(smallest.x, smallest.y);
	};
	EXPECT_EQ(smallest({1280, 720}, {fullHD}), std::pair(940, 540));
	// This is below the 940 by 540 of the case above already, so the size itself is the limit.
	EXPECT_EQ(smallest({800, 500}, {fullHD}), std::pair(800, 500));
	EXPECT_EQ(smallest({1280, 720}, {fullHD, low}), std::pair(640, 360)) << "beside another window";
}
