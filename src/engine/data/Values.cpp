#include "engine/data/Values.h"

#include "engine/assets/Asset.h"

std::string referenceText(const Referent* target) {
	const auto* asset = dynamic_cast<const Asset*>(target);
	return asset ? asset->name() : std::string();
}

const ClassInfo& classOfTypeEntry(JsonReader& reader, std::string_view declared) {
	const std::string entry = reader.text();
	const ClassInfo* info = ClassInfo::findSaved(std::string_view(entry).substr(0, entry.find(',')));
	if (!info || !info->is(declared)) reader.refuse(joined("\"", entry, "\" is no kind of ", declared));
	return *info;
}
