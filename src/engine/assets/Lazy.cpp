/*
 * Keeps one copy of a template per name and hands out parts of its root. get() fills an empty
 * slot, made() builds nothing, forget() empties the slot so that the next get() builds anew, and
 * another() leaves the slots alone.
 */
#include "engine/assets/Lazy.h"

#include "engine/assets/Assets.h"
#include "engine/assets/FromObject.h"
#include "engine/base/Text.h"

#include <map>

namespace {
std::map<std::string, Ref<Object>> s_sceneCopies; // by the template's name

Referent* inTemplate(const std::string& name, std::string_view wantedClass) {
	// No starting object is needed, as the prefix "templates/" is answered before the climb
	// through parents.
	return FromObject({}).find(joined("templates/", name), wantedClass);
}

Ref<Object> newCopy(const std::string& name) { return copy(Ref<Object>::to(inTemplate(name, "Object"))); }

Referent* onRoot(Ref<Object> root, std::string_view wantedClass) { return FromObject(root).find(".", wantedClass); }
} // namespace

Referent* SceneCopies::get(const std::string& name, std::string_view wantedClass) {
	if (!s_sceneCopies[name]) s_sceneCopies[name] = newCopy(name);
	return made(name, wantedClass);
}

Referent* SceneCopies::made(const std::string& name, std::string_view wantedClass) {
	const Ref<Object> root = s_sceneCopies[name];
	return root ? onRoot(root, wantedClass) : nullptr;
}

Referent* SceneCopies::another(const std::string& name, std::string_view wantedClass) {
	return onRoot(newCopy(name), wantedClass);
}

void SceneCopies::forget(Ref<Object> copy) {
	for (auto& [name, root] : s_sceneCopies) {
		if (root == copy) root = {};
	}
}

std::string SceneCopies::readName(JsonReader& reader, std::string_view wantedClass) {
	if (reader.null()) return {};
	const std::string name = reader.text();
	try {
		// Without a judge, a wrong name goes unnoticed here and throws when get() comes to build
		// the copy.
		if (Assets::isJudged()) inTemplate(name, wantedClass);
	} catch (const std::runtime_error& problem) {
		reader.refuse(problem.what());
	}
	return name;
}
