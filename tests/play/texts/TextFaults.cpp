/*
 * Looks over the screen as it is drawn at this moment and puts what is wrong with it into words.
 * Each public question makes a new Inspection, which collects the draw order, keeps what can be
 * seen from back to front, and runs one set of checks over it. Since the order is that of drawing,
 * whatever comes later in the list lies over what comes earlier, and the checks for covering rest
 * on that. The lists of faults are moved out at the end, so an Inspection answers once.
 */
#include "tests/play/texts/TextFaults.h"

#include "engine/base/Unicode.h"
#include "engine/draw/RichText.h"
#include "engine/interface/Button.h"
#include "engine/interface/LayoutGroup.h"
#include "engine/interface/ScrollView.h"
#include "engine/interface/TextField.h"
#include "frame/bars/ProgressBar.h"
#include "frame/screens/ScreenStack.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"
#include "frame/tooltips/MessagePlace.h"
#include "frame/tooltips/TooltipManager.h"
#include "quests/results/StoryQuestNotice.h"
#include "rewards/FlyingReward.h"
#include "tests/play/texts/SeenGraphic.h"

#include <ranges>

namespace {
constexpr float smallestLetters = 26;

// Some things pass over others on their way, or lie over them for a moment.
bool passesOver(const Object& object) {
	return object.findAbove<ErrorTooltip>() || object.findAbove<TooltipManager>() || object.findAbove<FlyingReward>() ||
	       object.findAbove<StoryQuestNotice>() || (object.parent() && object.parent()->name() == "TutorialHighlight");
}

// Fewer than passesOver() lets through: rewards in flight and story notices aren't signs.
bool isSign(const Object& object) { return object.findAbove<ErrorTooltip>() || object.findAbove<TooltipManager>(); }

// A side note may give way for a moment.
bool mayGiveWay(const SeenGraphic& text) {
	constexpr float lettersOfANote = 36;
	return text.label()->fontSize() < lettersOfANote;
}

// What a message would cover if it came now.
Rect placeOfMessages() {
	const Object& sheet = *GlobalErrorTooltipManager::instance().object();
	const Rect place = MessagePlace::in(ScreenStack::instance().top(), sheet);
	// Counted from the sheet's lower left, as SeenGraphic counts: where the sheet begins at -960,
	// a place at -200 comes to lie at 760.
	return {place.x - sheet.rect().x, place.y - sheet.rect().y, place.width, place.height};
}

// What lies in different windows, or passes over while the other stays, may overlap without being
// a fault.
bool belongTogether(const SeenGraphic& a, const SeenGraphic& b) {
	return a.object().findAbove<Window>() == b.object().findAbove<Window>() &&
	       passesOver(a.object()) == passesOver(b.object());
}

// The object itself doesn't count, only what is above it, up to the root.
bool isBelow(const Object& object, const Object& other) {
	for (Ref<Object> above = object.parent(); above; above = above->parent()) {
		if (above.get() == &other) return true;
	}
	return false;
}

// Plain areas only shade what lies behind them, and a bar fills up behind its text.
bool isDrawing(const SeenGraphic& seen) {
	return seen.picture() && seen.picture()->sprite() && !seen.object().findAbove<ProgressBar>();
}

class Inspection {
public:
	Inspection() {
		m_order.collect();
		for (const DrawOrder::Entry& entry : m_order.entries()) {
			if (const auto seen = SeenGraphic::of(entry)) m_seen.push_back(*seen);
		}
	}

	std::vector<std::string> hiddenBySigns() {
		const Ref<Window> top = ScreenStack::instance().top();
		for (std::size_t i = 0; i < m_seen.size(); ++i) {
			const Ref<Window> window = m_seen[i].object().findAbove<Window>();
			// Without an open screen both windows are null, so texts outside of windows are looked
			// at then.
			if (!m_seen[i].label() || !m_seen[i].isInterface() || window != top || isSign(m_seen[i].object())) continue;
			// Starts behind the text in the list, as only what is drawn later can hide it.
			for (const SeenGraphic& other : m_seen | std::views::drop(i + 1)) {
				if (other.picture() && isSign(other.object()) && other.hides(m_seen[i]) && !mayGiveWay(m_seen[i]))
					add(m_seen[i], "is hidden by " + other.name());
			}
		}
		return std::move(m_faults);
	}

