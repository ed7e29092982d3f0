#include "tests/play/tutorial/Signs.h"

#include "engine/base/SharedArea.h"
#include "engine/scene/World.h"
#include "frame/tooltips/AreaOf.h"
#include "story/tutorial/guides/TutorialPathfinder.h"
#include "story/tutorial/overlay/ArrowControl.h"
#include "tests/play/texts/ScreenTranslator.h"

#include <gtest/gtest.h>

void expectSignAtItsTarget(const std::string& step) {
	constexpr float tolerance = 2;
	const TutorialPathfinder::Advice& advice = World::find<TutorialPathfinder>()->advice();
	const Object& board = *World::find<PointedBoard>()->object();
	if (!advice.target || !board.shown())
		return; // it lets the player find the way out, or a question says what to press
	const Object& sheet = *World::find<ArrowControl>()->object();
	const Rect screen = sheet.rect(), target = areaOf(*advice.target, sheet);
	for (const Languages language : ScreenTranslator::instance().languages()) {
		const InLanguage shown(language);
		const auto where = [&] { return joined(step, " in ", language); };
		const Rect sign = areaOf(board, sheet), tip = areaOf(*board.parent(), sheet);
		const Rect reached = Rect::around(target.centre(), target.size() + 2 * Vec2{tolerance, tolerance});
		EXPECT_TRUE(reached.contains(tip.corner())) << "the sign has left its target: " << where();
		EXPECT_EQ(sharedArea(sign, target), 0) << "the sign covers its target: " << where();
		EXPECT_GE(sharedArea(sign, screen), 0.99f * sign.width * sign.height)
		    << "the screen cuts the sign: " << where();
		for (const Ref<Object>& spared : advice.spared) {
			EXPECT_EQ(sharedArea(sign, areaOf(*spared, sheet)), 0)
			    << "the sign covers " << spared->name() << ": " << where();
		}
	}
}
