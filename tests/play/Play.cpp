/*
 * Drives the game with simulated input and a clock of its own, and reads the screen through the
 * tree of objects. A test first runs in the parent process, where alone() has this same program
 * started again for each sitting and each earlier test. Environment variables tell the child its
 * test, its player's folder and its sitting. In the child, the constructor prepares the game, the
 * test's body plays it, and the destructor notes the time for the next one. Input and waiting both
 * go through frame(), which moves the clock.
 */
#include "tests/play/Play.h"

#include "app/delivery/PADManager.h"
#include "app/startup/Listeners.h"
#include "app/startup/MissionControllers.h"
#include "app/survey/PlayerSurveySettings.h"
#include "core/Player.h"
#include "core/scenes/SceneMessenger.h"
#include "core/settings/Zevrin_PlatformSettings.h"
#include "core/texts/ReadXML.h"
#include "engine/application/HttpRequest.h"
#include "engine/assets/Assets.h"
#include "engine/assets/Template.h"
#include "engine/base/Clock.h"
#include "engine/base/Files.h"
#include "engine/base/Random.h"
#include "engine/data/Preferences.h"
#include "engine/draw/Camera.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Interface.h"
#include "engine/interface/Label.h"
#include "engine/interface/Raycaster.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"
#include "frame/screens/Window.h"
#include "frame/widgets/SecondTap.h"
#include "hall/screen/Drawer.h"
#include "heroes/book/CateDexSettings.h"
#include "online/promotion/CrossPromotionSettings.h"
#include "online/social/OpenSocialPages.h"
#include "services/store/Purse.h"
#include "tests/ScratchFolder.h"
#include "tests/play/texts/ReadableTexts.h"
#include "tests/play/texts/ScreenTranslator.h"
#include "tools/Graduate.h"

#include <gtest/gtest.h>

#include <spawn.h>
#include <sys/wait.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <fstream>
#include <thread>

