/*
 * Writes, reads, copies and describes a value by choosing at compile time the first branch that
 * fits its type. For reading and writing, a type's own JsonForm goes first, then come plain values
 * and containers, and what is left must be a class with listed fields. Containers call the same
 * functions for their items, so nested types need no code of their own. valueType() bundles the
 * four operations behind untyped pointers. While reading, mendsValues() decides whether certain
 * odd values are passed over.
 */
#pragma once

#include "engine/base/Color.h"
#include "engine/base/Curve.h"
#include "engine/base/DateTime.h"
#include "engine/base/Geometry.h"
#include "engine/base/Log.h"
#include "engine/data/ClassInfo.h"
#include "engine/data/Enum.h"

#include <array>
#include <cmath>
#include <limits>
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <string>
#include <type_traits>
#include <unordered_map>
#include <unordered_set>
#include <vector>

// How values of every type stand in documents and content. A class with a list of fields is an object; another
// class can give itself a form by specialising JsonForm.
template<class T> struct JsonForm;
template<class T> struct Listing;
template<class T> const ClassInfo& classInfo();

// Declared ahead because the templates call each other in circles: for a list within a list,
// readValue calls readItems, which calls readValue again.
template<class T> void writeValue(JsonWriter& writer, const T& value);
template<class T> void readValue(JsonReader& reader, T& value);
template<class T> void copyValue(const T& from, T& to, const Copying& copying);

// Matches the template itself, not classes derived from it. A std::array has a size among its
// arguments, which `class...` can't take, hence isFixedArray.
template<class T, template<class...> class Template> inline constexpr bool isA = false;
template<template<class...> class Template, class... Args> inline constexpr bool isA<Template<Args...>, Template> =
    true;
template<class T> inline constexpr bool isFixedArray = false;
template<class T, std::size_t size> inline constexpr bool isFixedArray<std::array<T, size>> = true;

template<class T>
concept ListLike = isA<T, std::vector>;
template<class T>
concept SetLike = isA<T, std::set> || isA<T, std::unordered_set>;
template<class T>
concept MapLike = isA<T, std::map> || isA<T, std::unordered_map>;
template<class T>
concept OwnerLike = isA<T, std::unique_ptr> || isA<T, std::shared_ptr>;
// Looks for write() alone; copyValue asks separately for a copy(). A specialisation has to be
// visible before its type is first asked about, or the type counts as one without a form.
template<class T>
concept HasForm = requires(JsonWriter& writer, const T& value) {
	JsonForm<T>::write(writer, value);
};

// The module name that follows the class name in type entries of saved documents.
inline constexpr std::string_view savedModule = "Tarnwick";

// Something owned whose class may be derived from the declared one: then a type entry names it.
template<class T> void writeOwned(JsonWriter& writer, const T& object) {
	const ClassInfo* info = &classInfo<T>();
	const void* self = &object;
	if constexpr (std::is_polymorphic_v<T>) {
		// typeid of a reference to a polymorphic object gives its actual class, so a derived
		// object is written with its own list of fields.
		if (typeid(object) != typeid(T)) info = ClassInfo::of(typeid(object));
		if (!info) throw std::runtime_error(joined("no list of fields for ", typeid(object).name()));
		// Gives the start of the whole object, which need not be where its T part begins. The
		// field list of the actual class gets an untyped pointer and can't adjust it.
		self = dynamic_cast<const void*>(&object);
	}
	writer.beginObject();
	// Has to come ahead of the fields, because readOwned drops the object it has when it meets
	// this entry.
	if (info != &classInfo<T>()) {
		writer.key("$type");
		writer.value(joined(info->savedName, ", ", savedModule));
	}
	info->write(writer, self);
	writer.endObject();
}

// The class that a type entry names, which must be a listed one and fit its place.
const ClassInfo& classOfTypeEntry(JsonReader& reader, std::string_view declared);

