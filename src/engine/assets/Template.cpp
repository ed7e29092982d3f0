/*
 * Builds a tree of objects from JSON in two passes. readObject makes the objects and adds their
 * components, but lays each component's fields aside as unread text; read then fills them in, when
 * the whole tree stands. That lets a field refer to an object or component written further down.
 */
#include "engine/assets/Template.h"

#include "engine/assets/Assets.h"
#include "engine/assets/FromObject.h"
#include "engine/draw/Layers.h"
#include "engine/scene/World.h"

LISTED(Template)

namespace {
template<std::size_t count> std::array<float, count> numbers(JsonReader& reader) {
	std::array<float, count> values{};
	readValue(reader, values);
	return values;
}
} // namespace

struct Template::Part {
	Ref<Component> component;
	// A view into the content given to read(), so parts must not outlive that call.
	std::string_view fields;
};

void Template::read(std::string_view content) {
	m_object = Object::make(name(), World::templates());
	std::vector<Part> parts;
	JsonReader reader = Assets::reader(content, Assets::resolver());
	readObject(reader, *m_object, parts);
	for (const Part& part : parts) {
		// Each component resolves paths from its own object, so the same text may lead elsewhere
		// in another part of the tree.
		FromObject resolver(part.component->object());
		JsonReader fields = Assets::reader(part.fields, resolver, content);
		const ClassInfo& info = ClassInfo::of(*part.component);
		info.read(fields, info.self(part.component.get()));
	}
}

void Template::readObject(JsonReader& reader, Object& object, std::vector<Part>& parts) {
	reader.object([&](std::string_view key) {
		if (key == "name") {
			object.setName(reader.text());
		} else if (key == "at") {
			const auto [x, y, z] = numbers<3>(reader);
			object.setLocalPosition({x, y, z});
		} else if (key == "turn") {
			const auto [x, y, z] = numbers<3>(reader);
			object.setLocalAngles({x, y, z});
		} else if (key == "scale") {
			const auto [x, y, z] = numbers<3>(reader);
			object.setLocalScale({x, y, z});
		} else if (key == "anchors") {
			const auto [minX, minY, maxX, maxY] = numbers<4>(reader);
			// Here and under "frame", since a template may give either one without the other.
			object.addRect();
			object.setAnchors({minX, minY}, {maxX, maxY});
		} else if (key == "frame") { // after the anchors: pivot, anchored position, difference in size
			const auto [pivotX, pivotY, x, y, width, height] = numbers<6>(reader);
			object.addRect();
			object.setPivot({pivotX, pivotY});
			object.setAnchoredPosition({x, y});
			object.setSizeDelta({width, height});
		} else if (key == "active") {
			object.setActive(reader.boolean());
		} else if (key == "layer") {
			reader.value([&] {
				const std::string layer = reader.text();
				if (renderLayer(layer) < 0) reader.refuse(joined("There is no layer \"", layer, "\""));
				object.setLayer(renderLayer(layer));
			});
		} else if (key == "components") {
			reader.array([&] { reader.value([&] { readComponent(reader, object, parts); }); });
		} else if (key == "children") {
			// Each child is made under its parent without a name and takes one from its own "name"
			// key, at whatever depth.
			reader.array([&] { readObject(reader, *Object::make({}, object), parts); });
		} else {
			reader.skip();
		}
	});
}

void Template::readComponent(JsonReader& reader, Object& object, std::vector<Part>& parts) {
	reader.object([&](std::string_view name) {
		const ClassInfo* info = ClassInfo::find(name);
		if (!info) reader.refuse(joined("There is no component ", name));
		// Added at once, with its fields still to come, so that others can find it in the second
		// pass.
		const Ref<Component> component = object.add(*info);
		parts.push_back({component, reader.raw()});
	});
}