	std::vector<std::string> inTheWayOfMessages() {
		const Ref<Window> top = ScreenStack::instance().top();
		const Rect place = placeOfMessages();
		for (const SeenGraphic& seen : m_seen) {
			// A picture matters only if it is itself a button; a text matters in any case.
			const bool isUsed = seen.label() || (isDrawing(seen) && seen.object().find<Button>());
			if (top && isUsed && seen.isInterface() && seen.object().findAbove<Window>() == top &&
			    !isSign(seen.object()) && seen.liesIn(place))
				m_faults.push_back(seen.name() + " stands where messages do");
		}
		return std::move(m_faults);
	}

	std::vector<std::string> rowsOutOfPanels() {
		for (const SeenGraphic& row : m_seen) {
			const Ref<LayoutItem> item = row.object().find<LayoutItem>();
			// Rows behind an opening are left out, as are items that the layout leaves out.
			const bool isRow = row.picture() && row.isInterface() && !row.opening() && row.object().parent() &&
			                   row.object().parent()->find<LayoutGroup>() && !(item && item->isLeftOut());
			if (!isRow) continue;
			for (const SeenGraphic& panel : m_seen) {
				if (!panel.picture() || panel.object().name() != "Panel" || !isBelow(row.object(), panel.object()))
					continue;
				// Height 0 leaves only the lower edge to test. On a panel from 0 to 300, a row
				// from 280 to 340 passes, while one that begins at -10 is beyond the tolerance of
				// 3.
				const Rect foot{row.area().x, row.area().y, row.area().width, 0}; // tabs and the like stand on its top
				if (!SeenGraphic::holds(panel.area(), foot))
					m_faults.push_back(row.name() + " runs out of " + panel.name());
			}
		}
		return std::move(m_faults);
	}

	std::vector<std::string> faults() {
		// All readable texts are gathered before any is inspected, since inspectNeighbours() looks
		// others up in m_texts. Going upwards keeps that list sorted for its binary search.
		for (std::size_t i = 0; i < m_seen.size(); ++i) {
			if (m_seen[i].label() && !isCovered(i)) m_texts.push_back(i);
		}
		for (const std::size_t text : m_texts) {
			inspectLetters(m_seen[text]);
			inspectRoom(m_seen[text]);
			if (m_seen[text].isInterface()) inspectNeighbours(text);
		}
		return std::move(m_faults);
	}

private:
	void add(const SeenGraphic& text, const std::string& problem) {
		m_faults.push_back(joined(text.name(), " ", problem));
	}

	// One picture alone must hold all that is seen of the text; two that cover half each don't
	// count. Its area decides, not its ink.
	bool isCovered(std::size_t text) const {
		return std::ranges::any_of(m_seen | std::views::drop(text + 1), [&](const SeenGraphic& other) {
			return other.picture() && other.holds(m_seen[text]);
		});
	}

	void inspectLetters(const SeenGraphic& seen) {
		const TextLayout& layout = seen.label()->layout();
		const auto letters = RichText(seen.label()->text(), seen.label()->style()).characters;
		std::string lacking;
		float smallest = layout.fontSize();
		bool isWord = false;
		for (int i = 0; i < layout.characters(); ++i) {
			const char32_t sign = letters[i].character;
			if (sign <= ' ') continue;
			// A font that answers with another character than the one asked for has no glyph for
			// it.
			if (Font::instance().glyph(sign).character != sign) lacking += Unicode::encode({&sign, 1});
			// Marked-up parts may be smaller than the rest: 40 at a scale of 0.6 makes 24, which
			// is too small.
			smallest = std::min(smallest, layout.fontSize() * letters[i].scale);
			// A text of nothing but signs below '0', such as "+" or "...", is never too small.
			isWord = isWord || sign >= '0';
		}
		if (!lacking.empty()) add(seen, "has signs without a glyph: " + lacking);
		if (hasTornWord(*seen.label())) add(seen, "has a word torn in two");
		// Its object's scale doesn't count: a miniature, or what still grows into view, isn't there to be read.
		if (isWord && seen.isInterface() && smallest < smallestLetters - 0.1f)
			add(seen, joined("is written too small: ", smallest));
	}

