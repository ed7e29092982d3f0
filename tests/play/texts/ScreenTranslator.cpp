/*
 * Puts the English on the screen into other languages, so that layouts can be checked without
 * restarting the game. The constructor loads the texts of each spoken language and indexes the
 * English ones, whole and as patterns with marks. A label is translated by its own id if it has
 * one, else by its words: as a whole, as a time span, by pattern, or piece by piece. InLanguage
 * applies this to the live labels and puts the old texts back when it ends.
 */
#include "tests/play/texts/ScreenTranslator.h"

#include "core/texts/ReadXML.h"
#include "engine/assets/Assets.h"
#include "engine/scene/World.h"
#include "frame/texts/LocalizeText.h"
#include "story/tutorial/overlay/ArrowControl.h"

#include <cstring>
#include <sstream>

namespace {
std::vector<Languages> spokenLanguages() {
	std::vector<Languages> spoken;
	for (const auto& [name, value] : enumNames(Languages::ENG).all()) {
		const auto language = static_cast<Languages>(value);
		if (ReadXML::speaks(language)) spoken.push_back(language);
	}
	return spoken;
}

void replaceAll(std::string& text, const std::string& what, const std::string& by) {
	// Goes on behind what was put in, so a replacement that contains the searched text doesn't go
	// round forever. The searched text must not be empty.
	for (auto at = text.find(what); at != text.npos; at = text.find(what, at + by.size()))
		text.replace(at, what.size(), by);
}
} // namespace

const ScreenTranslator& ScreenTranslator::instance() {
	static const ScreenTranslator translator;
	return translator;
}

ScreenTranslator::ScreenTranslator() : m_languages(spokenLanguages()) {
	for (const Languages language : m_languages) m_texts[language] = read(language);
	for (const auto& [id, text] : m_texts[Languages::ENG]) {
		// Several ids can have the same English text, and all of them are kept for whole to choose
		// from.
		m_ids.emplace(text, id);
		const Pattern pattern(id, text);
		// A text without marks is found whole, and one with nothing but marks and separators would
		// fit almost anything.
		if (!pattern.marks.empty() && pattern.letters > 0) m_patterns.push_back(pattern);
	}
	// The pattern with the most fixed letters is tried first, so that a vague one doesn't take
	// what a closer one fits.
	std::ranges::stable_sort(m_patterns, std::greater(), &Pattern::letters);
}

ScreenTranslator::Texts ScreenTranslator::read(Languages language) {
	Texts texts;
	const auto take = [&](std::string_view file) {
		std::map<std::string, std::map<std::string, std::string>> sheets;
		JsonReader reader(file);
		readValue(reader, sheets);
		for (auto& [sheet, entries] : sheets) {
			for (auto& [id, text] : entries) {
				// The files write a line break as a backslash and an n, while labels hold the real
				// character.
				replaceAll(text, "\\n", "\n");
				texts[joined(sheet, "/", id)] = std::move(text);
			}
		}
	};
	// These texts lie among the assets and not in the delivered bundles, so they are read on their
	// own. An id that comes again in a bundle replaces them.
	const std::string title = ReadXML::GetLocFileName(language, ReadXML::Splashscreen);
	take(Assets::find<TextFile>("LocalizationBase/" + title)->text());
	for (const auto& file : std::filesystem::directory_iterator(Assets::deliveryFolder())) {
		if (!file.path().filename().string().starts_with("loc_")) continue;
		Bundle bundle(file); // a copy of its own: the game must not find it open
		for (const Bundle::Entry& entry : bundle.entries()) {
			if (entry.path.starts_with(joined("text/", language, "/"))) take(*bundle.content(entry));
		}
	}
	return texts;
}

// Splits a text at its marks. "Day {0} of [x]" gives the marks "{0}" and "[x]" and, between them,
// "Day ", " of " and an empty end, always one piece more than marks. Its letters are the 5 of
// "Day" and "of". A bracket that is never closed counts as plain text.
ScreenTranslator::Pattern::Pattern(std::string id, const std::string& text) : id(std::move(id)), between{""} {
	for (std::size_t i = 0; i < text.size();) {
		const std::size_t end = text[i] == '{' ? text.find('}', i) : text[i] == '[' ? text.find(']', i) : text.npos;
		if (end != text.npos) {
			marks.push_back(text.substr(i, end + 1 - i));
			between.emplace_back();
			i = end + 1;
		} else {
			between.back() += text[i++];
			letters += !std::strchr(" ,.:", text[i - 1]); // what parts words says nothing alone
		}
	}
}

