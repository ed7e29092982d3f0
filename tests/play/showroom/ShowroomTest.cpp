/*
 * Plays the showroom as a player would, by taps, drags, typing and keys, then checks labels, the
 * objects that ShowroomManager holds and the pixels of the picture that was saved. The helpers at
 * the top reach the scene and put things on the stage; what was put there last is the manager's
 * target, and the tool buttons act on that target. The order of taps therefore matters throughout,
 * and the short waits let a popup or a load finish before the next tap looks for its control.
 */
#include "avatar/showroom/ShowroomDialogSpeakerDisplay.h"
#include "avatar/showroom/ShowroomManager.h"
#include "avatar/showroom/ShowroomTextObject.h"
#include "battle/BattleBackground.h"
#include "core/Player.h"
#include "core/scenes/SceneMessenger.h"
#include "engine/application/Platform.h"
#include "engine/interface/Focus.h"
#include "heroes/CatTypeDatabase.h"
#include "heroes/definitions/CatType.h"
#include "shop/ShopDatabase.h"
#include "tests/play/EnterHall.h"
#include "tests/play/exclusive/Buying.h"

#include <gtest/gtest.h>

namespace {
Ref<ShowroomManager> enterShowroom(Play& play) {
	play.open("ShowroomScene");
	play.wait(0.3);
	return play.find("Showroom")->find<ShowroomManager>();
}

// The slot has to be empty, since a tap on a filled one selects the hero in it and offers no
// choice.
void placeHero(Play& play, const std::string& slot, const std::string& hero) {
	play.tap(slot);
	play.wait(0.3);
	play.tap(hero);
	play.wait(0.2);
}

// The tab comes before the category because a category such as Stickers stands under more than one
// tab.
void openPicker(Play& play, const std::string& tab, const std::string& category) {
	play.tap("Shelf/Add");
	play.wait(0.3);
	play.tap("Tabs/" + tab);
	play.tap("Categories/" + category);
	play.wait(0.2);
}

void pick(Play& play, const std::string& tab, const std::string& category, int number) {
	openPicker(play, tab, category);
	play.tap(joined("StageChoice", number));
	play.wait(0.2);
}

// From the middle of the stage, where the pointer finds the selected thing.
void dragSelected(Play& play, Vec2 way) {
	play.hold("Stage/Selection");
	play.moveBy(way);
	play.letGo();
}

// Measured from the middle of the stage, which is 1360 by 764, so its edges lie at x = -680 and
// 680 and at y = -382 and 382.
Vec2 placeOf(Ref<ShowroomObject> thing) { return thing->object()->localPosition().xy(); }
} // namespace

PLAY(ComposesAPictureAndKeepsJustThat) {
	enterHallAfterLessons(play);
	play.tap("Player/Profile");
	play.wait(0.4);
	play.picture("showroom-profile");
	play.tap("Ways/Showroom");
	play.waitFor("Shelf/Shoot");
	play.wait(1.5);
	EXPECT_EQ(Player::instance().stats().mainhall.openedShowroom, 1);
	play.picture("showroom-empty");

	placeHero(play, "Slot1", "StageHero1");
	play.tap("Order/Flip");
	play.tap("Shelf/Me");
	for (int i = 0; i < 3; ++i) play.tap("Poses/Right");
	placeHero(play, "Slot2", "StageHero3");
	for (int i = 0; i < 3; ++i) play.tap("Poses/Left");
	play.wait(0.4);
	play.picture("showroom-figure");
	pick(play, "Words", "Texts", 1);
	play.type("Writing/Words", "Mind the <b>fish</b>!");
	play.tap("Ink6");
	play.tap("Styles/Italic");
	dragSelected(play, {120, -20});
	play.picture("showroom-text");
	pick(play, "Standard", "Speakers", 1);
	dragSelected(play, {-500, 0});
	play.picture("showroom-speaker");
	pick(play, "Standard", "Stickers", 1);
	dragSelected(play, {-260, 200});
	play.tap("Turn/Right");

	// Has to cover just the stage, as the saved picture is compared with it pixel by pixel and
	// must have the same size.
	const Rect stage{30, 286, 1360, 764};
	// Taken while the sticker is still selected, with the frame round it. It shows later that the
	// comparison does notice a frame.
	const Picture selected = Application::photograph(stage);
	play.tap("Shelf/Shoot");
	play.wait(0.4);
	play.picture("showroom-picture");
	play.tap("Panel/Share");
	EXPECT_EQ(Platform::clipboard(), "#tarnwicktheater");
	play.tap("Panel/Save");
	play.press(Key::Escape);
	play.wait(5);

	// Takes the first entry that the folder yields, so the picture saved above must be the one
	// file in there.
	const Picture kept = Picture::load(*std::filesystem::directory_iterator(Platform::picturesFolder()));
	const Picture framed = Application::photograph(stage);
	// Both sizes are asserted, not just expected, because the loop below reads the two pictures at
	// the same coordinates.
	ASSERT_EQ(kept.width(), framed.width());
	ASSERT_EQ(kept.height(), framed.height());
	const auto differences = [&kept](const Picture& other) {
		int count = 0;
		for (int y = 0; y < 280; ++y) // above the figures, which move
			for (int x = 0; x < kept.width(); ++x) count += kept.at(x, y) != other.at(x, y);
		return count;
	};
	EXPECT_EQ(differences(framed), 0);
	// Without this check, a strip with nothing in it would pass the one above just as well.
	EXPECT_GT(differences(selected), 500) << "the frame round the fish";

	// With things on the stage, Escape asks before it leaves. The scene is then entered afresh to
	// see that nothing was carried over.
	play.press(Key::Escape);
	play.wait(0.4);
	play.picture("showroom-leave");
	play.tap("Panel/Leave");
	play.waitFor("Player/Profile");
	EXPECT_TRUE(enterShowroom(play)->getAllObjects().empty());
}

