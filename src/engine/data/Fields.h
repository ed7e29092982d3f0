#pragma once

#include "engine/data/ClassInfo.h"
#include "engine/data/Enum.h"
#include "engine/data/ForEach.h"
#include "engine/data/Mend.h"
#include "engine/data/Values.h"

#include <cstddef>

// FIELDS(Menu, m_parent, m_tab) at the end of a class names what the save document holds, what an author may set
// and what a copy takes over. The fields of its base class come first by themselves. A saved record whose
// values have bounds also declares a mend(): see Mend.h.
#define FIELDS(Class, ...)                                                                                             \
	friend struct ::Listing<Class>;                                                                                    \
	friend Class* nearestListed(Class*, NotFor<Class>);                                                                \
	using ListedClass = Class;                                                                                         \
	static const ClassInfo& listedInfo();                                                                              \
	template<class> static void listFields(std::vector<Field>& list) {                                                 \
		FOR_EACH(FIELD_ENTRY, Class, __VA_ARGS__)                                                                      \
		(void)list;                                                                                                    \
	}

// LISTED(Menu) in the class's .cpp makes it known to content. Every class with operations needs it, and every one
// whose base has fields, such as components and assets; so all that follows from their lists is compiled once.
#define LISTED(Class)                                                                                                  \
	const ClassInfo& Class::listedInfo() {                                                                             \
		static const ClassInfo info = Listing<Class>::describe();                                                      \
		return info;                                                                                                   \
	}                                                                                                                  \
	[[maybe_unused]] static const Listing<Class> LISTED_HERE(__COUNTER__);
#define LISTED_HERE(count) LISTED_JOIN(s_listed, count)
#define LISTED_JOIN(a, b) a##b

// A renamed member keeps its old name in documents: FIELDS(Purse, m_gold, SAVED_AS(m_rubies, _gems)).
#define SAVED_AS(member, savedName) (member, #savedName)

// Takes the member and name that come first: those of SAVED_AS, or the member itself under its own name.
#define FIELD_ENTRY(Class, field) FIELD_ENTRY_OF(Class, FIELD_SAVED_AS field, field, #field, )
#define FIELD_SAVED_AS(member, name) , member, name
#define FIELD_ENTRY_OF(...) FIELD_NAMED(__VA_ARGS__)
// Our classes have no virtual bases, so the compiler's offset is right for them all.
#define FIELD_NAMED(Class, passedOver, member, name, ...)                                                              \
	list.push_back({name, offsetof(Class, member), &valueType<decltype(Class::member)>()});

// OPERATIONS(Menu, Show, Hide) names what authored content may call, with no or one argument.
#define OPERATIONS(Class, ...)                                                                                         \
	template<class> static void listOperations(std::vector<Operation>& list, ForClass<Class>) {                        \
		FOR_EACH(OPERATION_ENTRY, Class, __VA_ARGS__)                                                                  \
	}

#define OPERATION_ENTRY(Class, operation)                                                                              \
	list.push_back(makeOperation<Class>(                                                                               \
	    #operation,                                                                                                    \
	    [](auto& self, const auto&... argument) -> decltype(self.operation(argument...)) {                             \
		    return self.operation(argument...);                                                                        \
	    },                                                                                                             \
	    [](auto* self) -> decltype(&std::remove_pointer_t<decltype(self)>::operation) {                                \
		    return &std::remove_pointer_t<decltype(self)>::operation;                                                  \
	    }));

// PROPERTIES(Player, GemsReceivedArray) names what a saved document shows besides its fields: read through the
// function of that name, and never read back.
#define PROPERTIES(Class, ...)                                                                                         \
	template<class> static void listProperties(std::vector<Field>& list, ForClass<Class>) {                            \
		FOR_EACH(PROPERTY_ENTRY, Class, __VA_ARGS__)                                                                   \
	}

