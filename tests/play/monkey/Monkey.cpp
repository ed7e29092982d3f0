/*
 * Drives the game with random inputs and checks after them that the player's record is still
 * sound. Monkey::play repeats act, letTimePass and lookAround; act follows a lesson or plays a
 * minigame if there is one, else presses the least used target or does something aimless. Each
 * deed goes through note, and the destructor prints the last ones after a failure. Two further
 * checks write the save and read it back, at intervals and at the end of a run. The choices come
 * from m_chance, so an added or removed draw changes what follows under the same seed.
 */
#include "tests/play/monkey/Monkey.h"

#include "core/Player.h"
#include "core/save/SaveDocument.h"
#include "engine/base/Clock.h"
#include "engine/data/Preferences.h"
#include "engine/draw/Camera.h"
#include "engine/interface/Control.h"
#include "engine/interface/Raycaster.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"
#include "frame/screens/ScreenStack.h"
#include "story/tutorial/guides/TutorialPathfinder.h"

#include <gtest/gtest.h>

namespace {
constexpr int inputsBetweenSaves = 100, inputsBetweenMoods = 40;
constexpr std::size_t deedsKept = 25;

// Interface objects have a rect whose centre is placed in the world; others are aimed at by their
// position.
Vec2 centreOf(const Object& object) {
	return object.hasRect() ? object.placement().apply(object.rect().centre()) : object.position().xy();
}

// Where the pointer reaches it; none while it is covered or outside the window.
std::optional<Vec2> reachablePoint(const PointerTarget& target) {
	const Object& object = *target.object();
	const bool isInWorld = !object.hasRect();
	const Vec2 point = Camera::main()->worldToScreen(centreOf(object));
	if (!Screen::current()->area().contains(point)) return std::nullopt;
	const auto hits = Raycaster::hits(point);
	// An object in the world counts as reached if nothing but the sky lies in front at that point.
	// One in the interface must own the foremost hit, either itself or through something below it,
	// such as the label on a button.
	const bool isOpen = hits.empty() || hits.front()->sortingLayer() == SortingLayer::BackgroundSky;
	const bool isReached = isInWorld ? isOpen : !hits.empty() && hits.front()->object()->isUnder(object);
	return isReached ? std::optional(point) : std::nullopt;
}

bool answers(const PointerTarget& target) {
	const auto* control = dynamic_cast<const Control*>(&target);
	return target.isLive() && target.takesPresses() && (!control || control->isInteractable());
}

// The rows of a list count as one.
std::string kindOf(const PointerTarget& target) {
	// Joins the names from the object outwards, at most four of them, and drops the digits:
	// MemoryCard3 and MemoryCard18 both begin with \"MemoryCard<\" and share one count if their
	// parents agree as well.
	std::string kind;
	int steps = 0;
	for (Ref<Object> object = target.object(); object && steps < 4; object = object->parent(), ++steps)
		kind += object->name() + '<';
	std::erase_if(kind, [](char sign) { return sign >= '0' && sign <= '9'; });
	return kind;
}

// What would end most sittings early, or minigames before their result, and pictures, which take long.
bool isForRareMoments(const std::string& kind) {
	// Written as kindOf writes them, innermost name first, and compared from the start. The entry
	// that ends without a sign also matches longer names that begin with GDPR.
	constexpr const char* kinds[] = {"Leave<Panel<ExitPopup<", "No<Panel<Popup<Consent<", "Yes<Panel<Confirm<GDPR",
	                                 "Leave<Panel<Warning<", "Photo<"};
	return std::ranges::any_of(kinds, [&](const char* start) { return kind.starts_with(start); });
}

// Empty if both agree. With 10 wood kept and 12 owned it tells the name of the kind followed by
// \": 12 instead of 10\".
std::string difference(const Player& kept, const Player& player) {
	std::string difference;
	if (kept.cats.getAllCatsIDs() != player.cats.getAllCatsIDs()) difference += "heroes ";
	for (const auto& [name, value] : enumNames(RewardEnum{}).all()) {
		const auto kind = static_cast<RewardEnum>(value);
		if (!GarrsionData::counts(kind)) continue;
		const int was = kept.garrison.amount(kind), is = player.garrison.amount(kind);
		if (was != is) difference += joined(name, ": ", is, " instead of ", was, ' ');
	}
	return difference;
}

// Where the game asks whether to give something up, Escape stays.
const char* wayOutOfQuestion(Play& play) {
	// None means that Escape is the right key to press, also while the loading overlay covers a
	// question.
	if (play.sees("SceneLoading/Overlay")) return nullptr;
	for (const char* way : {"LeaveShowroomPopup/Panel/Leave", "Warning/Panel/Leave"}) {
		if (play.sees(way)) return way;
	}
	return nullptr;
}

bool isHome() { return Scenes::activeName() == "Game" && ScreenStack::instance().isBaseOnTop(); }
} // namespace

