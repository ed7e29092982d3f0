/*
 * Gives every effect a short table of shader properties with standard values, which a material can
 * override by name. A lookup tries what was set on the material, then the effect's table, and ends
 * in zeros. The shader's input is gathered through the same lookup, in the table's order, so
 * reordering a table would swap what the shader gets.
 */
#include "engine/draw/Material.h"

LISTED(Material)

namespace {
struct Property {
	std::string_view name;
	Material::Value standard;
};
using Properties = std::array<Property, Material::mostProperties>;

// In the order in which the effect's shader knows them.
constexpr Properties propertiesOf(Material::Effect effect) {
	using Effect = Material::Effect;
	switch (effect) {
	case Effect::Grey:
		return {{{"_Amount", {1}}}};
	case Effect::Faded:
		return {{{"_Amount", {0.85f}}, {"_Color", {0.72f, 0.6f, 0.44f, 0.8f}}}};
	case Effect::Glow:
		return {{{"_colorSlider", {0}}, {"_Color", {1, 0.97f, 0.85f, 1}}}};
	case Effect::Shine:
		return {{{"_Seconds", {2.5f}}, {"_Color", {1, 1, 1, 0.6f}}}};
	case Effect::Dissolve:
		return {{{"_Dissolve", {0}}, {"_Color", {0.95f, 0.7f, 0.2f, 1}}}};
	case Effect::Cutout:
		return {{{"_ObjPos", {}}, {"_Size", {}}}};
	case Effect::Plain:
	case Effect::Light:
	case Effect::Shade:
		break;
	}
	return {};
}
} // namespace

Material::Value Material::value(std::string_view property) const {
	if (const auto set = m_properties.find(property); set != m_properties.end()) return set->second;
	for (const auto& [name, standard] : propertiesOf(m_effect))
		if (name == property) return standard;
	return {};
}

void Material::setValue(std::string_view property, Value value) { m_properties[std::string(property)] = value; }

std::array<Material::Value, Material::mostProperties> Material::values() const {
	// Grey fills just one slot: the other has no name, and unless something was set under an empty
	// name it yields zeros.
	const Properties properties = propertiesOf(m_effect);
	return {value(properties[0].name), value(properties[1].name)};
}

