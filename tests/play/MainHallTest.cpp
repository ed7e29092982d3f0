/*
 * Checks the hall and the yard around it: who stands there, how figures and names are arranged,
 * how one looks around by pointer and keys, the weather, and a visit to another player's hall. The
 * tests change the roster in the Player singleton and compare it with the figures that
 * MainHall::instance holds. That instance belongs to the loaded scene, so it is fetched again
 * after each load. Figures walk on their own, so tests that need fixed places stop them first.
 */
#include "hall/MainHall.h"

#include "core/Player.h"
#include "engine/assets/Assets.h"
#include "engine/assets/Template.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/interface/Focus.h"
#include "engine/interface/Label.h"
#include "engine/scene/Scenes.h"
#include "hall/MultiplayerMainHall.h"
#include "hall/showcase/CatBoxCatGenerator.h"
#include "hall/showcase/CatPortraitGenerator.h"
#include "heroes/definitions/CatType.h"
#include "heroes/life/StateMachine.h"
#include "heroes/life/WorldPlayerCat.h"
#include "quests/party/QuestPlan.h"
#include "tests/play/Play.h"

#include <gtest/gtest.h>

namespace {
// Looking around moves the hall and not the camera's target in it: 0 is the view of the fortress,
// and a negative value means that one looks further to the right.
float hallX() { return MainHall::instance->object()->position().x; }

// How much of the yard is left beyond the window's left edge.
float yardLeftOfSight() {
	// The yard reaches this far to either side of the hall's middle. With the hall at 0 and a
	// sight that begins at -10, the result is -10 + 18.4 = 8.4; at 0 the window's edge lies
	// exactly on the yard's edge.
	constexpr float halfYard = 18.4f;
	return Camera::main()->sight().x - (hallX() - halfYard);
}

// Heroes beyond the three first ones, who are active as far as the hall has room.
void recruit(int heroes) {
	CatCollection& roster = Player::instance().cats;
	constexpr std::array types{"nyx_epic", "sigrun_rare", "bunbun_rare", "aurelia_epic", "poppy_rare1", "lulu_common"};
	// The types repeat after the sixth, so any number of recruits can be asked for. CatAdded is
	// told of each new ID.
	for (int i = 0; i < heroes; ++i) roster.CatAdded(roster.GenerateNewCat(types[i % types.size()])->id);
}
} // namespace

PLAY(LivesAmongTheHeroes) {
	play.open("Game");
	for (const char* hero : {"Cat Bram", "Cat Fenn", "Cat Isolde"}) EXPECT_TRUE(play.sees(hero));
	play.waitFor("Speech", 60);
	play.wait(0.5);
	play.picture("hall");
	EXPECT_NE(play.label("Speech/Text"), "");

	const auto& figures = MainHall::instance->cats;
	// The lowest y is nearest to the viewer, so no other figure may be drawn over that one.
	const auto nearest = std::ranges::min(figures, {}, [](Ref<Cat> cat) { return cat->object()->position().y; });
	for (const Ref<Cat>& cat : figures) EXPECT_LE(cat->m_sortingGroup->order(), nearest->m_sortingGroup->order());
}

PLAY(NobodyHidesAnybodyWhenTheHallOpens) {
	play.open("Game");
	// One arrangement proves little, so the hall is loaded again and again.
	for (int visit = 0; visit < 8; ++visit) {
		Scenes::load("Game");
		play.wait(0.1);
		std::vector<Vec2> feet{play.find("Hall/Player")->position().xy()};
		for (const Ref<Cat>& cat : MainHall::instance->cats) feet.push_back(cat->object()->position().xy());
		const Vec2 plate = play.find("Fortress/Name")->position().xy();
		for (std::size_t i = 0; i < feet.size(); ++i) {
			// The rect covers a figure from its feet to 2 above them and 1.3 to either side. With
			// feet at (0, 0) the fortress's name must not lie within x from -1.3 to 1.3 and y from
			// 0 to 2.
			EXPECT_FALSE(Rect::around(feet[i] + Vec2{0, 1}, {2.6f, 2}).contains(plate)) << visit;
			for (std::size_t other = 0; other < i; ++other) EXPECT_GT((feet[i] - feet[other]).length(), 1.6f) << visit;
		}
	}
}

PLAY(NamesAreNotPrintedOverEachOther) {
	play.open("Game");
	const std::vector<Ref<Cat>>& heroes = MainHall::instance->cats;
	const auto stand = [&](Ref<Cat> hero, Vec2 place) {
		// Otherwise the hero would walk away from the place during the wait.
		hero->stateMachine->setEnabled(false);
		hero->object()->setLocalPosition(place);
	};
	stand(heroes[0], {0, -3});
	// Just 0.4 beside the first hero and 0.2 behind him, so their names would overlap and the one
	// behind has to fade.
	stand(heroes[1], {0.4f, -2.8f});
	stand(heroes[2], {4, -3});
	play.wait(0.5);
	play.picture("names");
	EXPECT_EQ(heroes[0]->catName->alpha(), 1) << "it stands in front";
	EXPECT_EQ(heroes[1]->catName->alpha(), 0);
	stand(heroes[1], {-4, -3});
	play.wait(0.5);
	EXPECT_EQ(heroes[1]->catName->alpha(), 1);
}