namespace {
// The parent sets these for its child. The first also tells alone() in which of the two processes
// it runs.
constexpr const char* playedTest = "TARNWICK_PLAYED_TEST";
constexpr const char* playersFolder = "TARNWICK_PLAYERS_FOLDER";
constexpr const char* sittingNumber = "TARNWICK_SITTING";
const DateTime firstDay(2027, 3, 1, 12);

// Compares the last part of the path with the object and the rest with its parents, one by one.
// "Panel/Close" fits ExitPopup/Panel/Close, but not a Close that has another object between it and
// the Panel.
bool endsWithPath(const Object& object, std::string_view path) {
	const auto slash = path.rfind('/');
	const auto name = slash == path.npos ? path : path.substr(slash + 1);
	if (object.name() != name) return false;
	const Ref<Object> parent = object.parent();
	return slash == path.npos || (parent && endsWithPath(*parent, path.substr(0, slash)));
}

Ref<Object> findShown(const Object& above, std::string_view path) {
	Ref<Object> found;
	for (const Ref<Object>& child : above.children()) {
		// A hidden object hides all that lies below it, so its whole branch is passed over.
		if (!child->shown()) continue;
		if (endsWithPath(*child, path)) found = child;
		if (const Ref<Object> below = findShown(*child, path)) found = below; // later ones lie in front
	}
	return found;
}

// By the name of the test that follows each.
std::map<std::string, std::string>& earlierTests() {
	// Made at first use, because follow() fills it while static objects are still being
	// initialised, in an order that C++ leaves open between files.
	static std::map<std::string, std::string> tests;
	return tests;
}

// A filter that fits no test can let gtest end successfully, so a misspelt name would pass as an
// earlier test that went well.
bool isPlayedTest(const std::string& name) {
	const testing::TestSuite& suite = *testing::UnitTest::GetInstance()->current_test_suite();
	for (int i = 0; i < suite.total_test_count(); ++i) {
		if (suite.GetTestInfo(i)->name() == name) return true;
	}
	return false;
}

// Goes back to the first test of the chain and plays forward from there, all on one folder. An
// ASSERT leaves only its own call, so the check of HasFailure() is what stops the later tests of
// the chain.
void runStory(const std::string& name, const std::filesystem::path& playersData) {
	ASSERT_TRUE(isPlayedTest(name)) << "there is no test " << name << " to follow";
	if (earlierTests().contains(name)) runStory(earlierTests()[name], playersData);
	if (testing::Test::HasFailure()) return;
	EXPECT_TRUE(Play::goOn(name, playersData)) << "what failed stands above";
}

// A server answers in real time, in which the game's own would run far ahead.
void waitForServer() {
	while (HttpRequest::areUnderWay()) std::this_thread::sleep_for(std::chrono::microseconds(200));
}

// What lies folded away on the main screen is brought out first.
void unfold(Play& play, std::string_view name) {
	const Ref<Object> object = play.find(name);
	const Ref<Drawer> drawer = object ? object->findAbove<Drawer>() : Ref<Drawer>();
	if (!drawer || drawer->isOpen()) return;
	// This tap comes back here through pointAt() with the handle's name. The handle must therefore
	// not count as lying in a closed drawer itself, or the calls would never end.
	play.tap(joined(drawer->handle()->parent()->name(), '/', drawer->handle()->name()));
	play.wait(0.2);
}

// Those that the game's owner has entered. A test that needs one enters its own.
void forgetAddresses() {
	const Ref<Zevrin_PlatformSettings> platform = Assets::find<Zevrin_PlatformSettings>("Zevrin_PlatformSettings");
	platform->m_bundleHost = platform->m_supportPage = platform->m_ratingPage = platform->m_storeLink = "";
	for (auto& [page, address] : Assets::find<SocialPagesSettings>("SocialPagesSettings")->m_addresses) address = "";
	for (auto& game : Assets::find<CrossPromotionSettings>("CrossPromotionSettings")->crossPromotionInfos)
		game.url = "";
	Assets::find<PlayerSurveySettings>("PlayerSurveySettings")->read(R"({"surveys": []})");
	Assets::find<CateDexSettings>("CateDexSettings")->m_merchLinks.clear();
}

// Holds the seconds from the first day to the end of the last test of the story.
std::filesystem::path clockFile() { return std::filesystem::path(std::getenv(playersFolder)) / "test-clock"; }
} // namespace

Play::Play() : m_application("Tarnwick", 1920, 1080, Screen::Place::Memory) {
	Log::setListener([this](LogLevel level, std::string_view line) { hear(level, line); });
	Files::setDataFolder(std::getenv(playersFolder));
	setenv("HOME", std::getenv(playersFolder), true); // no test may reach the real folder of pictures
	unsetenv("XDG_CONFIG_HOME");
	Assets::openBuiltIn();
	forgetAddresses();
	// Only a folder in which a test has already ended has this file. Without it the story begins
	// on the first day.
	const auto closedAfter = Files::read(clockFile());
	Clock::set(firstDay + TimeSpan::fromSeconds(closedAfter ? std::stod(*closedAfter) : 0));
	// The same seed in each process makes chance repeat itself from run to run.
	Random::shared() = Random(1);
}

Play::~Play() {
	// m_application is declared first and so destroyed last, after m_log. A line logged at that
	// point must no longer reach hear().
	Log::setListener({});
	// Rounded up, so that the next test never begins before this one ended: 90.25 seconds become
	// 91. Without std::fixed, 3456091 would be written as 3.45609e+06 and lose its last second.
	std::ofstream(clockFile()) << std::fixed << std::ceil((Clock::now() - firstDay).totalSeconds());
	for (const auto& [words, hasCome] : m_expectedErrors) EXPECT_TRUE(hasCome) << "no error said \"" << words << "\"";
}

// False if the test already follows another; the first entry then stays.
bool Play::follow(const char* earlier, const char* name) { return earlierTests().emplace(name, earlier).second; }

