#include "engine/interface/Focus.h"

#include "engine/draw/Camera.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/FocusFrame.h"
#include "engine/interface/Interface.h"
#include "engine/interface/KeyTurn.h"
#include "engine/interface/Raycaster.h"
#include "engine/interface/ScrollView.h"
#include "engine/interface/Tell.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"

#include <limits>

namespace {
Ref<Control> s_focus;
Ref<Control> s_left; // where the keys go on once what covers it has gone
Ref<Object> s_start;
std::vector<Key> s_kept; // the keys for which the screen in front has a use of its own
bool s_isShown = false;
bool s_choosesByKeys = false; // the player last chose something by keys, not by the pointer
bool s_isChosen = false;      // the player has led the focus to where it is, and not pressed it yet

bool keeps(Key key) { return std::ranges::count(s_kept, key) > 0; }

Rect areaOf(const Object& object) {
	const auto corners = object.worldCorners();
	const auto [left, right] = std::minmax(corners[0].x, corners[2].x);
	const auto [low, high] = std::minmax(corners[0].y, corners[2].y);
	return {left, low, right - left, high - low};
}

Vec2 centre(const Object& object) { return areaOf(object).centre(); }

bool hasTurn(const Control& control, KeyTurn::Turn turn) {
	const auto own = control.find<KeyTurn>();
	return own && own->turn() == turn;
}

// As heroes do, who lie on no sheet at all.
bool standsInWorld(const Control& control) {
	const auto canvas = control.object()->findAbove<Canvas>();
	return !canvas || canvas->isInWorld();
}

// Keys lead where the pointer could, to what a list has scrolled out of sight, and to what stands in the world behind a
// button or a hero: the one scrolls, the other walks on.
bool isReachable(const Control& control) {
	const Ref<Camera> camera = Camera::main();
	if (!camera || !control.isLive() || !control.isInteractable() || !control.takesFocus()) return false;
	if (hasTurn(control, KeyTurn::Turn::Never)) return false;
	const auto raycaster = control.object()->findAbove<Raycaster>();
	if (!raycaster || !raycaster->isLive() || !camera->shows(control.object()->layer())) return false;
	const auto list = control.object()->findAbove<ScrollView>();
	const Ref<Object> seen = list ? list->object() : control.object();
	const auto hits = Raycaster::hits(camera->worldToScreen(centre(*seen)));
	if (!standsInWorld(control)) return hits.empty() || hits.front()->object()->isUnder(*seen);
	// A window's panel covers what a button of the main screen doesn't.
	const auto blocking = std::ranges::find_if(hits, [&](const Ref<RectGraphic>& hit) {
		return hit->object()->isUnder(*seen) || !hit->object()->findAbove<Control>();
	});
	return blocking == hits.end() || (*blocking)->object()->isUnder(*seen);
}

// In the order in which Tab leads through them: the world from left to right, then the rest as the screen was made.
std::vector<Ref<Control>> reachableControls() {
	std::vector<Ref<Control>> controls = World::findAll<Control>();
	std::erase_if(controls, [](const Ref<Control>& control) { return !isReachable(*control); });
	const auto rest =
	    std::ranges::stable_partition(controls, [](const auto& control) { return standsInWorld(*control); });
	std::ranges::stable_sort(controls.begin(), rest.begin(), {},
	                         [](const auto& control) { return centre(*control->object()).x; });
	std::ranges::stable_partition(controls,
	                              [](const auto& control) { return !hasTurn(*control, KeyTurn::Turn::Last); });
	return controls;
}

void moveFocus(Ref<Control> to) {
	if (!to) return;
	Focus::set(to, true);
	if (const auto list = to->object()->findAbove<ScrollView>()) list->reveal(*to->object());
}

bool isInFront(const Ref<Control>& control) { return s_start && control->object()->isUnder(*s_start); }

Ref<Control> firstOf(std::vector<Ref<Control>> controls) {
	const auto rest = std::ranges::stable_partition(controls, isInFront);
	const auto next = std::find_if(controls.begin(), rest.begin(), [](const auto& control) {
		return (hasTurn(*control, KeyTurn::Turn::First) || hasTurn(*control, KeyTurn::Turn::Onward)) &&
		       control->isWithinReach();
	});
	return next == rest.begin() ? controls.front() : *next;
}

// What there is to press on the screen in front, where that is one thing which costs nothing. What leads back counts
// only where there is nothing else, and never where the screen leaves that to Escape.
Ref<Control> onlyThing() {
	std::vector<Ref<Control>> controls = reachableControls();
	std::erase_if(controls, [](const Ref<Control>& control) { return !isInFront(control); });
	if (controls.empty()) return {};
	const Ref<Control> first = controls.front();
	const auto leadsBack = [](const Ref<Control>& control) { return hasTurn(*control, KeyTurn::Turn::Last); };
	if (leadsBack(first)) return controls.size() == 1 && !keeps(Key::Escape) ? first : nullptr;
	const bool isAlone = std::all_of(controls.begin() + 1, controls.end(), leadsBack);
	return isAlone && hasTurn(*first, KeyTurn::Turn::Onward) ? first : nullptr;
}

// What has taken the place of one that can't be pressed any more, as a last page's button does where an arrow led to
// it.
Ref<Control> successorOf(const Control& control) {
	const Ref<Camera> camera = Camera::main();
	if (control.isInteractable() || !camera) return {};
	const auto hits = Raycaster::hits(camera->worldToScreen(centre(*control.object())));
	const auto there = hits.empty() ? Ref<Control>() : hits.front()->object()->findAbove<Control>();
	return there && !there->object()->isUnder(*control.object()) && isInFront(there) && isReachable(*there) ? there
	                                                                                                        : nullptr;
}

void focusNext(int step) {
	const auto controls = reachableControls();
	if (controls.empty()) return;
	const auto now = std::ranges::find(controls, s_focus);
	if (now == controls.end()) return moveFocus(step > 0 ? firstOf(controls) : controls.back());
	const auto count = static_cast<std::ptrdiff_t>(controls.size());
	moveFocus(controls[(now - controls.begin() + step + count) % count]);
}

// The nearest in a direction, where what lies off to the side counts as further away, and what reaches across the way
// doesn't. False where nothing lies.
bool focusToward(Vec2 direction) {
	const bool isLevel = direction.x != 0;
	const float sideways = isLevel ? 8 : 2; // a row leads on to what lies beside it, however far
	const auto along = [&](const Rect& area) { return isLevel ? area.width : area.height; };
	const auto across = [&](const Rect& area) { return isLevel ? area.height : area.width; };
	const Rect own = areaOf(*s_focus->object());
	Ref<Control> best;
	float least = std::numeric_limits<float>::max();
	for (const Ref<Control>& control : reachableControls()) {
		const Rect area = areaOf(*control->object());
		const Vec2 way = area.centre() - own.centre();
		const float ahead = way.x * direction.x + way.y * direction.y;
		const float off = std::abs(way.x * direction.y - way.y * direction.x);
		const bool isBeside = ahead < along(own) / 2 && off > (across(own) + across(area)) / 2;
		const float aside = std::max(off - across(area) / 2, 0.0f);
		if (control == s_focus || ahead <= 0 || isBeside || aside > 3 * ahead) continue;
		if (best && aside > 0 && hasTurn(*control, KeyTurn::Turn::Last)) continue; // something else lies there
		if (ahead + sideways * aside >= least) continue;
		least = ahead + sideways * aside;
		best = control;
	}
	moveFocus(best);
	return bool(best);
}

bool takeWithFocus(const Input::Stroke& stroke) {
	switch (stroke.key) {
	case Key::Left:
		focusToward({-1, 0});
		return true;
	case Key::Right:
		focusToward({1, 0});
		return true;
	case Key::Up:
		return focusToward({0, 1});
	case Key::Down:
		return focusToward({0, -1});
	case Key::Enter:
	case Key::Space:
		if (stroke.key == Key::Space && keeps(Key::Space)) return false;
		// A repeated stroke presses nothing, and is left to those who ask how long the key has been held.
		if (stroke.repeats || !isReachable(*s_focus)) return false;
		if (std::exchange(s_isChosen, false) || Interface::isFrontSeen()) Interface::submit(s_focus);
		return true;
	default:
		return false;
	}
}

// No Tab needs to come first where there is nothing to choose. A stroke that comes too soon only shows the thing.
bool pressOnlyThing(Key key) {
	const Ref<Control> thing = keeps(key) ? nullptr : onlyThing();
	if (!thing) return false;
	Focus::set(thing, true);
	s_isChosen = false;
	if (Interface::isFrontSeen()) Interface::submit(thing);
	return true;
}

// The list that holds the focus, or else the one in the foremost window.
Ref<ScrollView> listForKeys() {
	if (const auto list = Focus::isShown() ? s_focus->object()->findAbove<ScrollView>() : nullptr) return list;
	if (!s_start) return {};
	const auto lists = s_start->findAllBelow<ScrollView>();
	const auto shown = std::ranges::find_if(lists, [](const Ref<ScrollView>& list) { return list->isLive(); });
	return shown == lists.end() ? Ref<ScrollView>() : *shown;
}
} // namespace

