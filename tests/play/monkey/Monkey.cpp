#include "tests/play/monkey/Monkey.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/save/SaveDocument.h"
#include "engine/draw/Camera.h"
#include "engine/interface/Control.h"
#include "engine/interface/Raycaster.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "frame/screens/ScreenStack.h"

#include <gtest/gtest.h>

namespace {
constexpr int inputsBetweenChecks = 100;

// Where the pointer reaches it; none while it is covered or outside the window.
std::optional<Vec2> reachablePoint(const Control& control) {
	const Object& object = *control.object();
	const Vec2 point = Camera::main()->worldToScreen(object.placement().apply(object.rect().centre()));
	if (!Screen::current()->area().contains(point)) return std::nullopt;
	const auto hits = Raycaster::hits(point);
	return !hits.empty() && hits.front()->object()->isUnder(object) ? std::optional(point) : std::nullopt;
}

// The rows of a list count as one.
std::string kindOf(const Control& control) {
	std::string path = control.object()->described();
	std::erase_if(path, [](char sign) { return sign >= '0' && sign <= '9'; });
	return path;
}

bool isHome() { return Scenes::activeName() == "Game" && ScreenStack::instance().isBaseOnTop(); }
} // namespace

Vec2 Monkey::anyPoint() {
	const Rect area = Screen::current()->area();
	return {m_chance.range(0.0f, area.width), m_chance.range(0.0f, area.height)};
}

void Monkey::note(const std::string& deed) {
	if (std::getenv("TARNWICK_MONKEY_TELLS")) std::fprintf(stderr, "monkey: %s\n", deed.c_str());
}

void Monkey::play(int inputs) {
	for (int input = 1; input <= inputs && !testing::Test::HasFailure(); ++input) {
		act();
		m_play.wait(below(12) == 0 ? 0.8 : 0.05);
		if (input % inputsBetweenChecks == 0 || input == inputs) expectSoundRecord();
	}
}

void Monkey::act() {
	const int draw = below(200);
	if (draw < 130) return pressSomething();
	if (draw < 155) return tapAt(anyPoint());
	if (draw < 180) return pressKey();
	if (draw < 191) return drag();
	if (draw < 195) return type();
	if (draw < 197) return resize();
	turnClock();
}

void Monkey::pressSomething() {
	std::vector<std::pair<int, Ref<Control>>> controls; // the least pressed first, equals in any order
	for (const Ref<Control>& control : World::findAll<Control>()) {
		if (control->isLive() && control->isInteractable())
			controls.emplace_back(m_presses[kindOf(*control)] * 4 + below(12), control);
	}
	std::ranges::stable_sort(controls, {}, [](const auto& entry) { return entry.first; });
	for (const auto& [rank, control] : controls) {
		const auto point = Camera::main() ? reachablePoint(*control) : std::nullopt;
		if (!point) continue;
		++m_presses[kindOf(*control)];
		note("presses " + control->object()->described());
		tapAt(*point);
		if (below(3) == 0) tapAt(*point); // much wants a second tap, and the rest must bear one
		return;
	}
	tapAt(anyPoint());
}

void Monkey::tapAt(Vec2 point) {
	note(joined("taps at ", point.x, ", ", point.y));
	Input::movePointer(point);
	Input::pressPointer();
	m_play.letGo();
}

void Monkey::drag() {
	note("drags");
	Input::movePointer(anyPoint());
	Input::pressPointer();
	m_play.wait(0.05);
	m_play.moveBy({m_chance.range(-600.0f, 600.0f), m_chance.range(-400.0f, 400.0f)});
	if (below(4) == 0) pressKey();
	m_play.letGo();
	Input::turnWheel({0, m_chance.range(-3.0f, 3.0f)});
}

void Monkey::pressKey() {
	using enum Key;
	constexpr Key keys[] = {Escape, Escape, Escape, Enter, Space, Tab, Left, Right, Up,     Down,   Backspace,
	                        Q,      S,      M,      C,     O,     F,   E,    W,     Digit1, Digit2, Digit3};
	const Key key = m_chance.pick(keys);
	note(joined("presses the key ", key));
	m_play.press(key);
}

void Monkey::type() {
	constexpr const char* texts[] = {"Mildred", " ", "-1", "99999999999999999999", "<b>{0}</size>", "\"\\", "Žofie猫🐾"};
	note("types");
	Input::type(m_chance.pick(texts));
}

void Monkey::resize() {
	constexpr std::pair<int, int> sizes[] = {{1920, 1080}, {1280, 720}, {1024, 768}, {2560, 1080}, {640, 360}};
	const auto [width, height] = m_chance.pick(sizes);
	note(joined("resizes to ", width, " x ", height));
	Screen::current()->resize(width, height);
}

void Monkey::turnClock() {
	constexpr double hours[] = {0.1, 0.1, 1, 5, 24, 24, 24 * 7, 24 * 33, -1, -30};
	const double turn = m_chance.pick(hours);
	Clock::set(Clock::now().addHours(turn));
	note("turns the clock to " + Clock::now().text());
}

void Monkey::expectSoundRecord() {
	Player& player = Player::instance();
	for (const auto& [name, value] : enumNames(RewardEnum{}).all()) {
		const auto kind = static_cast<RewardEnum>(value);
		if (GarrsionData::counts(kind)) {
			EXPECT_GE(player.garrison.amount(kind), 0) << name;
		}
	}
	for (const int hero : player.cats.getUnavilableCatIDs()) {
		const auto holds = [hero](const Ref<Q_Task>& task) { return std::ranges::count(task->catIds, hero) > 0; };
		EXPECT_TRUE(std::ranges::any_of(player.tasks.getTasks(), holds))
		    << "hero " << hero << " is busy without a quest";
	}
	const std::string document = SaveDocument::write(player);
	const auto readBack = SaveDocument::readWhole(document);
	ASSERT_TRUE(readBack);
	const std::string again = SaveDocument::write(*readBack);
	const std::size_t same = std::ranges::mismatch(document, again).in1 - document.begin();
	const std::size_t from = same - std::min<std::size_t>(same, 80);
	EXPECT_TRUE(document == again) << "the save reads back otherwise:\n"
	                               << document.substr(from, 160) << "\n"
	                               << again.substr(from, 160);
}

void Monkey::expectWayHome() {
	for (int presses = 0; presses < 150 && !isHome(); ++presses) {
		m_play.press(Key::Escape);
		m_play.wait(0.4);
	}
	const Ref<Window> top = ScreenStack::instance().top();
	ASSERT_TRUE(isHome()) << "Escape doesn't lead out of " << (top ? top->described() : Scenes::activeName());
	const double before = Time::now();
	m_play.wait(0.5);
	EXPECT_GT(Time::now(), before) << "time stands still in the hall";
}
