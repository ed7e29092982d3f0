#pragma once

#include "engine/scene/Object.h"

// Finds what authored text refers to, seen from an object: another one by its path, from here or from further up; one
// of its components; an asset or a template. A class's own name means the nearest component of that class.
class FromObject : public Resolver {
public:
	explicit FromObject(Ref<Object> object) : m_object(object) {}
	Referent* find(std::string_view text, std::string_view wantedClass) override;

private:
	Ref<Object> m_object;
};
