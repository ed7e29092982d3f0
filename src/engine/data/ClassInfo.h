#pragma once

#include "engine/base/Ref.h"
#include "engine/data/Json.h"

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <typeindex>
#include <variant>
#include <vector>

// The class's name as it stands in the code, known even where only a declaration of the class is.
template<class T> constexpr std::string_view typeName() {
	const std::string_view function = __PRETTY_FUNCTION__;
	const auto start = function.find("T = ") + 4;
	return function.substr(start, function.find_first_of(";]", start) - start);
}

// Finds what authored text refers to, of the wanted class or one derived from it.
class Resolver {
public:
	virtual ~Resolver() = default;
	// Null for an empty text. The wanted class's own name means the nearest component of it, on the object that
	// refers to it or above. Throws std::runtime_error, saying why, when there is no such thing.
	virtual Referent* find(std::string_view text, std::string_view wantedClass) = 0;
};

// Where the references of copied things lead: into the copy, where their target was copied as well.
class Copying {
public:
	void add(const Referent& original, Referent& copy) { m_copies[&original] = &copy; }
	Referent* copyOf(const Referent* original) const {
		const auto found = m_copies.find(original);
		return found == m_copies.end() ? nullptr : found->second;
	}

private:
	std::map<const Referent*, Referent*> m_copies;
};

class ClassInfo;
class EnumNames;

// Is told what stands in the values of a type, for whoever lists what documents hang on.
class ValueParts {
public:
	virtual ~ValueParts() = default;
	virtual void record(const ClassInfo& declared) = 0;
	// Numbers stand for its members, or names where they are the keys of a map. Null when it has no names.
	virtual void enumeration(std::string_view type, const EnumNames* names, bool isKey) = 0;
};

// What can be done with the values of one type, told apart from where they stand.
struct ValueType {
	std::string_view name;
	void (*write)(JsonWriter&, const void*);
	void (*read)(JsonReader&, void*);
	void (*copy)(const void* from, void* to, const Copying&);
	void (*tellParts)(ValueParts&);
};

struct Field {
	std::string_view name;
	std::size_t offset;
	const ValueType* type;
};

// What content passes to an operation that it calls: nothing, or one value.
using Argument = std::variant<std::monostate, bool, double, std::string, Ref<Referent>>;

struct Operation {
	std::string_view name;
	std::string_view refersTo; // the class of its argument, where that is a reference
	std::function<void(void* self, const Argument&)> call;
};

// What the program knows of a class at run time: its name, its base, its fields and its operations.
class ClassInfo {
public:
	std::string_view name;
	std::string savedName; // with its namespace, as type entries of the save document write it
	const ClassInfo* base = nullptr;
	std::vector<Field> fields;     // the base's come first
	std::vector<Field> properties; // written after the fields, never read
	std::vector<Operation> operations;
	std::function<void*()> create; // empty for classes that can't be made without arguments
	void* (*self)(Referent*) = nullptr;
	Referent* (*referent)(void*) = nullptr;
	void (*mendOwn)(void*) = nullptr; // the mend() that the class itself declares, if any

	const Field* field(std::string_view name) const;
	const Operation* operation(std::string_view name) const;
	bool is(std::string_view className) const;

	// Writes and reads the members, without brackets.
	void write(JsonWriter& writer, const void* object) const;
	void read(JsonReader& reader, void* object) const;
	// Reads one member that is already named; unknown ones are passed over.
	void readMember(JsonReader& reader, void* object, std::string_view name, std::size_t& expected) const;
	// Lets an object that has just been read mend its values, its base class first.
	void mend(void* object) const;
	void copy(const void* from, void* to, const Copying& copying) const;

	// Every class with a list of fields is known by its name and by the class of a live object.
	static const ClassInfo* find(std::string_view name);
	static const ClassInfo* findSaved(std::string_view savedName);
	static const ClassInfo* of(const std::type_info& type);
	static const ClassInfo& of(const Referent& object) { return *of(typeid(object)); }
	static std::vector<const ClassInfo*> all();

	using Source = const ClassInfo& (*)();
	static void add(std::string_view name, std::type_index type, Source source);
};
