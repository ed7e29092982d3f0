/*
 * Checks the order in which things happen in the world: hooks of components, copies, places in the
 * tree, tasks and events. Small components append a line to one shared list when something reaches
 * them. A test moves the world on with frame() and takes the list with told(), which leaves it
 * empty for the next comparison. The fixture also gathers the log, where failures inside tasks end
 * up.
 */
#include "engine/base/Log.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"

#include <gtest/gtest.h>

namespace {
std::vector<std::string> s_story;

void tell(std::string line) { s_story.push_back(std::move(line)); }

using Story = std::vector<std::string>;
Story told() { return std::exchange(s_story, {}); }

void frame() {
	World::step();
	World::finishFrame();
}

// Tells of each hook that reaches it.
class Witness : public Component {
public:
	Ref<Object> m_friend;
	int m_count = 0;

private:
	void created() override { tell(object()->name() + " created"); }
	void enabled() override { tell(object()->name() + " enabled"); }
	void started() override { tell(object()->name() + " started"); }
	void update() override { ++m_count; }
	void disabled() override { tell(object()->name() + " disabled"); }
	void destroyed() override { tell(object()->name() + " destroyed"); }

	FIELDS(Witness, m_friend, m_count)
};
LISTED(Witness)

class WorldTest : public testing::Test {
protected:
	void SetUp() override {
		World::clear();
		Time::setScale(1);
		// Comes after the clearing, since hooks that run while the world is cleared tell their
		// lines too.
		told();
		Log::setListener([this](LogLevel, std::string_view line) { m_log += line; });
	}
	void TearDown() override {
		// The listener writes into m_log, so it has to go before the fixture does.
		Log::setListener({});
		World::clear();
	}
	std::string m_log;
};
using Life = WorldTest;
using TaskLife = WorldTest;
} // namespace

TEST_F(Life, HooksComeInOrder) {
	const auto parent = Object::make("A");
	const auto child = Object::make("B", parent);
	child->setActive(false);
	parent->add<Witness>();
	const auto hidden = child->add<Witness>();
	// B was hidden when its component was added, so not even created() runs until it is first
	// shown.
	EXPECT_EQ(told(), (Story{"A created", "A enabled"}));
	frame();
	EXPECT_EQ(told(), (Story{"A started"}));
	child->setActive(true);
	child->setActive(false);
	child->setActive(true);
	EXPECT_EQ(told(), (Story{"B created", "B enabled", "B disabled", "B enabled"}));
	frame();
	EXPECT_EQ(hidden->m_count, 1);
	destroy(parent);
	// Asked for twice, yet each hook is told once below.
	destroy(parent);
	EXPECT_TRUE(hidden) << "readable until the frame ends";
	EXPECT_EQ(told(), (Story{"B started"}));
	frame();
	EXPECT_EQ(told(), (Story{"A disabled", "B disabled", "A destroyed", "B destroyed"}));
	EXPECT_FALSE(hidden);
	EXPECT_FALSE(child);
}

TEST_F(Life, CopiesPointIntoThemselves) {
	const auto original = Object::make("A");
	const auto inner = Object::make("B", original);
	const auto outer = Object::make("C");
	const auto first = original->add<Witness>(), second = inner->add<Witness>();
	first->m_friend = inner;
	second->m_friend = outer;
	first->m_count = 5;
	original->setLocalPosition({3, 4});
	// Copying a component copies its object with the children. The first m_friend pointed inside,
	// at B, and must lead to the copied B; the second pointed outside, at C, and stays as it is.
	const Ref<Witness> twin = copy(first, outer);
	EXPECT_EQ(twin->m_friend, twin->object()->child(0));
	EXPECT_EQ(twin->m_count, 5);
	EXPECT_EQ(twin->object()->parent(), outer);
	EXPECT_EQ(twin->object()->position(), Vec3(3, 4));
	EXPECT_EQ(twin->m_friend->find<Witness>()->m_friend, outer);
}