int Play::sitting() { return std::atoi(std::getenv(sittingNumber)); }

void Play::alone(const std::string& name, void (*test)(Play&), int sittings) {
	const char* played = std::getenv(playedTest);
	// True only in the child that goOn() started for this very test. Anywhere else the code below
	// acts as the parent.
	if (played && played == name) {
		Play play;
		test(play);
		return;
	}
	// One folder for all sittings, so each finds what the last one left. It has to outlive the
	// loop.
	const ScratchFolder player;
	for (int sitting = 0; sitting < sittings && !testing::Test::HasFailure(); ++sitting) {
		setenv(sittingNumber, std::to_string(sitting).c_str(), 1);
		runStory(name, player.path());
	}
}

bool Play::goOn(const std::string& name, const std::filesystem::path& playersData) {
	const std::string filter = "--gtest_filter=Play." + name;
	// On Linux this path leads to the program that is running, wherever it lies.
	std::string program = "/proc/self/exe", brief = "--gtest_brief=1";
	char* const arguments[] = {program.data(), const_cast<char*>(filter.c_str()), brief.data(), nullptr};
	// Where tests are shared out among processes, this one is ours.
	unsetenv("GTEST_TOTAL_SHARDS");
	unsetenv("GTEST_SHARD_INDEX");
	setenv(playedTest, name.c_str(), 1);
	setenv(playersFolder, playersData.c_str(), 1);
	pid_t child = 0;
	const bool runs = posix_spawn(&child, program.c_str(), nullptr, nullptr, arguments, environ) == 0;
	// Left in place, the name would make alone() take the parent for a child if the same test ran
	// again in it.
	unsetenv(playedTest);
	unsetenv(playersFolder);
	// Stays -1 if nothing could be started. Only a child that exits by itself with code 0 leaves
	// 0, so a crash counts as a failure too.
	int status = -1;
	if (runs) waitpid(child, &status, 0);
	return status == 0;
}

void Play::hear(LogLevel level, std::string_view line) {
	const bool isNew = m_log.emplace(line).second; // a failing update says the same in every frame
	if (level < LogLevel::Error) return;
	bool isExpected = false;
	// Goes through all expected words without stopping, so one line can fulfil several of them.
	for (auto& [words, hasCome] : m_expectedErrors) {
		if (line.find(words) != line.npos) isExpected = hasCome = true;
	}
	if (isNew && !isExpected) ADD_FAILURE() << "the game logged an error: " << line;
}

void Play::expectError(std::string words) { m_expectedErrors.emplace(std::move(words), false); }

bool Play::logged(std::string_view words) const {
	return std::ranges::any_of(m_log, [=](const std::string& line) { return line.find(words) != line.npos; });
}

void Play::frame(bool drawn) {
	waitForServer();
	// The clock moves by exactly one frame's share, however long the machine takes to work it out.
	Clock::advance(TimeSpan::fromSeconds(1.0 / Time::framesPerSecond()));
	m_application.frame(drawn);
}

void Play::open(std::string_view scene) {
	// Runs only while no player is loaded, so later calls in the same test keep the game as it
	// stands.
	if (scene != "Start" && !Player::isLoaded) startAside(true);
	Scenes::load(scene);
	waitUntil(joined("scene ", scene), [=] { return Scenes::activeName() == scene; });
}

void Play::takeNotice() {
	while (Interface::isInterrupted()) wait(0.05);
	if (std::ranges::any_of(World::findAll<SecondTap>(), &SecondTap::isArmed)) wait(Interface::timeToSee);
}

void Play::openAsNewcomer(std::string_view scene) {
	startAside(false);
	open(scene);
}

