#include "engine/scene/Calls.h"

#include "engine/base/Log.h"
#include "engine/scene/World.h"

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

namespace {

// Finds things as a template does: by path below the object or one above it, or the nearest of a class.
class FromObject : public Resolver {
public:
	explicit FromObject(Ref<Object> from) : m_from(from) {}
	Referent* find(std::string_view text, std::string_view wantedClass) override {
		if (text == wantedClass) return m_from->findAbove<TestBell>().get();
		const Ref<Object> found = m_from->find(text);
		if (!found) throw std::runtime_error(joined("nothing is called ", text));
		if (wantedClass == "Object") return found.get();
		return found->find<TestBell>().get();
	}

private:
	Ref<Object> m_from;
};

void read(TestBell& bell, std::string_view text) {
	FromObject resolver(bell.object());
	JsonReader reader(text, &resolver);
	readValue(reader, bell.m_calls);
}
} // namespace

TEST(Calls, ReachWhatWasAuthoredAndTheirCopies) {
	World::clear();
	const auto tower = Object::make("Tower");
	const auto bell = tower->add<TestBell>(), small = Object::make("Small", tower)->add<TestBell>();
	read(
	    *bell,
	    R"-(["TestBell.Ring", "TestBell.Break", "Small/TestBell.Say", "Small/TestBell.Say(3.5)", "TestBell.Point(Small)"])-");
	Log::setLevel(LogLevel::Silent);
	bell->m_calls("dynamic");
	EXPECT_EQ(bell->m_heard, "ring Small ");
	EXPECT_EQ(small->m_heard, "dynamic 3.5 ");

	const auto twin = copy(bell);
	twin->object()->child(0)->setName("Twin");
	destroyNow(tower);
	twin->m_calls("again");
	EXPECT_EQ(twin->m_heard, "ring Small ring Twin ");
	EXPECT_EQ(twin->object()->child(0)->find<TestBell>()->m_heard, "dynamic 3.5 again 3.5 ");

	for (const char* wrong :
	     {"Ring", "TestBell.Shout", "Gong.Ring", "Nowhere/TestBell.Ring", "TestBell.Say(a", "TestBell.Point(Gong)"}) {
		EXPECT_THROW(read(*twin, joined('"', wrong, '"')), JsonError) << wrong;
	}
	Log::setLevel(LogLevel::Info);
	World::clear();
}
