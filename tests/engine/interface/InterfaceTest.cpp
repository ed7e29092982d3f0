/*
 * Plays a user's input against a small scene and compares what buttons, fields, lists and sliders
 * did with what was expected. Helpers queue pointer moves, keys and text in Input, and settle()
 * then runs frames until the queue is empty, so nothing is answered before a frame has run.
 * Handlers write into m_story, which told() reads and empties, so an expectation covers what
 * happened since the one before. Time runs only through frame(), which makes pauses between
 * presses exact and lets the cases tell a meant press from a blind one.
 */
#include "engine/interface/Interface.h"
#include "engine/interface/Focus.h"

#include "engine/base/Clock.h"
#include "engine/interface/Button.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/ClipArea.h"
#include "engine/interface/KeyTurn.h"
#include "engine/interface/Raycaster.h"
#include "engine/interface/ScrollView.h"
#include "engine/interface/Slider.h"
#include "engine/interface/TapArea.h"
#include "engine/interface/TextField.h"
#include "engine/interface/TouchBox.h"
#include "engine/scene/World.h"
#include "tests/SetFields.h"

#include <gtest/gtest.h>

namespace {
// Tells how the pointer is used on it.
class Pad : public PointerTarget {
public:
	std::string m_story;

private:
	bool takesDrags() const override { return true; }
	void pressed(Vec2) override { m_story += "press "; }
	void released(Vec2) override { m_story += "release "; }
	void clicked(Vec2) override { m_story += "click "; }
	void dragBegan(Vec2) override { m_story += "begin "; }
	void dragged(Vec2) override { m_story += "drag "; }
	void dragEnded(Vec2) override { m_story += "end "; }

	FIELDS(Pad)
};
LISTED(Pad)

// A full HD screen with a canvas on it, whose centre is at (0, 0).
class InterfaceTest : public testing::Test {
protected:
	// The world, the input and the interface outlive a single test, so all three are emptied
	// before the scene is built.
	void SetUp() override {
		World::clear();
		Input::reset();
		Interface::reset();
		Object::make("Camera")->add<Camera>();
		m_canvas = Object::make("Canvas");
		m_canvas->add<Canvas>();
		m_canvas->add<Raycaster>();
		frame(); // what the player does next comes after this one, and not after the last test's
	}
	void TearDown() override {
		World::clear();
		Clock::release();
	}

	// The clock goes first, so that input, interface and world see the same new time, and the
	// interface acts on the input before the world takes its step.
	static void frame(double seconds = 1.0 / 60) {
		Clock::advance(TimeSpan::fromSeconds(seconds));
		Input::startFrame();
		Interface::step();
		World::step();
		World::finishFrame();
	}
	// Queued input may take several frames to be handed out. One frame runs even when nothing is
	// queued, so a mere move of the pointer is noticed too.
	static void settle() {
		do frame();
		while (!Input::isIdle());
	}
	// Turns a point counted from the canvas's centre into one on the screen: {25, 25} becomes
	// {985, 565}, the point that Raycaster::hits() is given further down.
	static void point(Vec2 at) { Input::movePointer(at + Vec2{960, 540}); }
	static void wait(double seconds) {
		// Half a second makes 30 frames. The product is cut to a whole number, so less than a
		// sixtieth of a second runs none.
		for (int frames = static_cast<int>(seconds * 60); frames > 0; --frames) frame();
	}
	// Comes at once, without the pause of tap(), for cases in which the time since the last change
	// matters.
	static void click(Vec2 at) {
		point(at);
		Input::pressPointer();
		Input::releasePointer();
		settle();
	}
	static void tap(Vec2 at) { // after a look at what lies there
		wait(0.7);
		click(at);
	}
	static void drag(std::initializer_list<Vec2> way) {
		point(*way.begin());
		Input::pressPointer();
		// The first point is visited twice, so the press is taken in before the pointer leaves it.
		// A point given several times holds the pointer still for at least a frame each time.
		for (const Vec2 at : way) {
			settle();
			point(at);
		}
		settle();
		Input::releasePointer();
		settle();
	}
	static void press(std::initializer_list<Key> keys, bool shift = false) {
		if (shift) Input::pressKey(Key::Shift);
		// Each key is let go before the next goes down, and all are queued before a single
		// settle(), so a row of keys takes no waiting time between them.
		for (const Key key : keys) {
			Input::pressKey(key);
			Input::releaseKey(key);
		}
		if (shift) Input::releaseKey(Key::Shift);
		settle();
	}

