/*
 * Plays the running game as a hand on the pointer and keys would. A press by name finds the thing
 * and its control, scrolls or opens a drawer where needed, and taps only at a point where a ray
 * meets the thing first. After the tap the game runs on, the clock moves and the window in front
 * is noted. returnTo() repeats answer() until the wanted window is in front or the hall is
 * reached, and most ways back rest on it. sitDown() has to come first in each sitting, since it
 * sets the end that hasTime() and timeLeft() measure against.
 */
#include "tests/play/year/Gamer.h"

#include "engine/base/Clock.h"
#include "engine/draw/Camera.h"
#include "engine/interface/Control.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "engine/interface/Raycaster.h"
#include "engine/interface/ScrollView.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"
#include "frame/screens/ScreenStack.h"
#include "hall/screen/Drawer.h"
#include "story/dialog/DialogControl.h"

namespace {
// Added to the clock on top of the half second that think() waits.
constexpr double secondsToThink = 1, secondsToRead = 2;
constexpr int framesPerSecond = 20; // enough for someone who only taps, and a year is long

// TARNWICK_GAMER_TELLS prints all that is done, with the game's time.
void tell(const std::string& deed) {
	if (std::getenv("TARNWICK_GAMER_TELLS"))
		std::fprintf(stderr, "%s %s: %s\n", Clock::now().text().c_str(), Gamer::windowInFront().c_str(), deed.c_str());
}

// Where the pointer reaches it; none while it is covered or outside the window.
std::optional<Vec2> reachablePoint(const Object& thing) {
	if (!Camera::main()) return std::nullopt;
	const Rect area = thing.rect();
	// The centre is tried first, then four points halfway to the edges, so a thing that is partly
	// covered can still be tapped. With x 10 and width 40, a share of 0.25 gives 20.
	for (const Vec2 share : {Vec2{0.5f, 0.5f}, {0.5f, 0.25f}, {0.25f, 0.5f}, {0.75f, 0.5f}, {0.5f, 0.75f}}) {
		const Vec2 place{area.x + share.x * area.width, area.y + share.y * area.height};
		const Vec2 point = Camera::main()->worldToScreen(thing.placement().apply(place));
		if (!Screen::current()->area().contains(point)) continue;
		const auto hits = Raycaster::hits(point);
		// Only the foremost hit counts, for that is what a tap would land on.
		if (!hits.empty() && hits.front()->object()->isUnder(thing)) return point;
	}
	return std::nullopt;
}

// The first button of the window in front that has one of these names and can be pressed.
Ref<Object> buttonInFront(std::initializer_list<std::string_view> names) {
	const Ref<Window> window = ScreenStack::instance().top();
	if (!window) return {};
	// The order of the controls in the window decides, not the order of the names.
	for (const Ref<Control>& control : window->object()->findAllBelow<Control>()) {
		if (std::ranges::count(names, control->object()->name()) > 0 && control->isLive() &&
		    control->isInteractable() && reachablePoint(*control->object()))
			return control->object();
	}
	return {};
}

// Asks only whether the part is shown in the top window, not whether it can be pressed.
bool isInFront(std::string_view part) {
	const Ref<Window> window = ScreenStack::instance().top();
	const Ref<Object> object = window ? window->object()->find(part) : Ref<Object>();
	return object && object->shown();
}
} // namespace

std::string Gamer::reads(std::string_view label) {
	const Ref<Object> object = m_play.find(label);
	const Ref<Label> text = object ? object->findBelow<Label>() : Ref<Label>();
	return text ? text->text() : "";
}

// "12 500" gives 12500 and "60 / 99" gives 60, since atoi stops at the first character that is no
// digit. A missing label gives 0 as well, so callers can't tell it from a real zero.
int Gamer::number(std::string_view label) {
	std::string text = reads(label);
	std::erase(text, ' '); // between thousands
	const auto digit = text.find_first_of("0123456789");
	return digit == text.npos ? 0 : std::atoi(text.c_str() + digit);
}

// False also when the thing or its picture is missing, so a false answer alone doesn't prove that
// another picture is there.
bool Gamer::showsPicture(std::string_view name, std::string_view beginning) {
	const Ref<Object> object = m_play.find(name);
	const Ref<Image> image = object ? object->find<Image>() : Ref<Image>();
	return image && image->sprite() && image->sprite()->name().starts_with(beginning);
}

bool Gamer::isWithinReach(std::string_view button) {
	const Ref<Object> object = m_play.find(button);
	const Ref<Control> control = object ? object->findBelow<Control>() : Ref<Control>();
	return control && control->isWithinReach();
}

bool Gamer::press(std::string_view name) {
	const Ref<Object> thing = m_play.find(name);
	return thing && press(thing);
}

bool Gamer::press(Ref<Object> thing) {
	// The name may be that of a button, of something around it or of a part inside it, so the
	// control is sought below first and then above.
	const Ref<Control> below = thing->findBelow<Control>(), control = below ? below : thing->findAbove<Control>();
	if (!control || !control->isLive() || !control->isInteractable()) return false;
	// Scrolling and opening the drawer come before the tap, because reachablePoint() finds nothing
	// outside the window or under a cover.
	if (const Ref<ScrollView> list = thing->findAbove<ScrollView>()) list->reveal(*thing);
	const Ref<Drawer> drawer = thing->findAbove<Drawer>();
	if (drawer && !drawer->isOpen() && !press(drawer->handle())) return false;
	return tapAt(*thing);
}

