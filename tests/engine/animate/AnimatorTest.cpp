#include "engine/animate/Animator.h"
#include "engine/base/Log.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"
#include "pack/Source.h"

#include <gtest/gtest.h>

// Hears what animations call.
class Hearer : public Component {
public:
	void Hear(std::string what) { m_heard += what; }
	void Leave() { ::destroyNow(object()); }

	std::string m_heard;
	float m_level = 0;
	bool m_isOpen = false;

	FIELDS(Hearer, m_level, m_isOpen)
	OPERATIONS(Hearer, Hear, Leave)
};
LISTED(Hearer)

namespace {
void frames(int count = 1) {
	for (int i = 0; i < count; ++i) {
		World::step();
		World::finishFrame();
	}
}

class AnimatorTest : public testing::Test {
protected:
	void SetUp() override {
		World::clear();
		Time::setScale(1);
		Log::setListener([this](LogLevel, std::string_view line) { m_log += line; });
		m_figure = Object::make("Figure");
		m_head = Object::make("Head", m_figure);
		m_head->setLocalPosition({0, 1});
		m_hearer = m_figure->add<Hearer>();
	}
	void TearDown() override {
		Log::setListener({});
		World::clear();
	}
	// As an author would write it.
	Ref<AnimatorController> controller(const char* content) {
		Output json;
		json.value({"test", YAML::Load(content)});
		m_controllers.push_back(std::make_unique<AnimatorController>());
		m_controllers.back()->read(json.text());
		return m_controllers.back().get();
	}
	Ref<Animator> play(const char* content) {
		const Ref<Animator> animator = m_figure->add<Animator>();
		animator->setController(controller(content));
		return animator;
	}
	std::string heard() { return std::exchange(m_hearer->m_heard, ""); }

	std::vector<std::unique_ptr<AnimatorController>> m_controllers;
	Ref<Object> m_figure, m_head;
	Ref<Hearer> m_hearer;
	std::string m_log;
};
} // namespace

TEST_F(AnimatorTest, CallsComeOnceHoweverLongAFrameIs) {
	const auto animator = play(R"(
triggers: [Hit]
Walk:
  loop: true
  length: 0.1
  calls: {0: Hearer.Hear(a), 0.05: Hearer.Hear(b), 0.1: Hearer.Hear(c)}
Hit:
  when: Hit
  calls: {0: Hearer.Hear(1), 0.15: [Hearer.Hear(2), Hearer.Hear(3)], 0.2: Hearer.Hear(4)}
  next: Rest
Rest: {calls: {0: Hearer.Hear(5)}}
)");
	frames(32);
	EXPECT_EQ(heard(), "abcabcabcabcabca");
	Time::setScale(18); // 0.3 seconds a frame
	frames();
	EXPECT_EQ(heard(), "bcabcabca");
	animator->setTrigger("Hit");
	frames(5);
	EXPECT_EQ(heard(), "bcabcabca12345");
	EXPECT_EQ(animator->state(), "Rest");
	animator->setMakesCalls(false);
	animator->play("Hit");
	frames(5);
	EXPECT_EQ(heard(), "");
}

TEST_F(AnimatorTest, CallsMayEndTheirOwnObject) {
	const auto animator = play(R"(
Hide: {calls: {0: [Hearer.Hear(a), Object.setActive(false)], 0.01: Hearer.Hear(b)}, Head: {at: [5, 5]}}
Leave: {calls: {0: [Hearer.Leave, Hearer.Hear(c)], 0.01: Hearer.Hear(d)}}
)");
	frames();
	EXPECT_EQ(heard(), "a");
	EXPECT_EQ(m_head->localPosition(), Vec3(0, 1));
	m_figure->setActive(true);
	animator->play("Leave");
	frames(2);
	EXPECT_FALSE(m_figure);
	EXPECT_EQ(m_log, "");
}

TEST_F(AnimatorTest, TriggersWaitUntilTheyAreUsed) {
	const auto animator = play(R"(
triggers: [Jump, Sit]
bools: [Walking]
Stand: {to: {Walk: Walking}}
Walk: {to: {Stand: not Walking, Sit: Sit}}
Sit: {}
Jump: {when: Jump, length: 0.1, next: Stand}
)");
	animator->setTrigger("Sit");
	frames(3);
	EXPECT_EQ(animator->state(), "Stand");
	animator->setBool("Walking", true);
	frames();
	EXPECT_EQ(animator->state(), "Sit") << "through Walk, in the same frame";
	animator->setTrigger("Jump");
	frames();
	EXPECT_EQ(animator->state(), "Jump");
	frames(9);
	EXPECT_EQ(animator->state(), "Walk") << "the trigger was used up";
}

TEST_F(AnimatorTest, WhatStandsHigherWins) {
	const auto animator = play(R"(
triggers: [Jump]
bools: [Drag, Walking]
Idle: {}
Drag: {while: Drag}
Jump: {when: Jump, length: 0.1, next: Idle}
Walk: {while: Walking}
)");
	const auto stateAfter = [&](auto change) {
		change();
		frames();
		return animator->state();
	};
	EXPECT_EQ(stateAfter([&] { animator->setBool("Walking", true); }), "Walk");
	EXPECT_EQ(stateAfter([&] { animator->setTrigger("Jump"); }), "Jump");
	EXPECT_EQ(stateAfter([&] { frames(2); }), "Jump") << "walking waits for its end";
	EXPECT_EQ(stateAfter([&] { animator->setBool("Drag", true); }), "Drag");
	EXPECT_EQ(stateAfter([&] { frames(9); }), "Drag");
	EXPECT_EQ(stateAfter([&] { animator->setBool("Drag", false); }), "Walk");
	EXPECT_EQ(stateAfter([&] { animator->setBool("Walking", false); }), "Idle");
}

