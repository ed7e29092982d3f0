#pragma once

#include "engine/assets/Asset.h"
#include "engine/base/Color.h"

#include <array>
#include <string_view>

// A named way to draw: a small shader and its properties. Materials are shared: a property that is set on one
// shows on everything drawn with it.
class Material : public Asset {
public:
	enum class Effect {
		Plain,
		Grey,     // without colour, by "_Amount"
		Faded,    // a pale shape of "_Color", by "_Amount"
		Glow,     // turns into light of "_Color", by "_colorSlider"
		Shine,    // a band of "_Color" passes over it, each "_Seconds"
		Dissolve, // eaten away by "_Dissolve", with a rim of "_Color"
		Cutout,   // open from "_ObjPos", its lower left corner, by "_Size", both in parts of the screen
		Light,    // brightens what lies behind
		Shade,    // darkens what lies behind, as coloured glass does
	};
	using Value = std::array<float, 4>;
	static constexpr int mostProperties = 2;
	using Values = std::array<Value, mostProperties>;

	explicit Material(Effect effect = Effect::Plain);

	Effect effect() const { return m_effect; }
	// A property that the effect doesn't have reads as 0; setting it does nothing.
	Value value(std::string_view property) const;
	void setValue(std::string_view property, Value value);
	float number(std::string_view property) const { return value(property)[0]; }
	void setNumber(std::string_view property, float number) { setValue(property, {number, 0, 0, 0}); }
	Color color(std::string_view property) const;
	void setColor(std::string_view property, Color color) { setValue(property, {color.r, color.g, color.b, color.a}); }

	// In the order in which the effect's shader knows them.
	const Values& values() const { return m_values; }

private:
	Effect m_effect;
	Values m_values;
};