PLAY(HeroesFromStorageFillTheHall) {
	play.open("Game");
	const MainHall& hall = *MainHall::instance;
	CatCollection& roster = Player::instance().cats;
	recruit(10);
	// There are thirteen heroes now. cats has the three active ones, while totalCats also counts
	// those from storage who fill the hall up to ten.
	EXPECT_EQ(hall.cats.size(), 3);
	EXPECT_EQ(hall.totalCats(), 10);

	roster.setToUnavilable(0);
	EXPECT_FALSE(play.sees("Cat Bram"));
	EXPECT_EQ(hall.totalCats(), 10) << "somebody takes his place";
	roster.removeFromUnavailable(0);
	roster.removeFromUnavailable(0);
	EXPECT_TRUE(play.sees("Cat Bram"));
	EXPECT_EQ(hall.cats.size(), 3) << "told of twice, he is there once";
	EXPECT_EQ(hall.totalCats(), 10);
	play.wait(1);
	play.picture("full-hall");

	// Active heroes know no limit, and those on quests never show.
	Player::instance().garrison.setSleepHallLevel(7);
	// Heroes 0 to 11 are active now, which makes twelve. Hero 1 leaves for a quest, so eleven
	// remain. That is more than the ten of before, so hero 12 from storage gets no place.
	for (int id = 3; id < 12; ++id) roster.setToActive(id);
	QuestManager& quests = Player::instance().QuestM;
	quests.createQuestWithID("pantry_mouse");
	QuestPlan plan(*quests.getQuestBoardInfo()->getQuestSlotWithTypeID("pantry_mouse"));
	plan.place(0, roster.getCat(1));
	plan.start();
	Scenes::load("Game");
	play.wait(1);
	// Read through instance, since the reference above belongs to the hall of the scene before.
	EXPECT_EQ(MainHall::instance->cats.size(), 11);
	EXPECT_EQ(MainHall::instance->totalCats(), 11);
	EXPECT_FALSE(MainHall::instance->getCatFromAll(1));
}

PLAY(LooksAroundTheYard) {
	play.open("Game");
	play.drag("Sky/Sun", {-400, 0});
	EXPECT_LT(hallX(), -3.9f);
	const float nearHills = play.find("HillsNear")->position().x;
	// What is further away moves less: after a drag to the left the hall has gone furthest, the
	// near hills less and the far ones least.
	EXPECT_TRUE(hallX() < nearHills && nearHills < play.find("HillsFar")->position().x);
	play.wait(1);
	play.picture("yard-right");

	// A drag that begins on a station doesn't press it.
	play.drag("Metal/Picture/Lock", {300, 0});
	EXPECT_FALSE(play.sees("GlobalErrorTooltipManager/Message/Bubble"));

	// Held long enough to reach the end of the yard, where the view has to stop exactly at the
	// edge.
	Input::pressKey(Key::Left);
	play.wait(3);
	Input::releaseKey(Key::Left);
	play.wait(1);
	EXPECT_NEAR(yardLeftOfSight(), 0, 0.01f);
	play.picture("yard-left");
	play.press(Key::Home);
	play.wait(1.5);
	EXPECT_FLOAT_EQ(hallX(), 0) << "back at the fortress";
	play.picture("yard-home");
	play.drag("Sky/Sun", {900, 0});
	play.wait(1);
	EXPECT_NEAR(yardLeftOfSight(), 0, 0.01f) << "and from there, one looks around as before";

	Screen::current()->resize(2560, 1080);
	play.wait(1);
	EXPECT_NEAR(yardLeftOfSight(), 0, 0.01f);
	Screen::current()->resize(3840, 1080);
	play.wait(1);
	EXPECT_FLOAT_EQ(hallX(), 0) << "a window that is wider than the yard has it in its middle";
	play.picture("yard-whole");
	Screen::current()->resize(1080, 1080);
	play.wait(1);
	play.picture("yard-tall");
}

PLAY(KeysLeadThroughTheYardFromLeftToRight) {
	play.open("Game");
	play.wait(1);
	std::vector<std::string> places, left{"Stall", "House", "Honor", "Board", "Fortress", "Wood", "Metal", "Cloth"};
	const auto middle = [](const Object& thing) { return thing.placement().apply(thing.rect().centre()).x; };
	// The limit of sixty ends the test with a failed comparison if a station can't be reached,
	// instead of letting it run forever.
	for (int presses = 0; presses < 60 && std::ranges::count(places, left.back()) == 0; ++presses) {
		const Ref<Control> before = Focus::control();
		play.press(Key::Tab);
		const Ref<Object> thing = Focus::control()->object();
		constexpr float walked = 0.1f; // by heroes, meanwhile
		// Until the first station is found nothing is compared, so before isn't used while there
		// may be no focus yet.
		EXPECT_TRUE(places.empty() || middle(*thing) > middle(*before->object()) - walked) << thing->described();
		play.wait(0.5);
		// Other controls may come in between. They have to keep the order from left to right, but
		// aren't part of the expected list.
		if (std::ranges::count(left, thing->name()) == 0) continue;
		places.push_back(thing->name());
		// The view has to follow the focus, or one would choose a station that can't be seen.
		EXPECT_TRUE(Camera::main()->sight().contains(thing->position().xy())) << thing->name();
	}
	EXPECT_EQ(places, left);
}

