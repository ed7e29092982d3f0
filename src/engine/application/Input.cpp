#include "engine/application/Input.h"

#include "engine/draw/Screen.h"

#include <SDL.h>

#include <algorithm>
#include <deque>
#include <optional>
#include <set>
#include <utility>

namespace {
struct Happening {
	enum class Kind { Move, Leave, Press, Release, Wheel, KeyDown, KeyUp, KeyText, MethodText, Composition } kind;
	Vec2 at{};
	Input::Stroke stroke{};
};

std::deque<Happening> s_waiting;
std::size_t s_toldBefore = 0; // how many of these were told before the last frame
std::string s_composition;    // as it was told last
bool s_isFromBefore = false;  // it was begun before the last frame, and hasn't come as text yet
std::string s_alreadyTaken;   // of a composition that was ended
bool s_tellsInOrder = false;  // the desktop tells of texts and keys as they came
std::set<Key> s_heldKeys;
std::set<SDL_FingerID> s_fingers;
bool s_keysAreTaken = false;

std::optional<int> padDigit(const SDL_Keysym& sym) {
	if (sym.sym == SDLK_KP_0) return 0;
	if (sym.sym >= SDLK_KP_1 && sym.sym <= SDLK_KP_9) return sym.sym - SDLK_KP_1 + 1;
	return {};
}

Key keyOf(const SDL_Keysym& sym) {
	static constexpr std::pair<SDL_Keycode, Key> named[] = {
	    {SDLK_ESCAPE, Key::Escape},       {SDLK_AC_BACK, Key::Escape}, {SDLK_RETURN, Key::Enter},
	    {SDLK_KP_ENTER, Key::Enter},      {SDLK_TAB, Key::Tab},        {SDLK_SPACE, Key::Space},
	    {SDLK_BACKSPACE, Key::Backspace}, {SDLK_DELETE, Key::Delete},  {SDLK_LEFT, Key::Left},
	    {SDLK_RIGHT, Key::Right},         {SDLK_UP, Key::Up},          {SDLK_DOWN, Key::Down},
	    {SDLK_HOME, Key::Home},           {SDLK_END, Key::End},        {SDLK_PAGEUP, Key::PageUp},
	    {SDLK_PAGEDOWN, Key::PageDown},   {SDLK_LSHIFT, Key::Shift},   {SDLK_RSHIFT, Key::Shift},
	    {SDLK_LCTRL, Key::Control},       {SDLK_RCTRL, Key::Control},
	};
	const auto found =
	    std::find_if(std::begin(named), std::end(named), [&](auto& pair) { return pair.first == sym.sym; });
	if (found != std::end(named)) return found->second;
	const auto letter = [](int distance) { return static_cast<Key>(static_cast<int>(Key::A) + distance); };
	const auto digit = [](int distance) { return static_cast<Key>(static_cast<int>(Key::Digit0) + distance); };
	if (sym.sym >= SDLK_a && sym.sym <= SDLK_z) return letter(sym.sym - SDLK_a);
	if (sym.sym >= SDLK_0 && sym.sym <= SDLK_9) return digit(sym.sym - SDLK_0);
	if (const auto pad = padDigit(sym)) return digit(*pad);
	// Keyboards without Latin letters or plain digits still have these keys in their places.
	if (sym.scancode >= SDL_SCANCODE_A && sym.scancode <= SDL_SCANCODE_Z) {
		const int place = sym.scancode - SDL_SCANCODE_A;
		const bool isElsewhere = SDL_GetScancodeFromKey(SDLK_a + place) != SDL_SCANCODE_UNKNOWN;
		return isElsewhere ? Key::None : letter(place);
	}
	if (sym.scancode == SDL_SCANCODE_0) return Key::Digit0;
	if (sym.scancode >= SDL_SCANCODE_1 && sym.scancode < SDL_SCANCODE_0)
		return digit(sym.scancode - SDL_SCANCODE_1 + 1);
	return Key::None;
}

// Letters and digits, which are listed last.
bool isCharacter(Key key) { return key >= Key::A; }

// With these keys held, a letter or a digit is a command to the desktop. With Control it is one for a text field.
bool isForOthers(const SDL_Keysym& sym) {
	const int commands = KMOD_ALT | KMOD_MODE | KMOD_GUI | (SDL_IsTextInputActive() ? 0 : KMOD_CTRL);
	return (sym.mod & commands) && isCharacter(keyOf(sym));
}

// Such as Alt. Like Shift, it goes into the next letter.
bool isUnknownModifier(const SDL_Keysym& sym) {
	return keyOf(sym) == Key::None && (sym.scancode == SDL_SCANCODE_CAPSLOCK || sym.scancode >= SDL_SCANCODE_LCTRL);
}

void pressKeyOf(const SDL_KeyboardEvent& event) {
	const SDL_Keysym& sym = event.keysym;
	if (isUnknownModifier(sym)) return;
	if (isForOthers(sym)) return Input::pressKey(Key::None, event.repeat != 0); // with AltGr it writes a letter
	Input::pressKey(keyOf(sym), event.repeat != 0);
	// Without Num Lock the pad's digits come as keys only.
	const auto pad = sym.mod & (KMOD_NUM | KMOD_SHIFT) ? std::nullopt : padDigit(sym);
	if (pad && SDL_IsTextInputActive()) Input::type(std::to_string(*pad));
}

// SDL doesn't note that the desktop takes a finger away, for a gesture of its own. Only when the next one comes down
// does it release the mouse, as if the first had been lifted just now.
void undoRelease() {
	if (!s_waiting.empty() && s_waiting.back().kind == Happening::Kind::Release)
		s_waiting.back().kind = Happening::Kind::Leave;
}

// From the window's own units, which count from the upper left.
Vec2 onScreen(int x, int y) {
	const Screen* screen = Screen::current();
	if (!screen) return {static_cast<float>(x), static_cast<float>(-y)};
	const float unit = screen->pixelsPerWindowUnit();
	return {x * unit, screen->height() - y * unit};
}

bool writes(Key key) { return key == Key::None || key == Key::Space || isCharacter(key); }

bool isKey(const Happening& next) { return next.kind == Happening::Kind::KeyDown; }

bool isOfInputMethod(const Happening& next) {
	return next.kind == Happening::Kind::MethodText || next.kind == Happening::Kind::Composition;
}

bool isComposing(const Happening& next) {
	return next.kind == Happening::Kind::Composition && !next.stroke.text.empty();
}

auto secondKey(auto from, auto to) {
	const auto key = std::find_if(from, to, isKey);
	return key == to ? to : std::find_if(key + 1, to, isKey);
}

// Behind all keys, but in front of the Enter that sends it.
auto placeOfSign(auto from, auto to) {
	for (auto key = to; key != from;)
		if (isKey(*--key)) return key->stroke.key == Key::Enter ? key : to;
	return to;
}

// Some desktops tell what an input method has written behind all keys of the frame, and none tells of the keys that it
// kept to itself. What was composed goes before the key that ended it. A sign that was written at once, such as a
// Chinese comma, stays with what was composed right before it.
void putTextsInPlace() {
	const auto told = s_waiting.begin() + static_cast<std::ptrdiff_t>(s_toldBefore), end = s_waiting.end();
	const auto texts = std::find_if(told, end, isOfInputMethod);
	s_tellsInOrder |= std::any_of(texts, end, isKey);
	if (s_tellsInOrder) return;
	auto place = told, rest = texts;
	// A text that a key has ended comes as it was composed, or was begun before that key.
	const auto wasEndedByKey = [&](const Happening& text) {
		return std::exchange(s_isFromBefore, false) || std::any_of(rest, end, [&](const Happening& next) {
			       return isComposing(next) && next.stroke.text == text.stroke.text;
		       });
	};
	for (auto next = texts; next != end; ++next) {
		const bool isEnd = next != rest && next->kind == Happening::Kind::Composition && !isComposing(*next);
		if (!isEnd || next[-1].kind != Happening::Kind::MethodText || !wasEndedByKey(next[-1])) continue;
		if (rest != texts) place = secondKey(place, rest); // the first one ended the text before
		place = std::rotate(place, rest, next + 1);
		rest = next + 1;
	}
	if (rest == texts) place = placeOfSign(told, rest);
	std::rotate(place, rest, std::find_if(rest, end, isComposing));
}

// Whether it may be seen together with what was typed in this frame before it.
bool fitsInFrame(const Happening& next, const std::vector<Input::Stroke>& typed) {
	// What was typed before a press is not meant for what it brings to the front.
	if (next.kind == Happening::Kind::Press) return typed.empty();
	// Two quick strokes of a key count twice, however long a frame takes.
	return !isKey(next) || next.stroke.key == Key::None || next.stroke.repeats || !Input::pressed(next.stroke.key);
}

void letGo(auto& frame) {
	frame.released = frame.held;
	frame.held = false;
}

void happen(Happening next, auto& frame) {
	Input::Stroke& stroke = next.stroke;
	switch (next.kind) {
	case Happening::Kind::Move:
		frame.pointer = next.at;
		frame.isInside = true;
		break;
	case Happening::Kind::Leave:
		frame.isInside = false;
		letGo(frame);
		break;
	case Happening::Kind::Press:
		frame.pressed = !frame.held;
		frame.held = true;
		break;
	case Happening::Kind::Release:
		letGo(frame);
		break;
	case Happening::Kind::Wheel:
		frame.wheel += next.at;
		break;
	case Happening::Kind::KeyDown:
		s_heldKeys.insert(stroke.key);
		stroke.shift = s_heldKeys.contains(Key::Shift);
		stroke.control = s_heldKeys.contains(Key::Control);
		frame.strokes.push_back(std::move(stroke));
		break;
	case Happening::Kind::KeyUp:
		s_heldKeys.erase(stroke.key);
		break;
	case Happening::Kind::KeyText:
		// Other letters than Latin ones come even with a command.
		if (!s_heldKeys.contains(Key::Control)) frame.strokes.push_back(std::move(stroke));
		break;
	case Happening::Kind::MethodText:
	case Happening::Kind::Composition:
		frame.strokes.push_back(std::move(stroke));
		break;
	}
}
} // namespace

