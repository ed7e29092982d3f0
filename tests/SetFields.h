#pragma once

#include "engine/assets/FromObject.h"

// Sets fields of a component as a template does: setFields(*slider, R"({"m_hasWholeSteps": true})").
inline void setFields(Component& component, std::string_view fields) {
	FromObject resolver(component.object());
	JsonReader reader(fields, &resolver);
	const ClassInfo& info = ClassInfo::of(component);
	info.read(reader, info.self(&component));
}
