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

namespace {
Ref<Control> s_focus;
Ref<Control> s_left; // where the keys go on once what covers it has gone
Ref<Object> s_start;
bool s_keepsSpace = false; // the screen in front has a use of its own for the space bar
bool s_isShown = false;
bool s_choosesByKeys = false; // the player last chose something by keys, not by the pointer
bool s_isChosen = false;      // the player has led the focus to where it is, and not pressed it yet

Vec2 centre(const Object& object) {
	const auto corners = object.worldCorners();
	return (corners[0] + corners[2]) * 0.5f;
}

bool hasTurn(const Control& control, KeyTurn::Turn turn) {
	const auto own = control.find<KeyTurn>();
	return own && own->turn() == turn;
}

bool standsInWorld(const Control& control) {
	const auto canvas = control.object()->findAbove<Canvas>();
	return canvas && canvas->isInWorld();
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
	return hits.empty() || hits.front()->object()->isUnder(*seen) ||
	       (standsInWorld(control) && hits.front()->object()->findAbove<Control>());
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

Ref<Control> firstOf(std::vector<Ref<Control>> controls) {
	const auto rest = std::ranges::stable_partition(
	    controls, [](const Ref<Control>& control) { return s_start && control->object()->isUnder(*s_start); });
	const auto next = std::find_if(controls.begin(), rest.begin(), [](const auto& control) {
		return hasTurn(*control, KeyTurn::Turn::First) && control->isWithinReach();
	});
	return next == rest.begin() ? controls.front() : *next;
}

void focusNext(int step) {
	const auto controls = reachableControls();
	if (controls.empty()) return;
	const auto now = std::ranges::find(controls, s_focus);
	if (now == controls.end()) return moveFocus(step > 0 ? firstOf(controls) : controls.back());
	const auto count = static_cast<std::ptrdiff_t>(controls.size());
	moveFocus(controls[(now - controls.begin() + step + count) % count]);
}

// The nearest in a direction, where what lies off to the side counts as further away. False where nothing lies.
bool focusToward(Vec2 direction) {
	const float sideways = direction.x != 0 ? 4 : 2; // a row leads on to what lies beside it, however far
	const Vec2 from = centre(*s_focus->object());
	Ref<Control> best;
	float least = std::numeric_limits<float>::max();
	for (const Ref<Control>& control : reachableControls()) {
		const Vec2 way = centre(*control->object()) - from;
		const float ahead = way.x * direction.x + way.y * direction.y;
		const float aside = std::abs(way.x * direction.y - way.y * direction.x);
		if (control == s_focus || ahead <= 0 || aside > 3 * ahead) continue;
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
		if (stroke.key == Key::Space && s_keepsSpace) return false;
		// A repeated stroke presses nothing, and is left to those who ask how long the key has been held.
		if (stroke.repeats || !isReachable(*s_focus)) return false;
		Interface::submit(s_focus, std::exchange(s_isChosen, false));
		return true;
	default:
		return false;
	}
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

void Focus::setStart(Ref<Object> object, bool keepsSpace) {
	s_keepsSpace = keepsSpace;
	if (std::exchange(s_start, object) != object && !s_focus) s_isShown = false; // it went with its screen
}

void Focus::followPointer() { s_choosesByKeys = false; }

void Focus::replaceLost() {
	if ((s_focus && s_focus->isLive()) || Time::frameCount() % 8 != 0) return;
	if (s_left && isReachable(*s_left)) {
		set(s_left, true);
	} else if (s_isShown) {
		const auto controls = reachableControls();
		if (!controls.empty()) moveFocus(firstOf(controls));
	}
	s_isChosen = false;
}

bool Focus::take(const Input::Stroke& stroke) {
	if (s_focus && s_focus->isLive() && s_focus->isInteractable() && s_focus->take(stroke)) return true;
	if (stroke.key == Key::Tab) {
		focusNext(stroke.shift ? -1 : 1);
		return true;
	}
	if (isShown() && takeWithFocus(stroke)) return true;
	const Ref<ScrollView> list = listForKeys();
	return list && list->take(stroke.key);
}

void Focus::reset() {
	s_focus = {};
	s_left = {};
	s_start = {};
	s_keepsSpace = false;
	s_isShown = false;
	s_choosesByKeys = false;
	s_isChosen = false;
}