TEST_F(Life, PlacesFollowTheTree) {
	const auto turned = Object::make("Turned");
	turned->setLocalPosition({10, 0});
	turned->setLocalAngles({0, 0, 90});
	turned->setLocalScale({-2, 2, 0});
	const auto child = Object::make("Child", turned);
	// The parent scales (1, 0) to (-2, 0), turns it by 90 degrees to (0, -2) and moves it to (10,
	// -2).
	child->setLocalPosition({1, 0});
	EXPECT_NEAR(child->position().x, 10, 1e-5);
	EXPECT_NEAR(child->position().y, -2, 1e-5);
	child->setParent({}, Object::Keep::WorldPlace);
	EXPECT_NEAR(child->position().y, -2, 1e-5);
	EXPECT_NEAR(child->placement().apply({1, 0}).y, -4, 1e-5) << "still mirrored";

	const auto panel = Object::make("Panel");
	panel->addRect();
	panel->setSize({200, 100});
	const auto bar = Object::make("Bar", panel);
	bar->addRect();
	bar->setAnchors({0, 0}, {1, 0});
	bar->setPivot({0, 0});
	bar->setSizeDelta({-20, 20});
	bar->setAnchoredPosition({10, 5});
	// The anchors span the panel's width and none of its height: 200 - 20 = 180 and 0 + 20 = 20.
	// The pivot is the lower left corner, which lies at (-100, -50) from the panel's middle, plus
	// (10, 5).
	EXPECT_EQ(bar->size(), Vec2(180, 20));
	EXPECT_EQ(bar->localPosition(), Vec3(-90, -45));
	panel->setSize({300, 100});
	EXPECT_EQ(bar->size(), Vec2(280, 20));
	bar->setLocalPosition({0.1f, 0.3f});
	EXPECT_EQ(bar->localPosition(), Vec3(0.1f, 0.3f)) << "arrival is tested by equality";
}

namespace {
// Its tasks tell what they do.
class Worker : public Component {
public:
	// Nothing runs until start() takes the task, which then goes at once to its first co_await.
	Task Tell(std::string name, TaskWait wait, int times = 1) {
		tell(name + " begins");
		for (int i = 0; i < times; ++i) {
			co_await wait;
			tell(name);
		}
	}
	Task Both() {
		co_await Tell("inner", nextFrame());
		tell("outer");
	}
	Task StopAll() {
		co_await nextFrame();
		// Stops this very task as well, but it runs on to its next co_await. What is started after
		// the stop isn't touched by it.
		stopTasks();
		start(Tell("later", nextFrame()));
		tell("goes on");
		co_await nextFrame();
		tell("never");
	}
	Task Fail() {
		co_await nextFrame();
		Ref<Object>()->name();
	}
	Task WaitFor(Ref<RunningTask> other) {
		// If the other task fails, this one ends here too and tells nothing.
		co_await ended(other);
		tell("it ended");
	}

	FIELDS(Worker)
};
LISTED(Worker)
} // namespace

TEST_F(TaskLife, WaitsEndInOrder) {
	const auto worker = Object::make("A")->add<Worker>();
	worker->start(worker->Tell("frame", nextFrame()));
	// Started before "soon" but due after it: timed waits that end in the same frame go by their
	// time, not by their start.
	worker->start(worker->Tell("late", seconds(0.011)));
	worker->start(worker->Tell("soon", seconds(0.01)));
	worker->start(worker->Both());
	EXPECT_EQ(told(), (Story{"frame begins", "late begins", "soon begins", "inner begins"}));
	frame();
	EXPECT_EQ(told(), (Story{"soon", "late", "frame", "inner", "outer"}));

	// One wait serves several tasks and counts from each co_await. Five frames are too short for
	// 0.1 seconds and the sixth completes it, so "a" needs six more for its second round.
	const TaskWait tenth = seconds(0.1);
	worker->start(worker->Tell("a", tenth, 2));
	worker->start(worker->Tell("b", tenth));
	told();
	for (int i = 0; i < 5; ++i) frame();
	EXPECT_EQ(told(), Story{});
	frame();
	EXPECT_EQ(told(), (Story{"a", "b"}));
	// At scale 0 the second wait of "a" stands still, while endOfFrame() doesn't depend on game
	// time.
	Time::setScale(0);
	worker->start(worker->Tell("end", endOfFrame()));
	for (int i = 0; i < 20; ++i) frame();
	EXPECT_EQ(told(), (Story{"end begins", "end"})) << "the game is held";
	Time::setScale(1);
	for (int i = 0; i < 6; ++i) frame();
	EXPECT_EQ(told(), Story{"a"});
}

TEST_F(TaskLife, StoppedFromInside) {
	const auto worker = Object::make("A")->add<Worker>();
	worker->start(worker->Tell("other", seconds(1)));
	worker->start(worker->StopAll());
	told();
	for (int i = 0; i < 100; ++i) frame();
	EXPECT_EQ(told(), (Story{"later begins", "goes on", "later"}));
}

namespace {
// Made in the midst of a frame; takes its whole object along when it goes.
class Latecomer : public Component {
	void started() override { tell("started"); }
	void lateUpdate() override { tell("late"); }
	void destroyed() override {
		tell("destroyed");
		::destroyNow(object());
	}

