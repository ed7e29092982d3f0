#include "engine/draw/Material.h"

namespace {
struct Property {
	std::string_view name;
	Material::Value standard;
};
using Properties = std::array<Property, Material::mostProperties>;

constexpr Properties propertiesOf(Material::Effect effect) {
	switch (effect) {
	case Material::Effect::Plain:
	case Material::Effect::Shade:
	case Material::Effect::Light:
		return {};
	case Material::Effect::Grey:
		return {{{"_Amount", {1}}}};
	case Material::Effect::Faded:
		return {{{"_Amount", {0.85f}}, {"_Color", {0.72f, 0.6f, 0.44f, 0.8f}}}};
	case Material::Effect::Glow:
		return {{{"_colorSlider", {0}}, {"_Color", {1, 0.97f, 0.85f, 1}}}};
	case Material::Effect::Shine:
		return {{{"_Seconds", {2.5f}}, {"_Color", {1, 1, 1, 0.6f}}}};
	case Material::Effect::Dissolve:
		return {{{"_Dissolve", {0}}, {"_Color", {0.95f, 0.7f, 0.2f, 1}}}};
	case Material::Effect::Cutout:
		return {{{"_ObjPos", {}}, {"_Size", {}}}};
	}
	return {};
}

int indexOf(Material::Effect effect, std::string_view property) {
	const Properties properties = propertiesOf(effect);
	for (int i = 0; i < Material::mostProperties; ++i)
		if (!property.empty() && properties[i].name == property) return i;
	return -1;
}
} // namespace

Material::Material(Effect effect) : m_effect(effect) {
	const Properties properties = propertiesOf(effect);
	for (int i = 0; i < mostProperties; ++i) m_values[i] = properties[i].standard;
}

Material::Value Material::value(std::string_view property) const {
	const int index = indexOf(m_effect, property);
	return index < 0 ? Value{} : m_values[index];
}

void Material::setValue(std::string_view property, Value value) {
	const int index = indexOf(m_effect, property);
	if (index >= 0) m_values[index] = value;
}

Color Material::color(std::string_view property) const {
	const Value parts = value(property);
	return {parts[0], parts[1], parts[2], parts[3]};
}