PLAY(EachSeasonHasItsWeather) {
	play.open("Game");
	Player& player = Player::instance();
	player.m_showBackgroundVFX = true;
	int year = 2027; // the forecast only looks ahead
	for (const auto& event : ZevrinEventManager::getSettings().m_events) {
		const std::string season = "Weather/" + event.kind();
		std::set<bool> days;
		// Good or bad weather depends on the date, so the years go on until both have been seen
		// once.
		while (days.size() < 2) {
			play.setDate(DateTime(++year, event.m_startMonth, event.m_startDay, 12));
			MainHall::instance->SetupWeather();
			const bool isBad = play.sees(season + "/Bad");
			ASSERT_NE(play.sees(season + "/Good"), isBad) << season;
			MainHall::instance->SetupWeather();
			EXPECT_EQ(play.sees(season + "/Bad"), isBad) << "it stays for the day";
			// This kind already has its picture, so the next year is tried.
			if (!days.insert(isBad).second) continue;
			play.wait(3);
			play.picture(joined("weather-", event.kind(), isBad ? "-bad" : "-good"));
		}
	}

	player.m_showBackgroundVFX = player.m_showStationNameplates = player.m_showCatNameplates = false;
	play.wait(0.1);
	EXPECT_FALSE(play.sees("Weather/Winter"));
	EXPECT_FALSE(play.sees("Wood/Name"));
	EXPECT_FALSE(MainHall::instance->cats.front()->catName->isEnabled());
}

PLAY(ShowsAHeroWhoIsNotOwned) {
	play.open("Game");
	const auto generator = Object::make("Offer")->add<CatBoxCatGenerator>();
	generator->catType = "nyx_common";
	// A full evolution shows the highest form, so the common type that was asked for becomes the
	// epic one.
	generator->m_fullEvolve = true;
	play.wait(0.2);
	EXPECT_EQ(generator->m_cat->catType->typeId, "nyx_epic");

	generator->destroyCurrent();
	play.wait(0.1);
	generator->catType = "nobody_common";
	generator->createCat();
	// An unknown type makes no figure, and clearing must cope with there being none.
	generator->destroyCurrent();
	EXPECT_FALSE(generator->m_cat);
}

PLAY(AnOfferedPortraitLeadsToItsHero) {
	play.open("Game");
	const Ref<Object> portrait = play.show("OfferedPortrait");
	portrait->find<CatPortraitGenerator>()->m_catID = "mage_common";
	// The portrait isn't there at once, so the tap has to wait for its sprite.
	play.waitUntil("the portrait has come", [&] { return bool(portrait->find<Image>()->sprite()); });
	play.tap("OfferedPortrait");
	EXPECT_EQ(play.label("CatPopup/Panel/Title"), "Isolde");
}

PLAY(VisitsAnotherPlayersHall) {
	play.open("Game");
	const auto hall = copy(Assets::find<Template>("VisitedHall")->object())->find<MultiplayerMainHall>();
	// These texts come from another player and can have any length. A long quote is cut to 80
	// characters, and an empty one gives way to a line of the game's own.
	hall->props = {{"quote1", std::string(10'000, 'W')}, {"quote2", ""}};
	hall->SetPlayerCatFromProps();
	const std::vector<std::string> quotes = play.find("Host")->find<WorldPlayerCat>()->m_quotes;
	EXPECT_EQ(quotes.at(0).size(), 80);
	EXPECT_EQ(quotes.at(1), "I'm not napping. I'm planning.");
	// No such type exists, so this hero is left out and the count below is 1 after two calls.
	hall->AddCatFromString("nobody_common", "Ghost", "");
	hall->AddCatFromString("knight_rare1", "<size=900>" + std::string(10'000, 'W'), "CatSpritePack_knight_epic");
	play.wait(10);
	ASSERT_EQ(hall->totalCats(), 1) << "none of the player's own";
	const Cat& knight = *hall->cats.front();
	EXPECT_EQ(knight.catOutfit->spritePackID, "knight_epic");
	// The name is cut to 20 characters: ten of the tag and ten letters. It is drawn literally, so
	// the tag is printed and doesn't change the size.
	EXPECT_EQ(knight.catName->text(), "<size=900>WWWWWWWWWW");
	EXPECT_TRUE(knight.catName->style().literal);
	EXPECT_EQ(Player::instance().cats.getAllCatsIDs().size(), 3);
}
