/*
 * Turns tagged text into a flat list of characters, each with its own scale, colour, marks and
 * link. The reader walks the text once: a tag it understands changes the current state and
 * vanishes, and everything else becomes characters that take a copy of that state. Colours, sizes
 * and links are stacks, so closing one returns to the one around it, while marks are simple flags.
 */
#include "engine/draw/RichText.h"

#include "engine/base/Unicode.h"

#include <charconv>
#include <optional>

namespace {
class Reader {
public:
	Reader(RichText& result, const TextStyle& style) : m_result(result), m_style(style) {}

	void read(std::string_view text) {
		while (!text.empty()) {
			const std::size_t length = m_style.literal || text[0] != '<' ? 0 : tagLength(text);
			// If a tag is refused, just its "<" is added as a character and reading goes on behind
			// it, so the whole tag shows up as text.
			if (length > 0 && apply(text.substr(1, length - 2))) {
				text.remove_prefix(length);
				continue;
			}
			if (const char32_t character = Unicode::next(text); character != '\r') add(character);
		}
	}

private:
	static std::size_t tagLength(std::string_view text) {
		// Another "<" or a line break before the ">" means this is no tag: in "<3 <b>" the first
		// bracket is text, and the second starts a tag.
		const std::size_t end = text.find_first_of("<>\n", 1);
		return end != std::string_view::npos && text[end] == '>' ? end + 1 : 0;
	}

	// False when it is no tag.
	bool apply(std::string_view tag) {
		const bool closes = tag.starts_with('/');
		if (closes) tag.remove_prefix(1);
		const std::size_t equals = tag.find('=');
		const std::string_view name = tag.substr(0, equals);
		std::string_view value = equals == std::string_view::npos ? "" : tag.substr(equals + 1);
		if (value.size() >= 2 && (value[0] == '"' || value[0] == '\'') && value.back() == value[0])
			value = value.substr(1, value.size() - 2);

		if (name == "b") return mark(TextStyle::Bold, closes);
		if (name == "i") return mark(TextStyle::Italic, closes);
		if (name == "u") return mark(TextStyle::Underline, closes);
		if (name == "s") return mark(TextStyle::Strikethrough, closes);
		if (name == "color") return change(m_colors, closes, closes ? std::nullopt : Color::parse(value));
		if (name.starts_with('#') && !closes) return change(m_colors, false, Color::parse(name));
		if (name == "size") return change(m_scales, closes, closes ? std::nullopt : scale(value));
		// The link is made only for an opening tag, because making it already adds to the result's
		// list.
		if (name == "link") return change(m_links, closes, closes ? std::nullopt : link(value));
		return false;
	}

	// Marks don't nest: after "<b><b>x</b>" nothing is bold any more, unless the style itself is.
	bool mark(int flag, bool closes) {
		closes ? m_marks &= ~flag : m_marks |= flag;
		return true;
	}

	// A closing tag is swallowed even if nothing is open. An opening one without a usable value is
	// refused and so stays visible.
	template<class Value> static bool change(std::vector<Value>& open, bool closes, std::optional<Value> value) {
		if (closes) {
			if (!open.empty()) open.pop_back();
			return true;
		}
		if (value) open.push_back(*value);
		return value.has_value();
	}

	std::optional<float> scale(std::string_view value) const {
		float number = 0;
		const auto [end, error] = std::from_chars(value.data(), value.data() + value.size(), number);
		// Written as a negation so that "nan", which from_chars accepts, is refused as well.
		if (error != std::errc() || !(number > 0 && number < 1000)) return std::nullopt;
		const std::string_view unit = value.substr(end - value.data());
		if (unit == "%") return number / 100;
		// Plain numbers are sizes, turned into a share of the style's: 30 in a style of 60 gives
		// 0.5, as "50%" does. Any other unit makes the tag invalid.
		return unit.empty() ? std::optional(number / m_style.size) : std::nullopt;
	}

	std::optional<int> link(std::string_view id) {
		m_result.links.emplace_back(id);
		return static_cast<int>(m_result.links.size()) - 1;
	}

	void add(char32_t character) {
		// The innermost open value counts alone; sizes aren't multiplied, so 50% inside 80% is
		// 0.5. The style's marks are always added, and no tag can take them away.
		m_result.characters.push_back({character, m_scales.empty() ? 1 : m_scales.back(),
		                               m_colors.empty() ? m_style.color : m_colors.back(), m_style.marks | m_marks,
		                               m_links.empty() ? -1 : m_links.back()});
	}

	RichText& m_result;
	const TextStyle& m_style;
	int m_marks = 0;
	std::vector<Color> m_colors;
	std::vector<float> m_scales;
	std::vector<int> m_links;
};
} // namespace

RichText::RichText(std::string_view text, const TextStyle& style) { Reader(*this, style).read(text); }
