/*
 * Turns a sorted map of texts and ints into one JSON object and back, with a check sum of the
 * entries beside them. Reading takes the sum out of the map and compares it with one worked out
 * anew from the rest. Setting and removing count up the changes, so an owner can tell whether what
 * it last wrote is still up to date.
 */
#include "engine/data/KeyedValues.h"

#include "engine/base/CheckSum.h"
#include "engine/data/Json.h"

namespace {
constexpr const char* sumKey = "checkSum";
}

KeyedValues::KeyedValues(const std::string& document, bool* isForeign) {
	JsonReader reader(document);
	reader.object([&](std::string_view key) {
		Value& value = m_values[std::string(key)];
		if (reader.next() == JsonReader::Kind::Text) {
			value = reader.text();
		} else {
			value = static_cast<int>(reader.integer());
		}
	});
	reader.end();
	// sum() covers all that is in the map, so the written sum has to leave it first.
	const auto written = m_values.extract(sumKey);
	if (isForeign) *isForeign = written.empty();
	if (!written.empty() && written.mapped() != Value(sum())) throw std::runtime_error("its check sum is wrong");
}

std::string KeyedValues::document() const {
	JsonWriter writer({.indent = 2});
	writer.beginObject();
	writer.key(sumKey);
	writer.value(sum());
	for (const auto& [key, value] : m_values) {
		writer.key(key);
		if (const auto* text = std::get_if<std::string>(&value)) {
			writer.value(*text);
		} else {
			writer.value(std::int64_t{std::get<int>(value)});
		}
	}
	writer.endObject();
	return writer.take();
}

// Adds a line for each entry, such as "volume 7", with a text's own check sum in place of the
// text. The map is sorted by key, so the order of setting makes no difference.
std::string KeyedValues::sum() const {
	std::string sums;
	for (const auto& [key, value] : m_values) {
		const auto* text = std::get_if<std::string>(&value);
		sums += joined(key, ' ', text ? checkSum(*text) : std::get<int>(value), '\n');
	}
	return joined(checkSum(sums));
}

std::string KeyedValues::text(std::string_view key, std::string_view otherwise) const {
	const auto found = m_values.find(key);
	const auto text = found == m_values.end() ? nullptr : std::get_if<std::string>(&found->second);
	return text ? *text : std::string(otherwise);
}

int KeyedValues::number(std::string_view key, int otherwise) const {
	const auto found = m_values.find(key);
	const auto number = found == m_values.end() ? nullptr : std::get_if<int>(&found->second);
	return number ? *number : otherwise;
}

// Counts as a change even when the value stays the same.
void KeyedValues::put(std::string_view key, Value value) {
	m_values.insert_or_assign(std::string(key), std::move(value));
	++m_changes;
}

void KeyedValues::remove(std::string_view key) {
	const auto found = m_values.find(key);
	if (found == m_values.end()) return;
	m_values.erase(found);
	++m_changes;
}

void KeyedValues::removeAll() {
	m_values.clear();
	++m_changes;
}

void KeyedValues::setAll(const KeyedValues& others) {
	for (const auto& [key, value] : others.m_values) put(key, value);
}
