/*
 * Resolves a reference in authored text by trying, in turn, assets, templates and the objects
 * around the starting one. An empty text gives null; one that leads nowhere throws.
 */
#include "engine/assets/FromObject.h"

#include "engine/assets/Assets.h"
#include "engine/assets/Template.h"

namespace {
Referent* partOf(Object& object, std::string_view wantedClass) {
	if (wantedClass == "Object") return &object;
	for (const Ref<Component>& component : object.components()) {
		if (ClassInfo::of(*component).is(wantedClass)) return component.get();
	}
	return nullptr;
}
} // namespace

Referent* FromObject::find(std::string_view text, std::string_view wantedClass) {
	static constexpr std::string_view templates = "templates/";
	if (text.empty()) return nullptr;
	if (Assets::holds(wantedClass)) return Assets::resolver().find(text, wantedClass);
	if (text.starts_with(templates)) {
		const std::string name(text.substr(templates.size()));
		const auto* found = static_cast<Template*>(Assets::resolver().find(name, "Template"));
		if (Referent* part = partOf(*found->object(), wantedClass)) return part;
		throw std::runtime_error(joined("The template \"", name, "\" has no ", wantedClass));
	}
	// Climbs from the object to its parents. At each step, a text equal to the wanted class first
	// tries the object's own components; an object found by path that lacks the wanted part
	// doesn't end the climb.
	for (Ref<Object> from = m_object; from; from = from->parent()) {
		Referent* nearest = text == wantedClass ? partOf(*from, wantedClass) : nullptr;
		if (nearest) return nearest;
		const Ref<Object> found = from->find(text);
		if (Referent* part = found ? partOf(*found, wantedClass) : nullptr) return part;
	}
	throw std::runtime_error(joined("There is no ", wantedClass, " at \"", text, "\""));
}
