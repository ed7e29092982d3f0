#include "engine/draw/WindowPlace.h"

#include <gtest/gtest.h>

#include <ostream>

static bool operator==(const SDL_Rect& one, const SDL_Rect& other) { return SDL_RectEquals(&one, &other); }
static std::ostream& operator<<(std::ostream& out, const SDL_Rect& place) {
	return out << place.x << "," << place.y << " " << place.w << "x" << place.h;
}

namespace {
constexpr SDL_Rect fullHD{0, 0, 1920, 1080}, low{0, 0, 1280, 720}, second{1920, 0, 1280, 720};

// A window on a desktop that moves none by itself.
struct WindowPlaceTest : testing::Test {
	WindowPlace follower;
	SDL_Rect place{500, 250, 1280, 720};

	void look(const std::vector<SDL_Rect>& monitors) {
		for (int i = 0; i < 4; ++i) place = follower.follow(place, monitors, monitors.front());
	}
};
} // namespace

TEST_F(WindowPlaceTest, ComesOntoTheDisplaysAndGoesBack) {
	const SDL_Rect own = place, onSecond{2000, 40, 1000, 600};
	look({fullHD});
	look({{0, 0, 800, 600}});
	EXPECT_EQ(place, (SDL_Rect{0, 0, 800, 600}));
	look({low});
	EXPECT_EQ(place, low) << "as large as it may be";
	look({fullHD});
	EXPECT_EQ(place, own);

	look({fullHD, second});
	place = onSecond;
	look({fullHD, second});
	look({fullHD});
	EXPECT_EQ(place, (SDL_Rect{920, 40, 1000, 600}));
	look({fullHD, second});
	EXPECT_EQ(place, onSecond);
}

TEST_F(WindowPlaceTest, StaysWhereThePlayerOrTheDesktopPutsIt) {
	const SDL_Rect partlyOutside{1500, 250, 1280, 720}, half{0, 0, 960, 1080}, lowHalf{0, 0, 640, 720};
	place = partlyOutside;
	look({fullHD});
	look({fullHD, {0, 1080, 1280, 720}});
	look({fullHD});
	EXPECT_EQ(place, partlyOutside);

	// A desktop that has tiles fits them itself.
	place = half;
	look({fullHD});
	follower.follow(place, {low}, low);
	place = lowHalf;
	look({low});
	EXPECT_EQ(place, lowHalf);
	follower.follow(place, {fullHD}, fullHD);
	place = half;
	look({fullHD});
	EXPECT_EQ(place, half);

	// What has been made smaller by hand keeps its size.
	place = {500, 250, 1280, 720};
	look({fullHD});
	look({low});
	place = {100, 100, 1000, 600};
	look({low});
	look({fullHD});
	EXPECT_EQ(place, (SDL_Rect{100, 100, 1000, 600}));
}