// Gives what stands in place of the marks, in their order: "Day {0} of {1}" and "Day 3 of 28" give
// "3" and "28". Nothing comes back if the fixed pieces don't fit.
std::optional<std::vector<std::string>> ScreenTranslator::Pattern::valuesIn(const std::string& shown) const {
	std::vector<std::string> values;
	std::size_t at = between.front().size();
	if (!shown.starts_with(between.front())) return std::nullopt;
	for (std::size_t i = 1; i < between.size(); ++i) {
		const std::string& next = between[i];
		const bool isLast = i + 1 == between.size();
		// The last piece is matched at the very end, not at its first occurrence, so the last
		// value may contain it. A text of "a" doesn't fit "a{0}a": the end would start at 0,
		// before the 1 where the value begins.
		const std::size_t end = isLast ? shown.size() - std::min(next.size(), shown.size()) : shown.find(next, at);
		if (end == shown.npos || end < at || (isLast && !shown.ends_with(next))) return std::nullopt;
		values.push_back(shown.substr(at, end - at));
		at = end + next.size();
	}
	return values;
}

std::string ScreenTranslator::translated(const Label& label, Languages language) const {
	std::string shown = label.text();
	if (const Ref<LocalizeText> source = label.find<LocalizeText>(); source && !source->text().id.empty()) {
		const std::string id = joined(source->text().sheet, "/", source->text().id);
		const std::string& english = m_texts.at(Languages::ENG).at(id);
		// Replaces just the known English within the label, so anything set around it stays. If
		// the label has since been given other words, they are translated as such below.
		const std::size_t at = shown.find(english);
		if (at != shown.npos) return shown.replace(at, english.size(), m_texts.at(language).at(id));
	}
	return translated(shown, language);
}

std::string ScreenTranslator::translated(const std::string& shown, Languages language) const {
	const Texts& texts = m_texts.at(language);
	if (const auto text = whole(shown, texts)) return *text;
	if (const auto time = timeSpan(shown, texts)) return *time;
	for (const Pattern& pattern : m_patterns) {
		const auto values = pattern.valuesIn(shown);
		if (!values) continue;
		std::string text = texts.at(pattern.id);
		// Values are put in by their marks and not by position, so a language may order them
		// differently. Each is translated too, as it can be a name.
		for (std::size_t i = 0; i < values->size(); ++i)
			replaceAll(text, pattern.marks[i], translated((*values)[i], language));
		return text;
	}
	if (shown.starts_with('(') && shown.ends_with(')'))
		return joined('(', translated(shown.substr(1, shown.size() - 2), language), ')');
	// Several texts, each on its line, or within tags.
	if (const std::size_t end = shown.find('\n'); end != shown.npos)
		return joined(translated(shown.substr(0, end), language), '\n', translated(shown.substr(end + 1), language));
	// Without a tag both searches come to nothing, and the text returns unchanged. This is where
	// the recursion ends.
	const std::size_t tag = shown.find('<'), end = shown.find('>', tag);
	if (end == shown.npos) return shown;
	return joined(translated(shown.substr(0, tag), language), shown.substr(tag, end + 1 - tag),
	              translated(shown.substr(end + 1), language));
}

// Where English has one word for what others say apart, the shortest counts.
std::optional<std::string> ScreenTranslator::whole(const std::string& shown, const Texts& texts) const {
	std::optional<std::string> shortest;
	for (auto [id, end] = m_ids.equal_range(shown); id != end; ++id) {
		const std::string& text = texts.at(id->second);
		if (!shortest || text.size() < shortest->size()) shortest = text;
	}
	return shortest;
}

// Such as "2d 4h".
std::optional<std::string> ScreenTranslator::timeSpan(const std::string& shown, const Texts& texts) const {
	std::string result;
	std::istringstream parts(shown);
	for (std::string part; parts >> part;) {
		// Splits "2d" into the number "2" and the unit "d". A part without a number, or with a
		// unit that English doesn't have, makes the whole text no time span.
		const std::size_t unit = std::min(part.find_first_not_of("-0123456789"), part.size());
		const auto fits = [&](const char* id) { return m_texts.at(Languages::ENG).at(id) == part.substr(unit); };
		constexpr const char* units[] = {"Game/game_day", "Game/game_hour", "Game/game_minute", "Game/game_second"};
		const auto id = std::ranges::find_if(units, fits);
		if (unit == 0 || id == std::end(units)) return std::nullopt;
		result += joined(part.substr(0, unit), texts.at(*id), ' ');
	}
	return result.empty() ? std::nullopt : std::optional(result);
}

InLanguage::InLanguage(Languages language) {
	// Nothing is noted down for English, so the destructor has nothing to put back.
	if (language == Languages::ENG) return;
	for (const Ref<Label>& label : World::findAll<Label>()) {
		if (!label->isLive()) continue;
		m_before.emplace_back(label, label->text());
		label->setText(ScreenTranslator::instance().translated(*label, language));
	}
	if (const auto sign = World::find<ArrowControl>()) sign->keepPlace();
}

// Puts back the texts noted at the start, so whatever a label was given in the meantime is lost.
InLanguage::~InLanguage() {
	for (const auto& [label, text] : m_before) label->setText(text);
	if (const auto sign = World::find<ArrowControl>()) sign->keepPlace();
}
