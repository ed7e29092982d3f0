/*
 * Tries single controls of the interface inside a running game. Each test opens the hall, takes a
 * control from the scene or puts its template in front with show(), works it by taps or direct
 * calls, and then looks at what is seen, heard or reported back. Time passes only in the frames
 * that the test plays, so the waits decide which state of a fading or dated control is met.
 */
#include "engine/assets/Assets.h"
#include "frame/menus/Highlighter.h"
#include "frame/menus/ImageSwitcher.h"
#include "frame/menus/IndexButton.h"
#include "frame/menus/MenuPanel.h"
#include "frame/menus/TimedButton.h"
#include "frame/sound/TapSound.h"
#include "tests/play/Play.h"

#include <gtest/gtest.h>

PLAY(LeafsRoundAndRound) {
	play.open("Game");
	int index = -1;
	const Ref<IndexButton> pager = play.show("IndexButton")->find<IndexButton>();
	// The index counts from 0 and the label from 1. Starting at 2 of 3, Right wraps round to 0,
	// shown as "1/3", and Left wraps back to 2.
	pager->Setup(2, 3, [&](int now) { index = now; });
	EXPECT_EQ(index, -1) << "nothing has changed yet";
	play.picture("pager");
	play.tap("IndexButton/Right");
	EXPECT_EQ(play.label("Index"), "1/3");
	EXPECT_EQ(index, 0);
	play.tap("IndexButton/Left");
	EXPECT_EQ(index, 2);
	// With a single page the only index is 0, so a callback here would have overwritten the 2.
	pager->SetCount(1);
	play.tap("IndexButton/Left");
	EXPECT_EQ(index, 2) << "there is nowhere to go";
}

PLAY(OneTabAtATime) {
	play.open("Game");
	play.tap("System");
	const Ref<MenuPanel> panel = play.find("SystemMenu")->find<MenuPanel>();
	const Ref<MenuTabManager> topics = play.find("Topics")->find<MenuTabManager>();
	panel->Show(1);
	EXPECT_FALSE(play.sees("Topics"));
	// C++ would quietly turn true into 1, and that is the tab just seen without Topics.
	panel->Show(true);
	EXPECT_TRUE(play.sees("Sound/Rows")) << "true is no tab's number";

	play.find("Topics/Game")->setActive(false);
	topics->Step(-1);
	EXPECT_TRUE(play.sees("Heroes/Rows")) << "round, and past the hidden tab";
	EXPECT_FALSE(play.sees("Sound/Rows"));
}

PLAY(PicturesTakeTurns) {
	play.open("Game");
	const Ref<ImageSwitcher> switcher = play.show("ImageSwitcher")->find<ImageSwitcher>();
	const auto picture = [](const char* name) { return Assets::find<Sprite>(name); };
	switcher->setSprites({picture("Gold"), picture("Gem"), picture("Metal")});
	std::string seen;
	for (int i = 0; i < 5; ++i) {
		if (i == 4) switcher->setSprites({picture("Wood")}); // another season has begun meanwhile
		// The looks fall at about 1, 4.6, 8.2, 11.8 and 15.4 seconds, one in each picture's turn.
		// The fourth finds Gold again, as three pictures have gone round.
		play.wait(i == 0 ? 1 : 3.6);
		for (const char* name : {"One", "Two"}) {
			const Ref<Image> image = switcher->object()->find(name)->find<Image>();
			// Two images share the pictures, and only a nearly opaque one counts. A look in the
			// middle of a fade could miss a name.
			if (image->alpha() > 0.9f) seen += image->sprite()->name() + " ";
		}
	}
	EXPECT_EQ(seen, "Gold Gem Metal Gold Wood ");
}

PLAY(DrawsTheEyeToAButton) {
	play.open("Game");
	const Ref<Highlighter> highlighter = play.show("Highlighter")->find<Highlighter>();
	const Ref<Image> button = play.find("System")->find<Image>();
	highlighter->setHighlightParent(button->object());
	highlighter->highlight(button);
	const Ref<Object> frame = play.find("Highlighter/Frame");
	EXPECT_EQ(frame->position(), button->object()->position());
	EXPECT_EQ(frame->size(), button->object()->size());
	play.waitUntil("its brightest moment", [&] { return frame->find<Image>()->color().a > 0.98f; });
	play.picture("highlight");
	highlighter->stopHighlight();
	play.wait(0.1);
	EXPECT_FALSE(play.sees("Highlighter"));
}

PLAY(ButtonsOfASeasonKnowTheirDates) {
	// Two seconds before midnight. Opening the scene uses up game time too, so it must take less
	// than a second and a half for the check after the 0.5 seconds to fall on 1 May.
	play.setDate(DateTime(2027, 5, 1, 23, 59, 58));
	play.open("Game");
	const Ref<Object> button = Object::make("Maypole");
	const Ref<TimedButton> timed = button->add<TimedButton>();
	timed->m_startDate = DateTime(2027, 5, 2);
	timed->m_endDate = DateTime(2027, 5, 3);
	play.wait(0.5);
	EXPECT_FALSE(button->active());
	play.wait(4);
	EXPECT_TRUE(button->active());
	// The end date is already outside the span: the button is gone on 3 May itself.
	play.setDate(DateTime(2027, 5, 3));
	play.wait(2);
	EXPECT_FALSE(button->active());
}

PLAY(EveryPressIsHeard) {
	play.open("Game");
	const Ref<SoundSource> tap = TapSound::instance().find<SoundSource>();
	const auto taps = [&](std::string_view name) {
		// A sound still ringing from the tap before would otherwise count for this one.
		tap->stop();
		play.tap(name);
		return tap->isPlaying();
	};
	for (const char* name : {"GreenButton", "Tab", "Switch", "Slider", "TextField"}) {
		const Ref<Object> shown = play.show(name);
		EXPECT_TRUE(taps(name)) << name;
		shown->find<Control>()->setInteractable(false);
		EXPECT_FALSE(taps(name)) << name << " is switched off";
		// The next control comes on a sheet of the same order, so this one makes room for it.
		shown->setActive(false);
	}
	play.show("IndexButton")->find<IndexButton>()->Setup(0, 3, [](int) {});
	EXPECT_FALSE(taps("IndexButton/Right")) << "it has a sound of its own";
}
