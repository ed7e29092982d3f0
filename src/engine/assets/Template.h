#pragma once

#include "engine/assets/Asset.h"
#include "engine/scene/Object.h"

// A tree of objects that authors laid out, to be copied into the scene. The original never runs.
class Template : public Asset {
public:
	Ref<Object> object() const { return m_object; }

	void read(std::string_view content) override;

private:
	struct Part; // a component and the text of its fields, read once the whole tree stands
	void readObject(JsonReader& reader, Object& object, std::vector<Part>& parts);
	void readComponent(JsonReader& reader, Object& object, std::vector<Part>& parts);

	Ref<Object> m_object;

	FIELDS(Template)
};