	FIELDS(Latecomer)
};
LISTED(Latecomer)

class Maker : public Component {
	Task Linger() {
		co_await nextFrame();
		tell("lingers");
	}
	void update() override { Object::make("New")->add<Latecomer>(); }
	// A task started by a component that is going gets no further step, so "lingers" is never
	// told.
	void destroyed() override { start(Linger()); }

	FIELDS(Maker)
};
LISTED(Maker)
} // namespace

TEST_F(Life, NothingRunsBeforeItStartedNorEndsTwice) {
	const auto maker = Object::make("A")->add<Maker>();
	frame();
	EXPECT_EQ(told(), (Story{"started", "late"}));
	const auto made = World::find<Latecomer>();
	// Both last to the end of the coming frame, so the maker makes one more Latecomer: that one
	// starts, both are late, and the first is destroyed. Its destroyed() destroys the object it
	// sits on, yet is told once.
	destroy(Ref<Component>(maker));
	destroy(Ref<Component>(made));
	frame();
	EXPECT_EQ(told(), (Story{"started", "late", "late", "destroyed"}));
	frame();
	EXPECT_EQ(told(), Story{"late"});
}

TEST_F(TaskLife, EndsWithItsObjectAndItsFailures) {
	const auto worker = Object::make("A")->add<Worker>();
	const auto other = Object::make("B")->add<Worker>();
	const auto failing = worker->start(worker->Fail());
	other->start(other->WaitFor(failing));
	other->start(other->WaitFor(worker->start(worker->Tell("x", nextFrame()))));
	frame();
	EXPECT_EQ(told(), (Story{"x begins", "x", "it ended"}));
	EXPECT_NE(m_log.find("Worker of A failed in a task: an empty handle was used in"), m_log.npos) << m_log;

	worker->start(worker->Tell("y", nextFrame()));
	// Hiding ends the tasks for good: "y" doesn't go on when the object is shown again.
	worker->object()->setActive(false);
	EXPECT_FALSE(worker->start(worker->Tell("z", nextFrame()))) << "nothing starts on a hidden object";
	worker->object()->setActive(true);
	frame();
	EXPECT_EQ(told(), Story{"y begins"});
}

// Neither its own tasks nor those of others that went with it get another step.
TEST_F(TaskLife, WaitersDontOutliveWhatIsHidden) {
	const auto worker = Object::make("A")->add<Worker>();
	const auto below = Object::make("B", worker->object())->add<Worker>();
	const auto first = worker->start(worker->Tell("x", seconds(1)));
	worker->start(worker->WaitFor(first));
	below->start(below->WaitFor(first));
	// B is hidden along with A, so neither waiter may wake when "x" ends.
	worker->object()->setActive(false);
	EXPECT_EQ(told(), Story{"x begins"});

	const auto other = Object::make("C")->add<Worker>();
	const auto waiting = other->start(other->WaitFor(other->start(other->Fail())));
	other->start(other->WaitFor(waiting));
	frame();
	EXPECT_EQ(told(), Story{}) << "a failure ends all that wait for it";
}

namespace {
class Listener : public Component {
public:
	Event<int>* m_event = nullptr;
	void Hear(int value) { tell(object()->name() + std::to_string(value)); }
	// Changes the subscriptions while the event is being called. Hear joins at the end and first
	// hears the next call.
	void HearOnce(int) {
		tell("once");
		m_event->remove(this, &Listener::HearOnce);
		m_event->add(this, &Listener::Hear);
	}
	void Fail() { Ref<Object>()->name(); }

	FIELDS(Listener)
};
LISTED(Listener)
} // namespace

TEST_F(Life, EventsKeepTheirOrder) {
	Event<int> event;
	const auto a = Object::make("A")->add<Listener>(), b = Object::make("B")->add<Listener>();
	a->m_event = &event;
	event.add(a.get(), &Listener::HearOnce);
	event.add(b.get(), &Listener::Fail);
	event.add(b.get(), &Listener::Hear);
	event.add(b.get(), &Listener::Hear);
	// Not subscribed at this point, so nothing happens.
	event.remove(a.get(), &Listener::Hear);
	event(1);
	EXPECT_EQ(told(), (Story{"once", "B1", "B1"})) << "who subscribes meanwhile waits for the next time";
	// Takes away one of the two equal subscriptions, so B hears the 2 once.
	event.remove(b.get(), &Listener::Hear);
	b->object()->setActive(false);
	event(2);
	EXPECT_EQ(told(), (Story{"B2", "A2"})) << "hidden ones hear as well";
	destroyNow(b->object());
	event(3);
	EXPECT_EQ(told(), Story{"A3"});
}
