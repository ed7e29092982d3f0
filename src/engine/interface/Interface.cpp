#include "engine/interface/Interface.h"

#include "engine/application/Input.h"
#include "engine/base/Log.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/FocusFrame.h"
#include "engine/interface/KeyTurn.h"
#include "engine/interface/Raycaster.h"
#include "engine/interface/ScrollView.h"
#include "engine/interface/TextField.h"
#include "engine/interface/TouchBox.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"

#include <SDL.h>

namespace {
using Answers = bool (PointerTarget::*)() const;

// A press, from going down to letting go.
struct Press {
	Ref<PointerTarget> target;
	Ref<PointerTarget> drag;
	Vec2 start;
	bool isDragging = false;
};

Press s_press;
Ref<PointerTarget> s_hovered;
Ref<Control> s_focus, s_answering;
Ref<Control> s_left; // where the keys go on once what covers it has gone
Ref<Object> s_focusStart;
bool s_keepsSpace = false; // the screen in front has a use of its own for the space bar
double s_changed = 0;      // when what lies under the pointer last got another meaning
double s_interrupted = -1; // when something last came to the front by itself
double s_stirred = 0;      // when the player last did anything
bool s_showsFocus = false;
bool s_choosesByKeys = false; // the player last chose something by keys, not by the pointer

template<class Target> void tell(Ref<Target> target, auto hook, const auto&... arguments) {
	if (!target) return;
	try {
		std::invoke(hook, *target, arguments...);
	} catch (const std::exception& error) {
		Log::error(target ? target->described() : "something that is gone", " failed when touched: ", error.what());
	}
}

bool isOperable(const Ref<Control>& control) { return control && control->isInteractable(); }

// Names the control while it answers, which may press another one.
class Answering {
public:
	explicit Answering(Ref<Control> control) : m_before(std::exchange(s_answering, control)) {}
	~Answering() { s_answering = m_before; }
	Answering(const Answering&) = delete;
	Answering& operator=(const Answering&) = delete;

private:
	Ref<Control> m_before;
};

void click(const Ref<PointerTarget>& target, Vec2 point) {
	const bool operates = isOperable(target.as<Control>());
	const Answering answering(target.as<Control>());
	tell(target, &PointerTarget::clicked, point);
	if (operates) Interface::OnControlPressed();
}

void submit(const Ref<Control>& control) {
	const bool operates = isOperable(control);
	const Answering answering(control);
	control->submit();
	if (operates) Interface::OnControlPressed();
}

Ref<PointerTarget> whatAnswers(const Object* object, Answers answers) {
	for (; object; object = object->parent().get()) {
		for (const Ref<PointerTarget>& target : object->findAll<PointerTarget>()) {
			if (target->isLive() && (target.get()->*answers)()) return target;
		}
	}
	return {};
}

// The foremost thing under a point: a part of the interface, or else a touch box in the world.
Ref<Object> objectAt(Vec2 point) {
	const auto hits = Raycaster::hits(point);
	if (!hits.empty()) return hits.front()->object();
	const Ref<Camera> camera = Camera::main();
	if (!camera) return {};
	const Ref<TouchBox> box = TouchBox::at(camera->screenToWorld(point), camera->cullingMask());
	return box ? box->object() : Ref<Object>();
}

// The mouse shows that it can press something, or type.
void showCursor(const Ref<PointerTarget>& target) {
	if (!SDL_WasInit(SDL_INIT_VIDEO)) return;
	static SDL_Cursor* const arrow = SDL_CreateSystemCursor(SDL_SYSTEM_CURSOR_ARROW);
	static SDL_Cursor* const hand = SDL_CreateSystemCursor(SDL_SYSTEM_CURSOR_HAND);
	static SDL_Cursor* const beam = SDL_CreateSystemCursor(SDL_SYSTEM_CURSOR_IBEAM);
	const auto control = target.as<Control>();
	SDL_SetCursor(!control || !control->isInteractable() ? arrow : control.as<TextField>() ? beam : hand);
}

void hover(Ref<PointerTarget> target) {
	if (target == s_hovered) return;
	const Ref<PointerTarget> left = std::exchange(s_hovered, target);
	showCursor(target);
	tell(left, &PointerTarget::pointerLeft);
	tell(target, &PointerTarget::pointerEntered);
}

// The second half of a double click is meant for what the first was made on, not for what that has brought.
bool isLeftOver() {
	constexpr double timeToLook = 0.3;
	return Input::pressedAgain() && Time::unscaledNow() - s_changed < timeToLook;
}

void beginPress(const Ref<Object>& under, Vec2 point) {
	s_choosesByKeys = false;
	if (isLeftOver() || Interface::isInterrupted()) return;
	s_press = {whatAnswers(under.get(), &PointerTarget::takesPresses),
	           whatAnswers(under.get(), &PointerTarget::takesDrags), point};
	Interface::setFocus(s_press.target.as<Control>());
	tell(s_press.drag, &PointerTarget::dragPrepared, point);
	tell(s_press.target, &PointerTarget::pressed, point);
}

void drag(Vec2 point) {
	const float tolerance = 12 * Screen::pixelsPerCanvasUnit();
	if (!s_press.isDragging) {
		if (!s_press.drag || (point - s_press.start).length() < tolerance) return;
		s_press.isDragging = true;
		if (s_press.target != s_press.drag) {
			tell(std::exchange(s_press.target, nullptr), &PointerTarget::released, point);
		}
		tell(s_press.drag, &PointerTarget::dragBegan, s_press.start);
	}
	tell(s_press.drag, &PointerTarget::dragged, point);
}

void endPress(const Ref<Object>& under, Vec2 point) {
	const Press press = std::exchange(s_press, {});
	tell(press.target, &PointerTarget::released, point);
	const bool isOver = press.target && press.target == whatAnswers(under.get(), &PointerTarget::takesPresses);
	if (isOver && Input::isPointerInside()) click(press.target, point);
	if (press.isDragging) tell(press.drag, &PointerTarget::dragEnded, point);
}

bool usesPointer() { return Input::pressed() || Input::released() || Input::wheel() != Vec2(); }

bool acts() { return usesPointer() || !Input::strokes().empty(); }

void stepPointer() {
	const Vec2 point = Input::pointer(), move = Input::pointerMove();
	// Things also move under a pointer that is still.
	if (!usesPointer() && move == Vec2() && Time::frameCount() % 8 != 0) return;
	const Ref<Object> under = Input::isPointerInside() ? objectAt(point) : Ref<Object>();
	const auto target = whatAnswers(under.get(), &PointerTarget::takesPresses);
	hover(!Input::held() || Input::pressed() || target == s_press.target ? target : nullptr);
	if (Input::pressed()) beginPress(under, point);
	if (Input::wheel() != Vec2()) {
		tell(whatAnswers(under.get(), &PointerTarget::takesWheel), &PointerTarget::wheelTurned, Input::wheel());
	}
	if (Input::held() && move != Vec2()) drag(point);
	if (Input::released()) endPress(under, point);
}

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
	Interface::setFocus(to, true);
	if (const auto list = to->object()->findAbove<ScrollView>()) list->reveal(*to->object());
}