	// The area is counted from the parent's centre, with y going up: {0, 0, 100, 100} has its
	// middle at (50, 50), right of and above the centre.
	static Ref<Object> box(std::string name, Rect area, Ref<Object> parent) {
		const auto object = Object::make(std::move(name), parent);
		object->add<Image>();
		object->setSize(area.size());
		object->setAnchoredPosition(area.centre());
		return object;
	}
	// Writes its name down when it is clicked.
	Ref<Button> button(std::string name, Rect area, Ref<Object> parent) {
		const auto button = box(name, area, parent)->add<Button>();
		button->OnClick.add([this, name] { m_story += name + " "; });
		return button;
	}
	// Leaves an empty story behind, so call it once for each expectation: a second call finds
	// nothing.
	std::string told() { return std::exchange(m_story, {}); }
	// In a view of 400 by 400, with a row at the very top.
	Ref<ScrollView> list(float height) {
		const auto view = box("View", {-200, -200, 400, 400}, m_canvas);
		view->add<ClipArea>();
		const auto content = Object::make("Content", view);
		content->addRect();
		content->setSize({400, height});
		// Pivot and anchors at the top edge make the anchored y the distance scrolled: 0 at the
		// top, and 600 at the bottom when a content of 1000 stands in the view of 400.
		content->setPivot({0.5f, 1});
		content->setAnchors({0.5f, 1}, {0.5f, 1});
		// With a height of 1000 the row reaches from 400 to 500 in the content, which is 100 to
		// 200 on the canvas before any scrolling. Hence the taps at {0, 150}.
		button("Row", {-200, height / 2 - 100, 400, 100}, content);
		const auto scroll = view->add<ScrollView>();
		setFields(*scroll, R"({"m_content": "Content"})");
		return scroll;
	}

	Ref<Object> m_canvas;
	std::string m_story;
};
} // namespace

TEST_F(InterfaceTest, TapsReachTheForemost) {
	const auto panel = box("Panel", {-100, -100, 200, 200}, m_canvas);
	const auto back = button("Back", {-50, -50, 100, 100}, panel);
	const auto front = button("Front", {0, 0, 100, 100}, panel);
	box("Icon", {-10, -10, 20, 20}, front->object()); // belongs to the button
	const auto popup = Object::make("Popup", m_canvas);
	popup->addRect();
	// The popup has a raycaster of its own, so its cover can be taken out of the way without
	// hiding it.
	const auto raycaster = popup->add<Raycaster>();
	const auto cover = box("Cover", {-100, -100, 200, 200}, popup);

	tap({50, 50});
	EXPECT_EQ(told(), "");
	raycaster->setEnabled(false);
	tap({50, 50});
	EXPECT_EQ(told(), "Front ") << "a raycaster that is off covers nothing";
	front->setInteractable(false);
	// {25, 25} lies in both buttons, as Back ends at 50 and Front begins at 0. {50, 50} above was
	// the middle of Front.
	tap({25, 25});
	EXPECT_EQ(told(), "") << "a button that is off still covers";
	front->object()->setActive(false);
	tap({25, 25});
	EXPECT_EQ(told(), "Back ");
	back->object()->find<Image>()->setOrder(-1);
	tap({25, 25});
	EXPECT_EQ(told(), "") << "drawn behind its panel";

	raycaster->setEnabled(true);
	// From front to back these are the cover, the panel and Back, since Front is inactive by now.
	const auto hits = Raycaster::hits({985, 565});
	ASSERT_EQ(hits.size(), 3u);
	EXPECT_EQ(hits[0]->object(), cover);
	// Interface::tap() names its target, so it reaches Back although the cover lies over it, and
	// it tells whether anything took the tap. The panel has nothing to click.
	EXPECT_TRUE(Interface::tap(hits[2]->object(), {985, 565}));
	EXPECT_FALSE(Interface::tap(hits[1]->object(), {985, 565}));
	EXPECT_EQ(told(), "Back ");
}

TEST_F(InterfaceTest, ClicksNeedTheWholePress) {
	const auto first = button("First", {0, 0, 100, 100}, m_canvas);
	button("Second", {200, 0, 100, 100}, m_canvas);
	drag({{50, 50}, {250, 50}});
	EXPECT_EQ(told(), "") << "let go over another";
	// Leaving the button in between does no harm, as long as the pointer is back on it when it is
	// let go.
	drag({{50, 50}, {250, 50}, {60, 50}});
	EXPECT_EQ(told(), "First ");
	point({50, 50});
	Input::pressPointer();
	// A pointer that leaves the window gives up its press, so no click follows even though it was
	// last seen over the button.
	Input::leavePointer();
	settle();
	EXPECT_EQ(told(), "");

	// What a click does may take its own button away.
	first->OnClick.add([&] { destroyNow(first->object()); });
	tap({50, 50});
	// The second tap finds an empty place, which shows that the button was gone after its first
	// click and that the click went through to its end.
	tap({50, 50});
	EXPECT_EQ(told(), "First ");
}

