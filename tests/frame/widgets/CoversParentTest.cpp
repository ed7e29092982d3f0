#include "frame/widgets/CoversParent.h"

#include "engine/assets/Template.h"
#include "engine/interface/Image.h"
#include "engine/scene/World.h"
#include "tests/GameTest.h"

using CoversParentTest = GameTest;

TEST_F(CoversParentTest, SceneryFillsWindowsOfAnyShapeWithoutBeingStretched) {
	const Ref<Object> window = Object::make("Window");
	window->addRect();
	const Ref<Object> view = copy(Assets::find<Template>("Scenery_Town")->object(), window)->find("View");
	const Vec2 picture = view->find<Image>()->sprite()->size();
	for (const Vec2 size : {Vec2{1920, 1080}, Vec2{1920, 1440}, Vec2{3456, 1080}, Vec2{1920, 2468}}) {
		window->setSize(size);
		view->setActive(false);
		view->setActive(true);
		EXPECT_NEAR(view->size().x / view->size().y, picture.x / picture.y, 0.001f);
		const auto shown = view->worldCorners(), seen = window->worldCorners();
		EXPECT_LE(shown[0].x, seen[0].x + 0.1f);
		EXPECT_LE(shown[0].y, seen[0].y + 0.1f);
		EXPECT_GE(shown[2].x, seen[2].x - 0.1f);
		EXPECT_GE(shown[2].y, seen[2].y - 0.1f);
	}
	World::clear();
}
