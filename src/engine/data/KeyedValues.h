#pragma once

#include <map>
#include <string>
#include <string_view>
#include <variant>

// Texts and whole numbers by key, and the document that holds them all. The document has a check sum of the rest in it;
// whoever changes it by hand takes the sum out.
class KeyedValues {
public:
	KeyedValues() = default;
	// Throws unless the document is just as it was written. One without a check sum is foreign: a person's, or not even
	// one of these.
	explicit KeyedValues(const std::string& document, bool* isForeign = nullptr);
	std::string document() const;

	bool has(std::string_view key) const { return m_values.contains(key); }
	// The default answers for an absent key, and for one that holds the other kind of value.
	std::string text(std::string_view key, std::string_view otherwise = "") const;
	int number(std::string_view key, int otherwise = 0) const;

	void set(std::string_view key, std::string_view text) { put(key, std::string(text)); }
	void set(std::string_view key, int number) { put(key, number); }
	void remove(std::string_view key);
	void removeAll();
	void setAll(const KeyedValues& others);
	// How often they were changed, so that whoever writes them knows when there is something new.
	int changes() const { return m_changes; }

private:
	using Value = std::variant<int, std::string>;
	std::string sum() const;
	void put(std::string_view key, Value value);

	std::map<std::string, Value, std::less<>> m_values;
	int m_changes = 0;
};