Input::Frame Input::s_now;

int Input::touches() { return std::max(static_cast<int>(s_fingers.size()), s_now.held ? 1 : 0); }

bool Input::pressed(Key key) {
	return !s_keysAreTaken && std::any_of(s_now.strokes.begin(), s_now.strokes.end(),
	                                      [&](const Stroke& stroke) { return stroke.key == key && !stroke.repeats; });
}

bool Input::held(Key key) { return !s_keysAreTaken && s_heldKeys.contains(key); }

void Input::takeKeys() { s_keysAreTaken = true; }

void Input::movePointer(Vec2 to) { s_waiting.push_back({Happening::Kind::Move, to}); }
void Input::leavePointer() { s_waiting.push_back({Happening::Kind::Leave}); }
void Input::pressPointer() { s_waiting.push_back({Happening::Kind::Press}); }
void Input::releasePointer() { s_waiting.push_back({Happening::Kind::Release}); }
void Input::turnWheel(Vec2 notches) { s_waiting.push_back({Happening::Kind::Wheel, notches}); }
void Input::pressKey(Key key, bool repeats) {
	s_waiting.push_back({Happening::Kind::KeyDown, {}, {.key = key, .repeats = repeats}});
}
void Input::releaseKey(Key key) { s_waiting.push_back({Happening::Kind::KeyUp, {}, {.key = key}}); }