	void inspectRoom(const SeenGraphic& seen) {
		if (seen.object().findAbove<TextField>()) return; // which scrolls
		const Rect letters = seen.letters(), room = seen.room();
		// Measured with the uncut letters, as the cut ones would fit even where the text runs
		// over.
		if (!SeenGraphic::holds(room, letters))
			add(seen, joined("takes ", letters.width, " x ", letters.height, " of a room of ", room.width, " x ",
			                 room.height));
		const Ref<Window> window = seen.object().findAbove<Window>();
		if (!seen.isInterface() || (window && !window->isOnTop())) return; // it may be on its way out
		if (const auto opening = seen.opening()) {
			// In a scroll view a text may be cut, since the player can bring it into view.
			const bool scrolls = bool(seen.object().findAbove<ScrollView>());
			if (!scrolls && !SeenGraphic::holds(*opening, letters)) add(seen, "is cut off");
		} else if (!SeenGraphic::holds(SeenGraphic::screen(), letters)) {
			add(seen, "runs out of the screen");
		}
	}

	void inspectNeighbours(std::size_t text) {
		const SeenGraphic& seen = m_seen[text];
		if (seen.isTurned()) return; // its area says too much
		// On tabs and buttons; an amount may stand close to what it counts.
		const bool isOnAButton = seen.object().parent() && seen.object().parent()->find<Button>();
		// Digits, plus and minus come up to '9'. The cast matters for UTF-8: the first byte of "Ä"
		// is 195, but would be negative, and so pass for an amount, where char is signed.
		const bool isAmount = static_cast<unsigned char>(seen.label()->text().front()) <= '9';
		// Goes over everything, as an icon may be drawn before or after its text.
		for (const SeenGraphic& other : m_seen) {
			const bool isItsIcon = isOnAButton && !isAmount && other.picture() &&
			                       other.picture()->mode() == Image::Mode::Plain &&
			                       other.object().parent() == seen.object().parent();
			if (isItsIcon && isDrawing(other) && seen.isCrowdedBy(other))
				add(seen, "has no room between it and " + other.name());
		}
		// Only what comes later, so two texts that touch are reported once. Covered texts aren't
		// in m_texts and don't count.
		for (std::size_t i = text + 1; i < m_seen.size(); ++i) {
			const SeenGraphic& other = m_seen[i];
			const bool counts = isDrawing(other) || std::ranges::binary_search(m_texts, i);
			if (counts && belongTogether(seen, other) && seen.touches(other))
				add(seen, joined(other.label() ? "touches " : "is partly covered by ", other.name()));
		}
		if (seen.label()->style().rim > 0) return; // made to be read over pictures
		// Goes from the nearest picture backwards, and stops at the first that holds the text, as
		// what lies behind that doesn't show around the letters.
		for (const SeenGraphic& other : m_seen | std::views::take(text) | std::views::reverse) {
			if (!other.picture() || !other.isInterface()) continue;
			if (other.holds(seen)) break; // it stands on this one
			// If the text's middle lies on the picture, it is written there; only one that reaches
			// over from beside it is at fault.
			const bool counts = isDrawing(other) && !other.area().contains(seen.area().centre());
			if (counts && belongTogether(seen, other) && seen.touches(other)) add(seen, "reaches onto " + other.name());
		}
	}

	// What m_seen holds points to entries in here, so the order is collected once and kept.
	DrawOrder m_order;
	std::vector<SeenGraphic> m_seen;  // from back to front
	std::vector<std::size_t> m_texts; // those of them that are there to be read
	std::vector<std::string> m_faults;
};
} // namespace

bool hasTornWord(const Label& label) {
	const TextLayout& layout = label.layout();
	const auto letters = RichText(label.text(), label.style()).characters;
	for (int i = 1; i < layout.characters(); ++i) {
		const char32_t before = letters[i - 1].character, sign = letters[i].character;
		// A line may end at a blank or a hyphen. It may also end before a sign from 0x2E80 on,
		// where Unicode has Chinese and Japanese, which are written without spaces.
		const bool isOneWord = before > ' ' && before != '-' && sign > ' ' && sign < 0x2E80;
		if (isOneWord && std::abs(layout.caret(i).y - layout.caret(i - 1).y) > 1) return true;
	}
	return false;
}

std::vector<std::string> textFaults() { return Inspection().faults(); }

std::vector<std::string> hiddenBySigns() { return Inspection().hiddenBySigns(); }
std::vector<std::string> inTheWayOfMessages() { return Inspection().inTheWayOfMessages(); }
std::vector<std::string> rowsOutOfPanels() { return Inspection().rowsOutOfPanels(); }
