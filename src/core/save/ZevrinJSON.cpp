/*
 * Tidies typed text, and reads or empties single lines of a document by their number.
 */
#include "core/save/ZevrinJSON.h"

#include "engine/base/Unicode.h"

namespace {
// The search goes on behind what was put in, so that is not searched again. An empty from would
// never end.
void replaceAll(std::string& text, std::string_view from, std::string_view to) {
	for (auto at = text.find(from); at != text.npos; at = text.find(from, at + to.size())) {
		text.replace(at, from.size(), to);
	}
}

// The part of the text that a line takes up, without its end.
std::optional<std::string_view> find(const std::string& text, int line) {
	std::size_t start = 0;
	for (; line > 0; --line) {
		const auto end = text.find_first_of("\r\n", start);
		if (end == text.npos) return std::nullopt;
		start = end + (text.compare(end, 2, "\r\n") == 0 ? 2 : 1);
	}
	if (start == text.size()) return std::nullopt;
	return std::string_view(text).substr(start, text.find_first_of("\r\n", start) - start);
}
} // namespace

bool ZevrinJSON::ValidateInputString(std::string& text) {
	replaceAll(text, "\u00A0", " ");
	replaceAll(text, "\u202F", " ");
	text = Unicode::trimmed(text);
	return !text.empty();
}

std::optional<std::string> ZevrinJSON::GetLineFromString(const std::string& text, int line) {
	if (line < 0) return "";
	const auto found = find(text, line);
	return found ? std::optional<std::string>(*found) : std::nullopt;
}

std::string ZevrinJSON::RemoveLineFromString(std::string text, int line) {
	if (line < 0) return text;
	// The line's end stays, so later lines keep their numbers.
	if (const auto found = find(text, line)) text.erase(found->data() - text.data(), found->size());
	return text;
}