TEST_F(InterfaceTest, NothingIsPressedBeforeItCouldBeSeen) {
	// Both buttons take up the same place, and show() leaves one of them active, so what lies
	// under an unmoved pointer changes with a click.
	const auto first = button("First", {0, 0, 100, 100}, m_canvas), next = button("Next", {0, 0, 100, 100}, m_canvas);
	const auto show = [&](const Ref<Button>& shown) {
		first->object()->setActive(shown == first);
		next->object()->setActive(shown == next);
		Focus::setStart(shown->object());
	};
	const auto clickAgain = [] { click({90, 60}); }; // a finger doesn't hit the same point twice
	first->OnClick.add([&] { show(next); });
	show(first);
	tap({50, 50});
	// The clicks on Next come about 0, 0.45, 0.9 and 1.3 seconds after it has appeared. The first
	// three are dropped, the last one is answered.
	clickAgain();
	wait(0.45);
	clickAgain();
	EXPECT_EQ(told(), "First ") << "a slow double click, too, is meant for what the first half was made on";
	wait(0.45);
	clickAgain();
	EXPECT_EQ(told(), "") << "nor are the rest of a triple click";
	wait(0.4);
	clickAgain();
	EXPECT_EQ(told(), "Next ") << "no button seems dead for long";
	Focus::setStart(m_canvas);
	clickAgain();
	EXPECT_EQ(told(), "Next ") << "whoever goes on pressing the same thing means it";
	const auto gold = std::make_unique<Sprite>(Picture());
	gold->setName("button-gold");
	// Another picture makes it another thing to press, although the object and its place are the
	// same, so the click right after it is dropped.
	next->object()->find<Image>()->setSprite(*gold);
	clickAgain();
	EXPECT_EQ(told(), "") << "it does something else by now";

	show(first);
	// Tab and Enter press First, which shows Next. The three strokes that follow are 0.3 seconds
	// apart and none of them counts; a pause of 0.65 seconds ends the wait.
	press({Key::Tab, Key::Enter});
	for (int strokes = 0; strokes < 3; ++strokes) {
		wait(0.3);
		press({Key::Enter});
	}
	EXPECT_EQ(told(), "First ") << "the focus has come to the next one by itself, and nobody has looked yet";
	wait(0.65);
	press({Key::Enter});
	EXPECT_EQ(told(), "Next ");

	wait(3);
	// The long wait before it rules out that an earlier click is to blame: the interruption alone
	// makes the button deaf, still after 0.5 seconds but no longer after 0.7.
	Interface::interrupt();
	wait(0.5);
	click({50, 50});
	press({Key::Enter});
	EXPECT_EQ(told(), "") << "nobody has asked for what came to the front";
	wait(0.2);
	click({50, 50});
	EXPECT_EQ(told(), "Next ");
}

TEST_F(InterfaceTest, ACalmHandIsAnsweredButConfirmsOnlyWhereItHasLooked) {
	button("Prize", {0, 0, 100, 100}, m_canvas);
	button("Other", {200, 0, 100, 100}, m_canvas);
	// Hides the fixture's press(), since here the length of a frame matters too. Key::None stands
	// for the pointer. A key that no button has taken leaves its mark as well, so an empty story
	// means that a press got lost.
	const auto press = [this](Key key, double picture) {
		key == Key::None ? Input::pressPointer() : Input::pressKey(key);
		key == Key::None ? Input::releasePointer() : Input::releaseKey(key);
		do {
			frame(picture);
			if (Input::pressed(key)) m_story += "Key ";
		} while (!Input::isIdle());
	};
	for (const Key key : {Key::None, Key::Enter, Key::Space, Key::Escape}) {
		for (const double picture : {1.0 / 60, 0.2}) {
			for (const double pause : {0.9, 1.3, 1.7}) {
				// Four ways to press, two frame lengths and three pauses make 24 runs in one
				// scene, so a failure has to say which run it belongs to.
				SCOPED_TRACE(joined(key, ", each ", pause, " s, pictures of ", picture, " s"));
				Interface::reset();
				point({50, 50});
				for (int presses = 0; presses < 8; ++presses) {
					// Presses 0 to 2 find the scene unchanged. From the fourth on something new is
					// in front, and the steady pressing goes on as if it had not been seen.
					if (presses == 3) { // a window has come by itself
						Interface::changeFront();
						Interface::interrupt();
					}
					// Starts at one picture because the press below takes a frame itself: with 0.2
					// for a pause of 0.9 there are four frames here, 0.8 seconds, and the fifth
					// belongs to the press.
					for (double passed = picture; passed < pause; passed += picture) frame(picture);
					press(key, picture);
					EXPECT_NE(told(), "");
					EXPECT_EQ(Interface::hasLooked(), presses < 3) << "it may tap on blindly, for all one knows";
				}
				// Longer than any of the pauses above, so it breaks the rhythm, and the press
				// after it counts as one made with open eyes.
				wait(2.2);
				press(key, picture);
				EXPECT_TRUE(Interface::hasLooked()) << "the hand has rested";
				Interface::changeFront();
				// The front has changed again with no pause at all. Here the way the pointer has
				// come, from {50, 50} to another button, stands in for the look.
				click({250, 50});
				EXPECT_TRUE(Interface::hasLooked()) << "it has come from elsewhere";
				// Empties the story, or the next run's first press would seem answered by what is
				// left of this one.
				told();
			}
		}
	}
}

