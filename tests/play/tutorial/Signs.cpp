/*
 * Measures the tutorial's arrow and sign in one language after the other, since texts of different
 * length change the sign's size. All areas are taken in the coordinates of the arrow's sheet, or
 * they couldn't be compared.
 */
#include "tests/play/tutorial/Signs.h"

#include "engine/base/SharedArea.h"
#include "engine/scene/World.h"
#include "frame/tooltips/AreaOf.h"
#include "story/tutorial/guides/TutorialPathfinder.h"
#include "story/tutorial/overlay/ArrowControl.h"
#include "tests/play/texts/ScreenTranslator.h"

#include <gtest/gtest.h>

void expectSignAtItsTarget(const std::string& step) {
	// Added to the whole size, so it allows one unit on each side: a target 40 wide accepts a tip
	// up to 21 from its centre.
	constexpr Vec2 tolerance{2, 2};
	const Ref<ArrowControl> control = World::find<ArrowControl>();
	const Ref<PointedBoard> board = World::find<PointedBoard>();
	if (!board || !board->object()->shown()) return; // such as while the player looks for the way out
	const Object& sheet = *control->object();
	for (const Languages language : ScreenTranslator::instance().languages()) {
		// Has to stand before the areas are read, which depend on the language shown.
		const InLanguage shown(language);
		const std::string where = joined(step, " in ", language);
		const Rect target = control->targetArea(), sign = areaOf(*board->object(), sheet);
		const Vec2 tip = areaOf(*board->object()->parent(), sheet).corner();
		EXPECT_TRUE(Rect::around(target.centre(), target.size() + tolerance).contains(tip))
		    << "the arrow points elsewhere: " << where;
		EXPECT_EQ(sharedArea(sign, target), 0) << "the sign covers its target: " << where;
		// Leaves room for rounding: of a sign of 200 by 100, an area of 200 may lie outside.
		EXPECT_GE(sharedArea(sign, sheet.rect()), 0.99f * sign.width * sign.height)
		    << "the screen cuts the sign: " << where;
		for (const Ref<Object>& spared : World::find<TutorialPathfinder>()->advice().spared) {
			EXPECT_TRUE(!spared->shown() || sharedArea(sign, areaOf(*spared, sheet)) == 0)
			    << "the sign covers " << spared->name() << ": " << where;
		}
	}
}
