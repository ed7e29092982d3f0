/*
 * Tries two small widgets on a sheet built in the test: one that notices a tap and passes it on,
 * and one that opens the links in a text. Each test opens the hall first, puts its objects on a
 * sheet() of its own and taps them by name.
 */
#include "engine/interface/Button.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Raycaster.h"
#include "frame/widgets/ClickThrough.h"
#include "frame/widgets/TextOpenLink.h"
#include "tests/play/Play.h"

#include <gtest/gtest.h>

namespace {
Ref<Object> sheet() {
	const Ref<Object> sheet = Object::make("Sheet");
	// The objects need a canvas to be drawn on and a raycaster to be found by taps.
	sheet->add<Canvas>()->setSortingLayer(SortingLayer::UI);
	sheet->add<Raycaster>();
	return sheet;
}
} // namespace

PLAY(TapsReachWhatLiesBelow) {
	play.open("Game");
	// Both share one parent, and the later child lies in front, so a tap on "Above" meets it
	// first.
	const Ref<Object> below = Object::make("Below", sheet()), above = Object::make("Above", below->parent());
	below->add<Image>();
	above->add<Image>();
	int pressed = 0, noticed = 0;
	below->add<Button>()->OnClick.add([&] { ++pressed; });
	above->add<ClickThrough>()->m_callback.add([&] { ++noticed; });
	play.tap("Above");
	EXPECT_EQ(noticed, 1);
	EXPECT_EQ(pressed, 1);
	// With nothing below to press, the upper one must still notice the tap.
	below->setActive(false);
	play.tap("Above");
	EXPECT_EQ(noticed, 2);
	EXPECT_EQ(pressed, 1);
}

// Texts may come from anywhere, so that a link in them must be no way into the player's machine.
PLAY(LinksInTextsOpenOnlyWebPages) {
	play.open("Game");
	const Ref<Label> label = Object::make("News", sheet())->add<Label>();
	label->object()->setSize({600, 100});
	label->object()->add<TextOpenLink>();
	play.expectError("not a web address");
	label->setText("<link=file:///etc/passwd>wwwwwwwwww</link>");
	play.tap("News");
	label->setText("<link=https://example.org/>wwwwwwwwww</link>");
	play.tap("News");
	EXPECT_TRUE(play.logged("opening https://example.org/"));
}