PLAY(ArrangesThingsOnTheStage) {
	const Ref<ShowroomManager> showroom = enterShowroom(play);
	pick(play, "Standard", "Stickers", 1);
	const Ref<ShowroomObject> fish = showroom->target();
	EXPECT_FALSE(play.sees("Column/Step")) << "with only one thing";
	play.tap("Turn/Left");
	// One tap turns by 5 degrees and the angle wraps below zero: 0 - 5 becomes 355.
	EXPECT_FLOAT_EQ(fish->angle(), 355);
	play.drag("Size/Way/Travel/Knob", {600, 0});
	EXPECT_FLOAT_EQ(fish->scale(), 2);
	play.tap("Order/Flip");
	play.tap("Number/Copy");
	const Ref<ShowroomObject> twin = showroom->target();
	// The copy is the new target and has taken over flip, angle and scale.
	EXPECT_TRUE(twin != fish && twin->isFlipped() && twin->angle() == 355 && twin->scale() == 2);

	pick(play, "Words", "Texts", 4);
	const Ref<ShowroomObject> caption = showroom->target();
	EXPECT_FALSE(play.sees("Column/Turn"));
	// Far beyond the top on purpose. The caption stops at -382, half of 764, and stays at x = 0 in
	// spite of the 200 to the side, as captions move just up and down.
	dragSelected(play, {200, -900});
	EXPECT_NEAR(placeOf(caption).x, 0, 0.1);
	EXPECT_NEAR(placeOf(caption).y, -382, 0.1) << "the stage's edge";
	play.tap("Order/Back");
	// The list runs from back to front, so sending the caption back puts it first.
	EXPECT_EQ(showroom->getAllObjects(), (std::vector{caption, fish, twin}));
	// Steps go through that list and wrap round: from the caption at the front of it to the twin
	// at its end, and with the next tap to the fish.
	play.tap("Step/Left");
	EXPECT_EQ(showroom->target(), twin);
	EXPECT_FLOAT_EQ(twin->angle(), 355) << "selecting changes nothing";
	play.tap("Step/Left");
	dragSelected(play, {100, 0});
	EXPECT_NEAR(placeOf(fish).x, 100, 1) << "the selected one keeps the grab behind its twin";

	// Selects the original anew each time, because the copy becomes the target and the next copy
	// would otherwise be made from it. Gives back the place of the copy.
	const auto copyOf = [&](Ref<ShowroomObject> original) {
		showroom->setNewTarget(original);
		play.tap("Number/Copy");
		return placeOf(showroom->target());
	};
	EXPECT_EQ(copyOf(caption).x, 0) << "no drag would bring a caption back to the middle";
	std::set<std::pair<int, int>> places;
	// Four things are there by now: fish, twin, caption and its copy. Eleven more fish make 15.
	// The bound of 20 ends the loop should the label never get there.
	while (play.label("Add/Count") != "15/15" && showroom->getAllObjects().size() < 20)
		EXPECT_LE(std::abs(copyOf(fish).x), 680) << "the stage's edge";
	// Rounded to whole units, so two things that lie as good as on top of each other fall together
	// in the set and make it smaller than 15.
	for (const Ref<ShowroomObject>& thing : showroom->getAllObjects())
		places.emplace(std::lround(placeOf(thing).x), std::lround(placeOf(thing).y));
	EXPECT_EQ(places.size(), 15u) << "none hides another";
	// At the limit neither a copy nor the picker may come, while the avatar still finds room
	// below: 15 + 1 = 16.
	play.tap("Number/Copy");
	play.tap("Shelf/Add");
	EXPECT_FALSE(play.sees("ShowroomDecalSelectPopup"));
	play.tap("Shelf/Me");
	play.tap("Shelf/Me");
	play.tap("Number/Copy");
	EXPECT_EQ(showroom->getAllObjects().size(), 16u) << "one avatar, who doesn't count";
	// Leaves the avatar for a thing that counts. Had the avatar gone into the bin, the label would
	// still say 15.
	play.tap("Step/Left");
	play.tap("Number/Bin");
	EXPECT_EQ(play.label("Add/Count"), "14/15");
	EXPECT_TRUE(play.sees("Tools/Hint"));
}