Ref<Control> Focus::control() { return s_focus; }

void Focus::set(Ref<Control> control, bool shown) {
	s_isShown = shown && control;
	s_left = {};
	if (s_isShown) s_choosesByKeys = true;
	if (s_isShown && !control->find<FocusFrame>()) control->object()->add<FocusFrame>();
	if (control == s_focus) return;
	s_isChosen = true;
	const Ref<Control> before = std::exchange(s_focus, control);
	tell(before, &Control::focusLost);
	tell(control, &Control::focusGained);
}

bool Focus::isShown() { return s_isShown && s_focus && s_focus->isLive(); }

void Focus::returnTo(Ref<Control> control) {
	if (s_choosesByKeys && control) s_left = control;
}

void Focus::leadTo(Ref<Control> control) {
	if (!s_choosesByKeys || (isShown() && s_isChosen)) return;
	set({});
	returnTo(control);
}

void Focus::setStart(Ref<Object> object, std::vector<Key> kept) {
	s_kept = std::move(kept);
	if (std::exchange(s_start, object) == object) return;
	Interface::changeFront();
	if (!s_focus) s_isShown = false; // it went with its screen
}

void Focus::followPointer() { s_choosesByKeys = false; }

void Focus::replaceLost() {
	if (Time::frameCount() % 8 != 0) return;
	const bool isThere = s_focus && s_focus->isLive();
	const Ref<Control> successor = isThere ? successorOf(*s_focus) : nullptr;
	if (isThere && !successor) return;
	if (s_left && isReachable(*s_left)) {
		set(s_left, true);
	} else if (s_isShown) {
		const auto controls = reachableControls();
		if (!controls.empty()) moveFocus(successor ? successor : firstOf(controls));
	}
	s_isChosen = false;
	if (isShown()) Interface::changeFront();
}

bool Focus::take(const Input::Stroke& stroke) {
	const bool presses = (stroke.key == Key::Enter || stroke.key == Key::Space) && !stroke.repeats;
	if (s_focus && s_focus->isLive() && s_focus->isInteractable() && s_focus->take(stroke)) return true;
	if (stroke.key == Key::Tab) {
		focusNext(stroke.shift ? -1 : 1);
		return true;
	}
	if (isShown() ? takeWithFocus(stroke) : presses && pressOnlyThing(stroke.key)) return true;
	const Ref<ScrollView> list = listForKeys();
	return list && list->take(stroke.key);
}

void Focus::reset() {
	s_focus = {};
	s_left = {};
	s_start = {};
	s_kept = {};
	s_isShown = false;
	s_choosesByKeys = false;
	s_isChosen = false;
}