TEST_F(InterfaceTest, WhoeverClosesAWindowHasNotAskedForTheNext) {
	// Next is wider than First, so {300, 50} hits it alone, whether First is still there or not.
	const auto first = button("First", {0, 0, 100, 100}, m_canvas), next = button("Next", {0, 0, 400, 100}, m_canvas);
	bool closes = false; // or else the next one opens in front of it
	first->OnClick.add([&] {
		// When First stays, Next has opened on top of it and a click 0.4 seconds later is taken.
		// When First goes, the same click is dropped, and one another 0.4 seconds later is taken.
		first->object()->setActive(!closes);
		next->object()->setActive(true);
		Interface::interrupt();
	});
	for (const bool isClosing : {false, true}) {
		closes = isClosing;
		first->object()->setActive(true);
		next->object()->setActive(false);
		wait(0.7);
		click({50, 50});
		wait(0.4);
		click({300, 50});
		EXPECT_EQ(told(), closes ? "First " : "First Next ");
		wait(0.4);
		click({300, 50});
		EXPECT_EQ(told(), "Next ");
	}
}

TEST_F(InterfaceTest, ASlowComputerTakesWhatItsPlayerMeans) {
	const auto first = button("First", {0, 0, 100, 100}, m_canvas), next = button("Next", {0, 0, 100, 100}, m_canvas);
	next->object()->setActive(false);
	first->OnClick.add([&] { next->object()->setActive(true); });
	const auto clickDuringPicture = [](double seconds) {
		// The press is queued before frame() moves the clock, so it belongs to the time in which
		// the last picture was still on the screen.
		Input::pressPointer();
		Input::releasePointer();
		frame(seconds);
		settle();
	};
	tap({50, 50});
	clickDuringPicture(0.9);
	EXPECT_EQ(told(), "First ") << "the second half of a double click, made before the next button was drawn";
	// One frame of 0.9 seconds is enough for a look: what counts is the time passed, not the
	// number of pictures.
	frame(0.9);
	clickDuringPicture(0.9);
	EXPECT_EQ(told(), "Next ") << "few frames have passed, but time enough";

	setFields(*next->object()->add<KeyTurn>(), R"({"m_turn": "Onward"})");
	Focus::setStart(m_canvas);
	Focus::setStart(next->object());
	const auto strikeDuringPicture = [](double seconds) {
		Input::pressKey(Key::Enter);
		Input::releaseKey(Key::Enter);
		frame(seconds);
	};
	strikeDuringPicture(0.9);
	EXPECT_EQ(told(), "") << "Enter, struck before the window was drawn";
	frame(0.9);
	strikeDuringPicture(0.9);
	EXPECT_EQ(told(), "Next ");
}

TEST_F(InterfaceTest, ADragIsNeverASecondClick) {
	const Ref<ScrollView> scroll = list(1000);
	const auto cover = button("Cover", {-200, -200, 400, 400}, m_canvas);
	cover->OnClick.add([&] { cover->object()->setActive(false); });
	tap({0, 150});
	// Follows the closing of the cover at once. A click would be dropped here, but a drag starts
	// as something of its own and moves the list.
	drag({{0, 150}, {0, 200}, {0, 300}, {0, 300}});
	EXPECT_LT(scroll->verticalPosition(), 1);
	// Brings the row back under {0, 150}, from where the drag has taken it.
	scroll->setVerticalPosition(1);
	click({0, 150});
	EXPECT_EQ(told(), "Cover Row ") << "nor is the click after it";
}

TEST_F(InterfaceTest, OverridesLeaveAButtonsOwnActionsIntact) {
	const auto shop = button("Shop", {0, 0, 100, 100}, m_canvas);
	const auto gate = Object::make("Gate"), guide = Object::make("Guide");
	// An override lives as long as the object it is given with. The one added last comes first:
	// Lesson while the guide exists, then Locked, and with the gate gone the button's own two
	// actions in the order they were added.
	shop->addOverride({gate.get(), [this] { m_story += "Locked "; }});
	shop->addOverride({guide.get(), [this] { m_story += "Lesson "; }});
	shop->OnClick.add([this] { m_story += "Sound "; });
	tap({50, 50});
	destroyNow(guide);
	tap({50, 50});
	destroyNow(gate);
	tap({50, 50});
	EXPECT_EQ(told(), "Lesson Locked Shop Sound ");
}

TEST_F(InterfaceTest, ListsTakeDragsFromTheirButtons) {
	const Ref<ScrollView> scroll = list(1000);
	const Ref<Object> content = scroll->object()->find("Content");
	EXPECT_EQ(scroll->verticalPosition(), 1);

	tap({0, 150});
	EXPECT_EQ(told(), "Row ");
	// Goes up by 150 and then rests there before letting go. The content follows by the same 150,
	// and the row gets no click although the press began on it.
	drag({{0, 150}, {0, 200}, {0, 300}, {0, 300}, {0, 300}, {0, 300}, {0, 300}, {0, 300}, {0, 300}});
	EXPECT_EQ(told(), "");
	EXPECT_NEAR(content->anchoredPosition().y, 150, 3);
	// The row now reaches from about 250 to 350, beyond the view's upper edge at 200.
	tap({0, 250});
	EXPECT_EQ(told(), "") << "cut off by the view";
	scroll->setVerticalPosition(0);
	EXPECT_EQ(content->anchoredPosition().y, 600);
	point({0, 0});
	Input::turnWheel({0, 1});
	// Two seconds let the scrolling come to rest. One step of the wheel moves the content by about
	// 150, from 600 to 450.
	for (int i = 0; i < 120; ++i) frame();
	EXPECT_NEAR(content->anchoredPosition().y, 450, 10);
	// Far more than the 600 there are to scroll, so the position has to stop at the top.
	drag({{0, 0}, {0, -3000}});
	EXPECT_EQ(scroll->verticalPosition(), 1);
}