void Input::type(std::string text) {
	const bool followsKey = !s_waiting.empty() && isKey(s_waiting.back());
	const bool isOfKey = followsKey && writes(s_waiting.back().stroke.key) && text != s_composition;
	if (!isOfKey && !text.empty() && s_alreadyTaken.starts_with(text)) { // a long one comes in pieces
		s_alreadyTaken.erase(0, text.size());
		return;
	}
	const auto kind = isOfKey ? Happening::Kind::KeyText : Happening::Kind::MethodText;
	s_waiting.push_back({kind, {}, {.text = std::move(text)}});
}

void Input::compose(std::string text) {
	if (!text.empty()) s_alreadyTaken.clear();
	s_composition = text;
	s_waiting.push_back({Happening::Kind::Composition, {}, {.text = std::move(text), .isComposing = true}});
}

void Input::endComposition(std::string taken) {
	s_composition.clear();
	s_isFromBefore = false;
	s_alreadyTaken = std::move(taken);
	if (SDL_WasInit(SDL_INIT_VIDEO)) SDL_StopTextInput();
}

void Input::startFrame() {
	putTextsInPlace();
	s_now.pressed = s_now.released = false;
	s_now.move = s_now.wheel = {};
	s_now.strokes.clear();
	s_keysAreTaken = false;
	const Vec2 before = s_now.pointer;
	const bool wasInside = s_now.isInside;
	while (!s_waiting.empty() && !s_now.pressed && !s_now.released && fitsInFrame(s_waiting.front(), s_now.strokes)) {
		happen(std::move(s_waiting.front()), s_now);
		s_waiting.pop_front();
	}
	s_toldBefore = s_waiting.size();
	s_isFromBefore = !s_composition.empty();
	if (wasInside) s_now.move = s_now.pointer - before;
}