// Fills the object that is already there, or makes one when the first field or the end of the
// document's object asks for it. A null empties the owner.
template<class Owner> void readOwned(JsonReader& reader, Owner& owner) {
	using T = typename Owner::element_type;
	if (reader.null()) return owner.reset();
	const ClassInfo* info = &classInfo<T>();
	std::size_t expected = 0;
	// Making the object is put off until it is needed, so that a type entry at the start can still
	// choose the class. An existing object is kept, and fields that aren't named keep their
	// values.
	const auto self = [&]() -> void* {
		if (!owner && !info->create) reader.refuse(joined("A ", info->name, " can't be made"));
		if constexpr (std::derived_from<T, Referent>) {
			// The class info turns the new object into its Referent, from which static_cast can
			// find the T; self() goes the other way, to the pointer that the field list works on.
			if (!owner) owner.reset(static_cast<T*>(info->referent(info->create())));
			return info->self(owner.get());
		} else {
			if (!owner) owner.reset(static_cast<T*>(info->create()));
			return owner.get();
		}
	};
	reader.object([&](std::string_view name) {
		if (name == "$type") {
			info = &classOfTypeEntry(reader, classInfo<T>().name);
			// The position belongs to the field list of one class, so it starts over with another.
			// The old object goes too, as it may be of a different class; fields read ahead of the
			// entry go with it.
			expected = 0;
			owner.reset();
		} else {
			void* const object = self();
			info->readMember(reader, object, name, expected);
		}
	});
	// Makes the object even for {} or for a type entry alone, where no field has asked for it.
	void* const object = self();
	// Comes after the last field, since mending may weigh fields against each other.
	if (reader.mendsValues()) info->mend(object);
}

// Whether what comes next is a null that is left out, because a record of a list or a map should stand there.
template<class Item> bool skipsNull(JsonReader& reader) {
	// An optional item isn't a record, so a list of optionals keeps its nulls. The reader is asked
	// for null last, because a null that it finds is used up.
	constexpr bool isRecord = OwnerLike<Item> || (Listing<Item>::exists && !HasForm<Item>);
	return isRecord && reader.mendsValues() && reader.null();
}

// Hands on the items of a list one by one, so that an unusable one costs only itself.
template<class Item, class Take> void readItems(JsonReader& reader, Take take) {
	reader.array([&] {
		if (skipsNull<Item>(reader)) return;
		reader.value([&] {
			Item item{};
			readValue(reader, item);
			// Comes after the whole item is read, so one that is refused halfway doesn't get into
			// the list.
			take(std::move(item));
		});
	});
}

template<class Key> std::string keyText(const Key& key) {
	if constexpr (std::is_convertible_v<Key, std::string>) {
		return key;
	} else {
		return joined(key);
	}
}

template<class Key> Key keyFrom(JsonReader& reader, std::string_view text) {
	if constexpr (std::is_convertible_v<std::string, Key>) {
		return Key(text);
	} else if constexpr (NamedEnum<Key>) {
		if (const auto value = enumValue<Key>(text)) return *value;
		reader.refuse(enumNames(Key{}).refusal(text));
	} else {
		Key key{};
		const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), key);
		// The number must fit the type and take up the whole text: "12" gives 12, while "12a"
		// stops early and an empty text has no number at all. Both are refused.
		if (error != std::errc() || end != text.data() + text.size()) {
			reader.refuse(joined("\"", text, "\" is no number that fits here"));
		}
		return key;
	}
}

template<class T> void writeValue(JsonWriter& writer, const T& value) {
	if constexpr (HasForm<T>) {
		JsonForm<T>::write(writer, value);
	} else if constexpr (std::same_as<T, bool> || std::floating_point<T>) {
		// A bool is an integral type as well; asked for after the integers, true would be written
		// as 1.
		writer.value(value);
	} else if constexpr (std::integral<T> || std::is_enum_v<T>) {
		// Enums are written as numbers, though readValue also takes names for those that have
		// them.
		writer.value(static_cast<std::int64_t>(value));
	} else if constexpr (std::is_convertible_v<T, std::string_view>) {
		writer.value(std::string_view(value));
	} else if constexpr (isA<T, std::optional>) {
		value ? writeValue(writer, *value) : writer.null();
	} else if constexpr (OwnerLike<T>) {
		value ? writeOwned(writer, *value) : writer.null();
	} else if constexpr (MapLike<T>) {
		writer.beginObject();
		for (const auto& [key, item] : value) writer.member(keyText(key), [&] { writeValue(writer, item); });
		writer.endObject();
	} else if constexpr (ListLike<T> || SetLike<T> || isFixedArray<T>) {
		writer.beginArray();
		for (const auto& item : value) writeValue<typename T::value_type>(writer, item);
		writer.endArray();
	} else {
		writer.beginObject();
		classInfo<T>().write(writer, &value);
		writer.endObject();
	}
}

