#pragma once

#include "engine/assets/Asset.h"
#include "engine/base/Color.h"

#include <array>
#include <string>
#include <string_view>
#include <vector>

// A named way to draw: a small shader and its properties. Materials are shared: a property that is set on one
// shows on everything drawn with it.
class Material : public Asset {
public:
	enum class Effect { Plain, Grey, Faded, Glow, Shine, Dissolve, Cutout };
	using Value = std::array<float, 4>;

	explicit Material(Effect effect = Effect::Plain);

	Effect effect() const { return m_effect; }
	// A property that was never set has its effect's own value; one that the effect doesn't know is kept and
	// changes nothing.
	float number(std::string_view property) const { return value(property)[0]; }
	void setNumber(std::string_view property, float number) { setValue(property, {number, 0, 0, 0}); }
	Color color(std::string_view property) const;
	void setColor(std::string_view property, Color color);
	Value value(std::string_view property) const;
	void setValue(std::string_view property, Value value);

private:
	struct Property {
		std::string name;
		Value value{};
	};

	Effect m_effect;
	std::vector<Property> m_properties;
};