Ref<Control> firstOf(std::vector<Ref<Control>> controls) {
	const auto rest = std::ranges::stable_partition(controls, [](const Ref<Control>& control) {
		return s_focusStart && control->object()->isUnder(*s_focusStart);
	});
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

// What had the focus may be gone since it was pressed. The keys go on to what comes next on the same screen.
void replaceLostFocus() {
	if ((s_focus && s_focus->isLive()) || Time::frameCount() % 8 != 0) return;
	if (s_left && isReachable(*s_left)) return Interface::setFocus(s_left, true);
	if (!s_showsFocus) return;
	const auto controls = reachableControls();
	if (!controls.empty()) moveFocus(firstOf(controls));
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
		submit(s_focus);
		return true;
	default:
		return false;
	}
}

// The list that holds the focus, or else the one in the foremost window.
Ref<ScrollView> listForKeys() {
	if (const auto list = Interface::showsFocus() ? s_focus->object()->findAbove<ScrollView>() : nullptr) return list;
	if (!s_focusStart) return {};
	const auto lists = s_focusStart->findAllBelow<ScrollView>();
	const auto shown = std::ranges::find_if(lists, [](const Ref<ScrollView>& list) { return list->isLive(); });
	return shown == lists.end() ? Ref<ScrollView>() : *shown;
}

