/*
 * Turns values into JSON text and JSON text back into values, in a single pass without a tree in
 * between. On the writing side every value first goes through startValue, which settles comma and
 * line break, and then lands in one buffer whose used part is tracked apart from its size. On the
 * reading side a single position moves forward through text that the reader doesn't own, and
 * next() looks at one character to tell the kind before anything is taken. Errors come in two
 * sorts: fail for broken syntax, which ends the reading, and refuse for a well-formed value that
 * doesn't fit, which value() may pass over.
 */
#include "engine/data/Json.h"

#include "engine/base/Text.h"
#include "engine/base/Unicode.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <cmath>
#include <cstring>

namespace {
// Objects and lists count together: the 200th level is still read, the 201st fails. This bounds
// the recursion of skip, which calls itself for each level.
constexpr int maxDepth = 200;

bool isBlank(char c) { return c == ' ' || c == '\n' || c == '\r' || c == '\t'; }

// What follows the backslash for each byte that a text can't hold as it is: a letter, or 'u' and the byte's number. 0
// for all others.
constexpr std::array<char, 256> escapes = [] {
	std::array<char, 256> letters{};
	// The order matters: all control characters get 'u' first, then those with a letter of their
	// own, such as the line feed with 'n', replace it.
	std::fill_n(letters.begin(), 0x20, 'u');
	constexpr std::string_view special = "\"\\\b\f\n\r\t", itsLetters = "\"\\bfnrt";
	for (std::size_t i = 0; i < special.size(); ++i) letters[special[i]] = itsLetters[i];
	return letters;
}();
constexpr std::size_t longestEscape = 6;

char escapeOf(char c) { return escapes[static_cast<unsigned char>(c)]; }

const char* findEscape(const char* at, const char* end) {
	return std::find_if(at, end, [](char c) { return escapeOf(c) != 0; });
}

// Gives the place behind it.
char* putEscaped(char* to, char c) {
	const char letter = escapeOf(c);
	if (letter == 0) {
		*to = c;
		return to + 1;
	}
	*to++ = '\\';
	*to++ = letter;
	if (letter != 'u') return to;
	static constexpr char hex[] = "0123456789abcdef";
	for (const char digit : {'0', '0', hex[c >> 4 & 15], hex[c & 15]}) *to++ = digit;
	return to;
}
} // namespace

// Where that many characters fit behind what is written. They count once m_length says so.
char* JsonWriter::room(std::size_t length) {
	// Doubling keeps the number of moves small. A move makes pointers from earlier calls invalid,
	// so each caller sets m_length before it asks for room again.
	if (m_text.size() - m_length < length) m_text.resize(2 * m_text.size() + length + 256);
	return m_text.data() + m_length;
}

// Has to come before each value and each name. Behind a name, comma and line break are already
// written, so the value follows directly; at the outermost level there is neither.
void JsonWriter::startValue() {
	if (m_afterKey) {
		m_afterKey = false;
		return;
	}
	if (m_open.empty()) return;
	if (!m_first) add(",");
	newLine();
	m_first = false;
}

void JsonWriter::newLine() {
	if (m_style.indent == 0) return;
	const std::size_t blanks = m_open.size() * m_style.indent;
	char* const line = room(blanks + 1);
	*line = '\n';
	std::memset(line + 1, ' ', blanks);
	m_length += blanks + 1;
}

void JsonWriter::key(std::string_view name) {
	startValue();
	quote(name);
	add(m_style.indent ? ": " : ":");
	m_afterKey = true;
}

void JsonWriter::open(char bracket) {
	startValue();
	add({&bracket, 1});
	m_open += bracket == '{' ? '}' : ']';
	m_first = true;
}

void JsonWriter::close(char bracket) {
	// Popped before the line break, so that the closing bracket is indented like the line that
	// opened it. With nothing inside, m_first still holds and the brackets stay together as {} or
	// [].
	m_open.pop_back();
	if (!m_first) newLine();
	add({&bracket, 1});
	// One flag serves all levels: what was just closed is itself an item of the level around it,
	// so a comma is due there next.
	m_first = false;
}

