/*
 * Tests small interface parts apart from the screens that use them: a tap that must be repeated to
 * confirm, the time its questions take to read, a countdown, a paged list and a listener tied to
 * the visibility of a page. The first four run in an open game, where the length of a wait is
 * often the very input under test. The last one builds bare objects and needs no scene.
 */
#include "core/ZevrinTimeWrapper.h"
#include "core/texts/ReadXML.h"
#include "engine/assets/Assets.h"
#include "frame/tooltips/ErrorTooltip.h"
#include "frame/tooltips/TimeToRead.h"
#include "frame/widgets/CountdownLabel.h"
#include "frame/widgets/RowList.h"
#include "frame/widgets/SecondTap.h"
#include "frame/widgets/WhileShown.h"
#include "tests/play/Play.h"

#include <gtest/gtest.h>

PLAY(ASecondTapConfirmsOnlyWhatWasAskedAbout) {
	play.open("Game");
	const Ref<Object> message = play.show("ConfirmTooltip");
	SecondTap& tap = *message->find<SecondTap>();
	message->find<ErrorTooltip>()->showError("This hero is busy.");
	EXPECT_FALSE(tap.confirms(7));
	// Each tap that comes too early asks anew. The good one below falls 2.75 s after the very
	// first, later than the 2.1 s that count as too late further down, so the time can't run from
	// the first tap.
	for (const double pause : {0.1, 0.45, 0.3}) {
		play.wait(pause);
		EXPECT_FALSE(tap.confirms(7)) << "nobody has seen the question, or it's a double click";
	}
	play.wait(1.9);
	EXPECT_EQ(play.label("ConfirmTooltip/Question"), ReadXML::getString(ReadXML::Game, "tooltip_trysell"));
	EXPECT_TRUE(tap.confirms(7));
	EXPECT_FALSE(tap.confirms(7)) << "a third tap must not buy twice";
	play.wait(2.1);
	EXPECT_FALSE(tap.confirms(7)) << "too late";
	EXPECT_FALSE(tap.confirms(8)) << "another hero";
	// The tap on 8 has just put its question. Hiding the message drops it, so the next tap only
	// asks again, and the one 0.7 s later confirms.
	message->setActive(false);
	message->setActive(true);
	EXPECT_FALSE(tap.confirms(8)) << "the window was closed in between";
	play.wait(0.7);
	EXPECT_TRUE(tap.confirms(8));
}

PLAY(AQuestionIsReadBeforeItsTimeIsUp) {
	play.open("Game");
	// English comes last, so that its texts are the ones left loaded.
	for (const char* language : {"BRPT", "FRA", "GER", "ITA", "POL", "RUS", "SPA", "ENG"}) {
		for (const auto& sheet : Assets::all<TextFile>(joined("text/", language))) ReadXML::LoadOneXMLFile(*sheet);
		for (const char* id : {"tooltip_trysell", "tooltip_confirmPurchase", "tooltip_noRoom", "tooltip_noRoomAtAll",
		                       "battle_retreat_waste"}) {
			const std::string& question = ReadXML::getString(ReadXML::Game, id);
			// The limit is the pause after which the test above finds a second tap too late, so a
			// question has to be readable before that.
			EXPECT_LT(timeToRead(question), 2.1f) << question;
		}
	}
}