// Objects are filled in place and members they don't name keep their values; lists are replaced; maps and sets
// gain what the document holds.
template<class T> void readValue(JsonReader& reader, T& value) {
	if constexpr (HasForm<T>) {
		JsonForm<T>::read(reader, value);
	} else if constexpr (std::same_as<T, bool>) {
		value = reader.boolean();
	} else if constexpr (std::floating_point<T>) {
		const double number = reader.number();
		const bool isPossible = std::abs(number) <= std::numeric_limits<T>::max();
		// While mending, a number too large for the type leaves the old value: 1e39 in a float,
		// for one, which ends near 3.4e38.
		if (isPossible || !reader.mendsValues()) value = static_cast<T>(number);
	} else if constexpr (std::integral<T>) {
		const std::int64_t number = reader.integer();
		// Checked before the cast, which would otherwise turn 300 into 44 for an 8-bit unsigned
		// type.
		if (!std::in_range<T>(number)) reader.refuse("A number out of range");
		value = static_cast<T>(number);
	} else if constexpr (std::is_enum_v<T>) {
		if constexpr (NamedEnum<T>) {
			if (reader.next() == JsonReader::Kind::Text) {
				value = keyFrom<T>(reader, reader.text());
				return;
			}
		}
		const std::int64_t number = reader.integer();
		if constexpr (NamedEnum<T>) {
			// While mending, a number that no member has leaves the old value. Enums without names
			// have nothing to check against and take the number as it is.
			if (reader.mendsValues() && !enumNames(value).has(number)) return;
		}
		value = static_cast<T>(number);
	} else if constexpr (std::same_as<T, std::string>) {
		if (reader.null()) {
			value.clear();
		} else {
			// Authors need not put quotes around a number.
			value = reader.next() == JsonReader::Kind::Text ? reader.text() : std::string(reader.raw());
		}
	} else if constexpr (isA<T, std::optional>) {
		if (reader.null()) {
			value.reset();
		} else {
			// Starts from a fresh value, unlike a plain record: fields the document doesn't name
			// get their defaults, not what the optional held before.
			readValue(reader, value.emplace());
		}
	} else if constexpr (OwnerLike<T>) {
		readOwned(reader, value);
	} else if constexpr (MapLike<T>) {
		if (reader.null()) return value.clear();
		reader.object([&](std::string_view name) {
			if (skipsNull<typename T::mapped_type>(reader)) return;
			reader.value([&] {
				auto key = keyFrom<typename T::key_type>(reader, name);
				// A known key has its item filled in place: if "a" holds x 1 and y 2, reading
				// {"a": {"x": 5}} leaves x 5 and y 2. A new item goes in when it is read
				// completely.
				if (const auto known = value.find(key); known != value.end()) return readValue(reader, known->second);
				typename T::mapped_type item{};
				readValue(reader, item);
				value.emplace(std::move(key), std::move(item));
			});
		});
	} else if constexpr (SetLike<T>) {
		if (reader.null()) return value.clear();
		readItems<typename T::value_type>(reader, [&](auto&& item) { value.insert(std::move(item)); });
	} else if constexpr (isFixedArray<T>) {
		std::size_t count = 0;
		// Surplus items are skipped and missing ones keep their values: for an array of two, [7]
		// sets the first and leaves the second.
		reader.array([&] { count < value.size() ? readValue(reader, value[count++]) : reader.skip(); });
	} else if constexpr (ListLike<T>) {
		// Cleared ahead of the test for null, so that null gives an empty list.
		value.clear();
		if (reader.null()) return;
		readItems<typename T::value_type>(reader, [&](auto&& item) { value.push_back(std::move(item)); });
	} else {
		classInfo<T>().read(reader, &value);
	}
}