#define PROPERTY_ENTRY(Class, property)                                                                                \
	list.push_back({#property, 0, &propertyType<Class, [](const Class& self) { return self.property(); }>()});

// Fits in the place of any class but one's own: so nearestListed(Derived*) finds the closest base with a list.
struct AnyClass {};
template<class T> struct ForClass {};
template<class T> struct NotFor {
	template<class Other>
	requires(!std::same_as<Other, T>) NotFor(ForClass<Other>) {}
};
void* nearestListed(void*, AnyClass);

template<class T> const ClassInfo& classInfo();

template<class Class, auto read> const ValueType& propertyType() {
	static const ValueType type{
	    "", [](JsonWriter& writer, const void* self) { writeValue(writer, read(*static_cast<const Class*>(self))); },
	    nullptr, nullptr, nullptr};
	return type;
}

// Makes a class known to the program while it starts.
template<class T> struct Listing {
	static constexpr bool exists = requires { &T::template listFields<T>; };

	Listing() { ClassInfo::add(typeName<T>(), typeid(T), &T::listedInfo); }

	// Records without a base are only needed where they are read and written, and described there.
	static constexpr bool isLookedUp() {
		return hasBase() || requires(std::vector<Operation> & list) {
			T::template listOperations<T>(list, ForClass<T>{});
		};
	}
	static const ClassInfo& info() {
		if constexpr (isLookedUp()) {
			return T::listedInfo();
		} else {
			static const ClassInfo info = describe();
			return info;
		}
	}

	static ClassInfo describe() {
		ClassInfo info;
		info.name = typeName<T>();
		info.savedName = savedName();
		if constexpr (hasBase()) {
			using Base = std::remove_pointer_t<decltype(nearestListed(static_cast<T*>(nullptr), ForClass<T>{}))>;
			info.base = &classInfo<Base>();
			info.fields = info.base->fields;
			info.properties = info.base->properties;
		}
		T::template listFields<T>(info.fields);
		if constexpr (requires { T::template listProperties<T>(info.properties, ForClass<T>{}); }) {
			T::template listProperties<T>(info.properties, {});
		}
		if constexpr (requires { T::template listOperations<T>(info.operations, ForClass<T>{}); }) {
			T::template listOperations<T>(info.operations, {});
		}
		if constexpr (requires { requires std::same_as<decltype(&T::mend), void (T::*)()>; }) {
			info.mendOwn = [](void* object) { static_cast<T*>(object)->mend(); };
		}
		if constexpr (std::is_default_constructible_v<T>) {
			info.create = [] { return static_cast<void*>(new T()); };
		}
		if constexpr (std::derived_from<T, Referent>) {
			info.self = [](Referent* object) { return static_cast<void*>(static_cast<T*>(object)); };
			info.referent = [](void* object) -> Referent* { return static_cast<T*>(object); };
		}
		return info;
	}

private:
	static constexpr bool hasBase() {
		return requires { nearestListed(static_cast<T*>(nullptr), ForClass<T>{}); };
	}
	static std::string savedName() {
		std::string name(typeName<T>());
		for (auto at = name.find("::"); at != name.npos; at = name.find("::")) name.replace(at, 2, ".");
		return name;
	}
};

template<class T> const ClassInfo& classInfo() { return Listing<T>::info(); }

// An argument as the operation's parameter wants it.
template<class Parameter> Parameter argumentAs(const Argument& argument) {
	const auto converted = [](const auto& value) -> Parameter {
		using Value = std::decay_t<decltype(value)>;
		if constexpr (std::same_as<Value, std::monostate>) {
			throw std::runtime_error("this operation needs an argument");
		} else if constexpr (isA<Value, Ref> && isA<Parameter, Ref>) {
			return Parameter::to(value.get());
		} else if constexpr (isA<Value, Ref> || isA<Parameter, Ref>) {
			throw std::runtime_error("this operation doesn't take such an argument");
		} else if constexpr (std::same_as<Parameter, std::string>) {
			return joined(value);
		} else {
			JsonWriter writer;
			writer.value(value);
			JsonReader reader(writer.text());
			Parameter parameter{};
			readValue(reader, parameter);
			return parameter;
		}
	};
	return std::visit(converted, argument);
}

template<class T> constexpr std::string_view referredClass(Ref<T>*) { return typeName<T>(); }
constexpr std::string_view referredClass(void*) { return {}; }

template<class> struct ParameterOf;
template<class Result, class Class, class Parameter> struct ParameterOf<Result (Class::*)(Parameter)> {
	using type = std::decay_t<Parameter>;
};
template<class Result, class Class, class Parameter> struct ParameterOf<Result (Class::*)(Parameter) const> {
	using type = std::decay_t<Parameter>;
};

// The class of the argument that an operation takes, where it takes a reference.
template<class Pointer, class Class> constexpr std::string_view argumentClass() {
	if constexpr (std::invocable<Pointer, Class*>) {
		using Member = std::invoke_result_t<Pointer, Class*>;
		if constexpr (requires { typename ParameterOf<Member>::type; }) {
			return referredClass(static_cast<typename ParameterOf<Member>::type*>(nullptr));
		}
	}
	return {};
}

// The call is chosen by the operation's parameter; where a name stands for several, by the kind of argument.
template<class Class, class Call, class Pointer> Operation makeOperation(std::string_view name, Call call, Pointer) {
	return {name, argumentClass<Pointer, Class>(), [call](void* object, const Argument& argument) {
		        Class& self = *static_cast<Class*>(object);
		        if constexpr (std::invocable<Call, Class&>) {
			        if (std::holds_alternative<std::monostate>(argument)) return void(call(self));
		        }
		        if constexpr (std::invocable<Pointer, Class*>) {
			        using Member = std::invoke_result_t<Pointer, Class*>;
			        if constexpr (requires { typename ParameterOf<Member>::type; }) {
				        call(self, argumentAs<typename ParameterOf<Member>::type>(argument));
			        } else if constexpr (std::invocable<Call, Class&>) {
				        call(self); // whoever calls may have something to tell that this operation doesn't need
			        } else {
				        throw std::runtime_error("this operation takes more than one argument");
			        }
		        } else {
			        if constexpr (std::invocable<Call, Class&, bool>) {
				        if (const auto* value = std::get_if<bool>(&argument)) return void(call(self, *value));
			        }
			        if constexpr (std::invocable<Call, Class&, int>) {
				        if (const auto* value = std::get_if<double>(&argument))
					        return void(call(self, static_cast<int>(*value)));
			        }
			        if constexpr (std::invocable<Call, Class&, std::string>) {
				        if (const auto* value = std::get_if<std::string>(&argument)) return void(call(self, *value));
			        }
			        throw std::runtime_error("this operation doesn't take such an argument");
		        }
	        }};
}