// The game's shared generator gets the same seed as the monkey's own. They are two generators, so
// what the game draws doesn't shift the monkey's choices.
Monkey::Monkey(Play& play, int seed) : m_play(play), m_chance(seed) { Random::shared() = Random(seed); }

Monkey::~Monkey() {
	if (!testing::Test::HasFailure()) return;
	std::fprintf(stderr, "The monkey's last deeds, of %d:\n", m_inputs);
	for (const std::string& deed : m_deeds) std::fprintf(stderr, "    %s\n", deed.c_str());
}

void Monkey::note(std::string deed) {
	static const bool tellsAll = std::getenv("TARNWICK_MONKEY_TELLS");
	if (tellsAll) std::fprintf(stderr, "monkey %d: %s\n", m_inputs, deed.c_str());
	m_deeds.push_back(std::move(deed));
	// Drops the oldest deed once there are more than 25, so a long run doesn't gather them without
	// end.
	if (m_deeds.size() > deedsKept) m_deeds.pop_front();
}

Vec2 Monkey::anyPoint() {
	const Rect area = Screen::current()->area();
	return {m_chance.range(0.0f, area.width), m_chance.range(0.0f, area.height)};
}

void Monkey::play(int inputs) {
	for (int input = 1; input <= inputs && !Application::isQuitting() && !testing::Test::HasFailure(); ++input) {
		// The count runs on over several calls, so a new mood comes at inputs 0, 40, 80 and so on,
		// not at the start of a call.
		if (m_inputs++ % inputsBetweenMoods == 0) m_wildness = m_chance.pick(std::array{5, 25, 60});
		act();
		letTimePass();
		lookAround();
		if (!Player::isLoaded) continue;
		expectSoundPurse();
		// Saves are checked when the count reaches a multiple of 100, and after the last input of
		// a call whatever the count is.
		if (m_inputs % inputsBetweenSaves > 0 && input < inputs) continue;
		expectSoundSave();
		if (Scenes::activeName() != "Start") expectAllIsKept();
	}
}

// Nobody gets past the first lessons by chance alone.
bool Monkey::followLesson() {
	// The advice is taken about one time in three, so the monkey also strays from the lesson.
	const Ref<TutorialPathfinder> pathfinder = World::find<TutorialPathfinder>();
	const Ref<Object> target = pathfinder ? pathfinder->advice().target : Ref<Object>();
	if (!target || !Camera::main() || below(3) > 0) return false;
	note("does as told");
	tapAt(Camera::main()->worldToScreen(centreOf(*target)));
	return true;
}

// A minigame only ends after many moves.
bool Monkey::playMinigame() {
	const Ref<Window> top = ScreenStack::instance().top();
	// One time in 200 it does something else, so that the table can also be left.
	if (!top || top->object()->name() != "Table" || below(200) == 0) return false;
	const float tile = 110 * Screen::current()->pixelsPerCanvasUnit();
	const Vec2 from = anyPoint();
	// Half of the inputs are taps, the others drags by one tile to the right or along y, the moves
	// that a board of tiles understands.
	below(2) == 0 ? tapAt(from) : drag(from, from + m_chance.pick(std::array<Vec2, 2>{{{tile, 0}, {0, tile}}}));
	return true;
}

void Monkey::act() {
	if (followLesson() || playMinigame()) return;
	// With a wildness of 25, about 75 of 100 inputs press a target. The rest are shared out below
	// by one draw: 30 taps, 32 keys, 18 drags, 10 texts, 3 sizes, 2 absences and 5 turns of the
	// clock in a hundred.
	if (below(100) >= m_wildness) return pressSomething();
	const int draw = below(100);
	if (draw < 30) return tapAt(anyPoint());
	if (draw < 62) return pressKey();
	if (draw < 80) return drag(anyPoint(), anyPoint());
	if (draw < 90) return type();
	if (draw < 93) return resize();
	if (draw < 95) return leaveWindow();
	turnClock();
}