PLAY(ACountdownEndsOnceAndInView) {
	play.open("Game");
	const Ref<Object> label = play.show("Countdown");
	CountdownLabel& countdown = *label->find<CountdownLabel>();
	int ends = 0;
	const DateTime end = ZevrinTimeWrapper::Now().addMinutes(5);
	countdown.countTo(end, [&] { ++ends; });
	EXPECT_EQ(play.label("Countdown"), "5m");
	play.wait(2.5);
	EXPECT_TRUE(play.label("Countdown").starts_with("4m 5")) << play.label("Countdown");
	// Some 4m 57s were left, and ten seconds less make 4m 47s. The label has to follow within 0.02
	// s, although no full second of play has passed.
	Clock::advance(TimeSpan::fromSeconds(10));
	play.wait(0.02);
	EXPECT_TRUE(play.label("Countdown").starts_with("4m 4")) << "it waits for no tick: " << play.label("Countdown");

	// The end passes while the label is hidden. Shown again, it is blank at once but holds its
	// callback back until it has been in view for a while, so ends is still 0 here and 1 three
	// seconds later.
	label->setActive(false);
	play.setDate(end.addMinutes(1));
	play.wait(2);
	label->setActive(true);
	EXPECT_EQ(play.label("Countdown"), "");
	EXPECT_EQ(ends, 0);
	play.wait(3);
	EXPECT_EQ(ends, 1);

	// The end already lies in the past, so this countdown is over as it begins. Its callback gives
	// the same label a new task while the old one is still finishing, and that task must not be
	// wiped out.
	countdown.countTo(end, [&] { countdown.follow([] { return TimeSpan(2, 0, 0); }); });
	play.wait(1.1);
	EXPECT_EQ(play.label("Countdown"), "2h") << "the end of one countdown begins the next";
}

PLAY(ALongListIsShownByPages) {
	play.open("Game");
	const Ref<Object> sheet = play.show("PagedListSheet");
	RowList& list = *sheet->findBelow<RowList>();
	int pressed = 0, turns = 0;
	list.OnPageTurned.add([&] { ++turns; });
	const auto show = [&](int count) {
		const auto write = [](Label& label, int number) { label.setText(joined(number)); };
		// The upper bound of iota is excluded, hence count + 1: a count of 9 gives 1 to 9, on
		// pages of four, four and one.
		list.show<Label>(std::views::iota(1, count + 1), write, [&](int number) { pressed = number; });
	};
	show(9);
	// Left on the first page and the third Right, on the last page, turn nothing, so two turns are
	// counted for four taps.
	play.tap("Pager/Left");
	EXPECT_EQ(play.label("Pager"), "1/3");
	play.picture("paged-list");
	for (int i = 0; i < 3; ++i) play.tap("Pager/Right");
	EXPECT_EQ(turns, 2);
	EXPECT_EQ(list.rows<Label>().size(), 1u);
	EXPECT_FALSE(play.sees("BrownButton2"));
	play.tap("BrownButton1");
	EXPECT_EQ(pressed, 9);

	// With 8 rows the third page is gone, and the list falls back to the second, whose fourth row
	// is number 8. An empty list still counts as one page.
	show(8); // the last of the page was sold
	EXPECT_EQ(play.label("Pager"), "2/2");
	EXPECT_EQ(play.label("BrownButton4"), "8");
	list.clear();
	EXPECT_EQ(play.label("Pager"), "1/1");
	EXPECT_FALSE(play.sees("BrownButton1"));
}

namespace {
// Adds up what it hears. With calls of 1, 10 and 100 the sum tells which ones arrived: 101 means
// that the middle one was missed.
struct Tally : Referent {
	void add(int amount) { sum += amount; }
	int sum = 0;
};
} // namespace

TEST(WhileShown, ListensFromShowingToHiding) {
	const Ref<Object> window = Object::make("Window"), page = Object::make("Page", window);
	// Held by a pointer so that the event can be destroyed before the page that listens to it.
	auto gained = std::make_unique<Event<int>>();
	Tally tally;
	const auto listen = [&] { WhileShown::listen(page, *gained, &tally, &Tally::add); };
	listen();
	listen();
	(*gained)(1);
	EXPECT_EQ(tally.sum, 1) << "shown twice, it still hears once";

	// Only the parent is switched off, but the page under it counts as hidden too and must let go
	// of the event.
	window->setActive(false);
	EXPECT_TRUE(gained->empty());
	listen(); // just before it is shown
	(*gained)(10);
	window->setActive(true);
	(*gained)(100);
	EXPECT_EQ(tally.sum, 101);

	// The page is still listening at this point, so taking it down with the window must not touch
	// the event that is gone.
	gained.reset(); // as the events of a player who is replaced
	destroyNow(window);
}