PLAY(KeysChooseAndMoveThings) {
	const Ref<ShowroomManager> showroom = enterShowroom(play);
	play.press(Key::Tab);
	EXPECT_EQ(Focus::control()->object(), play.find("Shelf/Slot1")) << "the stage is empty";
	// Takes the focus off the shelf again, so that the taps and keys that follow start from a
	// clear state.
	Focus::set({});
	placeHero(play, "Slot1", "StageHero1");
	pick(play, "Standard", "Stickers", 1);
	const Ref<ShowroomObject> sticker = showroom->target(), hero = showroom->getAllObjects().front();
	const Vec2 stickerPlace = placeOf(sticker), heroPlace = placeOf(hero);
	// With nothing selected, Tab has to find the stage by itself, now that there is something on
	// it.
	showroom->removeTarget();

	play.press(Key::Tab);
	play.wait(0.7);
	play.press(Key::Enter);
	// The sticker was placed last and is chosen first; the next Enter goes on to the hero behind
	// it.
	EXPECT_EQ(showroom->target(), sticker);
	for (const Key key : {Key::Right, Key::Right, Key::Up}) play.press(key);
	// Each press moves by 20, so two to the right and one up make (40, 20).
	EXPECT_NEAR((placeOf(sticker) - stickerPlace - Vec2(40, 20)).length(), 0, 0.1);
	play.press(Key::Enter);
	EXPECT_EQ(showroom->target(), hero);
	// At 20 a press this would go 2000 to the left, so it is the edge that stops the hero at -680.
	for (int i = 0; i < 100; ++i) Input::pressKey(Key::Left, true);
	play.wait(0.2);
	play.picture("showroom-keys");
	EXPECT_NEAR(placeOf(hero).x, -680, 0.1) << "held down, to the stage's edge";
	// The first Escape lets the hero go, after which arrows move the focus and not the hero. The
	// second one, with nothing selected, asks about leaving.
	play.press(Key::Escape);
	play.press(Key::Down);
	EXPECT_TRUE(Focus::control()->object()->isUnder(*play.find("Shelf"))) << "let go, it stays";
	EXPECT_NEAR(placeOf(hero).y, heroPlace.y, 0.1);
	play.press(Key::Escape);
	play.wait(0.3);
	EXPECT_TRUE(play.sees("LeaveShowroomPopup"));
}

