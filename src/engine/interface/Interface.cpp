#include "engine/interface/Interface.h"

#include "engine/application/Input.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Focus.h"
#include "engine/interface/Raycaster.h"
#include "engine/interface/Tell.h"
#include "engine/interface/TextField.h"
#include "engine/interface/TouchBox.h"
#include "engine/scene/Time.h"

#include <SDL.h>

#include <algorithm>
#include <limits>

namespace {
using Answers = bool (PointerTarget::*)() const;

// A press, from going down to letting go.
struct Press {
	Ref<PointerTarget> target;
	Ref<PointerTarget> drag;
	Vec2 start;
	bool isMeant = true; // for the target, which else hears of it only when it becomes a drag
	bool isDragging = false;
};

constexpr double forever = std::numeric_limits<double>::infinity();

// Presses in one place, or strokes of one key. They may go on without a look at what they press.
struct Run {
	Key key = Key::None; // the pointer has none
	Vec2 point;
	double began = forever; // after the last rest
	double pressed = -forever;
	double pause = forever; // before the last press

	// The last press that was answered.
	double answered = -forever;
	Vec2 answeredAt;
	std::string meaning;
};

Press s_press;
Ref<PointerTarget> s_hovered;
Ref<Control> s_answering;
bool s_isAnswering = false;
// In real time, since people see no faster in a game that runs slowly.
Run s_run;
double s_changed = -forever; // when something else last came to the front
double s_noticed = -forever; // when what came by itself will have been seen

double s_stirred = 0; // when the player last did anything, in game time: none passes while nobody is heard

bool isOperable(const Ref<Control>& control) { return control && control->isInteractable(); }

void click(const Ref<PointerTarget>& target, Vec2 point) {
	const bool operates = isOperable(target.as<Control>());
	const Interface::Answer answer(target.as<Control>());
	tell(target, &PointerTarget::clicked, point);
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

Ref<PointerTarget> pressableAt(Vec2 point) { return whatAnswers(objectAt(point).get(), &PointerTarget::takesPresses); }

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

// What pressing a thing does, as far as one can see: that goes by its name and by its colour, such as green for yes and
// gold for what costs something. The same thing in one window after the other, such as the lids of many boxes, means
// the same, and so does all that stands in the world, where things walk about.
std::string meaningOf(const Ref<PointerTarget>& target) {
	const Ref<Canvas> canvas = target ? target->object()->findAbove<Canvas>() : nullptr;
	if (!canvas || canvas->isInWorld()) return "";
	const auto face = target->object()->find<Image>();
	return target->object()->described() + (face && face->sprite() ? face->sprite()->name() : "");
}

bool isSamePlace(Vec2 one, Vec2 other) {
	const float fingertip = 64 * Screen::pixelsPerCanvasUnit();
	return (one - other).length() < fingertip;
}

// Notes a press of the pointer, or of a key. False when it is still meant for what something has come in front of.
bool isAimed(Key key, Vec2 point = {}) {
	constexpr double rest = 2; // seconds
	if (key != s_run.key || (key == Key::None && !isSamePlace(point, s_run.point))) s_run = {key};
	const double struck = Interface::timeOfInput();
	s_run.pause = struck - s_run.pressed;
	if (s_run.pause >= rest) s_run.began = struck;
	s_run.point = point;
	s_run.pressed = Clock::secondsSinceLaunch();
	return struck >= s_noticed;
}

// Notes what is pressed. False when it isn't meant: the second half of a double click is meant for what the first was
// made on, not for what lies there by now, and so are the rest of three or four.
bool isMeant(const Ref<PointerTarget>& target, Vec2 point, const Ref<PointerTarget>& liesThere) {
	constexpr double manyClicks = 1.2; // seconds
	const bool isOneOfMany = Interface::isDoubleClick() && Interface::timeOfInput() - s_run.answered < manyClicks;
	if (isOneOfMany && meaningOf(liesThere) != s_run.meaning) return false;
	s_run.answered = Clock::secondsSinceLaunch();
	s_run.answeredAt = point;
	s_run.meaning = meaningOf(target);
	return true;
}

void beginPress(const Ref<Object>& under, Vec2 point) {
	Focus::followPointer();
	const Ref<PointerTarget> target = whatAnswers(under.get(), &PointerTarget::takesPresses);
	s_press = {target, whatAnswers(under.get(), &PointerTarget::takesDrags), point};
	s_press.isMeant = isAimed(Key::None, point) && isMeant(target, point, pressableAt(s_run.answeredAt));
	if (s_press.isMeant) Focus::set(target.as<Control>());
	tell(s_press.drag, &PointerTarget::dragPrepared, point);
	if (s_press.isMeant) tell(s_press.target, &PointerTarget::pressed, point);
}

// Whoever drags doesn't click, neither for the second time nor for the first.
void beginDrag(Vec2 point) {
	s_run.answered = -forever;
	s_press.isDragging = true;
	const bool wasMeant = std::exchange(s_press.isMeant, true);
	if (s_press.target != s_press.drag) {
		const Ref<PointerTarget> left = std::exchange(s_press.target, nullptr);
		if (wasMeant) tell(left, &PointerTarget::released, point);
	} else if (!wasMeant) {
		tell(s_press.target, &PointerTarget::pressed, s_press.start);
	}
	tell(s_press.drag, &PointerTarget::dragBegan, s_press.start);
}

void drag(Vec2 point) {
	const float tolerance = 12 * Screen::pixelsPerCanvasUnit();
	if (!s_press.isDragging) {
		if (!s_press.drag || (point - s_press.start).length() < tolerance) return;
		beginDrag(point);
	}
	tell(s_press.drag, &PointerTarget::dragged, point);
}

void endPress(const Ref<Object>& under, Vec2 point) {
	const Press press = std::exchange(s_press, {});
	if (!press.isMeant) return;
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

// Input methods would swallow the game's keys. They run on from one field to the next, since they may already be
// composing what is meant for that.
void callInputMethod() {
	const auto field = Focus::control().as<TextField>();
	const bool isTyping = field && field->isTyping();
	if (!SDL_WasInit(SDL_INIT_VIDEO) || isTyping == static_cast<bool>(SDL_IsTextInputActive())) return;
	isTyping ? SDL_StartTextInput() : SDL_StopTextInput();
}
} // namespace

// A frame shows at most one press, and others may wait.
void Interface::keepTime() {
	static double s_lastFrame = 0;
	static bool s_hasMore = false;
	const double lastFrame = std::exchange(s_lastFrame, Clock::secondsSinceLaunch());
	if (!std::exchange(s_hasMore, !Input::isIdle())) s_timeOfInput = lastFrame;
}

void Interface::step() {
	const Answer answer;
	keepTime();
	Focus::replaceLost();
	if (acts() || Input::held() || Input::pointerMove() != Vec2()) s_stirred = Time::unscaledNow();
	stepPointer();
	bool areKeysTaken = false, isAimed = true;
	for (const Input::Stroke& stroke : Input::strokes()) {
		if (stroke.key != Key::None && !stroke.repeats) isAimed = ::isAimed(stroke.key); // and what it writes
		areKeysTaken |= !isAimed;
		if (!isAimed) continue;
		try {
			areKeysTaken |= Focus::take(stroke);
		} catch (const std::exception& error) {
			const Ref<Control> focus = Focus::control();
			Log::error(focus ? focus->described() : "the interface", " failed on a key: ", error.what());
		}
	}
	if (areKeysTaken) Input::takeKeys();
	callInputMethod();
}

bool Interface::tap(Ref<Object> object, Vec2 screenPoint) {
	const Ref<PointerTarget> target = whatAnswers(object.get(), &PointerTarget::takesPresses);
	if (!target) return false;
	tell(target, &PointerTarget::pressed, screenPoint);
	tell(target, &PointerTarget::released, screenPoint);
	click(target, screenPoint);
	return true;
}

void Interface::submit(Ref<Control> control) {
	if (!isMeant(control, {}, control)) return;
	const bool operates = isOperable(control);
	const Answer answer(control);
	control->submit();
	if (operates) OnControlPressed();
}

Interface::Answer::Answer(Ref<Control> control)
    : m_before(std::exchange(s_answering, control)), m_isWithinAnother(std::exchange(s_isAnswering, true)) {}

Interface::Answer::~Answer() {
	s_answering = m_before;
	s_isAnswering = m_isWithinAnother;
}

Ref<Control> Interface::answering() { return s_answering; }

bool Interface::isDoubleClick() { return s_run.pause < timeToSee; }

void Interface::changeFront() { s_changed = Clock::secondsSinceLaunch(); }

bool Interface::isFrontSeen() { return timeOfInput() - s_changed >= timeToSee; }

bool Interface::hasLooked() { return s_run.began >= s_changed; }

void Interface::countAsLook() { s_run.began = Clock::secondsSinceLaunch(); }

void Interface::interrupt() {
	// Nobody closes one window to ask for the next, be the first still on its way.
	const bool isLeft = s_answering && !(s_answering->isLive() && s_answering->isInteractable());
	if (!s_isAnswering || isLeft) s_noticed = Clock::secondsSinceLaunch() + timeToSee;
}

bool Interface::isInterrupted() { return Clock::secondsSinceLaunch() < s_noticed; }

double Interface::restedFor() { return Time::unscaledNow() - s_stirred; }

void Interface::reset() {
	s_press = {};
	s_hovered = {};
	s_run = {};
	s_changed = s_noticed = -forever;
	Focus::reset();
}