void Monkey::pressSomething() {
	std::vector<std::pair<int, Ref<PointerTarget>>> targets; // the least pressed first, equals in any order
	const Ref<Window> top = ScreenStack::instance().top();
	// A window above the base hides the world from the monkey, so it then looks for targets in
	// that window alone.
	const bool seesWorld = !top || top->isBase();
	for (const auto& target :
	     seesWorld ? World::findAll<PointerTarget>() : top->object()->findAllBelow<PointerTarget>()) {
		if (!answers(*target)) continue;
		const std::string kind = kindOf(*target);
		if (isForRareMoments(kind) && below(40) > 0) continue;
		// A press weighs 4 and the roll stays below 12, so a kind pressed three times more often
		// than another comes behind it, while smaller gaps can be overturned by luck.
		targets.emplace_back(m_presses[kind] * 4 + below(12), target);
	}
	std::ranges::stable_sort(targets, {}, [](const auto& entry) { return entry.first; });
	for (const auto& [rank, target] : targets) {
		// Reach is tested last, since it casts a ray for each target and the first one that can be
		// reached ends the search.
		const auto point = Camera::main() ? reachablePoint(*target) : std::nullopt;
		if (!point) continue;
		++m_presses[kindOf(*target)];
		return tap(*target, *point);
	}
	tapAt(anyPoint());
}

// Often taps more than once: some buttons want a second tap, and the others must bear one.
void Monkey::tap(const PointerTarget& target, Vec2 point) {
	note("presses " + target.object()->described());
	// One time in 40 it taps twelve times, else one time in three twice. No time passes in
	// between, so all taps hit the same point before the game has moved on.
	const int taps = below(40) == 0 ? 12 : below(3) == 0 ? 2 : 1;
	for (int tap = 0; tap < taps; ++tap) tapAt(point);
}

void Monkey::tapAt(Vec2 point) {
	note(joined("taps at ", point.x, ", ", point.y));
	Input::movePointer(point);
	Input::pressPointer();
	Input::releasePointer();
}

void Monkey::drag(Vec2 from, Vec2 to) {
	note(joined("drags from ", from.x, ", ", from.y, " to ", to.x, ", ", to.y));
	Input::movePointer(from);
	Input::pressPointer();
	m_play.wait(0.04);
	// Moves in quarters with a wait after each, so the game sees the pointer travel while it is
	// held down. Halfway, one drag in six is disturbed by a key.
	for (int step = 1; step <= 4; ++step) {
		Input::movePointer(from + (to - from) * (step / 4.0f));
		m_play.wait(0.04);
		if (step == 2 && below(6) == 0) pressKey();
	}
	Input::releasePointer();
	if (below(3) == 0) Input::turnWheel({0, m_chance.range(-3.0f, 3.0f)});
}

void Monkey::pressKey() {
	using enum Key;
	// Escape stands here three times, which makes it three times as likely as any other key and
	// keeps the monkey from settling in one window.
	constexpr Key keys[] = {Escape, Escape, Escape, Enter, Space, Tab, Left, Right, Up,     Down,   Backspace,
	                        Q,      S,      M,      C,     O,     F,   E,    W,     Digit1, Digit2, Digit3};
	const Key key = m_chance.pick(keys);
	note(joined("presses the key ", key));
	Input::pressKey(key);
	Input::releaseKey(key);
}

void Monkey::type() {
	// Besides a plain name: a blank, a negative number, one too large for 64 bits, markup with a
	// placeholder, characters that JSON must escape, and letters of several bytes.
	constexpr const char* texts[] = {"Mildred", " ", "-1", "99999999999999999999", "<b>{0}</size>", "\"\\", "Žofie猫🐾"};
	const char* const text = m_chance.pick(texts);
	note(joined("types ", text));
	Input::type(text);
}

void Monkey::resize() {
	constexpr std::pair<int, int> sizes[] = {{1920, 1080}, {1280, 720}, {1024, 768}, {2560, 1080}, {640, 360}};
	const auto [width, height] = m_chance.pick(sizes);
	note(joined("resizes to ", width, " x ", height));
	Screen::current()->resize(width, height);
}

void Monkey::leaveWindow() {
	note("leaves the window and comes back");
	// The pointer leaves while the focus is gone, and the wait lets the game run in that state
	// before the focus returns.
	World::setFocus(false);
	Input::leavePointer();
	m_play.wait(0.1);
	World::setFocus(true);
}

void Monkey::turnClock() {
	constexpr double hours[] = {0.1, 0.1, 1, 5, 24, 24, 24 * 7, 24 * 33, -1, -30};
	const bool toMidnight = below(3) == 0;
	const DateTime now = Clock::now();
	// Stops 0.0002 hours, about 0.7 seconds, before midnight, so that the day changes while the
	// game runs: at 21:30 it turns by 2.4998 hours. The other turns reach from six minutes to 33
	// days, and also go back.
	const double turn = toMidnight ? 24 - now.timeOfDay().totalHours() - 0.0002 : m_chance.pick(hours);
	Clock::set(now.addHours(turn));
	note("turns the clock to " + Clock::now().text());
}

