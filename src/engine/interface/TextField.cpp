/*
 * Edits one line of text as an array of characters with a caret and an anchor, both indexes into
 * it. Strokes reach take, which sorts them into composition, typed text, commands and moves; edits
 * end in insert or erase, which replace the text, collapse the selection and call changed.
 * showText then rebuilds the label from the text and the composition, and places the caret and the
 * scrolling by the label's new layout. Gaining focus begins typing, and losing it submits the
 * text.
 */
#include "engine/interface/TextField.h"

#include "engine/application/Platform.h"
#include "engine/base/Unicode.h"
#include "engine/draw/Screen.h"
#include "engine/interface/Focus.h"
#include "engine/scene/Object.h"

#include <SDL.h>

#include <utility>

LISTED(TextField)

namespace {
bool canBeDrawn(char32_t character) {
	// The font may answer with the glyph of another character, so the glyph's own character is
	// compared.
	return Unicode::isDrawnAlone(character) && Font::instance().glyph(character).character == character;
}
} // namespace

std::string TextField::text() const { return Unicode::encode(m_text); }

void TextField::setText(std::string text) {
	std::u32string decoded = Unicode::decode(text);
	if (decoded == m_text) return;
	m_text = std::move(decoded);
	// Text from code is taken as it is: neither the limit nor the test for drawable characters
	// applies here.
	m_caret = m_anchor = static_cast<int>(m_text.size());
	changed();
}

bool TextField::hasRoomFor(std::string_view text) const {
	// Counts decoded characters, not bytes, and takes the given text as the whole content, not as
	// an addition.
	return m_characterLimit == 0 || std::ssize(Unicode::decode(text)) <= m_characterLimit;
}

void TextField::select() { Focus::set(this); }

void TextField::typeOn() {
	if (m_isTyping) return;
	select();
	// Comes after select, since focusGained marks the whole text and this drops that selection.
	moveCaret(static_cast<int>(m_text.size()), false);
}

void TextField::deselect() {
	// Checked so that a field without the focus doesn't take it away from another control.
	if (Focus::control() == Ref<Control>(this)) Focus::set({});
}

void TextField::created() {
	// Text that was set before this wins over the start text.
	if (m_text.empty()) m_text = Unicode::decode(m_startText);
	if (m_label) {
		TextStyle style = m_label->style();
		style.literal = true; // what players type is never markup
		style.wrap = false;
		m_label->setStyle(style);
	}
	showText();
}

void TextField::focusGained() {
	if (!isInteractable() || !isLive()) return;
	m_isTyping = m_hasJustBegun = true;
	m_anchor = 0;
	m_caret = static_cast<int>(m_text.size());
	showText();
}

void TextField::focusLost() {
	if (!m_isTyping) return;
	// Done while the field still counts as typing and before the submit, so that the submitted
	// text includes what was being composed.
	keepComposition();
	m_isTyping = false;
	showText();
	OnSubmit(text());
}

void TextField::disabled() {
	Control::disabled();
	deselect();
}

void TextField::focusChanged(bool focused) {
	if (!focused) keepComposition();
}

void TextField::changed() {
	showText();
	// A listener may call setText from within OnChange; that text is shown but not told again,
	// which would otherwise recurse.
	if (m_isTelling) return;
	m_isTelling = true;
	OnChange(text());
	m_isTelling = false;
}

// Pointer.

int TextField::characterAt(Vec2 point) const {
	const Ref<Camera> camera = Camera::main();
	if (!m_label || !camera) return 0;
	return m_label->layout().caretAt(m_label->object()->placement().inverse().apply(camera->screenToWorld(point)));
}

void TextField::pressed(Vec2 point) {
	Control::pressed(point);
	// The press that begins typing may leave everything selected, as focusGained did; later
	// presses place the caret.
	if (m_isTyping && !(m_hasJustBegun && m_selectsAll)) moveCaret(point, false);
}

void TextField::dragged(Vec2 point) {
	if (m_isTyping) moveCaret(point, true);
}

// Keys.

bool TextField::take(const Input::Stroke& stroke) {
	if (!m_isTyping || stroke.key == Key::Tab) return false;
	if (stroke.isComposing) {
		// A stroke brings the composition as it now stands, so it replaces the former one instead
		// of adding to it.
		compose(Unicode::decode(stroke.text));
		return true;
	}
	if (!stroke.text.empty()) {
		compose({}); // the text takes its place
		insert(Unicode::decode(stroke.text));
		return true;
	}
	// Modifiers alone must not end a composition, as the keys below do.
	if (stroke.key == Key::Shift || stroke.key == Key::Control) return true;
	keepComposition();
	if (stroke.key == Key::Escape) {
		// Read before deselect, whose listeners may change the text.
		const bool isEmpty = m_text.empty(); // then the key is meant for the window
		deselect();
		return !isEmpty;
	} else if (!stroke.control || !takeCommand(stroke.key)) {
		takeMove(stroke);
	}
	return true;
}

