/*
 * Builds small scenes, draws them into a screen in memory and checks the colours at points of the
 * world or the number of draw calls. A test changes the scene, calls draw and only then reads,
 * since the screen keeps its picture until the next draw. The world, its main camera and the
 * painter's waiting are shared by all tests, so the fixture sets them up and puts them back. Where
 * sprites are painted in the background on purpose, the test turns the waiting off itself.
 */
#include "engine/draw/Renderer.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Screen.h"
#include "engine/draw/SortingGroup.h"
#include "engine/draw/SpriteMask.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/World.h"

#include <gtest/gtest.h>

#include <thread>

namespace {
// A square of one colour. Size 100 is one unit of the world, so a sprite scaled by 3 and 2 just
// fills the screen.
Sprite plain(const char* color, int size = 100) {
	return Sprite(joined("<svg viewBox='0 0 ", size, " ", size, "'><rect width='", size, "' height='", size, "' fill='",
	                     color, "'/></svg>"));
}

// A screen of 300 by 200 pixels that shows 3 by 2 units, its centre being the world's.
class RendererTest : public testing::Test {
protected:
	RendererTest() : screen("test", 300, 200, Screen::Place::Memory), renderer(screen) {
		World::clear();
		const auto camera = Object::make("Camera")->add<Camera>();
		// Half the height in units: 2 units on 200 pixels make 100 pixels a unit.
		camera->setOrthographicSize(1);
		camera->setBackgroundColor(Color::white);
		Painter::setWaits(true); // each picture is whole
	}
	~RendererTest() override {
		Painter::setWaits(false);
		World::clear();
	}

	Ref<SpriteRenderer> show(Sprite& sprite, Vec2 at = {}, Ref<Object> parent = {}) {
		const auto renderer = Object::make("Sprite", parent)->add<SpriteRenderer>();
		renderer->setSprite(sprite);
		renderer->object()->setLocalPosition(at);
		return renderer;
	}

	// The colour at a point of the world, as "#RRGGBB".
	std::string at(Vec2 point) {
		// Rounding down finds the pixel that contains the point: x = 0.25 is 150 + 25, pixel 175.
		const Vec2 pixel = Camera::main()->worldToScreen(point);
		return text(screen.picture({std::floor(pixel.x), std::floor(pixel.y), 1, 1}).at(0, 0));
	}
	static std::string text(Pixel pixel) {
		// Alpha is left out: the text is cut after "#" and six digits.
		return Color{pixel.r / 255.0f, pixel.g / 255.0f, pixel.b / 255.0f, 1}.text().substr(0, 7);
	}

	// Declared before the renderer, which is constructed with it.
	Screen screen;
	Renderer renderer;
	Sprite red = plain("#f00"), green = plain("#0f0"), blue = plain("#00f");
};

// Shows nothing of what is below it outside of a square around it.
class TestWindow : public Visual {
	void surround(Surroundings& surroundings) override {
		// The square is half a unit wide, from -0.25 to 0.25, and moves and turns with the object.
		surroundings.clipTo(object()->placement(), Rect::around({}, {0.5f, 0.5f}));
	}
	FIELDS(TestWindow)
};
LISTED(TestWindow)

// Takes long to draw.
class TestDelay : public Graphic {
	// Holds up the drawing, which gives sprites that are painted meanwhile the time to get ready.
	void draw(Batcher& /*batcher*/) override { std::this_thread::sleep_for(std::chrono::milliseconds(30)); }
	Rect area() const override { return {0, 0, 1, 1}; }
	FIELDS(TestDelay)
};
LISTED(TestDelay)
} // namespace

TEST_F(RendererTest, sortsByLayerThenOrderThenPlaceInTheTree) {
	const auto first = show(red), second = show(green), third = show(blue);
	// All three sprites lie on the same spot, so the colour there tells which is in front.
	const auto front = [&] {
		renderer.draw();
		return at({0, 0});
	};
	EXPECT_EQ(front(), "#0000FF");
	first->object()->setLastSibling();
	EXPECT_EQ(front(), "#FF0000");
	second->setOrder(1);
	EXPECT_EQ(front(), "#00FF00");
	third->setSortingLayer(SortingLayer::UICat);
	EXPECT_EQ(front(), "#0000FF");
	third->setSortingLayer(SortingLayer::Default);
	EXPECT_EQ(front(), "#00FF00");
	second->object()->setActive(false);
	// First and third now have equal layers and orders, so the place in the tree decides, and
	// first was made the last sibling.
	EXPECT_EQ(front(), "#FF0000");
	first->setEnabled(false);
	EXPECT_EQ(front(), "#0000FF");
}