TEST_F(InterfaceTest, DragsEndAfterTheirClick) {
	const auto pad = box("Pad", {0, 0, 500, 500}, m_canvas)->add<Pad>();
	// Two pixels are a hand's tremor and stay a click, while the 50 of the next one are a drag.
	drag({{50, 50}, {52, 50}});
	EXPECT_EQ(std::exchange(pad->m_story, {}), "press release click ");
	drag({{50, 50}, {100, 50}});
	// The pointer never left the pad, so the click comes in spite of the drag, and the end of the
	// drag is told after it.
	EXPECT_EQ(pad->m_story, "press begin drag release click end ");
}

TEST_F(InterfaceTest, FiguresAnswerWhereNothingLiesInFront) {
	const auto fish = Object::make("Fish");
	fish->setLocalPosition({2, 0});
	const auto box = fish->add<TouchBox>();
	// The fish stands at 2 and its box 1 further right, so the box's middle is at 3 in the world,
	// which is 300 on the screen. The tap at 200 hits the fish's own place but not the box.
	setFields(*box, R"({"m_offset": [1, 0]})");
	int clicks = 0;
	fish->add<TapArea>()->OnClick.add([&] { ++clicks; });
	tap({300, 0});
	tap({200, 0});
	EXPECT_EQ(clicks, 1);
	this->box("Popup", {250, -50, 100, 100}, m_canvas);
	tap({300, 0});
	EXPECT_EQ(clicks, 1);
	// Asks the world alone, so the popup in front makes no difference here.
	EXPECT_EQ(TouchBox::at({3, 0}), box);
}

TEST_F(InterfaceTest, SlidersTellRealChanges) {
	const auto slider = box("Slider", {0, 0, 100, 20}, m_canvas)->add<Slider>();
	std::vector<float> told;
	slider->OnChange.add([&](float value) { told.push_back(value); });
	setFields(*slider, R"({"m_hasWholeSteps": true})");
	// The value stays what it was, so a new maximum tells nothing.
	slider->setMaximum(10);
	frame();
	EXPECT_EQ(told, std::vector<float>());
	// On a width of 100 with a maximum of 10, 32 gives 3.2 and so 3, 34 gives 3 again and is not
	// told, and 78 gives 8.
	drag({{32, 10}, {34, 10}, {78, 10}});
	// Rounds to the 8 it has already, so nothing is told. The maximum of 5 then pulls the value
	// down, which is a change and is told.
	slider->setValue(8.2f);
	slider->setMaximum(5);
	slider->setInteractable(false);
	tap({10, 10});
	EXPECT_EQ(told, (std::vector<float>{3, 8, 5}));
}

TEST_F(InterfaceTest, FieldsTakeWhatIsTyped) {
	const auto field = box("Field", {0, 0, 300, 60}, m_canvas)->add<TextField>();
	button("Elsewhere", {400, 0, 100, 100}, m_canvas);
	setFields(*field, R"({"m_characterLimit": 6})");
	// Sets the text anew from within its own change. This must neither call itself without end nor
	// move the caret, or the typing below would go astray.
	field->OnChange.add([&](const std::string&) { field->setText(field->text()); });
	field->OnSubmit.add([&](const std::string& text) {
		m_story += text + "! ";
		field->setText("Zoë");
	});
	Input::type("not yet");
	tap({50, 30});
	Input::type("Zaë");
	// Two steps left of the end the caret stands behind the Z. Delete takes the a after it and
	// Backspace the Z before it, which leaves the ë alone.
	press({Key::Left, Key::Left, Key::Delete, Key::Backspace});
	Input::type("猫\n");
	Input::pressKey(Key::Q);
	settle();
	EXPECT_EQ(field->text(), "猫ë");
	EXPECT_FALSE(Input::pressed(Key::Q)) << "typed, not meant for the game";
	// Seven letters for four free places: the limit of 6 counts characters and not bytes, and what
	// is too much is cut from the typed text, not from the ë behind the caret.
	Input::type("abcdefg");
	settle();
	EXPECT_EQ(field->text(), "猫abcdë");
	// Selects the c and the d, which the x then replaces.
	press({Key::Left, Key::Left}, true);
	Input::type("x");
	Input::pressKey(Key::Control);
	Input::pressKey(Key::C);
	// Text that comes while Control is held belongs to the shortcut and is not written.
	Input::type("с"); // from a Cyrillic keyboard
	Input::releaseKey(Key::Control);
	press({Key::Enter});
	EXPECT_EQ(told(), "猫abxë! ");
	EXPECT_FALSE(field->isTyping());

	tap({50, 30});
	// Escape hands in the text as Enter does, and the handler puts Zoë back for the next round.
	press({Key::End, Key::Backspace, Key::Escape});
	EXPECT_EQ(told(), "Zo! ");
	tap({50, 30});
	// A click elsewhere hands in the text too, and does so before the other button gets its click.
	tap({450, 50});
	EXPECT_EQ(told(), "Zoë! Elsewhere ");
}

