/*
 * Holds the parts of reading and writing values that need no template: names of assets, type
 * entries and curves, where whatever doesn't fit goes to the reader's refuse() with a message.
 */
#include "engine/data/Values.h"

#include "engine/assets/Asset.h"

std::string referenceText(const Referent* target) {
	const auto* asset = dynamic_cast<const Asset*>(target);
	return asset ? asset->name() : std::string();
}

const ClassInfo& classOfTypeEntry(JsonReader& reader, std::string_view declared) {
	const std::string entry = reader.text();
	// Just the part ahead of the comma counts: "Sword, Core" looks up "Sword". Without a comma,
	// the whole entry is the name.
	const ClassInfo* info = ClassInfo::findSaved(std::string_view(entry).substr(0, entry.find(',')));
	if (!info || !info->is(declared)) reader.refuse(joined("\"", entry, "\" is no kind of ", declared));
	return *info;
}

void JsonForm<Curve>::write(JsonWriter& writer, const Curve& curve) {
	writer.beginArray();
	for (const Curve::Key& key : curve.keys())
		writeValue(writer, std::array{key.time, key.value, key.arriving, key.leaving});
	writer.endArray();
}

void JsonForm<Curve>::read(JsonReader& reader, Curve& curve) {
	if (reader.next() == JsonReader::Kind::Text) {
		if (reader.text() != "linear") reader.refuse("A curve is \"linear\" or a list of points");
		curve = Curve::linear();
		return;
	}
	std::vector<Curve::Key> keys;
	bool hasSlopes = false;
	reader.array([&] {
		std::vector<float> parts;
		readValue(reader, parts);
		if (parts.size() != 2 && parts.size() != 4) reader.refuse("A point of a curve has 2 numbers, a key has 4");
		// One key with 4 numbers makes the whole curve go by its slopes; points of 2 then get
		// slopes of 0 from the resize.
		hasSlopes |= parts.size() == 4;
		parts.resize(4);
		keys.push_back({parts[0], parts[1], parts[2], parts[3]});
	});
	curve = hasSlopes ? Curve(std::move(keys)) : Curve::through(std::move(keys));
}