TEST_F(RendererTest, sortsAGroupAsOneThing) {
	const Ref<Object> figure = Object::make("Figure");
	const auto group = figure->add<SortingGroup>();
	// The 100 counts only inside the group. Outside, the group has its own order, equal to that of
	// the green sprite, which comes later in the tree.
	show(red, {}, figure)->setOrder(100);
	const auto other = show(green);
	renderer.draw();
	EXPECT_EQ(at({0, 0}), "#00FF00");
	group->setOrder(1);
	// The group's order lifts both of its sprites above the green one, and between them 100 beats
	// 99 although blue comes later.
	show(blue, {}, figure)->setOrder(99);
	renderer.draw();
	EXPECT_EQ(at({0, 0}), "#FF0000");
	other->setSortingLayer(SortingLayer::UI);
	renderer.draw();
	EXPECT_EQ(at({0, 0}), "#00FF00");
}

TEST_F(RendererTest, cutsTurnedFiguresAtTheWindowsAroundThem) {
	const Ref<Object> outer = Object::make("Outer"), inner = Object::make("Inner", outer);
	outer->add<TestWindow>();
	inner->add<TestWindow>();
	inner->setLocalPosition({0.25f, 0.25f});
	const auto figure = show(red, {}, inner);
	// Even when turned, the red square covers all within half a unit of its centre at (0.25,
	// 0.25), so at the points below it is the windows that cut.
	figure->object()->setLocalAngles({0, 0, 30});
	renderer.draw();
	// What both windows leave open reaches from (0, 0) to (0.25, 0.25).
	EXPECT_EQ(at({0.01f, 0.01f}), "#FF0000");
	EXPECT_EQ(at({0.24f, 0.24f}), "#FF0000");
	EXPECT_EQ(at({-0.01f, 0.1f}), "#FFFFFF");
	EXPECT_EQ(at({0.1f, 0.26f}), "#FFFFFF");
	// The inner window turns along, and its centre moves to about (0, 0.35). What both leave open
	// now stands on its corner, from (0, 0) up to there, so (0.1, 0.05), open before, is outside.
	outer->setLocalAngles({0, 0, 45});
	renderer.draw();
	EXPECT_EQ(at({0, 0.3f}), "#FF0000");
	EXPECT_EQ(at({0.1f, 0.05f}), "#FFFFFF");
}

TEST_F(RendererTest, showsMaskedFiguresInsideMasksOfTheirLayerOnly) {
	show(red)->setMasked(true);
	renderer.draw();
	EXPECT_EQ(at({0, 0}), "#FFFFFF");

	const Ref<Object> place = Object::make("Mask");
	const auto mask = place->add<SpriteMask>();
	mask->setSprite(blue);
	// The mask reaches from 0 to 1 and the figure from -0.5 to 0.5, which leaves 0 to 0.5 to be
	// seen. White at 0.75 also shows that the mask doesn't paint its own blue.
	place->setLocalPosition({0.5f, 0});
	renderer.draw();
	EXPECT_EQ(at({0.25f, 0}), "#FF0000");
	EXPECT_EQ(at({-0.25f, 0}), "#FFFFFF");
	EXPECT_EQ(at({0.75f, 0}), "#FFFFFF");
	// The figure is still in the default layer, which this range leaves out, so it has no mask
	// again.
	mask->setLayers(SortingLayer::UI, SortingLayer::UICat);
	renderer.draw();
	EXPECT_EQ(at({0.25f, 0}), "#FFFFFF");
}