// Mostly the next input follows at once, sometimes when all that moved has come to rest.
void Monkey::letTimePass() {
	// A little more than one frame, repeated until the game has taken in the input.
	do m_play.wait(1.1 / Time::framesPerSecond());
	while (!Input::isIdle());
	const int draw = below(20);
	if (draw < 4) m_play.wait(draw == 0 ? 1.2 : 0.3);
}

void Monkey::lookAround() {
	const Ref<Window> top = ScreenStack::instance().top();
	m_places.insert(joined("scene ", Scenes::activeName()));
	if (top) m_places.insert(joined("window ", top->object()->name()));
}

void Monkey::expectSoundPurse() {
	Player& player = Player::instance();
	for (const auto& [name, value] : enumNames(RewardEnum{}).all()) {
		const auto kind = static_cast<RewardEnum>(value);
		if (GarrsionData::counts(kind) && player.garrison.amount(kind) < 0)
			ADD_FAILURE() << name << " is " << player.garrison.amount(kind);
	}
	// A hero who is marked as busy has to appear in some task, or nothing would set them free
	// again.
	for (const int hero : player.cats.getUnavilableCatIDs()) {
		const auto holds = [hero](const Ref<Q_Task>& task) { return std::ranges::count(task->catIds, hero) > 0; };
		if (std::ranges::none_of(player.tasks.getTasks(), holds))
			ADD_FAILURE() << "hero " << hero << " is busy without a quest";
	}
}

void Monkey::expectSoundSave() {
	const std::string document = SaveDocument::write(Player::instance());
	const auto readBack = SaveDocument::readWhole(document);
	ASSERT_TRUE(readBack);
	const std::string again = SaveDocument::write(*readBack);
	// Finds where the two texts part and shows 160 characters around it, 80 of them before: a
	// difference at 500 shows from 420 on. Near the beginning it starts at 0.
	const std::size_t same = std::ranges::mismatch(document, again).in1 - document.begin();
	const std::size_t from = same - std::min<std::size_t>(same, 80);
	EXPECT_TRUE(document == again) << "the save reads back otherwise:\n"
	                               << document.substr(from, 160) << "\n"
	                               << again.substr(from, 160);
}

// What the player owns survives a killed game.
void Monkey::expectAllIsKept() {
	// Begins as a loss, so a save that cannot be read in any of the five tries fails the test as
	// well.
	std::string lost = "everything";
	for (int tries = 0; tries < 5 && !lost.empty(); ++tries) { // the game goes on, and a save waits for more changes
		m_play.wait(0.2);
		const auto kept = SaveDocument::readWhole(Preferences::instance().text("save"));
		if (kept) lost = difference(*kept, Player::instance());
	}
	EXPECT_EQ(lost, "") << "isn't saved";
}

void Monkey::enterGame() {
	for (int tries = 0; tries < 100 && Scenes::activeName() == "Start"; ++tries) {
		// The knob has to be moved before Yes is tapped. While something covers Yes, one of the
		// other branches clears the way.
		if (m_play.sees("Popup/Panel/Links") && !m_play.coverOf("Popup/Panel/Yes")) { // no one gets past without an age
			m_play.drag("Years/Way/Travel/Knob", {200, 0});
			m_play.tap("Yes");
		} else if (m_play.sees("Buttons/Play") && ScreenStack::instance().isBaseOnTop()) {
			m_play.tap("Buttons/Play");
		} else {
			m_play.press(Key::Escape);
		}
		m_play.wait(0.5);
	}
	EXPECT_NE(Scenes::activeName(), "Start") << "there is no way past the title";
}

void Monkey::expectWayHome() {
	// Taps the button that leaves where a question is open, because Escape would close the
	// question and the next one would open it again.
	for (int presses = 0; presses < 150 && !isHome(); ++presses) {
		const char* const way = wayOutOfQuestion(m_play);
		way ? m_play.tap(way) : m_play.press(Key::Escape);
		m_play.wait(0.4);
	}
	const Ref<Window> top = ScreenStack::instance().top();
	ASSERT_TRUE(isHome()) << "Escape doesn't lead out of " << (top ? top->described() : Scenes::activeName());
	// The hall can be on top and yet stand still if something has left the game paused.
	const double before = Time::now();
	m_play.wait(0.5);
	EXPECT_GT(Time::now(), before) << "time stands still in the hall";
}