bool Input::isIdle() { return s_waiting.empty(); }

void Input::reset() {
	s_waiting.clear();
	s_toldBefore = 0;
	s_composition.clear();
	s_isFromBefore = false;
	s_alreadyTaken.clear();
	s_tellsInOrder = false;
	s_heldKeys.clear();
	s_fingers.clear();
	s_now = Frame();
}

void Input::take(const SDL_Event& event) {
	switch (event.type) {
	case SDL_MOUSEMOTION:
		return movePointer(onScreen(event.motion.x, event.motion.y));
	case SDL_MOUSEBUTTONDOWN:
	case SDL_MOUSEBUTTONUP:
		if (event.button.button != SDL_BUTTON_LEFT) return;
		movePointer(onScreen(event.button.x, event.button.y));
		if (event.type == SDL_MOUSEBUTTONUP) return releasePointer();
		s_fingers.clear(); // the first one presses before it is told, and others may have been taken away
		return pressPointer();
	case SDL_MOUSEWHEEL:
		movePointer(onScreen(event.wheel.mouseX, event.wheel.mouseY)); // it may lie still since the focus was lost
		return turnWheel({event.wheel.preciseX, event.wheel.preciseY});
	case SDL_FINGERDOWN:
		undoRelease();
		s_fingers.insert(event.tfinger.fingerId);
		return;
	case SDL_FINGERUP:
		s_fingers.erase(event.tfinger.fingerId);
		return;
	case SDL_KEYDOWN:
		return pressKeyOf(event.key);
	case SDL_KEYUP:
		return releaseKey(keyOf(event.key.keysym));
	case SDL_TEXTINPUT:
		return type(event.text.text);
	case SDL_TEXTEDITING:
		return compose(event.edit.text);
	case SDL_TEXTEDITING_EXT: // a long one
		compose(event.editExt.text ? event.editExt.text : "");
		return SDL_free(event.editExt.text);
	case SDL_WINDOWEVENT:
		// Some displays say that the mouse has left when a finger takes over.
		if (event.window.event == SDL_WINDOWEVENT_LEAVE && s_fingers.empty()) return leavePointer();
		if (event.window.event != SDL_WINDOWEVENT_FOCUS_LOST) return;
		leavePointer(); // what is held down isn't pressed by that
		for (const Key key : s_heldKeys) releaseKey(key);
		return;
	}
}