// Copies item by item where references or records may lie within, and by plain assignment
// otherwise. A type that fits no branch, such as a std::unique_ptr to something without a form of
// its own, leaves `to` as it was.
template<class T> void copyValue(const T& from, T& to, const Copying& copying) {
	// Asked for ahead of other forms, since a reference may have to be led from the original to
	// its copy.
	if constexpr (isA<T, Ref>) {
		to = from;
		JsonForm<T>::lead(to, copying);
	} else if constexpr (HasForm<T> && requires { JsonForm<T>::copy(from, to, copying); }) {
		JsonForm<T>::copy(from, to, copying);
	} else if constexpr (ListLike<T>) {
		to.resize(from.size());
		for (std::size_t i = 0; i < from.size(); ++i) {
			// An item of std::vector<bool> can't be bound to a bool&, which the call below would
			// need.
			if constexpr (std::same_as<typename T::value_type, bool>) {
				to[i] = from[i];
			} else {
				copyValue(from[i], to[i], copying);
			}
		}
	} else if constexpr (isFixedArray<T>) {
		for (std::size_t i = 0; i < from.size(); ++i) copyValue(from[i], to[i], copying);
	} else if constexpr (Listing<T>::exists && !HasForm<T>) {
		classInfo<T>().copy(&from, &to, copying);
	} else if constexpr (std::is_copy_assignable_v<T>) {
		to = from;
	}
}

// Goes down through owners, containers and optionals to the enums and records within, and reports
// those. isKey is set for the key type of a map. A type with its own form reports nothing, as its
// insides don't stand in the document field by field.
template<class T> void tellParts(ValueParts& parts, bool isKey = false) {
	if constexpr (HasForm<T>) {
		return;
	} else if constexpr (NamedEnum<T>) {
		parts.enumeration(typeName<T>(), &enumNames(T{}), isKey);
	} else if constexpr (std::is_enum_v<T>) {
		parts.enumeration(typeName<T>(), nullptr, isKey);
	} else if constexpr (OwnerLike<T>) {
		tellParts<typename T::element_type>(parts);
	} else if constexpr (MapLike<T>) {
		tellParts<typename T::key_type>(parts, true);
		tellParts<typename T::mapped_type>(parts);
	} else if constexpr (isA<T, std::optional> || ListLike<T> || SetLike<T> || isFixedArray<T>) {
		tellParts<typename T::value_type>(parts);
	} else if constexpr (Listing<T>::exists) {
		parts.record(classInfo<T>());
	}
}

// Gives one description per type, made at the first call and kept until the program ends, so
// references to it stay valid. Each untyped pointer passed to its functions must point to exactly
// a T.
template<class T> const ValueType& valueType() {
	static const ValueType type{
	    typeName<T>(), [](JsonWriter& writer, const void* value) { writeValue(writer, *static_cast<const T*>(value)); },
	    [](JsonReader& reader, void* value) { readValue(reader, *static_cast<T*>(value)); },
	    [](const void* from, void* to, const Copying& copying) {
		    copyValue(*static_cast<const T*>(from), *static_cast<T*>(to), copying);
	    },
	    [](ValueParts& parts) { tellParts<T>(parts); }};
	return type;
}

// The name under which content refers to something: an asset's own name.
std::string referenceText(const Referent* target);

template<class T> struct JsonForm<Ref<T>> {
	static void write(JsonWriter& writer, const Ref<T>& ref) {
		const std::string text = referenceText(ref.referent());
		// A target without a name, or one that isn't an asset, is written as null and so reads
		// back as an empty reference.
		text.empty() ? writer.null() : writer.value(text);
	}
	static void read(JsonReader& reader, Ref<T>& ref) {
		// Emptied first, so that null or a refused name doesn't leave the old target behind.
		ref = Ref<T>();
		if (reader.null()) return;
		const std::string text = reader.text();
		if (!reader.resolver()) reader.refuse(joined("Nothing is known here by the name \"", text, "\""));
		try {
			ref = Ref<T>::to(reader.resolver()->find(text, typeName<T>()));
		} catch (const std::runtime_error& problem) {
			// Passes the resolver's complaint on through the reader, so an unknown name is treated
			// like any other unusable value.
			reader.refuse(problem.what());
		}
	}
	static void lead(Ref<T>& ref, const Copying& copying) {
		// A target that wasn't copied along has no copy here, and the reference stays with the
		// original.
		if (Referent* copy = copying.copyOf(ref.referent())) ref = Ref<T>::to(copy);
	}
};

