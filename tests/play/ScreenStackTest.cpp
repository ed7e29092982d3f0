/*
 * Exercises the stack of open windows: which one is in front, which gets the taps and keys, and
 * what that does to the game state, the world camera and the keyboard focus. Windows are fetched
 * by name through Lazy references, so opening one also builds it if it isn't there yet. The
 * helpers look at the outcome from outside, by raycast, camera and bundle entry, so that the stack
 * isn't the only witness of its own state.
 */
#include "frame/screens/ScreenStack.h"
#include "engine/assets/Assets.h"
#include "engine/draw/Camera.h"
#include "engine/interface/Focus.h"
#include "engine/interface/Raycaster.h"
#include "engine/interface/TextField.h"
#include "engine/scene/World.h"
#include "tests/play/Play.h"

#include <gtest/gtest.h>

namespace {
Ref<Window> openWindow(const char* name) {
	const Ref<Window> window = Lazy<Window>(name).get();
	window->Show();
	return window;
}

StateEnum uiState() { return StateManager::instance().getState(); }

bool worldIsDrawn() { return Camera::main()->shows(static_cast<int>(RenderLayer::Default)); }

// The window that a tap in the middle of the screen would reach.
Ref<Window> windowUnderTheMiddle() {
	// The first hit counts as the frontmost, and its window is found by climbing up from the
	// object that was hit. Where nothing is hit, the result is an empty Ref.
	const auto hits = Raycaster::hits(Screen::size() / 2);
	return hits.empty() ? Ref<Window>() : hits.front()->object()->findAbove<Window>();
}

// The asset of an entry stays null until its template is read, so this tells a window that is
// merely referred to from one that was loaded. The name must exist in the bundle.
bool wasRead(const char* name) {
	const Bundle::Entry* entry = Assets::bundle("resources")->find(name, "Template");
	return entry->asset != nullptr;
}
} // namespace

PLAY(ClosesWindowsInAnyOrder) {
	play.open("Game");
	const ScreenStack& stack = ScreenStack::instance();
	const Ref<Window> base = stack.top();
	enum { fullScreen, settings, popup };
	// Sorted at first, as next_permutation needs in order to go through all six orders before it
	// reports that none is left.
	std::array order{fullScreen, settings, popup};
	do {
		// A braced list is evaluated from left to right, so the popup is opened last and lies in
		// front, with the settings beneath it and the full screen at the bottom.
		const std::array windows{openWindow("FullScreen"), openWindow("SystemMenu"), openWindow("ExitPopup")};
		for (const auto closing : order) {
			// Some are closed, and some just vanish.
			closing == order[1] ? destroyNow(windows[closing]->object()) : windows[closing]->Hide();
			// A destroyed window leaves a Ref that is false, so that has to be asked before isOpen
			// is called through it.
			const auto isOpen = [&](int which) { return windows[which] && windows[which]->isOpen(); };
			// Picks the highest window still open. With the closing order popup, full screen,
			// settings this gives settings twice; after the third closing it falls back to
			// fullScreen, which isn't open either, and the loop ends.
			const int front = isOpen(popup) ? popup : isOpen(settings) ? settings : fullScreen;
			if (!isOpen(front)) break;
			play.wait(0.1);
			EXPECT_EQ(windowUnderTheMiddle(), windows[front]);
			EXPECT_EQ(uiState(), front == settings ? StateEnum::Settings : StateEnum::Popup);
			EXPECT_EQ(worldIsDrawn(), !isOpen(fullScreen));
			// Settings put the main screen out of use but leave the world drawn, while the full
			// screen does both. The currency bar stays with the base window only as long as
			// neither is open.
			EXPECT_EQ(stack.hidesMainScreen(), isOpen(fullScreen) || isOpen(settings));
			EXPECT_EQ(stack.currencyBarHost(), stack.hidesMainScreen() ? Ref<Window>() : base);
		}
		EXPECT_EQ(uiState(), StateEnum::Mainhall);
		EXPECT_TRUE(worldIsDrawn());
		play.wait(0.5);
		// Opening the settings by a tap shows that no leftover window catches input, and Escape
		// clears the stack again for the next order.
		play.tap("System");
		EXPECT_TRUE(play.sees("SystemMenu")) << "the hall is alive";
		play.press(Key::Escape);
	} while (std::ranges::next_permutation(order).found);
}