bool take(const Input::Stroke& stroke) {
	if (s_focus && s_focus->isLive() && s_focus->isInteractable() && s_focus->take(stroke)) return true;
	if (stroke.key == Key::Tab) {
		focusNext(stroke.shift ? -1 : 1);
		return true;
	}
	if (Interface::showsFocus() && takeWithFocus(stroke)) return true;
	const Ref<ScrollView> list = listForKeys();
	return list && list->take(stroke.key);
}
} // namespace

void Interface::step() {
	replaceLostFocus();
	if (acts() || Input::held() || Input::pointerMove() != Vec2()) s_stirred = Time::unscaledNow();
	stepPointer();
	bool areKeysTaken = false;
	for (const Input::Stroke& stroke : Input::strokes()) {
		try {
			areKeysTaken |= take(stroke);
		} catch (const std::exception& error) {
			Log::error(s_focus ? s_focus->described() : "the interface", " failed on a key: ", error.what());
		}
	}
	if (areKeysTaken) Input::takeKeys();
}

bool Interface::tap(Ref<Object> object, Vec2 screenPoint) {
	const Ref<PointerTarget> target = whatAnswers(object.get(), &PointerTarget::takesPresses);
	if (!target) return false;
	tell(target, &PointerTarget::pressed, screenPoint);
	tell(target, &PointerTarget::released, screenPoint);
	click(target, screenPoint);
	return true;
}

Ref<Control> Interface::answering() { return s_answering; }

Ref<Control> Interface::focus() { return s_focus; }

void Interface::setFocus(Ref<Control> control, bool shown) {
	s_showsFocus = shown && control;
	s_left = {};
	if (s_showsFocus) s_choosesByKeys = true;
	if (s_showsFocus && !control->find<FocusFrame>()) control->object()->add<FocusFrame>();
	if (control == s_focus) return;
	const Ref<Control> before = std::exchange(s_focus, control);
	tell(before, &Control::focusLost);
	tell(control, &Control::focusGained);
}

void Interface::returnFocus(Ref<Control> control) {
	if (s_choosesByKeys && control) s_left = control;
}

void Interface::setFocusStart(Ref<Object> object, bool keepsSpace) {
	s_keepsSpace = keepsSpace;
	if (std::exchange(s_focusStart, object) == object) return;
	changeMeaning();
	if (!s_focus) s_showsFocus = false; // it went with its screen
}

void Interface::changeMeaning() { s_changed = Time::unscaledNow(); }

void Interface::interrupt() {
	if (!acts()) s_interrupted = Time::unscaledNow();
}

bool Interface::isInterrupted() {
	constexpr double timeToNotice = 0.5;
	return Time::unscaledNow() - s_interrupted < timeToNotice;
}

double Interface::restedFor() { return Time::unscaledNow() - s_stirred; }

bool Interface::showsFocus() { return s_showsFocus && s_focus && s_focus->isLive(); }

void Interface::reset() {
	s_press = {};
	s_hovered = {};
	s_focus = {};
	s_left = {};
	s_focusStart = {};
	s_keepsSpace = false;
	s_interrupted = -1;
	s_showsFocus = false;
	s_choosesByKeys = false;
}
