/*
 * Checks lists of calls that are authored as text. A test component on a tower and on its child
 * notes what each call did in a string, which shows order, targets and arguments. The calls run
 * first on the originals, then on a copy after the originals are destroyed.
 */
#include "engine/scene/Calls.h"

#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "tests/SetFields.h"

#include <gtest/gtest.h>

// Content finds classes by their whole name, so this one can't be anonymous.
class TestBell : public Component {
public:
	void Ring() { m_heard += "ring "; }
	void Say(std::string word) { m_heard += word + " "; }
	void Point(Ref<Object> target) { m_heard += target->name() + " "; }
	void Break() { throw std::runtime_error("cracked"); }

	std::string m_heard;
	Calls m_calls;

	FIELDS(TestBell, m_heard, m_calls)
	OPERATIONS(TestBell, Ring, Say, Point, Break)
};
LISTED(TestBell)

TEST(Calls, ReachWhatWasAuthoredAndTheirCopies) {
	World::clear();
	const auto tower = Object::make("Tower");
	const auto bell = tower->add<TestBell>(), small = Object::make("Small", tower)->add<TestBell>();
	setFields(*bell,
	          R"-({"m_calls": ["TestBell.Ring", "TestBell.Break", "Small/TestBell.Say", "Small/TestBell.Say(3.5)",
	                                  "TestBell.Point(Small)"]})-");
	// Break throws as the second of five calls, yet those after it must still run.
	Log::setLevel(LogLevel::Silent);
	// Say without parentheses takes this word, while Say(3.5) keeps the argument that was
	// authored.
	bell->m_calls("dynamic");
	EXPECT_EQ(bell->m_heard, "ring Small ");
	EXPECT_EQ(small->m_heard, "dynamic 3.5 ");

	const auto twin = copy(bell);
	// The new name proves that Point(Small) now leads to the copied child: it adds "Twin", while
	// "ring Small " came along with the copied field.
	twin->object()->child(0)->setName("Twin");
	destroyNow(tower);
	twin->m_calls("again");
	EXPECT_EQ(twin->m_heard, "ring Small ring Twin ");
	EXPECT_EQ(twin->object()->child(0)->find<TestBell>()->m_heard, "dynamic 3.5 again 3.5 ");

	for (const char* wrong :
	     {"Ring", "TestBell.Shout", "Gong.Ring", "Nowhere/TestBell.Ring", "TestBell.Say(a", "TestBell.Point(Gong)"}) {
		// Refused while the field is read, not when the call is made.
		EXPECT_THROW(setFields(*twin, joined(R"({"m_calls": ")", wrong, R"("})")), JsonError) << wrong;
	}
	Log::setLevel(LogLevel::Debug);
	World::clear();
}
