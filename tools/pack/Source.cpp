/*
 * Reads YAML into sources that know their file and line, and writes them out as JSON that keeps
 * this knowledge. Source::read checks and parses a file; the accessors then hand out children as
 * further sources and fail at their place when the shape is wrong. Output::value walks such a
 * tree, expands its tables through entries, and notes for each line written where it came from.
 */
#include "pack/Source.h"

#include "engine/base/Files.h"
#include "engine/base/Text.h"
#include "engine/base/Unicode.h"
#include "engine/data/Json.h"

#include <charconv>
#include <set>

namespace {
// Runs before the parser and counts the line breaks itself, so that a bad byte is reported with
// its line.
void checkLetters(const std::string& file, std::string_view text) {
	int line = 1;
	while (!text.empty()) {
		const char32_t letter = Unicode::next(text);
		if (letter == Unicode::unreadable)
			throw ContentError({file, line}, "this is no UTF-8, in which texts are saved");
		if (letter == '\n') ++line;
	}
}
} // namespace

Source Source::read(const std::filesystem::path& file, const std::filesystem::path& folder) {
	// Folder /work/content and file /work/content/texts/a.yaml give content/texts/a.yaml, so
	// messages don't depend on where the folder lies.
	const std::string name = (folder.filename() / std::filesystem::relative(file, folder)).string();
	const auto text = Files::read(file);
	if (!text) throw ContentError({name, 1}, "this file can't be read");
	checkLetters(name, *text);
	try {
		const YAML::Node content = YAML::Load(*text);
		if (content.IsNull()) throw ContentError({name, 1}, "this file is empty");
		return {name, content};
	} catch (const YAML::Exception& error) {
		// yaml-cpp counts lines from zero.
		throw ContentError({name, error.mark.line + 1}, error.msg);
	}
}

std::string Source::text() const {
	if (!m_node.IsScalar()) fail("expected a single value");
	return m_node.Scalar();
}

float Source::number() const {
	float number = 0;
	if (!m_node.IsScalar() || !YAML::convert<float>::decode(m_node, number)) fail("expected a number");
	return number;
}

std::vector<Source> Source::items() const {
	if (!isList()) fail("expected a list");
	std::vector<Source> items;
	for (const YAML::Node& item : m_node) items.emplace_back(m_file, item, line());
	return items;
}

std::vector<Source::Member> Source::members() const {
	// A name with nothing behind it counts as having no members.
	if (m_node.IsNull()) return {};
	if (!isMap()) fail("expected names with values");
	std::vector<Member> members;
	std::set<std::string> names;
	for (const auto& pair : m_node) {
		const Source key(m_file, pair.first, line());
		// yaml-cpp lets a repeated key pass, and one of the two values would be lost unnoticed.
		if (!names.insert(key.text()).second) key.fail("\"" + key.text() + "\" stands here twice");
		members.push_back({key.text(), key, Source(m_file, pair.second, line())});
	}
	return members;
}

// Doesn't fail for an absent key or a node that is no map: the result is undefined, which callers
// may test, while text, number and items fail on it.
Source Source::member(const std::string& key) const {
	if (isMap() && m_node[key]) return {m_file, m_node[key]};
	Source missing(m_file, YAML::Node(YAML::NodeType::Undefined), line());
	missing.m_missing = key;
	return missing;
}

// Makes a map of each row, starting from the fields in "each". Columns [id, cost, icon] with each
// {cost: 5} and the row [a, ~, b] give cost 5, id a and icon b. Columns before firstColumn are
// left out but still need their cells.
std::vector<Source> Source::rows(std::size_t firstColumn) const {
	const auto columns = member("columns").items();
	const Source each = member("each");
	// yaml-cpp copies the list of a document's nodes whenever another one takes over a single value: so all is one.
	YAML::Node document(YAML::NodeType::Sequence);
	document.push_back(m_node);
	std::vector<Source> maps;
	for (const Source& row : member("rows").items()) {
		const auto cells = row.items();
		if (cells.size() != columns.size()) row.fail("expected " + std::to_string(columns.size()) + " cells");
		YAML::Node fields(YAML::NodeType::Map);
		document.push_back(fields);
		if (each.node().IsDefined()) {
			for (const auto& [field, unused, value] : each.members()) fields[field] = value.node();
		}
		for (std::size_t i = firstColumn; i < cells.size(); ++i) {
			if (cells[i].node().IsNull()) continue;
			fields.remove(columns[i].text()); // assigning would change the value that the other rows share
			fields[columns[i].text()] = cells[i].node();
		}
		// The new map comes from no line of the file, so it gets the line of its row.
		maps.emplace_back(m_file, fields, row.line());
	}
	return maps;
}

// A map with both "columns" and "rows" is taken for a table, and its rows step into its place in
// the list; other items stay as they are.
std::vector<Source> Source::entries() const {
	std::vector<Source> all;
	for (const Source& item : items()) {
		const bool isTable = item.isMap() && item.node()["columns"] && item.node()["rows"];
		for (const Source& entry : isTable ? item.rows() : std::vector{item}) all.push_back(entry);
	}
	return all;
}

// Keeps one place for each line of m_text. The text starts with a line break, so the first call
// also notes a place for the empty line before it. A line break within the text would shift all
// later places.
void Output::put(const Place& place, std::string_view text) {
	if (m_places.empty()) m_places.push_back(place);
	m_text += '\n';
	m_text += text;
	m_places.push_back(place);
}

std::string Output::quoted(std::string_view text) {
	JsonWriter writer;
	writer.value(text);
	return writer.take();
}

void Output::value(const Source& source) {
	const YAML::Node& node = source.node();
	// yaml-cpp gives quoted scalars this tag; a quoted "12" thus stays a text.
	const bool isQuoted = node.Tag() == "!";
	if (node.IsNull() || !node.IsDefined()) return put(source.place(), "null");
	if (source.isList() || source.isMap()) {
		const char* separator = "";
		put(source.place(), source.isList() ? "[" : "{");
		// The first call puts an empty line, later ones a comma.
		const auto separate = [&] { put(std::exchange(separator, ",")); };
		if (source.isList()) {
			for (const Source& item : source.entries()) {
				separate();
				value(item);
			}
		} else {
			for (const auto& [key, keySource, member] : source.members()) {
				separate();
				put(keySource.place(), quoted(key) + ":");
				value(member);
			}
		}
		return put(source.isList() ? "]" : "}");
	}
	const std::string& scalar = node.Scalar();
	double number = 0;
	const auto end = scalar.data() + scalar.size();
	// Decides by the spelling, which is also what gets written; the parsed number itself isn't
	// used. 0 and 0.5 are numbers, while 007, .5, 1. and inf stay texts.
	const bool isNumber = !scalar.empty() && std::from_chars(scalar.data(), end, number).ptr == end &&
	                      (std::isdigit(static_cast<unsigned char>(scalar.back())) != 0) && scalar.front() != '.' &&
	                      !(scalar.size() > 1 && scalar.front() == '0' && scalar[1] != '.');
	// Where a point parts off thousands, the number would be a small one.
	const auto point = scalar.find('.');
	// Three characters after the point with a zero at the end, as in 1.500, are refused; 1.125 and
	// 1.5 pass, and so does a quoted "1.500".
	if (isNumber && !isQuoted && point != scalar.npos && scalar.size() - point == 4 && scalar.ends_with('0'))
		source.fail(joined("\"", scalar, "\" may be meant as thousands, which take no point"));
	const bool isPlain = !isQuoted && (isNumber || scalar == "true" || scalar == "false");
	put(source.place(), isPlain ? scalar : quoted(scalar));
}