void TextField::compose(std::u32string text) {
	// Not for an empty text: take clears the composition that way just before insert, which
	// replaces the selection itself.
	if (!text.empty()) erase(m_anchor, m_caret); // it takes the place of what is selected
	m_composition = std::move(text);
	showText();
}

// What is being composed belongs to the field in which it was begun, whole, before the player does anything else.
void TextField::keepComposition() {
	if (m_composition.empty()) return;
	// Emptied first, so that a listener that leads back here during insert finds nothing to insert
	// twice.
	const std::u32string composition = std::exchange(m_composition, {});
	Input::endComposition(Unicode::encode(composition));
	insert(composition);
	// If insert took nothing it showed nothing, and the label would still hold the composition.
	showText();
}

bool TextField::takeCommand(Key key) {
	switch (key) {
	case Key::A:
		m_anchor = 0;
		moveCaret(static_cast<int>(m_text.size()), true);
		return true;
	case Key::X:
	case Key::C:
		// With nothing selected the clipboard keeps what it has. A secret isn't copied, though
		// cutting still erases it.
		if (m_caret != m_anchor && !m_isSecret) Platform::setClipboard(Unicode::encode(selected()));
		if (key == Key::X) erase(m_anchor, m_caret);
		return true;
	case Key::V:
		insert(Unicode::decode(Platform::clipboard()));
		return true;
	default:
		return false;
	}
}

void TextField::takeMove(const Input::Stroke& stroke) {
	const int end = static_cast<int>(m_text.size());
	const auto beside = [&](int step) {
		return stroke.control ? wordEnd(m_caret, step) : std::clamp(m_caret + step, 0, end);
	};
	// Without shift, an arrow first goes to the selection's edge: with 2 to 5 selected, Left goes
	// to 2 and Right to 5.
	const bool isSelecting = m_caret != m_anchor && !stroke.shift;
	switch (stroke.key) {
	case Key::Left:
		return moveCaret(isSelecting ? std::min(m_caret, m_anchor) : beside(-1), stroke.shift);
	case Key::Right:
		return moveCaret(isSelecting ? std::max(m_caret, m_anchor) : beside(1), stroke.shift);
	case Key::Home:
	case Key::Up:
		return moveCaret(0, stroke.shift);
	case Key::End:
	case Key::Down:
		return moveCaret(end, stroke.shift);
	case Key::Backspace:
		return erase(m_anchor == m_caret ? beside(-1) : m_anchor, m_caret);
	case Key::Delete:
		return erase(m_anchor == m_caret ? beside(1) : m_anchor, m_caret);
	case Key::Enter:
		if (stroke.repeats) return; // it was meant for the field before, or for the last message
		// Ends typing before OnEnter, so that a listener can begin it again by typeOn. OnSubmit is
		// thus told first.
		deselect();
		return OnEnter(text());
	default:
		return;
	}
}

void TextField::moveCaret(int to, bool selects) {
	m_caret = to;
	if (!selects) m_anchor = to;
	showText();
}

void TextField::moveCaret(Vec2 to, bool selects) {
	// The layout counts composed characters too, so they must be part of the text before a point
	// is turned into an index.
	keepComposition();
	moveCaret(characterAt(to), selects);
}

int TextField::wordEnd(int from, int step) const {
	const int end = static_cast<int>(m_text.size());
	// Looks at the character about to be passed, which lies before the index when going back. In
	// "one two", going back from 7 stops at 4, and from there at 0. The step must be 1 or -1.
	const auto isBlankAt = [&](int at) { return m_text[step > 0 ? at : at - 1] == ' '; };
	const int last = step > 0 ? end : 0;
	while (from != last && isBlankAt(from)) from += step;
	while (from != last && !isBlankAt(from)) from += step;
	return from;
}

std::u32string TextField::selected() const {
	const auto [from, to] = std::minmax(m_anchor, m_caret);
	return m_text.substr(from, to - from);
}

