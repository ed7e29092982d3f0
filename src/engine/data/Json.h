#pragma once

#include <algorithm>
#include <cstdint>
#include <functional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

class Resolver;

// A document that can't be read: broken text (syntax), or a value of a kind that its place doesn't take.
struct JsonError : std::runtime_error {
	JsonError(const std::string& message, int line, bool syntax)
	    : std::runtime_error(message), line(line), syntax(syntax) {}
	int line; // counted from 1
	bool syntax;
};

// Hears of a member that could not be written or read; true goes on with the next one, false lets the error stand.
using JsonErrorHandler = std::function<bool(const std::exception& error)>;

// Writes a JSON document, member by member.
class JsonWriter {
public:
	struct Style {
		int indent = 0;               // blanks a level, one member a line; 0 writes everything on one line
		bool nonFiniteAsText = false; // "NaN" and "Infinity" rather than 0.0
		JsonErrorHandler onError;
	};
	JsonWriter() = default;
	explicit JsonWriter(Style style) : m_style(std::move(style)) {}

	void beginObject() { open('{'); }
	void endObject() { close('}'); }
	void beginArray() { open('['); }
	void endArray() { close(']'); }
	void key(std::string_view name);

	// Writes one member. When that fails and the error handler goes on, what was begun is closed, and a value of
	// which nothing was written yet becomes null.
	template<class Write> void member(std::string_view name, Write write) {
		key(name);
		const Mark mark{m_length, m_open.size()};
		try {
			write();
		} catch (const std::exception& error) {
			if (!m_style.onError || !m_style.onError(error)) throw;
			finishBroken(mark);
		}
	}

	void null() { plain("null"); }
	void value(bool value) { plain(value ? "true" : "false"); }
	void value(std::int64_t value);
	void value(double value);
	void value(float value);
	void value(std::string_view text);

	std::string_view text() const { return {m_text.data(), m_length}; }
	std::string take() {
		m_text.resize(m_length);
		return std::move(m_text);
	}

private:
	struct Mark {
		std::size_t length, depth;
	};
	template<class Real> void real(Real value);
	void open(char bracket);
	void close(char bracket);
	void startValue();
	void newLine();
	void plain(std::string_view text);
	void quote(std::string_view text);
	void finishBroken(Mark mark);
	char* room(std::size_t length);
	void add(std::string_view text) {
		m_length = std::copy(text.begin(), text.end(), room(text.size())) - m_text.data();
	}

	Style m_style;
	std::string m_text; // longer than what is written, to spare asking for room at each step
	std::size_t m_length = 0;
	std::string m_open; // the closing bracket of everything that is open
	bool m_first = true;
	bool m_afterKey = false;
};

// Reads a JSON document in one pass, value by value, without building a tree. Safe on any text.
class JsonReader {
public:
	enum class Kind { Null, Bool, Number, Text, Array, Object };

	// Lines are counted from the start of the document that the text is part of.
	explicit JsonReader(std::string_view text, Resolver* resolver = nullptr, std::string_view document = {});

	Kind next();
	// Calls member(key) for each member; it must read or skip the value.
	template<class Member> void object(Member member) {
		std::string decoded;
		std::string_view key;
		for (bool more = beginObject(decoded, key); more; more = nextMember(decoded, key)) member(key);
	}
	// Calls item() for each item; it must read or skip it.
	template<class Item> void array(Item item) {
		for (bool more = beginArray(); more; more = nextItem()) item();
	}
	bool boolean();
	double number();
	std::int64_t integer();
	std::string text();
	bool null(); // reads a null, if one comes next
	void skip();
	// The raw text of the next value, which is passed over.
	std::string_view raw();
	// Nothing but blanks may follow the document.
	void end();

	// Reads one member's value. When that fails for its kind and the error handler goes on, the value is passed over.
	template<class Read> void value(Read read) {
		const Place place{m_at, m_depth};
		try {
			read();
		} catch (const JsonError& error) {
			if (error.syntax || !m_onError || !m_onError(error)) throw;
			returnTo(place);
			skip();
		}
	}
	void setErrorHandler(JsonErrorHandler handler) { m_onError = std::move(handler); }
	// A name that no field has is passed over, or else refused.
	bool refusesUnknown() const { return m_refusesUnknown; }
	void refuseUnknown() { m_refusesUnknown = true; }
	// Impossible values are taken as they stand, or else mended as Mend.h tells.
	bool mendsValues() const { return m_mendsValues; }
	void mendValues() { m_mendsValues = true; }

	// The resolver finds what a text refers to: an asset, an object of the same template.
	Resolver* resolver() const { return m_resolver; }
	int line() const;
	// The value is of the wrong kind, or means nothing here.
	[[noreturn]] void refuse(const std::string& message) const;

private:
	struct Place {
		const char* at;
		int depth;
	};
	[[noreturn]] void fail(const std::string& message) const;
	void returnTo(Place place);
	char peek();
	bool take(char c);
	void expect(char c);
	bool beginObject(std::string& decoded, std::string_view& key);
	bool nextMember(std::string& decoded, std::string_view& key);
	void readKey(std::string& decoded, std::string_view& key);
	bool beginArray();
	bool nextItem();
	std::string_view string(std::string& decoded);
	void escape(std::string& decoded);
	unsigned hexDigits();
	std::string_view numberText();
	void word(std::string_view word);

	const char* m_begin;
	const char* m_at;
	const char* m_end;
	int m_depth = 0;
	Resolver* m_resolver;
	JsonErrorHandler m_onError;
	bool m_refusesUnknown = false;
	bool m_mendsValues = false;
};