TEST_F(InterfaceTest, EscapeLeavesAFieldBeforeItsWindow) {
	const auto field = box("Field", {0, 0, 300, 60}, m_canvas)->add<TextField>();
	const auto hint = Object::make("Hint", field->object());
	hint->add<Label>();
	Object::make("Text", field->object())->add<Label>();
	setFields(*field, R"({"m_label": "Text", "m_placeholder": "Hint"})");
	tap({50, 30});
	EXPECT_TRUE(hint->active());
	Input::type("a");
	settle();
	EXPECT_FALSE(hint->active());
	// The first Escape is used up by the field. A window that closes on Escape therefore stays
	// open and does not take the typed text with it.
	Input::pressKey(Key::Escape);
	settle();
	EXPECT_EQ(field->text(), "a");
	EXPECT_FALSE(field->isTyping() || Input::pressed(Key::Escape));

	tap({50, 30});
	press({Key::End, Key::Backspace});
	Input::pressKey(Key::Escape);
	settle();
	EXPECT_TRUE(Input::pressed(Key::Escape)) << "with nothing in it there is nothing to leave";
}

TEST_F(InterfaceTest, FieldsTakeWhatTheyCanShow) {
	const auto field = box("Field", {0, 0, 300, 60}, m_canvas)->add<TextField>();
	// In turn: line breaks and tabs become single blanks, with none left at the end; quotes and
	// backslashes stay; flags and invisible joiners fall out; separate accents and Korean letters
	// are joined into one character; Hebrew and Arabic letters are left out.
	const std::pair<const char*, const char*> cases[] = {{"one\r\ntwo\tthree\n", "one two three"},
	                                                     {"The \"Boss\" \\o/", "The \"Boss\" \\o/"},
	                                                     {"a\U0001F1E9\U0001F1EAb\u200Dc", "abc"},
	                                                     {"e\u0301 \u1100\u1169", "é 고"},
	                                                     {"שלום, سلام", ", "}};
	const auto typed = [&](const char* text) {
		// The field is emptied first, as it still holds what the case before has typed.
		field->clear();
		tap({50, 30});
		Input::type(text);
		settle();
		return field->text();
	};
	for (const auto& [text, taken] : cases) EXPECT_EQ(typed(text), taken);
	setFields(*field, R"({"m_isSecret": true})");
	EXPECT_EQ(typed("שלום"), "שלום") << "a password shows dots";
}

// Told in the order in which SDL does: a key that ends a composition comes before the text that was composed.
TEST_F(InterfaceTest, WhatIsBeingComposedStaysWhereItWasBegun) {
	const auto name = box("Name", {0, 0, 300, 60}, m_canvas)->add<TextField>();
	const auto password = box("Password", {0, 100, 300, 60}, m_canvas)->add<TextField>();
	setFields(*password, R"({"m_isSecret": true})");
	button("Send", {400, 0, 100, 100}, m_canvas)->OnClick.add([&] { m_story += name->text(); });
	// The key comes before the text it writes, and both before the key is let go.
	const auto strike = [](Key key, const char* written = nullptr) {
		Input::pressKey(key);
		if (written) Input::type(written);
		Input::releaseKey(key);
	};
	const auto compose = [](std::initializer_list<const char*> steps) {
		for (const char* step : steps) Input::compose(step);
	};
	// The finished text comes first and the empty composition after it, so for a moment the field
	// has the text both as written and as being composed, and must not show it twice.
	const auto finish = [](const char* text) {
		Input::type(text);
		Input::compose("");
	};
	const auto begin = [&] {
		name->object()->setActive(true);
		name->setText("old");
		password->clear();
		tap({50, 30});
		// Home and Shift with End select the old text, so the first composed syllable has to
		// replace it.
		press({Key::Home});
		press({Key::End}, true);
		compose({"야", "양"});
		// Leaves the first syllable written and the second one still being composed, which is
		// where the cases below set in.
		Input::type("양");
		compose({"이"});
		settle();
	};
	struct {
		const char* what;
		std::function<void()> happens;
		const char *name, *password = "";
	} const cases[] = {
	    {"a blank",
	     [&] {
		     // The blank arrives before the syllable that it ends, yet has to stand behind it, so
		     // it must be held back until the composed text has come.
		     strike(Key::Space, " ");
		     finish("이");
	     },
	     "양이 "},
	    {"a blank, and the text a frame later",
	     [&] {
		     strike(Key::Space, " ");
		     settle();
		     finish("이");
	     },
	     "양이 "},
	    {"a blank, and an input method that ends twice",
	     [&] {
		     strike(Key::Space, " ");
		     compose({""});
		     finish("이");
		     // This last syllable is never finished. Taking the focus away at the end of the loop
		     // must keep it.
		     compose({"", "다"});
	     },
	     "양이 다"},
	    {"another input method is chosen", [] { Input::type("이"); }, "양이"},
	    {"much in one frame",
	     [&] {
		     // Two keys wait at once, and each finished syllable lets one of them go: the full
		     // stop follows the first, the blank the second.
		     strike(Key::None, ".");
		     strike(Key::Space, " ");
		     compose({"있"});
		     finish("있");
		     compose({"다"});
		     finish("다");
	     },
	     "양있.다 "},
	    {"Tab, and more in the next field",
	     [&] {
		     strike(Key::Tab);
		     // The syllable still belongs to the field in which it was begun, although Tab has
		     // been struck already. What is composed after it goes to the password.
		     finish("이");
		     compose({"ㄱ", "가"});
	     },
	     "양이", "가"},
	    {"an arrow",
	     [&] {
		     // The step left is made after the syllable is written, so the caret ends up in front
		     // of it, where the a then goes.
		     strike(Key::Left);
		     finish("이");
		     settle();
		     strike(Key::A, "a");
	     },
	     "양a이"},
	    {"a click in front of it",
	     [&] {
		     // Puts the caret at the very front, but the syllable must not follow it there.
		     click({1, 30});
		     compose({""});
		     Input::type("이");
	     },
	     "양이"},
	    {"a click elsewhere",
	     [&] {
		     click({50, 130});
		     compose({""});
		     Input::type("이");
	     },
	     "양이"},
	    {"another window",
	     [&] {
		     World::setFocus(false);
		     finish("이");
	     },
	     "양이"},
	    {"its screen closes",
	     [&] {
		     name->object()->setActive(false);
		     finish("이");
	     },
	     "양이"},
	};
	for (const auto& [what, happens, named, secret] : cases) {
		begin();
		happens();
		settle();
		// Ends the typing, so that whatever is still being composed or held back is settled before
		// the texts are compared.
		Focus::set({});
		EXPECT_EQ(name->text(), named) << what;
		EXPECT_EQ(password->text(), secret) << what;
	}
	begin();
	// Send reads the name while it is clicked, so the syllable must have been written by then and
	// not only when the field is left.
	tap({450, 50});
	EXPECT_EQ(told(), "Send 양이");
}