PLAY(PosesCopiesAndDressesAHeroWithoutTouchingTheRoster) {
	const Ref<ShowroomManager> showroom = enterShowroom(play);
	const Ref<CatData> bram = Player::instance().cats.getActiveCats().at(0);
	bram->Evolve();
	// Gives him the look of his new evolution, so that there is another one to change to. His own
	// look must be read after this.
	bram->outfit = CatTypeDatabase::instance().getCatType(bram->catTypeID)->GetCurrentEvolutionOutfit()->spritePackID;
	const std::string ownLook = bram->getOutfit();
	play.tap("Slot3");
	play.wait(0.3);
	play.picture("showroom-heroes");
	// Capitals from within the name: the search has to ignore case and to match in the middle.
	play.type("Search", "RAM");
	EXPECT_FALSE(play.sees("StageHero2"));
	play.tap("StageHero1");
	play.wait(0.2);

	// Asks for the target at each call, since copying changes it.
	const auto selected = [&] { return showroom->target().as<ShowroomFigure>(); };
	const auto state = [&] {
		// A figure can have several animators below it, and the first live one counts. With none
		// live the empty string matches no pose.
		for (const Ref<Animator>& animator : selected()->object()->findAllBelow<Animator>())
			if (animator->isLive()) return animator->state();
		return std::string();
	};
	// Each pass checks the pose first and then moves on, so the first pose of the settings must be
	// the one a hero starts with.
	for (const ShowroomPose& pose : ShowroomSettings::instance().poses) {
		play.wait(0.1);
		const std::string& id = pose.animatorStateId;
		// Two poses have an animator state of another name than their id: Walk plays Walking and
		// CrazyRun plays Run.
		EXPECT_EQ(state(), id == "Walk" ? "Walking" : id == "CrazyRun" ? "Run" : id);
		play.tap("Poses/Right");
	}
	play.tap("Poses/Left");
	// The tap lands in the middle of the slider, hence the time of 0.5 below.
	play.tap("Moment");
	play.tap("Looks/Shadow");
	// The wait comes first because a pose that ran on would have left 0.5 by then. Called after
	// each change, to see that pose, moment and missing shadow all outlast it.
	const auto expectHeld = [&](const char* when) {
		play.wait(0.3);
		EXPECT_EQ(state(), "QuestWin") << when;
		EXPECT_NEAR(selected()->catController->NormalizedAnimatorTime(), 0.5, 0.02) << when;
		EXPECT_FALSE(selected()->hasShadow()) << when;
	};
	expectHeld("by the slider");

	play.tap("Looks/Outfit");
	play.wait(0.4);
	play.press(Key::Left);
	play.picture("showroom-armory");
	play.tap("Panel/Wear");
	play.press(Key::Escape);
	expectHeld("in another look");
	// The figure wears its look on data of its own, so the hero in the roster keeps his.
	EXPECT_NE(selected()->catData()->getOutfit(), ownLook);
	EXPECT_EQ(bram->getOutfit(), ownLook);

	// One hero and four copies would be five, but the stage takes four, so the last tap adds
	// nothing.
	for (int i = 0; i < 4; ++i) play.tap("Number/Copy");
	expectHeld("as a copy");
	play.picture("showroom-copies");
	EXPECT_EQ(showroom->getAllObjects().size(), 4u);
	play.tap("Slot3");
	play.tap("Number/Bin");
	EXPECT_TRUE(play.sees("Slot3/Plus"));
}

PLAY(ASpeakersHeadStaysWhereItIs) {
	const Ref<ShowroomManager> showroom = enterShowroom(play);
	pick(play, "Standard", "Speakers", 1);
	const Ref<Object> head = showroom->target()->object()->find("Content/Head");
	// Flipped and turned beforehand, because taking the body away has to make up for both if the
	// head is to stay in place.
	play.tap("Order/Flip");
	play.tap("Turn/Right");
	play.tap("Expressions/Right");
	const Vec3 before = head->position();
	play.tap("Speaker/Body");
	EXPECT_NEAR((head->position() - before).length(), 0, 0.001);
	// Goes from 5 degrees to -15. Without its body the head is the point it turns about, so its
	// position must not change.
	for (int i = 0; i < 4; ++i) play.tap("Turn/Left");
	EXPECT_NEAR((head->position() - before).length(), 0, 0.001) << "it turns about itself now";
	play.tap("Number/Copy");
	play.tap("Speaker/Body");
	EXPECT_EQ(play.label("Expressions/Index"), "2/10");
	play.picture("showroom-heads");

	// No such speaker exists, so nothing may appear on the stage or be counted. The callback gets
	// the address of this local, which lives on through the wait.
	const ShowroomDialogSpeaker missing{{}, "DialogSpeaker_Nobody"};
	showroom->decalSelectCallback(&missing);
	play.wait(0.5);
	EXPECT_EQ(play.label("Add/Count"), "2/15");
	EXPECT_EQ(showroom->getAllObjects().size(), 2u);
}