// What the title would have done.
void Play::startAside(bool isTaught) {
	// The order matters: the bundles are waited for before the sheets of texts are read, and the
	// player is loaded before graduate() changes it and the mission controllers follow it.
	ReadXML::LoadSplashscreenLocalization(Languages::ENG);
	PADManager::instance().StartLoading();
	waitUntil("the bundles", &PADManager::IsLoaded);
	for (const Ref<TextFile>& sheet : Assets::all<TextFile>("text/ENG")) ReadXML::LoadOneXMLFile(*sheet);
	Player::Load();
	if (isTaught) {
		graduate(Player::instance());
		Purse::open().fill();
	}
	MissionControllers::instance().followPlayer();
	SceneMessenger::instance();
	Listeners::wake();
}

Ref<Object> Play::show(std::string_view name) {
	// A template with a window brings itself up through Show(). Anything else needs a canvas to
	// lie on, which is made below.
	if (Assets::find<Template>(name)->object()->find<Window>()) {
		const Ref<Window> window = Lazy<Window>(std::string(name)).another();
		window->Show();
		return window->object();
	}
	const Ref<Object> sheet = Object::make("Shown");
	const Ref<Canvas> canvas = sheet->add<Canvas>();
	canvas->setSortingLayer(SortingLayer::UI);
	canvas->setOrder(900); // in front of the windows
	sheet->add<Raycaster>();
	return copy(Assets::find<Template>(name)->object(), sheet);
}

void Play::wait(double seconds) {
	// Fractions of a frame are cut off: at 60 frames a second wait(0.1) plays 6, and less than one
	// frame's time plays none.
	for (int frames = static_cast<int>(seconds * Time::framesPerSecond()); frames > 0; --frames) frame();
}

void Play::skip(TimeSpan span) {
	Clock::advance(span);
	// A little over a second of frames, so that what runs once a second gets its turn after the
	// jump.
	wait(1.1);
}

void Play::waitUntil(std::string_view what, const std::function<bool()>& condition, double seconds) {
	// The condition is asked before each frame and once more after the last. If it already holds,
	// no time passes; if it fails to the end, the exception ends the test there, as the steps
	// after it would make no sense.
	for (int frames = static_cast<int>(seconds * Time::framesPerSecond()); frames > 0 && !condition(); --frames)
		frame();
	if (!condition()) throw std::runtime_error(joined("waited ", seconds, " seconds in vain for ", what));
}

void Play::waitFor(std::string_view name, double seconds) {
	waitUntil(
	    name, [=, this] { return sees(name); }, seconds);
}

Ref<Object> Play::find(std::string_view name) {
	const Ref<Object> found = findShown(World::scene(), name);
	return found ? found : findShown(World::persistent(), name);
}

bool Play::sees(std::string_view name) { return bool(find(name)); }

Vec2 Play::screenPoint(std::string_view name) {
	const Ref<Object> object = find(name);
	if (!object) throw std::runtime_error(joined("there is no \"", name, "\" to be seen"));
	// Things with a rectangle are pointed at in its centre, others at their position.
	const Vec2 point = object->hasRect() ? object->placement().apply(object->rect().centre()) : object->position().xy();
	return Camera::main()->worldToScreen(point);
}

void Play::letPlay() {
	do frame();
	while (!Input::isIdle());
	// One frame more, for what the last input has set going.
	frame();
}

void Play::pointAt(std::string_view name) {
	// Comes before the point is worked out, since opening a drawer can move what lies in it.
	unfold(*this, name);
	const Vec2 point = screenPoint(name);
	Input::movePointer(point);
	frame();
	if (!Screen::current()->area().contains(point)) ADD_FAILURE() << "\"" << name << "\" lies outside the window";
	if (const Ref<Object> hit = coverOf(name)) ADD_FAILURE() << "\"" << name << "\" is covered by " << hit->described();
}