TEST_F(InterfaceTest, TheEndOfALongTextStaysInView) {
	const auto field = box("Field", {0, 0, 300, 60}, m_canvas)->add<TextField>();
	const auto label = Object::make("Text", field->object())->add<Label>();
	setFields(*label, R"({"m_style": {"wrap": false, "align": "Left"}})");
	setFields(*field, R"({"m_label": "Text"})");
	tap({50, 30});
	// The blanks at the end count as well: the caret behind all 220 characters has to be in view,
	// not just the last visible letter.
	Input::type(std::string(200, 'a') + std::string(20, ' '));
	settle();
	const Vec2 caret = label->layout().caret(220).centre();
	EXPECT_TRUE(label->area().contains(caret)) << "or the renderer takes it for hidden";
	// The caret is known in the label's own measure. It goes out through the label's placement and
	// back in through the field's to be compared with the field's edges.
	const Vec2 place = label->object()->placement().apply(caret);
	EXPECT_TRUE(field->object()->rect().contains(field->object()->placement().inverse().apply(place)));
}

TEST_F(InterfaceTest, KeysReachEveryButton) {
	button("A", {0, 200, 100, 100}, m_canvas);
	button("B", {200, 200, 100, 100}, m_canvas);
	button("C", {10, 0, 100, 100}, m_canvas);
	button("Off", {200, 0, 100, 100}, m_canvas)->setInteractable(false);
	Input::pressKey(Key::Enter);
	settle();
	EXPECT_TRUE(Input::pressed(Key::Enter)) << "nothing has the focus";
	// Tab begins at A, Right goes to B, Left and Down lead by way of A to C. The last Tab starts
	// over at A, since the button that is off is passed by.
	press({Key::Tab, Key::Enter, Key::Right, Key::Enter, Key::Left, Key::Down, Key::Space, Key::Tab, Key::Enter});
	EXPECT_EQ(told(), "A B C A ");
	Input::pressKey(Key::Enter);
	settle();
	// The second argument marks a repeat, which a held key sends again and again.
	Input::pressKey(Key::Enter, true);
	settle();
	EXPECT_EQ(told(), "A ") << "once, however long it is held";
	EXPECT_TRUE(Input::held(Key::Enter)) << "a quest's chest goes on opening";
	press({Key::Enter});
	EXPECT_EQ(told(), "A ");
	press({Key::Tab}, true);
	EXPECT_TRUE(Focus::isShown());
	tap({50, 250});
	EXPECT_FALSE(Focus::isShown());
	// The A told below is the tap's. The tap has hidden the focus, and Space presses nothing that
	// is not shown to have it.
	press({Key::Space});
	EXPECT_EQ(told(), "A ");

	press({Key::Tab});
	const auto popup = box("Popup", {-400, -400, 800, 800}, m_canvas);
	press({Key::Enter});
	EXPECT_EQ(told(), "") << "the focus is covered now";
	button("Close", {300, 300, 50, 50}, popup);
	// Everything else lies under the popup, so Tab goes from Close to Close.
	press({Key::Tab, Key::Enter, Key::Tab, Key::Enter});
	EXPECT_EQ(told(), "Close Close ");
}

