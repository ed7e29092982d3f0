/*
 * Makes sure that a few interface parts work when their templates lack optional children. Each
 * test takes a copy of a template, destroys some children or components, and then calls the
 * methods that would use them. Reaching the end without a crash is half of the check.
 */
#include "engine/assets/Template.h"
#include "frame/bars/EventProgressMark.h"
#include "frame/menus/Highlighter.h"
#include "rewards/FlyingReward.h"
#include "tests/GameTest.h"

namespace {
// Authors may leave these parts out of a template.
class UnsetFieldsTest : public GameTest {
protected:
	void TearDown() override {
		World::clear();
		GameTest::TearDown();
	}

	// A copy of the template that has lost those children, so that the fields which named them are empty.
	template<class T> static Ref<T> without(const char* name, std::initializer_list<const char*> children) {
		const Ref<T> part = copy(Assets::find<Template>(name)->object()->find<T>());
		// Only the copy loses its children, so the shared template stays whole for other tests.
		for (const char* child : children) destroy(part->object()->find(child));
		// A step and a finished frame let the destruction take effect before the test uses the
		// part.
		World::step();
		World::finishFrame();
		return part;
	}
};
} // namespace

TEST_F(UnsetFieldsTest, AMarkNeedsNoTextAndNoButton) {
	const auto mark = without<EventProgressMark>("EventProgressMark", {"Text"});
	// Only the button goes. The icon has to stay, since the claimed sign checked below is its
	// child.
	destroy(mark->object()->find("Icon")->find<Button>());
	World::finishFrame();
	mark->InitMark({.markProgress = 1, .markString = "5"});
	mark->SetClaimed(true);
	EXPECT_TRUE(mark->object()->find("Icon/Claimed")->active());
}

TEST_F(UnsetFieldsTest, AFlyingRewardNeedsNoText) {
	const auto reward = without<FlyingReward>("FlyingReward", {"Up/Amount"});
	reward->Show(5);
	EXPECT_TRUE(reward->object()->active());
}

TEST_F(UnsetFieldsTest, AHighlighterNeedsOnlyOneOfItsCopies) {
	const Ref<Object> target = without<EventProgressMark>("EventProgressMark", {})->object();
	for (const auto& [lost, kept] : {std::pair("Text", "Frame"), std::pair("Frame", "Text")}) {
		const auto highlighter = without<Highlighter>("Highlighter", {lost});
		// An image and a label are both highlighted in each round, so one of the two calls may
		// meet the missing copy.
		highlighter->highlight(target->find("Icon")->find<Image>());
		highlighter->highlight(target->find("Text")->find<Label>());
		EXPECT_TRUE(highlighter->object()->find(kept)->active()) << kept;
	}
}
