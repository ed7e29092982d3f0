#pragma once

#include "engine/data/ClassInfo.h"
#include "engine/data/Enum.h"
#include "engine/data/ForEach.h"
#include "engine/data/Values.h"

#include <cstddef>

// FIELDS(Menu, m_parent, m_tab) at the end of a class names what the save document holds, what an author may set
// and what a copy takes over. The fields of its base class come first by themselves.
#define FIELDS(Class, ...)                                                                                             \
	friend struct ::Listing<Class>;                                                                                    \
	friend Class* nearestListed(Class*, NotFor<Class>);                                                                \
	using ListedClass = Class;                                                                                         \
	template<class> static void listFields(std::vector<Field>& list) {                                                 \
		FOR_EACH(FIELD_ENTRY, Class, __VA_ARGS__)                                                                      \
		(void)list;                                                                                                    \
	}                                                                                                                  \
	static inline const Listing<Class> s_listing{};

// Every file that includes a class makes its description anew. For a class that many include, DESCRIBED_ONCE(Label)
// after it leaves that to its own source, which says DESCRIBE(Label).
#define DESCRIBED_ONCE(Class) extern template const ClassInfo& classInfo<Class>();
#define DESCRIBE(Class) template const ClassInfo& classInfo<Class>();

// Our classes have no virtual bases, so the compiler's offset is right for them all.
#define FIELD_ENTRY(Class, field)                                                                                      \
	list.push_back({#field, offsetof(Class, field), &valueType<decltype(Class::field)>()});

// OPERATIONS(Menu, Show, Hide) names what authored content may call, with no or one argument.
#define OPERATIONS(Class, ...)                                                                                         \
	static void listOperations(std::vector<Operation>& list, Class*) { FOR_EACH(OPERATION_ENTRY, Class, __VA_ARGS__) }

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
	template<class> static void listProperties(std::vector<Field>& list, Class*) {                                     \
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
	    nullptr, nullptr};
	return type;
}

// Makes a class known to the program while it starts.
template<class T> struct Listing {
	static constexpr bool exists = requires { &T::template listFields<T>; };

	// Only a class that stands in for its base, or that content calls, is ever looked up. What others need is made
	// where they are used, so that their headers stay light.
	Listing() {
		if constexpr (hasBase() || requires { &T::listOperations; }) {
			ClassInfo::add(typeName<T>(), typeid(T), &classInfo<T>);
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
		if constexpr (requires { T::template listProperties<T>(info.properties, static_cast<T*>(nullptr)); }) {
			T::template listProperties<T>(info.properties, nullptr);
		}
		if constexpr (requires { T::listOperations(info.operations, static_cast<T*>(nullptr)); }) {
			T::listOperations(info.operations, nullptr);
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

template<class T> const ClassInfo& classInfo() {
	static const ClassInfo info = Listing<T>::describe();
	return info;
}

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
