#pragma once

#include "engine/assets/Asset.h"
#include "engine/base/Color.h"
#include "engine/data/Fields.h"

#include <array>
#include <map>
#include <string>
#include <string_view>

class Sprite;

// A named way to draw: a small shader and its properties. Materials are shared: a property that is set on one
// shows on everything drawn with it.
class Material : public Asset {
public:
	CLASS_ENUM(Effect, Plain,
	           Grey,     // without colour, by "_Amount"
	           Faded,    // a pale shape of "_Color", by "_Amount"
	           Glow,     // turns into light of "_Color", by "_colorSlider"
	           Shine,    // a gleam of "_Color" passes over all but dark outlines, each "_Seconds"
	           Dissolve, // eaten away by "_Dissolve", with a rim of "_Color"
	           Cutout,   // open from "_ObjPos", its lower left corner, by "_Size", both in parts of the screen
	           Light,    // brightens what lies behind
	           Shade     // darkens what lies behind, as coloured glass does
	)
	// Up to four numbers, or a colour.
	using Value = std::array<float, 4>;
	static constexpr int mostProperties = 2;

	explicit Material(Effect effect = Effect::Plain) : m_effect(effect) {}

	Effect effect() const { return m_effect; }
	// A property that was never set has its effect's own value.
	Value value(std::string_view property) const;
	void setValue(std::string_view property, Value value);
	void setNumber(std::string_view property, float number) { setValue(property, {number, 0, 0, 0}); }
	void setColor(std::string_view property, Color color) { setValue(property, {color.r, color.g, color.b, color.a}); }
	// What the effect's shader works with.
	std::array<Value, mostProperties> values() const;

	// What particles of this material look like, where it says so.
	Ref<Sprite> sprite() const { return m_sprite; }
	void setSprite(Ref<Sprite> sprite) { m_sprite = sprite; }

private:
	Effect m_effect;
	std::map<std::string, Value, std::less<>> m_properties;
	Ref<Sprite> m_sprite;

	FIELDS(Material, m_effect, m_properties, m_sprite)
};