void JsonWriter::finishBroken(Mark mark) {
	// The mark was taken behind the name, so an equal length means that the value is still missing
	// entirely.
	if (m_length == mark.length) return null();
	while (m_open.size() > mark.depth) {
		// A name may have been written last with no value behind it; without the null the bracket
		// would follow its colon.
		if (m_afterKey) null();
		close(m_open.back());
	}
}

void JsonWriter::plain(std::string_view text) {
	startValue();
	add(text);
}

void JsonWriter::value(std::int64_t value) {
	startValue();
	constexpr std::size_t longest = 20;
	char* const at = room(longest);
	m_length = std::to_chars(at, at + longest, value).ptr - m_text.data();
}

void JsonWriter::value(double value) { real(value); }
// Kept apart from double, since the shortest digits depend on the type: 0.1f gives 0.1, but
// widened to double it would give 0.10000000149011612.
void JsonWriter::value(float value) { real(value); }

// The shortest digits that read back to the same value; whole numbers end in ".0"; exponents look like 1E-07.
template<class Real> void JsonWriter::real(Real value) {
	if (!std::isfinite(value)) {
		if (!m_style.nonFiniteAsText) return plain("0.0");
		return this->value(std::string_view(std::isnan(value) ? "NaN" : value > 0 ? "Infinity" : "-Infinity"));
	}
	startValue();
	char digits[64];
	const Real size = std::abs(value);
	// Thus 0.0001 and 250.0 are written out, while 1e15 becomes 1E+15. The limits also keep the
	// fixed form well within the 64 characters.
	const bool plainForm = size == 0 || (size >= Real(1e-4) && size < Real(1e15));
	char* const end = std::to_chars(digits, digits + sizeof digits, value,
	                                plainForm ? std::chars_format::fixed : std::chars_format::scientific)
	                      .ptr;
	std::replace(digits, end, 'e', 'E');
	add({digits, end});
	if (plainForm && std::find(digits, end, '.') == end) add(".0");
}

void JsonWriter::value(std::string_view text) {
	startValue();
	quote(text);
}

void JsonWriter::quote(std::string_view text) {
	constexpr std::size_t longestPiece = 1024; // so that little room is asked for in vain
	add("\"");
	for (; !text.empty(); text.remove_prefix(std::min(longestPiece, text.size()))) {
		const std::string_view piece = text.substr(0, longestPiece);
		char* end = room(longestEscape * piece.size());
		// A piece may end in the middle of a UTF-8 character. That does no harm, since its bytes
		// have no escape and are copied one by one.
		for (const char c : piece) end = putEscaped(end, c);
		m_length = end - m_text.data();
	}
	add("\"");
}

// The text must lie within the document if one is given, since line() counts the line feeds
// between the two. A byte order mark at the start is passed over.
JsonReader::JsonReader(std::string_view text, Resolver* resolver, std::string_view document)
    : m_begin(document.empty() ? text.data() : document.data()), m_at(text.data()), m_end(m_at + text.size()),
      m_resolver(resolver) {
	if (text.starts_with("\xEF\xBB\xBF")) m_at += 3;
}

int JsonReader::line() const { return 1 + static_cast<int>(std::count(m_begin, std::min(m_at, m_end), '\n')); }

void JsonReader::fail(const std::string& message) const {
	throw JsonError(joined(message, " in line ", line()), line(), true);
}

void JsonReader::refuse(const std::string& message) const {
	throw JsonError(joined(message, " in line ", line()), line(), false);
}

// The depth goes back, too: an error thrown inside nested lists leaves m_depth raised by each one
// that wasn't closed.
void JsonReader::returnTo(Place place) {
	m_at = place.at;
	m_depth = place.depth;
}

// The next character that isn't blank, or 0 at the end.
char JsonReader::peek() {
	while (m_at != m_end && isBlank(*m_at)) ++m_at;
	return m_at == m_end ? '\0' : *m_at;
}

