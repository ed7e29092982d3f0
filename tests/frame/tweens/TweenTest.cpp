/*
 * Runs tweens frame by frame on a bare panel and checks where it stands and which callbacks were
 * heard. make attaches a tween with its settings and three callbacks, wait lets frames pass, and
 * heard hands over what came in since the last call. Tests therefore read heard right after the
 * part they mean to check. The last test needs no scene and looks only at the time limits of a
 * sprite switch.
 */
#include "engine/interface/Image.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"
#include "frame/tweens/AnchoredMoveTween.h"
#include "frame/tweens/SpriteSwitchConfig.h"
#include "frame/tweens/UIColorTween.h"
#include "frame/tweens/UIRotateTween.h"
#include "tests/SetFields.h"

#include <gtest/gtest.h>

namespace {
// Hears when tweens are where they were going.
class Audience : public Component {
public:
	void Called() { m_heard += "called "; }
	void Told() { m_heard += "told "; }
	void Back() { m_heard += "back "; }
	std::string m_heard;

	FIELDS(Audience)
};
LISTED(Audience)

class TweenTest : public testing::Test {
protected:
	void SetUp() override {
		World::clear();
		Time::setScale(1);
		m_object = Object::make("Panel");
		m_object->addRect();
		m_audience = Object::make("Audience")->add<Audience>();
	}
	void TearDown() override { World::clear(); }

	template<class T> Ref<T> make(std::string_view fields) {
		const Ref<T> tween = m_object->add<T>();
		setFields(*tween, fields);
		// The two ways to be told of an end are used side by side, so the text "called told " also
		// fixes their order.
		tween->SetPlayCallback({m_audience.get(), &Audience::Called});
		tween->OnPlayCallback.add(m_audience.get(), &Audience::Told);
		tween->SetRewindCallback({m_audience.get(), &Audience::Back});
		return tween;
	}
	static void wait(double seconds) {
		// Time passes in steps of a sixtieth of a second, so wait(0.5) is 30 steps however fast
		// the test runs.
		for (int i = 0; i < std::lround(seconds * 60); ++i) {
			World::step();
			World::finishFrame();
		}
	}
	// Reading empties the record, so a later check can't pass on old calls.
	std::string heard() { return std::exchange(m_audience->m_heard, ""); }

	Ref<Object> m_object;
	Ref<Audience> m_audience;
};
} // namespace

TEST_F(TweenTest, TurnsAroundOnItsWay) {
	const auto tween = make<AnchoredMoveTween>(
	    R"({"m_minVal": [100, 0], "m_maxVal": [300, 0], "m_duration": 1, "m_flipDurationModifier": 0.5})");
	tween->Play();
	EXPECT_EQ(m_object->anchoredPosition(), Vec2(100, 0));
	wait(0.5);
	EXPECT_NEAR(m_object->anchoredPosition().x, 200, 0.1);
	// Half of the way is left, which takes 0.5 seconds, and the modifier halves that to 0.25. So
	// nothing is heard after 0.2 seconds, but the end is reached after 0.3.
	tween->PlayFlipped();
	EXPECT_NEAR(m_object->anchoredPosition().x, 200, 0.1);
	wait(0.2);
	EXPECT_EQ(heard(), "");
	wait(0.1);
	EXPECT_EQ(m_object->anchoredPosition(), Vec2(100, 0));
	EXPECT_EQ(heard(), "called told ");
	EXPECT_FALSE(tween->GetTween());

	tween->Play();
	wait(0.5);
	// A stopped tween stays where it is and calls nobody, even after the time it had left.
	tween->Stop();
	wait(1);
	EXPECT_NEAR(m_object->anchoredPosition().x, 200, 0.1);
	tween->Play();
	m_object->setActive(false);
	tween->PlayFlipped();
	EXPECT_EQ(m_object->anchoredPosition(), Vec2(100, 0)) << "hidden, it is there at once";
	// The wait gives a late callback the chance to show up; the jump of a hidden object must cause
	// none.
	wait(2);
	EXPECT_EQ(heard(), "");
}

TEST_F(TweenTest, RewindsAndRepeats) {
	const auto tween = make<UIRotateTween>(R"({"m_maxVal": [0, 0, 720], "m_loop": 2, "m_isRewindable": true})");
	tween->Play();
	wait(0.75);
	EXPECT_NEAR(m_object->localAngles().z, 540, 0.1) << "every turn is made";
	// One turn of the loop takes a second. Had this call started afresh, the angle would be 540
	// again after 0.75 seconds; instead 1.5 seconds have passed, half of the second turn.
	tween->Play();
	wait(0.75);
	EXPECT_NEAR(m_object->localAngles().z, 360, 0.1) << "playing again meanwhile changes nothing";
	wait(1);
	EXPECT_EQ(heard(), "called told ");
	EXPECT_EQ(m_object->localAngles().z, 720);
	tween->Rewind();
	wait(0.5);
	EXPECT_NEAR(m_object->localAngles().z, 360, 0.1);
	wait(0.6);
	EXPECT_EQ(heard(), "back ");
	EXPECT_EQ(m_object->localAngles().z, 0);
	EXPECT_FALSE(tween->GetTween());
	// It is already back at its start, so a second rewind has nothing to do and reports nothing.
	tween->Rewind();
	wait(1);
	EXPECT_EQ(heard(), "");

	tween->Play();
	wait(0.5);
	tween->Rewind();
	m_object->setActive(false);
	wait(1);
	// The value is set while the object is hidden. A rewind still running would pull it away from
	// 720 during the next wait.
	tween->SetToMaxVal();
	wait(1);
	EXPECT_EQ(m_object->localAngles().z, 720) << "what was hidden on its way back no longer moves";
	m_object->setActive(true);
	tween->Play();
	wait(0.5);
	EXPECT_NEAR(m_object->localAngles().z, 360, 0.1);
}

TEST_F(TweenTest, ColoursGoAPartOfTheWay) {
	const auto image = m_object->add<Image>();
	const auto tween = make<UIColorTween>(R"({"m_maxVal": "#000000", "m_duration": 2})");
	// Half of the way takes half of the 2 seconds, so it still plays at 0.9 and has ended at 1.1.
	tween->Play(0.5f);
	wait(0.9);
	EXPECT_TRUE(tween->IsPlaying());
	wait(0.2);
	EXPECT_FALSE(tween->IsPlaying());
	EXPECT_EQ(image->color(), (Color{0.5f, 0.5f, 0.5f, 1}));

	tween->Play();
	wait(0.5);
	// The first run was heading for black. Left running, it would have gone 1.6 of its 2 seconds
	// by the check and darkened the image past the middle grey.
	tween->Play(0.5f);
	wait(1.1);
	EXPECT_EQ(image->color(), (Color{0.5f, 0.5f, 0.5f, 1})) << "the run before has not gone on beside it";
}

TEST(SpriteSwitchConfig, NeitherSideOwnsTheMomentBetween) {
	const SpriteSwitchConfig early{.m_compareType = FloatCompareType::LowerThanMaxValue, .m_maxVal = 0.5f};
	const SpriteSwitchConfig late{.m_compareType = FloatCompareType::HigherThanMinValue, .m_minVal = 0.5f};
	EXPECT_TRUE(early.TimeIsValid(0.4f) && late.TimeIsValid(0.6f));
	// Both limits are strict, so at exactly 0.5 neither applies.
	EXPECT_FALSE(early.TimeIsValid(0.5f) || late.TimeIsValid(0.5f));
}