TEST_F(RendererTest, leavesNoFringesAndNoSeams) {
	// Edges between equal colours must not show, however the sprites are turned, scaled or placed.
	Sprite disc("<svg viewBox='0 0 100 100'><circle cx='50' cy='50' r='45' fill='#fff'/></svg>");
	// 37 pixels are 0.37 units, the same as the step between the tiles below, so they touch
	// without overlapping.
	Sprite tile = plain("#fff", 37);
	for (int i = 0; i < 8; ++i) {
		const auto figure = show(disc, {-1 + i * 0.3f, 0.3f});
		figure->object()->setLocalAngles({0, 0, i * 17.0f});
		figure->object()->setLocalScale({0.3f + i * 0.13f, 0.4f, 1});
		show(tile, {-1 + i * 0.37f, -0.3f});
	}
	// Everything in front is white, so any gap or soft edge lets some black through and counts as
	// spoiled.
	Camera::main()->setBackgroundColor(Color::black);
	const auto paper = show(blue, {0, 0.3f});
	paper->setSprite(tile);
	paper->setMode(SpriteRenderer::Mode::Tiled);
	paper->setSize({4, 1});
	paper->object()->setFirstSibling();
	renderer.draw();
	const auto spoiled = [&](Rect part) {
		const Picture picture = screen.picture(part);
		return std::count_if(picture.pixels(), picture.pixels() + picture.width() * picture.height(), [](Pixel pixel) {
			return pixel != Pixel{255, 255, 255, 255};
		});
	};
	// Rows count from the bottom: these are the heights 0 to 0.6, where the discs lie on the tiled
	// paper. The next part lies within the row of single tiles.
	EXPECT_EQ(spoiled({0, 100, 300, 60}), 0);
	EXPECT_EQ(spoiled({60, 60, 200, 20}), 0);
}

TEST_F(RendererTest, leavesOutWhatASolidPictureHidesOnTheWholeScreen) {
	Material grey(Material::Effect::Grey); // so that it takes a call of its own
	show(red)->setMaterial(grey);
	const auto wall = show(blue);
	wall->object()->setLocalScale({3, 2, 1});
	const auto calls = [&] {
		renderer.draw();
		return renderer.batcher().calls();
	};
	// The wall just fills the screen, so the red sprite costs no call. Once the wall is half
	// transparent both are needed.
	EXPECT_EQ(calls(), 1);
	EXPECT_EQ(at({0, 0}), "#0000FF");
	wall->setAlpha(0.5f);
	EXPECT_EQ(calls(), 2);
	wall->setAlpha(1);
	wall->object()->setLocalAngles({0, 0, 5}); // its corners leave some of the screen free
	EXPECT_EQ(calls(), 2);
	// Now the wall reaches at least 3 units from its centre in each direction, past the screen's
	// corners at about 1.8.
	wall->object()->setLocalScale({6, 6, 1});
	EXPECT_EQ(calls(), 1);
}

TEST_F(RendererTest, paintsOnlyWhatLooksNew) {
	// Draws and presents one frame; no calls mean that the old picture was still right.
	const auto isPainted = [&] {
		renderer.draw();
		screen.present();
		return renderer.batcher().calls() > 0;
	};
	// It may take a few frames until nothing is painted any more. The limit makes a scene that
	// never rests fail instead of hanging the test.
	const auto comesToRest = [&] {
		int frames = 0;
		while (frames < 20 && isPainted()) ++frames;
		return frames < 20;
	};
	Material grey(Material::Effect::Grey), gleam(Material::Effect::Shine);
	const auto figure = show(red, {0.5f, 0});
	figure->setMaterial(grey);
	EXPECT_TRUE(comesToRest());

	grey.setNumber("_Amount", 0.5f);
	EXPECT_TRUE(isPainted());
	EXPECT_FALSE(isPainted());
	Camera::main()->setBackgroundColor(Color::black);
	EXPECT_TRUE(isPainted());
	EXPECT_FALSE(isPainted());
	screen.renew();
	EXPECT_TRUE(isPainted()) << "the window may have lost its picture";
	// The size ends as it was, but the picture must be painted again.
	screen.resize(200, 100);
	screen.resize(300, 200);
	EXPECT_TRUE(isPainted());
	EXPECT_EQ(at({-1, 0}), "#000000");
	EXPECT_TRUE(comesToRest());

	// Only the part that changes is painted, but all of it.
	show(green, {0.5f, -0.7f});
	const auto other = show(blue, {-0.9f, 0});
	figure->setMaterial({});
	EXPECT_TRUE(isPainted());
	figure->object()->setLocalPosition({0.7f, 0.2f});
	EXPECT_TRUE(isPainted());
	// The points are where the figure was and left, its new corner, the green sprite where it
	// overlapped the figure's old place, and the blue one that was not touched.
	EXPECT_EQ(at({0.1f, 0}) + at({1.15f, 0.65f}) + at({0.5f, -0.4f}) + at({-0.9f, 0}), "#000000#FF0000#00FF00#0000FF");
	other->setColor(Color::black);
	EXPECT_TRUE(isPainted());
	EXPECT_EQ(at({-0.9f, 0}) + at({0.7f, 0.2f}), "#000000#FF0000");

	figure->setMaterial(gleam);
	EXPECT_TRUE(isPainted());
	World::step();
	EXPECT_TRUE(isPainted()) << "the gleam goes on";

	// What moves behind a wall can't be seen.
	const auto wall = show(blue);
	wall->object()->setLocalScale({3, 2, 1});
	EXPECT_TRUE(isPainted());
	figure->object()->setLocalPosition({});
	EXPECT_FALSE(isPainted());
}