bool JsonReader::take(char c) {
	// peek also gives 0 at the end, so the second test keeps a 0 from being taken there.
	if (peek() != c || m_at == m_end) return false;
	++m_at;
	return true;
}

void JsonReader::expect(char c) {
	if (!take(c)) fail(joined("Expected '", c, "'"));
}

JsonReader::Kind JsonReader::next() {
	switch (const char c = peek()) {
	case '{':
		return Kind::Object;
	case '[':
		return Kind::Array;
	case '"':
		return Kind::Text;
	case 't':
	case 'f':
		return Kind::Bool;
	case 'n':
		return Kind::Null;
	default:
		if (c == '-' || (c >= '0' && c <= '9')) return Kind::Number;
		fail(m_at == m_end ? "The text ends too early" : "Expected a value");
	}
}

// The key may point into decoded, which the next name overwrites, so it holds only until the next
// member is read.
bool JsonReader::beginObject(std::string& decoded, std::string_view& key) {
	if (next() != Kind::Object) refuse("Expected an object");
	if (++m_depth > maxDepth) fail("Nested too deeply");
	expect('{');
	if (take('}')) return --m_depth, false;
	readKey(decoded, key);
	return true;
}

bool JsonReader::nextMember(std::string& decoded, std::string_view& key) {
	if (take('}')) return --m_depth, false;
	expect(',');
	readKey(decoded, key);
	return true;
}

void JsonReader::readKey(std::string& decoded, std::string_view& key) {
	if (peek() != '"') fail("Expected a name");
	key = string(decoded);
	expect(':');
}

bool JsonReader::beginArray() {
	if (next() != Kind::Array) refuse("Expected a list");
	if (++m_depth > maxDepth) fail("Nested too deeply");
	expect('[');
	if (take(']')) return --m_depth, false;
	return true;
}

bool JsonReader::nextItem() {
	if (take(']')) return --m_depth, false;
	// A comma promises another item. In "[1,]" the item is then asked for at the bracket, where
	// next() fails.
	expect(',');
	return true;
}

// A view into the document where the text holds no escapes, else of the decoded text.
std::string_view JsonReader::string(std::string& decoded) {
	// Expects to stand on the opening quote, which is stepped over here.
	const char* start = ++m_at;
	const auto plainEnd = [this] { m_at = findEscape(m_at, m_end); };
	plainEnd();
	if (m_at != m_end && *m_at == '"') return {start, static_cast<std::size_t>(m_at++ - start)};
	decoded.assign(start, m_at);
	while (m_at != m_end && *m_at != '"') {
		if (*m_at == '\\') {
			escape(decoded);
		} else {
			decoded += *m_at++; // control characters are taken as they stand
		}
		start = m_at;
		plainEnd();
		decoded.append(start, m_at);
	}
	if (m_at == m_end) fail("A text without its end");
	++m_at;
	return decoded;
}

void JsonReader::escape(std::string& decoded) {
	static constexpr std::string_view letters = "\"\\/bfnrt", meant = "\"\\/\b\f\n\r\t";
	// With nothing behind the backslash the loop in string() ends and reports the missing quote.
	if (++m_at == m_end) return;
	const char c = *m_at++;
	if (const auto at = letters.find(c); at != letters.npos) {
		decoded += meant[at];
		return;
	}
	if (c != 'u') fail("An unknown escape");
	char32_t code = hexDigits();
	if (code >= 0xD800 && code < 0xDC00 && m_end - m_at >= 6 && m_at[0] == '\\' && m_at[1] == 'u') {
		const char* const next = m_at;
		m_at += 2;
		const unsigned low = hexDigits();
		if (low >= 0xDC00 && low < 0xE000) {
			code = 0x10000 + ((code - 0xD800) << 10) + (low - 0xDC00);
		} else {
			// The second escape is no low half, so it is left for the next round, and the lone
			// first half becomes the unreadable character below.
			m_at = next; // a character of its own
		}
	}
	if (code >= 0xD800 && code < 0xE000) code = Unicode::unreadable;
	decoded += Unicode::encode({&code, 1});
}

