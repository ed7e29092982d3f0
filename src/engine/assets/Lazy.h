#pragma once

#include "engine/scene/Object.h"

#include <string>

// The copies that lazy references have made: one of each template, at the top of the present scene.
class SceneCopies {
public:
	// A component of the scene's copy of a template, which is made if need be. Throws when there is no such thing.
	static Referent* get(const std::string& name, std::string_view wantedClass);
	// The same without making anything: null while the scene has no copy.
	static Referent* made(const std::string& name, std::string_view wantedClass);
	// A component of a new copy that nobody else gets.
	static Referent* another(const std::string& name, std::string_view wantedClass);
	// The next to ask gets a new copy, since this one is on its way out.
	static void forget(Ref<Object> copy);

	// Reads a template's name. Only while content is packed is the template looked at.
	static std::string readName(JsonReader& reader, std::string_view wantedClass);
};

// A field that names a template with a component of class T on its root, as in `m_popup: ExitPopup`. The template is
// neither read nor built until the reference is first followed. All references to one template lead to the same copy,
// which ends with its scene.
template<class T> class Lazy {
public:
	Lazy() = default;
	explicit Lazy(std::string name) : m_name(std::move(name)) {}

	bool isSet() const { return !m_name.empty(); }
	Ref<T> get() const { return Ref<T>::to(SceneCopies::get(m_name, typeName<T>())); }
	Ref<T> operator->() const { return get(); }
	// Empty while nobody has asked for it.
	Ref<T> ifMade() const { return Ref<T>::to(SceneCopies::made(m_name, typeName<T>())); }
	// A copy of the caller's own, where there may be several at once.
	Ref<T> another() const { return Ref<T>::to(SceneCopies::another(m_name, typeName<T>())); }

private:
	friend struct JsonForm<Lazy>;
	std::string m_name;
};

// The template that bears the class's name, for code that has no field for it: `lazy<SystemMenu>()->Show()`.
template<class T> Lazy<T> lazy() { return Lazy<T>(std::string(typeName<T>())); }

template<class T> struct JsonForm<Lazy<T>> {
	static void write(JsonWriter& writer, const Lazy<T>& lazy) { writeValue(writer, lazy.m_name); }
	static void read(JsonReader& reader, Lazy<T>& lazy) { lazy.m_name = SceneCopies::readName(reader, typeName<T>()); }
};