// True means that the tap was made, not that the game did anything with it. Presses are counted
// under described(), so pressesOf() needs that same text.
bool Gamer::tapAt(const Object& thing) {
	const auto point = reachablePoint(thing);
	if (!point) return false;
	tell("presses " + thing.described());
	++m_presses[thing.described()];
	Input::movePointer(*point);
	Input::pressPointer();
	m_play.letGo();
	think(secondsToThink);
	return true;
}

void Gamer::shake(const Object& hero) {
	const auto point = reachablePoint(hero);
	if (!point) return;
	tell("shakes " + hero.described());
	Input::movePointer(*point);
	Input::pressPointer();
	m_play.wait(0.1);
	m_play.moveBy({0, 200});
	// The swings add up to nothing (150 - 300 + 150), so the hero is let go right above where it
	// was picked up.
	for (const float way : {150.0f, -300.0f, 150.0f}) m_play.moveBy({way, 0});
	m_play.letGo();
	m_play.wait(0.6);
}

void Gamer::hit(Key key) {
	m_play.press(key);
	m_play.wait(0.1);
}

void Gamer::press(Key key) {
	tell(joined("presses the key ", key));
	m_play.press(key);
	think(secondsToThink);
}

bool Gamer::walkTo(std::string_view name) {
	const Ref<Object> thing = m_play.find(name);
	if (!thing) return false;
	const float width = Screen::current()->area().width, height = Screen::current()->area().height;
	const auto place = [&] { return Camera::main()->worldToScreen(thing->position().xy()).x / width; };
	// Places are shares of the width. The wheel turns until the thing lies between 0.2 and 0.8, or
	// until a turn no longer moves it, as at the end of the yard. A thing that stays at 0.9 there
	// still counts as reached.
	for (float x = place(), before = -1; x != before && (x < 0.2f || x > 0.8f); x = place()) {
		before = x;
		Input::movePointer({0.5f * width, 0.8f * height});
		Input::turnWheel({0, x < 0.5f ? 3.0f : -3.0f});
		m_play.wait(0.6);
	}
	return place() > 0 && place() < 1;
}

// The thing is looked up anew for the second tap, so this is false if the first one took it away.
bool Gamer::pressTwice(std::string_view name) { return press(name) && press(name); }

// Windows need a moment to open, and the player one to see what there is.
void Gamer::think(double seconds) {
	// The wait comes before look(), so that a window opened by the tap is the one that gets noted.
	m_play.wait(0.5);
	m_play.takeNotice();
	Clock::advance(TimeSpan::fromSeconds(seconds));
	look();
}

void Gamer::look() {
	m_windowsSeen.insert(windowInFront());
	// exchange() hands back the former scene, so the wait comes only at the first look after a
	// change.
	if (std::exchange(m_scene, Scenes::activeName()) != m_scene) m_play.wait(1.5); // until all has slid into its place
}

int Gamer::pressesOf(const std::string& path) const {
	const auto presses = m_presses.find(path);
	return presses == m_presses.end() ? 0 : presses->second;
}

std::string Gamer::windowInFront() {
	const Ref<Window> top = ScreenStack::instance().top();
	return top ? top->object()->name() : "";
}

bool Gamer::isHome() {
	return Scenes::activeName() == "Game" && ScreenStack::instance().isBaseOnTop() && !DialogControl::isRunning();
}

// Escape comes last, or windows would be closed with their gifts still in them.
void Gamer::answer() {
	if (DialogControl::isRunning()) {
		m_play.press(Key::Space);
		return think(secondsToRead);
	}
	// Boxes open by a tap anywhere, and ads end by themselves.
	if (const Ref<Object> gift = buttonInFront({"Claim", "Collect", "Around", "Leave", "AdHero1"})) {
		press(gift);
	} else if (isInFront("Around") || isInFront("Waiting")) {
		// Nothing can be pressed yet, so time has to pass until the button is live or the ad is
		// over.
		watch(0.5);
	} else {
		press(Key::Escape);
	}
}

bool Gamer::takeGift() {
	if (const Ref<Object> gift = buttonInFront({"Claim", "Collect", "Accept", "Open", "Gift", "Watch"}))
		return press(gift);
	// A Craft button counts only while its New mark is shown; without the mark it would start
	// something instead of fetching it.
	const Ref<Object> brewed = buttonInFront({"Craft"}), mark = brewed ? brewed->find("New") : Ref<Object>();
	return mark && mark->shown() && press(brewed);
}

// False means that the player is in the hall, so callers may simply stop there. goHome() ignores
// the answer, as either one ends its way.
bool Gamer::returnTo(std::string_view window) {
	for (int steps = 0; steps < 300; ++steps) {
		if (windowInFront() == window && !DialogControl::isRunning()) return true;
		if (isHome()) return false;
		// At steps 9, 19, 29 and so on the hand rests for two seconds.
		if (steps % 10 == 9) watch(2); // a hand that only taps on confirms nothing
		answer();
	}
	// Thrown after 300 steps, so that a window that can't be left ends the run instead of holding
	// it forever.
	throw std::runtime_error(joined("there is no way out of ", windowInFront(), " in ", Scenes::activeName()));
}

void Gamer::sitDown(TimeSpan time, TimeSpan timeAway) {
	Time::setFramesPerSecond(framesPerSecond);
	m_end = Clock::now() + time;
	m_timeAway = timeAway;
	// Presses count for one sitting, while m_windowsSeen keeps growing over all of them.
	m_presses.clear();
}

// Nothing in this class stops at m_end by itself; whoever repeats presses has to ask here.
bool Gamer::hasTime() const { return Clock::now() < m_end; }

TimeSpan Gamer::timeLeft() const { return m_end - Clock::now(); }

void Gamer::rest(TimeSpan span) { m_play.skip(span); }