unsigned JsonReader::hexDigits() {
	unsigned code = 0;
	// All four must be digits: at "12g4" the conversion stops after two, and the pointers differ.
	if (m_end - m_at < 4 || std::from_chars(m_at, m_at + 4, code, 16).ptr != m_at + 4) fail("A broken escape");
	m_at += 4;
	return code;
}

std::string_view JsonReader::numberText() {
	if (next() != Kind::Number) refuse("Expected a number");
	const char* start = m_at;
	// Takes the whole run of such characters, even "1-2". Whether it forms a number shows when
	// number() or integer() converts it and something is left over.
	m_at = std::find_if_not(m_at, m_end, [](char c) {
		return (c >= '0' && c <= '9') || c == '-' || c == '+' || c == '.' || c == 'e' || c == 'E';
	});
	return {start, static_cast<std::size_t>(m_at - start)};
}

double JsonReader::number() {
	if (next() == Kind::Text) {
		const std::string word = text();
		// The words that the writer uses with nonFiniteAsText.
		if (word == "NaN") return std::nan("");
		if (word == "Infinity") return INFINITY;
		if (word == "-Infinity") return -INFINITY;
		refuse("Expected a number");
	}
	const auto digits = numberText();
	double value = 0;
	const auto [end, problem] = std::from_chars(digits.data(), digits.data() + digits.size(), value);
	if (end != digits.data() + digits.size()) fail("A broken number");
	if (problem == std::errc::result_out_of_range) refuse("A number out of range");
	return value;
}

std::int64_t JsonReader::integer() {
	const Place place{m_at, m_depth};
	const auto digits = numberText();
	std::int64_t value = 0;
	const auto [end, problem] = std::from_chars(digits.data(), digits.data() + digits.size(), value);
	if (end == digits.data() + digits.size() && problem == std::errc()) return value;
	// "3.0" or "1e3" stops the conversion early without a problem. A strict reader refuses that;
	// else it is read again as a real number and cut off, so 2.7 gives 2.
	if (m_refusesUnknown && problem == std::errc()) refuse(joined(digits, " is no whole number"));
	returnTo(place);
	const double real = number();
	// Just below 2^63, about 9.223e18, so that the cast can't overflow. Larger whole numbers that
	// still fit have already been returned above. NaN can't get here, as numberText refuses texts.
	if (std::abs(real) >= 9.2e18) refuse("A number out of range");
	return static_cast<std::int64_t>(real);
}

bool JsonReader::boolean() {
	if (next() != Kind::Bool) refuse("Expected true or false");
	const bool value = *m_at == 't';
	word(value ? "true" : "false");
	return value;
}

bool JsonReader::null() {
	if (next() != Kind::Null) return false;
	word("null");
	return true;
}

void JsonReader::word(std::string_view word) {
	if (!std::string_view(m_at, m_end - m_at).starts_with(word)) fail("An unknown word");
	m_at += word.size();
}

std::string JsonReader::text() {
	if (next() != Kind::Text) refuse("Expected a text");
	std::string decoded;
	// The view may point into the local buffer, so the text is copied before that goes.
	return std::string(string(decoded));
}

// Nested values are read by the same methods as others, so broken brackets, names or escapes
// inside a skipped value still fail.
void JsonReader::skip() {
	std::string decoded;
	switch (next()) {
	case Kind::Null:
		null();
		break;
	case Kind::Bool:
		boolean();
		break;
	case Kind::Number:
		numberText();
		break;
	case Kind::Text:
		string(decoded);
		break;
	case Kind::Array:
		array([this] { skip(); });
		break;
	case Kind::Object:
		object([this](std::string_view) { skip(); });
		break;
	}
}

std::string_view JsonReader::raw() {
	// Moves past the blanks first, so that the view starts at the value itself. It points into the
	// text that was given and lives no longer than that.
	peek();
	const char* start = m_at;
	skip();
	return {start, static_cast<std::size_t>(m_at - start)};
}

void JsonReader::end() {
	peek();
	if (m_at != m_end) fail("Something follows the document");
}
