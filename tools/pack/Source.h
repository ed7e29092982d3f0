#pragma once

#include <filesystem>
#include <stdexcept>
#include <string>
#include <vector>
#include <yaml-cpp/yaml.h>

// A place in a content file, as error lines name it.
struct Place {
	std::string file;
	int line = 0;
};

struct ContentError : std::runtime_error {
	ContentError(const Place& place, const std::string& message)
	    : std::runtime_error(place.file + ":" + std::to_string(place.line) + ": " + message) {}
};

// A part of a content file that knows where it stands.
class Source {
public:
	Source() = default;
	// The line is for what the packer itself has put together, and lies in no file.
	Source(std::string file, YAML::Node node, int line = 0)
	    : m_file(std::move(file)), m_node(std::move(node)), m_line(line) {}
	Source(const Source&) = default;
	// An assigned YAML::Node would write its value into all that refer to the old one.
	Source& operator=(const Source& other) {
		m_file = other.m_file;
		m_node.reset(other.m_node);
		m_line = other.m_line;
		m_missing = other.m_missing;
		return *this;
	}
	static Source read(const std::filesystem::path& file, const std::filesystem::path& folder);

	const YAML::Node& node() const { return m_node; }
	Place place() const { return {m_file, line()}; }
	[[noreturn]] void fail(const std::string& message) const {
		throw ContentError(place(), m_missing.empty() ? message : "\"" + m_missing + "\" is missing");
	}

	bool isMap() const { return m_node.IsMap(); }
	bool isList() const { return m_node.IsSequence(); }
	std::string text() const;
	float number() const;
	std::vector<Source> items() const;
	// A table's `rows` as maps: each cell under the name of its column, from the first column given, and what `each`
	// says of all rows.
	std::vector<Source> rows(std::size_t firstColumn = 0) const;
	// A list's items, where a table stands for its rows.
	std::vector<Source> entries() const;
	struct Member;
	std::vector<Member> members() const;
	Source member(const std::string& key) const; // its node is undefined when there is none

private:
	int line() const { return m_node.Mark().is_null() ? m_line : m_node.Mark().line + 1; }

	std::string m_file;
	YAML::Node m_node;
	int m_line = 0;
	std::string m_missing; // the key under which nothing stands
};

struct Source::Member {
	std::string key;
	Source keySource;
	Source value;
};

// JSON with one value a line, so that an error's line leads back to the content file.
class Output {
public:
	void put(const Place& place, std::string_view text);
	void put(std::string_view text) { m_text += text; }
	// Writes a value as it stands: numbers and truth values plain unless they are quoted, all else as text.
	void value(const Source& source);
	static std::string quoted(std::string_view text);

	const std::string& text() const { return m_text; }
	const std::vector<Place>& places() const { return m_places; }

private:
	std::string m_text;
	std::vector<Place> m_places; // one a line
};