PLAY(BuysSceneryAndKeepsThatOfAnEventThatEnds) {
	play.setDate(DateTime(2027, 1, 2, 12));
	enterShowroom(play);
	Player::instance().garrison.setGems(25);
	openPicker(play, "Standard", "Backgrounds");
	play.picture("picker-backgrounds");
	EXPECT_EQ(play.label("StageChoice5/Reason"), "Unlocks at garrison level 5");
	// A locked choice does nothing when tapped: the picker stays open, and its categories are used
	// next.
	play.tap("StageChoice5");
	for (const std::string category : {"Stickers", "Emojis", "Speakers"}) {
		play.tap("Categories/" + category);
		play.wait(0.2);
		play.picture("picker-" + category);
	}
	EXPECT_EQ(play.label("StageChoice4/Reason"), "Collect Lyra to unlock");
	play.tap("Tabs/Words");
	play.picture("picker-texts");
	play.tap("Tabs/Premium");
	play.picture("picker-premium");
	play.tap("Categories/Backgrounds");
	play.tap("StageChoice1/Buy");
	play.wait(0.4);
	play.picture("picker-purchase");
	payInPopup(play);
	endTheCheer(play);
	// The background costs 20 of the 25 gems. Buying doesn't put it on the stage, which takes the
	// tap that follows.
	EXPECT_EQ(Player::instance().garrison.Gems(), 5);
	play.tap("StageChoice1");
	play.wait(0.3);
	EXPECT_EQ(play.label("Backgrounds/Index"), "5/6");
	play.picture("showroom-tarn");

	play.skip(TimeSpan::fromSeconds(300 * 24 * 3600)); // Halloween
	openPicker(play, "Event", "Backgrounds");
	play.picture("picker-event");
	// The picker stays open while the date moves from October 29 to November 18. What it offered
	// during the event can still be chosen.
	play.skip(TimeSpan::fromSeconds(20 * 24 * 3600));
	play.tap("StageChoice1");
	play.wait(0.3);
	EXPECT_EQ(play.label("Backgrounds/Index"), "6/6");
}

PLAY(AnEmptyPurseDoesNotClearTheStageUnasked) {
	enterHallAfterLessons(play);
	const Ref<ShowroomManager> showroom = enterShowroom(play);
	Player::instance().garrison.setGems(0);
	play.tap("Shelf/Me");
	openPicker(play, "Premium", "Stickers");
	play.tap("StageChoice1/Buy");
	play.wait(0.4);
	play.tap("Offer/Buy");
	play.wait(0.4);
	play.picture("showroom-short");
	EXPECT_EQ(play.label("Offer/Message"), "You need more gems.");
	play.press(Key::Escape);

	play.tap("Bar/Gems/More");
	play.wait(0.4);
	play.picture("showroom-shop");
	play.tap("Panel/Stay");
	// Leaves time for a change of scene that must not come. If it came, the manager would be gone
	// and its Ref empty, which the assertion catches before the next line uses it.
	play.wait(1);
	ASSERT_TRUE(showroom);
	EXPECT_EQ(showroom->getAllObjects().size(), 1u);
	EXPECT_EQ(SceneMessenger::instance().m_tabToShow, TabType::None) << "the hall must not open the shop later";

	openPicker(play, "Premium", "Stickers");
	play.tap("Bar/Gems/More");
	play.wait(0.4);
	play.tap("Panel/Leave");
	play.waitUntil("the shop", [] { return StateManager::instance().getState() == StateEnum::Shop; });
	play.wait(1.5);
	play.press(Key::Escape);
	play.waitFor("Player/Profile");
}

PLAY(AllThatTheShowroomOffersIsThere) {
	using enum ShowroomCategoryType;
	const Ref<ShowroomManager> showroom = enterShowroom(play);
	const ShowroomSettings& settings = ShowroomSettings::instance();
	std::vector collections{&settings.textCollection, &settings.standardCollection, &settings.premiumCollection};
	// Takes in the events whatever their date, so items out of season are checked too.
	for (const auto& event : settings.showroomEvents) collections.push_back(&event.itemCollection);
	for (const ShowroomItemCollection* collection : collections) {
		for (const ShowroomCategoryType category : {Text, DialogSpeaker, Background, Sticker, Emoji}) {
			for (const ShowroomChoice& choice : collection->choices(category)) {
				const auto& [way, id] = unlockableOf(choice);
				// Each line holds for the other ways of unlocking without looking at the id, as
				// that names a shop item in one case and a hero in the other.
				EXPECT_TRUE(way != ShowroomUnlockType::Purchase || ShopDatabase::GetItemByID(id)) << id;
				EXPECT_TRUE(way != ShowroomUnlockType::Cat || CatTypeDatabase::instance().getCatType(id)) << id;
				// Goes past the picker and its locks straight to the stage.
				showroom->decalSelectCallback(choice);
				// A background never becomes the target, so waiting for one would fail. Its asset
				// is looked up instead.
				if (category == Background) {
					const std::string& wanted = std::get<const ShowroomBackground*>(choice)->bundleId;
					EXPECT_TRUE(Assets::has<BattleBackground>(wanted)) << wanted;
					continue;
				}
				play.waitUntil(
				    "its place on the stage", [&] { return bool(showroom->target()); }, 1);
				// Clears the target, so that the next wait can't be met by this thing, and keeps
				// the stage below its limit of 15.
				showroom->destroyTarget(showroom->target());
			}
		}
	}
}