PLAY(EscapeClosesTheWindowOnTop) {
	play.open("Game");
	// The declarators run in turn, so the second window starts on top, until the first is shown
	// again.
	const Ref<Window> settings = openWindow("SystemMenu"), like = openWindow("LikeTheGamePopup");
	settings->Show(); // comes to the front
	play.press(Key::Escape);
	EXPECT_FALSE(settings->isOpen());
	EXPECT_TRUE(like->isOpen());

	const Ref<Window> alert = play.show("RetryPromptUI")->findBelow<Window>();
	alert->Show();
	settings->Show();
	// Escape must neither close the alert nor slip past it to the settings, though these were
	// shown last.
	play.press(Key::Escape);
	EXPECT_TRUE(alert->isOnTop()) << "it wants an answer, whatever opens after it";
	EXPECT_TRUE(settings->isOpen());
	EXPECT_EQ(windowUnderTheMiddle(), alert);
}

PLAY(KeysGoToTheWindowOnTop) {
	play.open("Game");
	const Ref<Window> like = openWindow("LikeTheGamePopup");
	play.press(Key::O);
	EXPECT_FALSE(play.sees("SystemMenu"));
	like->Hide();
	play.press(Key::O);
	EXPECT_TRUE(play.sees("SystemMenu"));
	play.press(Key::O);
	EXPECT_FALSE(play.sees("SystemMenu")) << "the same key closes it";

	openWindow("SheetStall");
	const Ref<Window> exit = openWindow("ExitPopup");
	play.press(Key::O);
	EXPECT_TRUE(exit->isOnTop()) << "a covered window has no keys";
	exit->Hide();
	// With SheetStall in front, O opens the popup that was hidden earlier, not the settings that
	// it opens from the hall.
	play.press(Key::O);
	EXPECT_TRUE(like->isOnTop()) << "its own key goes before that of all scenes";

	ScreenStack::instance().closeAll();
	// The first place comes again at the end, so that the way back is tried too, with no Escape in
	// between.
	for (const auto& [key, place] :
	     {std::pair(Key::Q, "QuestBoard"), {Key::C, "AlchemyStation"}, {Key::Q, "QuestBoard"}}) {
		play.press(key);
		EXPECT_EQ(ScreenStack::instance().top()->object()->name(), place) << "straight from one to the other";
	}
}

PLAY(ATextFieldUnderAPopupGetsNoKeys) {
	play.open("Game");
	const Ref<Object> page = openWindow("FullScreen")->object();
	const Ref<TextField> field = copy(Lazy<TextField>("TextField").get(), page);
	play.type("FullScreen/TextField", "Bram");
	const Ref<Window> popup = openWindow("ExitPopup");
	// A field that still listened would read "Brambl" after this and the Backspace. Typing once
	// more after Tab covers a focus that has wandered back into the field.
	Input::type("ble");
	play.press(Key::Backspace);
	play.press(Key::Tab);
	Input::type("ble");
	play.press(Key::Escape);
	EXPECT_EQ(field->text(), "Bram");
	EXPECT_FALSE(popup->isOpen()) << "the field didn't swallow Escape either";
}

PLAY(KeysGoOnWhereTheyLeftAScreen) {
	play.open("Game");
	play.wait(1);
	play.press(Key::Tab);
	const Ref<Control> left = Focus::control();
	// In the first round only keys are used, so the focus has to return to the control it left. In
	// the second a tap hands over to the mouse, and the same condition must be false.
	for (const bool takesTheMouse : {false, true}) {
		openWindow("ExitPopup");
		play.wait(0.5);
		EXPECT_FALSE(Focus::isShown()) << "nothing was chosen here yet";
		play.press(Key::Tab);
		if (takesTheMouse) play.tap("ExitPopup/Panel");
		play.press(Key::Escape);
		play.wait(0.5);
		EXPECT_EQ(Focus::isShown() && Focus::control() == left, !takesTheMouse);
	}
}