TEST_F(RendererTest, drawsRightWhenTheGraphicsMemoryWasFull) {
	// More pictures than the shared pages hold, one in each frame.
	std::vector<std::unique_ptr<Sprite>> sprites;
	const auto first = show(red, {-1, 0}), other = show(green);
	first->setOrder(1);
	for (int frame = 0; frame < 80; ++frame) {
		// Each picture has a blue of its own, so that one left over from an earlier frame would be
		// noticed.
		sprites.push_back(std::make_unique<Sprite>(Picture(890, 890, {0, 0, static_cast<std::uint8_t>(frame), 255})));
		other->setSprite(*sprites.back());
		// Away from frame 3 to 70 while the others fill the memory, the red sprite must still look
		// right when it returns.
		first->object()->setActive(frame < 3 || frame > 70);
		renderer.draw();
		// Only the last two digits differ: frame 10 gives "#00000A".
		EXPECT_EQ(at({0, 0}), joined("#0000", text({0, 0, static_cast<std::uint8_t>(frame), 255}).substr(5)));
	}
	EXPECT_EQ(at({-1.4f, 0}), "#FF0000");
}

TEST_F(RendererTest, keepsTheLastPictureUntilManyNewSpritesArePainted) {
	Painter::setWaits(false);
	show(red);
	renderer.draw();
	std::vector<std::unique_ptr<Sprite>> sprites;
	// Twenty sprites of different sizes, all to be painted anew. They are held by pointer so that
	// they stay in place while the vector grows.
	for (int i = 0; i < 20; ++i) show(*sprites.emplace_back(std::make_unique<Sprite>(plain("#00f", 90 + i))));
	show(green);
	int frames = 0;
	for (; at({0, 0}) != "#00FF00" && frames < 10; ++frames) {
		// Until green, the topmost, appears, the old red must stay. Blue here would be a picture
		// with only some of its sprites.
		EXPECT_EQ(at({0, 0}), "#FF0000") << "half of it in frame " << frames;
		renderer.draw();
	}
	EXPECT_LE(frames, 6);
}

TEST_F(RendererTest, showsASpriteThatIsPaintedWhileTheRestIsDrawn) {
	Painter::setWaits(false);
	Sprite small = plain("#f00", 90);
	show(small);
	// The delay lets the painting end within this one draw, whose picture must then include the
	// sprite.
	Object::make("Delay")->add<TestDelay>();
	renderer.draw();
	EXPECT_EQ(at({0, 0}), "#FF0000");
}

TEST_F(RendererTest, showsOnlyTheLayersOfTheCamera) {
	const int layer = renderLayer("PopupUI");
	show(red)->object()->setLayer(layer);
	// The mask has one bit for each layer: first just this one is set, then all but this one.
	Camera::main()->setCullingMask(1 << layer);
	renderer.draw();
	EXPECT_EQ(at({0, 0}), "#FF0000");
	Camera::main()->setCullingMask(~(1 << layer));
	renderer.draw();
	EXPECT_EQ(at({0, 0}), "#FFFFFF");
}