void TextField::insert(std::u32string_view typed) {
	// std::minmax gives references, so from and to are the two fields themselves and mustn't be
	// read once these are set below.
	const auto [from, to] = std::minmax(m_anchor, m_caret);
	const int kept = static_cast<int>(m_text.size()) - (to - from);
	std::u32string fitting = readable(typed);
	// What is too long is cut, not refused. With a limit of 10 and 3 of 8 characters selected, 5
	// are kept and 5 more fit.
	if (m_characterLimit > 0) fitting = fitting.substr(0, std::max(m_characterLimit - kept, 0));
	if (fitting.empty()) return;
	m_text.replace(from, to - from, fitting);
	m_caret = m_anchor = from + static_cast<int>(fitting.size());
	changed();
}

// What can't be drawn isn't taken, unless dots stand for it. Pasted lines are parted by a blank.
std::u32string TextField::readable(std::u32string_view typed) const {
	std::u32string taken;
	bool isParted = false;
	for (const char32_t character : m_isSecret ? std::u32string(typed) : Unicode::composed(typed)) {
		if (Unicode::isControl(character)) {
			// The blank waits for the next character that is taken, so breaks at either end leave
			// none and several in a row leave one.
			isParted = !taken.empty();
		} else if (m_isSecret || canBeDrawn(character)) {
			if (std::exchange(isParted, false)) taken += ' ';
			taken += character;
		}
	}
	return taken;
}

void TextField::erase(int from, int to) {
	if (from > to) std::swap(from, to);
	if (from == to) return;
	m_text.erase(from, to - from);
	m_caret = m_anchor = from;
	changed();
}

// What is seen.

void TextField::showText() {
	if (!m_label) return;
	std::u32string shown = m_text;
	shown.insert(m_caret, m_composition);
	// One dot for a character, so that indexes into the layout still fit the text.
	if (m_isSecret) shown.assign(shown.size(), U'•');
	m_label->setText(Unicode::encode(shown));
	if (m_placeholder) m_placeholder->object()->setActive(shown.empty());
	Ref<Caret> caret = m_label->find<Caret>();
	if (m_isTyping) {
		if (!caret) caret = m_label->object()->add<Caret>();
		const int composed = static_cast<int>(m_composition.size());
		// While composing, the range covers the composition; otherwise it covers the selection.
		caret->show(composed > 0 ? m_caret : m_anchor, m_caret + composed);
	} else if (caret) {
		caret->hide();
	}
	keepCaretInView();
}

// A text that is longer than the field moves along below the object above it, which cuts it off.
void TextField::keepCaretInView() {
	const Ref<Object> text = m_label->object(), window = text->parent();
	if (!window || !window->hasRect()) return;
	const auto caretAt = [this](int character) { return m_label->layout().caret(character).x; };
	const int end = m_label->layout().characters();
	const float width = window->size().x, length = caretAt(end) - caretAt(0);
	text->setWidth(std::max(width, length)); // what lies outside of its own rectangle might go undrawn
	Vec2 offset = text->anchoredPosition();
	// Where the text would start, from the window's left edge, if its offset were 0.
	const float start = text->localPosition().x - offset.x - window->rect().x;
	const auto place = [&](int character) { return start + caretAt(character); };
	if (length <= width) {
		offset.x = 0;
	} else {
		// Leaves no gap at either end: a text of 160 in a window of 100, starting at 0, may have
		// offsets from -60 to 0.
		offset.x = std::clamp(offset.x, width - place(end), -place(0));
		const float caret = m_isTyping ? place(m_caret + static_cast<int>(m_composition.size())) : place(0);
		// Moves only as far as the caret needs: at 150 in that window, an offset of 0 becomes -50.
		// Without typing, the text's start is shown.
		offset.x = std::clamp(offset.x, -caret, width - caret);
	}
	text->setAnchoredPosition(offset);
	if (m_isTyping) placeInputMethod();
}

// The window in which an input method offers characters goes below the caret.
void TextField::placeInputMethod() const {
	const Screen* screen = Screen::current();
	const Ref<Camera> camera = Camera::main();
	if (!screen || !screen->window() || !camera) return;
	const Rect caret = m_label->layout().caret(m_caret);
	const Affine toScreen = camera->view() * m_label->object()->placement();
	const Vec2 low = toScreen.apply(caret.corner()), high = toScreen.apply({caret.x, caret.top()});
	const float unit = 1 / screen->pixelsPerWindowUnit();
	// SDL counts from the top in window units. On a screen 1000 pixels high with 2 to a unit, a
	// caret top at 600 gives 200.
	const SDL_Rect area{static_cast<int>(low.x * unit), static_cast<int>((screen->height() - high.y) * unit), 1,
	                    static_cast<int>((high.y - low.y) * unit)};
	SDL_SetTextInputRect(&area);
}
