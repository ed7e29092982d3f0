/*
 * Keeps class descriptions reachable by name and by type, and walks them to write, read and copy
 * objects. add() stores functions, not descriptions; find(), of() and all() call them, so a class
 * is described when it is first asked for. Reading goes from read() through readMember() to the
 * field's own type, then to mending and to the rules, where the reader wants these. Objects come
 * as untyped pointers, so each must point to the very class described.
 */
#include "engine/data/ClassInfo.h"

#include "engine/assets/Rules.h"
#include "engine/base/Text.h"

#include <algorithm>

namespace {
// Filled while the program starts, before any class is described.
struct Registry {
	// The keys are views, so the names given to add() must outlive the registry.
	std::map<std::string_view, ClassInfo::Source, std::less<>> byName;
	std::map<std::type_index, ClassInfo::Source> byType;
};
// Built at the first call, because the static objects that call add() sit in different source
// files, whose order of construction is open.
Registry& registry() {
	static Registry registry;
	return registry;
}
} // namespace

void ClassInfo::add(std::string_view name, std::type_index type, Source source) {
	registry().byName[name] = source;
	registry().byType[type] = source;
}

const ClassInfo* ClassInfo::find(std::string_view name) {
	const auto found = registry().byName.find(name);
	return found == registry().byName.end() ? nullptr : &found->second();
}

const ClassInfo* ClassInfo::findSaved(std::string_view savedName) {
	// Gathered once, at the first call, so that call must come after the last add(). The keys
	// point into the savedName of the descriptions, which have to stay where they are.
	static const std::map<std::string_view, const ClassInfo*, std::less<>> saved = [] {
		std::map<std::string_view, const ClassInfo*, std::less<>> bySavedName;
		for (const ClassInfo* info : all()) bySavedName[info->savedName] = info;
		return bySavedName;
	}();
	const auto found = saved.find(savedName);
	return found == saved.end() ? nullptr : found->second;
}

// Matches the exact class: a derived class that isn't registered gives null even where its base
// is.
const ClassInfo* ClassInfo::of(const std::type_info& type) {
	const auto found = registry().byType.find(type);
	return found == registry().byType.end() ? nullptr : &found->second();
}

std::vector<const ClassInfo*> ClassInfo::all() {
	std::vector<const ClassInfo*> all;
	for (const auto& [name, source] : registry().byName) all.push_back(&source());
	return all;
}

const Field* ClassInfo::field(std::string_view name) const {
	const auto found =
	    std::find_if(fields.begin(), fields.end(), [&](const Field& field) { return field.name == name; });
	return found == fields.end() ? nullptr : &*found;
}

const Operation* ClassInfo::operation(std::string_view name) const {
	for (const Operation& operation : operations) {
		if (operation.name == name) return &operation;
	}
	// Unlike fields, operations aren't taken over from the base, so the search climbs; a class's
	// own operation hides one of the same name above it.
	return base ? base->operation(name) : nullptr;
}

bool ClassInfo::is(std::string_view className) const { return name == className || (base && base->is(className)); }

void ClassInfo::write(JsonWriter& writer, const void* object) const {
	for (const auto* list : {&fields, &properties}) {
		for (const Field& field : *list) {
			// A property has offset 0, so its type gets the whole object and calls the property's
			// function on it.
			writer.member(field.name,
			              [&] { field.type->write(writer, static_cast<const char*>(object) + field.offset); });
		}
	}
}

void ClassInfo::read(JsonReader& reader, void* object) const {
	std::optional<JsonReader> start; // whose line is the record's own
	// Copied before the first member is read, since the reader itself has moved on by the time the
	// rules are checked.
	if (reader.refusesUnknown()) start = reader;
	std::size_t expected = 0;
	reader.object([&](std::string_view name) { readMember(reader, object, name, expected); });
	// Mending comes before the rules, which then judge the mended values.
	if (reader.mendsValues()) mend(object);
	if (!start) return;
	start->value([&] { // so that others still find the record
		try {
			Rules::check(*this, object);
		} catch (const std::exception& broken) {
			start->next();
			start->refuse(broken.what());
		}
	});
}

void ClassInfo::mend(void* object) const {
	if (base) base->mend(object);
	// Empty for a class that merely inherits mend(), so the base's doesn't run twice.
	if (mendOwn) mendOwn(object);
}

// Documents mostly hold the members in their order, so the search starts where the last one ended.
void ClassInfo::readMember(JsonReader& reader, void* object, std::string_view name, std::size_t& expected) const {
	for (std::size_t i = 0; i < fields.size(); ++i) {
		// Goes around the list once: with 5 fields and expected at 3, it tries 3, 4, 0, 1, 2.
		const std::size_t at = expected + i < fields.size() ? expected + i : expected + i - fields.size();
		if (fields[at].name != name) continue;
		expected = at + 1 == fields.size() ? 0 : at + 1;
		reader.value([&] { fields[at].type->read(reader, static_cast<char*>(object) + fields[at].offset); });
		return;
	}
	// An unknown member leaves expected alone, so the next known one can still be found at the
	// first try.
	reader.value([&] {
		if (reader.refusesUnknown()) reader.refuse(joined(this->name, " has no field \"", name, "\""));
		reader.skip();
	});
}

void ClassInfo::copy(const void* from, void* to, const Copying& copying) const {
	// Properties are left out: they have no place of their own in the object, and their types have
	// no copy function.
	for (const Field& field : fields) {
		field.type->copy(static_cast<const char*>(from) + field.offset, static_cast<char*>(to) + field.offset, copying);
	}
}