TEST_F(InterfaceTest, KeysBeginAtWhatOneWouldPressNext) {
	button("Behind", {-500, 0, 100, 100}, m_canvas);
	const auto window = Object::make("Window", m_canvas);
	window->addRect();
	const auto turn = [](const Ref<Button>& button, const char* turn) {
		setFields(*button->object()->add<KeyTurn>(), joined(R"({"m_turn": ")", turn, "\"}"));
	};
	// Close lies higher than the other two and would come before them by its place alone.
	turn(button("Close", {200, 200, 50, 50}, window), "Last");
	button("No", {-200, 0, 100, 100}, window);
	const auto yes = button("Yes", {0, 0, 100, 100}, window);
	// Makes Tab begin inside the window, so Behind is passed by although it lies furthest left.
	Focus::setStart(window);
	press({Key::Tab, Key::Enter, Key::Tab, Key::Enter, Key::Tab, Key::Enter});
	EXPECT_EQ(told(), "No Yes Close ");
	turn(yes, "First");
	// Without a focus the next Tab begins afresh, and now finds Yes ahead of No.
	Focus::set({});
	press({Key::Tab, Key::Enter});
	EXPECT_EQ(told(), "Yes ");
}

TEST_F(InterfaceTest, EnterPressesWhatStandsAlone) {
	const auto window = Object::make("Window", m_canvas);
	window->addRect();
	const auto add = [&](const char* name, float x, const char* turn) {
		const auto added = button(name, {x, 0, 100, 100}, window);
		setFields(*added->object()->add<KeyTurn>(), joined(R"({"m_turn": ")", turn, "\"}"));
		return added;
	};
	const auto yes = add("Yes", 0, "Onward");
	add("Close", 200, "Last");
	const auto pressed = [&](std::vector<Key> kept = {}, Key key = Key::Enter) {
		Focus::set({});
		// Going through no start at all makes the window count as newly come on each call, so each
		// has its own first stroke to drop.
		Focus::setStart(nullptr);
		Focus::setStart(window, kept);
		press({key});
		EXPECT_EQ(told(), "") << "struck twice, it is meant for what was there before";
		wait(0.7);
		press({key});
		return told();
	};
	// Without Tab no button has the focus, so Enter falls to the one marked Onward, even beside a
	// Close.
	EXPECT_EQ(pressed(), "Yes ");
	EXPECT_EQ(pressed({}, Key::Space), "Yes ");
	EXPECT_EQ(pressed({Key::Enter}), "") << "the window has a use for the key";
	yes->object()->setActive(false);
	EXPECT_EQ(pressed(), "Close ");
	EXPECT_EQ(pressed({Key::Escape}), "") << "only Escape leaves it";
	add("Buy", -200, "First");
	EXPECT_EQ(pressed(), "") << "it may cost something";
	yes->object()->setActive(true);
	EXPECT_EQ(pressed(), "") << "there is a choice";
}

TEST_F(InterfaceTest, KeysGoOnToWhatTakesAButtonsPlace) {
	const auto arrow = button("Arrow", {0, 0, 100, 100}, m_canvas),
	           done = button("Done", {-200, 0, 300, 100}, m_canvas);
	button("First", {-400, 0, 100, 100}, m_canvas);
	done->object()->setActive(false);
	Focus::setStart(m_canvas);
	Focus::set(arrow, true);
	arrow->setInteractable(false);
	wait(0.2);
	EXPECT_EQ(Focus::control()->object(), arrow->object()) << "it may come back";
	// Done reaches from -200 to 100 and so covers the place of the arrow. First, further left,
	// must not be chosen instead.
	done->object()->setActive(true);
	wait(0.2);
	EXPECT_EQ(Focus::control()->object(), done->object());
}

TEST_F(InterfaceTest, KeysScrollTheForemostPage) {
	const Ref<ScrollView> page = list(1000);
	const auto reach = [&](Key key) { // roughly
		press({key});
		for (int passed = 0; passed < 120; ++passed) frame();
		// Rounded to 50, as the scrolling need not end on the exact figure.
		return std::round(page->object()->find("Content")->anchoredPosition().y / 50) * 50;
	};
	EXPECT_EQ(reach(Key::Down), 0) << "it is in no window";
	Focus::setStart(m_canvas);
	EXPECT_EQ(reach(Key::Down), 100);
	// A page is 350, a little less than the view's 400, and an arrow key 100. From 600 at the end,
	// one page up gives 250.
	EXPECT_EQ(reach(Key::PageDown), 450);
	EXPECT_EQ(reach(Key::Up), 350);
	EXPECT_EQ(reach(Key::End), 600);
	EXPECT_EQ(reach(Key::PageUp), 250);
	// Tab goes to the row at the very top, which brings the page back from 250 to 0. Down then
	// scrolls by 100 from there.
	press({Key::Tab});
	EXPECT_EQ(reach(Key::Down), 100) << "where no button lies further down, it scrolls";
	EXPECT_EQ(reach(Key::Home), 0);
}