// "linear", or a list of points [time, value] to pass through smoothly, or of keys [time, value, arriving, leaving].
template<> struct JsonForm<Curve> {
	static void write(JsonWriter& writer, const Curve& curve);
	static void read(JsonReader& reader, Curve& curve);
};

// Points and colours are short in content: [x, y] and "#RRGGBB".
template<class Point> struct PointForm {
	static void write(JsonWriter& writer, const Point& point) {
		writer.beginArray();
		for (const float part : parts(point)) writer.value(part);
		writer.endArray();
	}
	static void read(JsonReader& reader, Point& point) {
		auto values = parts(point);
		std::size_t count = 0;
		reader.array([&] {
			// Tested before the number is stored, which would otherwise land behind the end of the
			// array.
			if (count == values.size()) reader.refuse(joined("Expected ", values.size(), " numbers"));
			readValue(reader, values[count++]);
		});
		if constexpr (sizeof(Point) == 3 * sizeof(float)) {
			// A point with z may be given by two numbers and keeps the z it had: [1, 2] read into
			// (0, 0, 5) gives (1, 2, 5). Counting it in lets the test below pass.
			if (count == 2) values[count++] = point.z;
		}
		// The point itself is set after this test, so a list of the wrong length leaves it
		// unchanged.
		if (count != values.size()) reader.refuse(joined("Expected ", values.size(), " numbers"));
		if constexpr (sizeof(Point) == 3 * sizeof(float)) {
			point = {values[0], values[1], values[2]};
		} else if constexpr (sizeof(Point) == 2 * sizeof(float)) {
			point = {values[0], values[1]};
		} else {
			point = {values[0], values[1], values[2], values[3]};
		}
	}

private:
	static auto parts(const Point& point) {
		if constexpr (sizeof(Point) == 3 * sizeof(float)) {
			return std::array{point.x, point.y, point.z};
		} else if constexpr (sizeof(Point) == 2 * sizeof(float)) {
			return std::array{point.x, point.y};
		} else {
			return std::array{point.x, point.y, point.width, point.height};
		}
	}
};
template<> struct JsonForm<Vec2> : PointForm<Vec2> {};
template<> struct JsonForm<Vec3> : PointForm<Vec3> {};
template<> struct JsonForm<Rect> : PointForm<Rect> {};
// [left, bottom, right, top], or one number for all four.
template<> struct JsonForm<Insets> {
	static void write(JsonWriter& writer, const Insets& insets) {
		writeValue(writer, std::array{insets.left, insets.bottom, insets.right, insets.top});
	}
	static void read(JsonReader& reader, Insets& insets) {
		// Starts at zeros, so a short list leaves the rest at 0: [4, 2] gives left 4, bottom 2,
		// right 0 and top 0. A single 8 sets all four to 8.
		std::array<float, 4> values{};
		if (reader.next() == JsonReader::Kind::Number) {
			values.fill(static_cast<float>(reader.number()));
		} else {
			readValue(reader, values);
		}
		insets = {values[0], values[1], values[2], values[3]};
	}
};
template<> struct JsonForm<Color> {
	static void write(JsonWriter& writer, const Color& color) { writer.value(color.text()); }
	static void read(JsonReader& reader, Color& color) {
		const std::string text = reader.text();
		const auto parsed = Color::parse(text);
		if (!parsed) reader.refuse(joined("\"", text, "\" is no colour"));
		// Reached with a parsed text alone, so a refused one leaves the old colour.
		color = *parsed;
	}
};
template<> struct JsonForm<DateTime> {
	static void write(JsonWriter& writer, const DateTime& date) { writer.value(date.text()); }
	static void read(JsonReader& reader, DateTime& date) {
		const std::string text = reader.text();
		const auto parsed = DateTime::parse(text);
		if (!parsed) reader.refuse(joined("\"", text, "\" is no date"));
		date = *parsed;
	}
};