TEST_F(AnimatorTest, HidingPutsEverythingBack) {
	const auto animator = play(R"(
triggers: [Show]
bools: [On]
Closed: {}
Shown: {when: Show and On, Head: {at: [3, 4], turn: 90, active: false}, Hearer: {m_level: 2, m_isOpen: true}}
)");
	const auto isAtRest = [&] {
		return m_head->localPosition() == Vec3(0, 1) && m_head->localAngles() == Vec3() && m_head->active() &&
		       m_hearer->m_level == 0 && !m_hearer->m_isOpen;
	};
	const auto show = [&] {
		animator->setTrigger("Show");
		animator->setBool("On", true);
		frames();
	};
	show();
	EXPECT_EQ(m_head->localPosition(), Vec3(3, 4));
	EXPECT_FALSE(m_head->active());
	EXPECT_EQ(m_hearer->m_level, 2);
	EXPECT_TRUE(m_hearer->m_isOpen);

	m_figure->setActive(false);
	EXPECT_TRUE(isAtRest());
	show();
	m_figure->setActive(true);
	frames();
	EXPECT_TRUE(isAtRest()) << "a hidden animator has no parameters";
	m_figure->setActive(false);
	m_figure->setActive(true);
	show();
	EXPECT_FALSE(isAtRest()) << "one that was just shown has";

	animator->setEnabled(false);
	frames();
	EXPECT_EQ(m_head->localPosition(), Vec3(3, 4)) << "switched off, it keeps the pose";
	const auto twin = copy(m_figure);
	EXPECT_EQ(twin->find("Head")->localPosition(), Vec3(3, 4));
	twin->find<Animator>()->setEnabled(true);
	EXPECT_EQ(twin->find("Head")->localPosition(), Vec3(0, 1)) << "a copy begins anew, from the pose at rest";
}

TEST_F(AnimatorTest, LayersAddUpAndBlend) {
	const auto animator = play(R"(
triggers: [Spin, Rest]
Idle: {when: Rest, blend: 0.2}
Spin: {when: Spin, Head: {turn: 350, move: {0: [0, 0], 0.1: [0, 4]}, stretch: 2}}
layers:
  Breath:
    In: {Head: {move: [0.5, 0], swing: 5}}
)");
	frames();
	EXPECT_EQ(m_head->localPosition(), Vec3(0.5f, 1));
	animator->setTrigger("Spin");
	frames(10);
	EXPECT_EQ(m_head->localPosition(), Vec3(0.5f, 5));
	EXPECT_FLOAT_EQ(m_head->localAngles().z, 355);
	EXPECT_EQ(m_head->localScale(), Vec3(2, 2, 1));
	animator->setTrigger("Rest");
	frames(7); // half the time to blend
	EXPECT_NEAR(m_head->localPosition().y, 3, 0.01);
	EXPECT_NEAR(m_head->localAngles().z, 360, 0.1) << "the shorter way round";
	frames(7);
	EXPECT_EQ(m_head->localAngles(), Vec3(0, 0, 5));
	m_head->setLocalScale({3, 3, 1});
	frames(2);
	EXPECT_EQ(m_head->localScale(), Vec3(3, 3, 1)) << "what no clip moves is left alone";
	m_head->setLocalPosition({2, 2});
	frames(2);
	EXPECT_EQ(m_head->localPosition(), Vec3(2.5f, 2)) << "what clips add comes on top of what others do";
}

TEST_F(AnimatorTest, ControllersAreSwapped) {
	const auto animator = play("{bools: [On], Up: {Head: {at: [0, 9]}}}");
	frames();
	animator->setBool("On", true);
	const auto other = controller("{ints: {Attack: 3}, Straight: {}, Turned: {when: Attack = 3, Head: {turn: 45}}}");
	animator->setController(other);
	frames();
	EXPECT_EQ(m_head->localPosition(), Vec3(0, 1));
	EXPECT_EQ(m_head->localAngles().z, 45);
	EXPECT_EQ(m_log, "");
	for (int i = 0; i < 3; ++i) animator->setBool("On", true);
	EXPECT_EQ(m_log, "The animator  has no bool On") << "said once";
}

TEST(AnimationTrack, KeepsASpriteUntilTheNext) {
	std::vector<std::unique_ptr<Sprite>> drawn;
	AnimationTrack track{.curves = {Curve::straight({{0, 3}, {1, 3}})}};
	while (drawn.size() < 4) track.sprites.push_back(drawn.emplace_back(std::make_unique<Sprite>(Picture())).get());
	for (float time = 0; time < 1; time += 0.01f) {
		AnimatedValue value;
		track.apply(time, value);
		ASSERT_EQ(value.sprite, track.sprites[3]) << time;
	}
}

TEST_F(AnimatorTest, MistakesAreNamedWithTheirLine) {
	static const std::pair<const char*, const char*> mistakes[] = {
	    {"{Idle: {when: Jmp}}", "There is no parameter \"Jmp\""},
	    {"{Idle: {next: Walk}}", "There is no state \"Walk\""},
	    {"{Idle: {active: false}}", "Object.setActive"},
	    {"{Idle: {Head: {trn: 4}}}", "Unknown key \"trn\""},
	    {"{Idle: {Hearer: {m_lvl: 4}}}", "Hearer has no field \"m_lvl\""},
	    {"{Idle: {Head: {at: {soon: [1, 2]}}}}", "\"soon\" is no time"},
	    {"{Idle: {calls: {1: Hearer.Sing}}}", "Hearer has no operation Sing"},
	};
	for (const auto& [content, message] : mistakes) {
		m_log.clear();
		controller(content);
		EXPECT_NE(m_log.find(message), m_log.npos) << m_log;
	}
}