PLAY(TabBeginsAtWhatOneWouldPressNext) {
	play.open("Game");
	play.wait(1);
	// ASSERT_TRUE returns from this lambda alone: it keeps a missing control from being used on
	// the next line, but the test itself goes on with the next window.
	const auto expectAt = [&](const char* place) {
		play.press(Key::Tab);
		ASSERT_TRUE(Focus::control()) << place;
		EXPECT_TRUE(Focus::control()->object()->isUnder(*play.find(place))) << Focus::control()->described();
	};
	expectAt("Places/Quests");
	for (const auto& [window, place] : {std::pair("MissionsMenu", "MissionsMenu/Panel"), // not the purse above it
	                                    {"ExitPopup", "Panel/Stay"},
	                                    {"QuestBoard", "Quests/Cards"}}) {
		const Ref<Window> open = openWindow(window);
		play.wait(0.5);
		expectAt(place);
		open->Hide();
	}
}

PLAY(WindowsAreBuiltWhenFirstShown) {
	play.open("Game");
	play.wait(1);
	for (const char* name : {"SystemMenu", "ExitPopup", "NewsPopup", "HelpCenter", "StartSurveyPopup"}) {
		EXPECT_FALSE(wasRead(name)) << name;
	}
	const Ref<Window> first = openWindow("ExitPopup");
	EXPECT_TRUE(wasRead("ExitPopup"));
	first->Hide();
	EXPECT_EQ(openWindow("ExitPopup"), first) << "it is kept";

	const Ref<Window> news = openWindow("NewsPopup");
	news->Hide();
	// Asked for again before a frame has passed, the popup must be a new one and not the one about
	// to go: 0.1 s later the first Ref is false and the second is on top.
	const Ref<Window> again = openWindow("NewsPopup");
	play.wait(0.1);
	EXPECT_FALSE(news) << "it was there for one look";
	EXPECT_TRUE(again && again->isOnTop());
}

PLAY(LazyReferencesAreCheckedWhileContentIsPacked) {
	const auto read = [](const char* text) {
		JsonReader reader(text);
		Lazy<Window> window;
		readValue(reader, window);
	};
	// The judge answers false to each error, and the bad names below then throw. They are bad in
	// different ways: one is misspelt, the other belongs to something that isn't a window.
	Assets::setJudge([](const Bundle::Entry&, const JsonError&) { return false; });
	EXPECT_NO_THROW(read(R"("ExitPopup")"));
	EXPECT_THROW(read(R"("ExitPoppup")"), JsonError);
	EXPECT_THROW(read(R"("GreenButton")"), JsonError) << "it is no window";
}

PLAY(AWindowOfAnyShapeShowsTheWholeCanvas) {
	play.open("Game");
	for (const auto& [width, height] : {std::pair(700, 1200), {1024, 768}, {1280, 800}, {2560, 720}}) {
		Screen::current()->resize(width, height);
		play.wait(0.5);
		play.picture(joined("shape-", width, "-hall"));
		play.tap("System");
		play.wait(0.5);
		play.picture(joined("shape-", width, "-settings"));
		const Vec2 canvas = ScreenStack::instance().top()->object()->size(), world = Camera::main()->sight().size();
		// Neither side may fall below 1920 by 1080, whatever the shape. A screen of 1280 by 800
		// therefore has to scale by its width, which gives 1920 by 1200; scaling by its height
		// would leave a canvas only 1728 wide. The missing 0.1 allows for rounding.
		EXPECT_GE(canvas.x, 1919.9f);
		EXPECT_GE(canvas.y, 1079.9f);
		// One world unit measures 100 canvas units, so a canvas 1920 wide goes with a sight 19.2
		// wide.
		EXPECT_NEAR(100 * world.x, canvas.x, 1) << "the world shrinks with the interface";
		play.tap("SystemMenu/Panel/Close");
		EXPECT_EQ(uiState(), StateEnum::Mainhall);
	}
}