Ref<Object> Play::coverOf(std::string_view name) {
	const Ref<Object> target = find(name);
	if (!target) return {};
	auto hits = Raycaster::hits(screenPoint(name));
	// The sky takes the hall's drags, but covers nothing.
	std::erase_if(hits, [](Ref<RectGraphic> hit) { return hit->sortingLayer() == SortingLayer::BackgroundSky; });
	const Ref<Object> hit = hits.empty() ? Ref<Object>() : hits.front()->object();
	// A hit on the same branch is no cover, whichever of the two lies above the other: a label on
	// a button passes the tap for the button, and a button takes the tap meant for its label.
	return hit && !hit->isUnder(*target) && !target->isUnder(*hit) ? hit : Ref<Object>();
}

void Play::hold(std::string_view name) {
	constexpr float samePlace = 70;
	takeNotice();
	pointAt(name);
	const Vec2 way = Input::pointer() - std::exchange(m_heldAt, Input::pointer());
	// Something new has appeared about where the last press was, so a player would need time to
	// see it. Another name 30 pixels away waits; the same name again, or one 100 pixels away,
	// doesn't. Both exchanges run each time, so the last press is remembered in any case.
	const bool isNew = std::exchange(m_held, name) != name && way.length() < samePlace;
	if (isNew) wait(Interface::timeToSee);
	Input::pressPointer();
	frame();
}

void Play::movePointer(Vec2 to) {
	constexpr int steps = 12;
	const Vec2 from = Input::pointer();
	for (int step = 1; step <= steps; ++step) {
		// A frame for each of the twelve steps, so that a drag is seen as movement and not as one
		// jump. Each step is reckoned from the start, and the last lands exactly on the goal.
		Input::movePointer(from + (to - from) * (static_cast<float>(step) / steps));
		frame();
	}
}

void Play::moveTo(std::string_view name) { movePointer(screenPoint(name)); }

void Play::moveBy(Vec2 canvasUnits) {
	movePointer(Input::pointer() + canvasUnits * Screen::current()->pixelsPerCanvasUnit());
}

void Play::letGo() {
	Input::releasePointer();
	letPlay();
}

void Play::tap(std::string_view name) {
	hold(name);
	letGo();
}

void Play::doubleClick(std::string_view name) {
	tap(name);
	// Pressed directly and not through hold(), whose pauses could pull the two clicks apart.
	Input::pressPointer();
	letGo();
}

// What is dragged is often held by something that lies on it, so nothing counts as covering it.
void Play::drag(std::string_view name, Vec2 canvasUnits) {
	takeNotice();
	// Unlike pointAt(), this opens no drawer, so the thing must already be seen.
	Input::movePointer(screenPoint(name));
	Input::pressPointer();
	letPlay();
	moveBy(canvasUnits);
	letGo();
}

void Play::type(std::string_view name, std::string text) {
	// The tap comes first to give the field the input that follows.
	tap(name);
	Input::type(std::move(text));
	letPlay();
}

void Play::press(Key key) {
	takeNotice();
	Input::pressKey(key);
	Input::releaseKey(key);
	letPlay();
}

std::string Play::label(std::string_view name) {
	const Ref<Object> object = find(name);
	const Ref<Label> label = object ? object->findBelow<Label>() : Ref<Label>();
	if (!label) throw std::runtime_error(joined("there is no label \"", name, "\" to be seen"));
	return label->text();
}

void Play::setDate(DateTime local) { Clock::set(local); }

void Play::quit() {
	World::quit();
	// Flushed after World::quit(), so that what is stored on the way out reaches the disk as well.
	Preferences::instance().flush();
}

void Play::picture(std::string_view name) {
	// Stands before the early return, so the texts are checked even when no picture is kept.
	expectReadableTexts();
	const char* folder = std::getenv("TARNWICK_PICTURES");
	if (!folder) return;
	std::filesystem::create_directories(folder);
	frame();
	const char* language = std::getenv("TARNWICK_LANGUAGE");
	const InLanguage shown(language ? enumValue<Languages>(language).value() : Languages::ENG);
	Application::photograph(m_application.screen().area()).save(std::filesystem::path(folder) / joined(name, ".png"));
}
