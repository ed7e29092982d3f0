#pragma once

#include "engine/assets/Asset.h"
#include "engine/draw/Atlas.h"
#include "engine/draw/Drawing.h"

// A picture that can be shown: a vector drawing, drawn as sharp as it is seen, or pixels made while the game
// runs. It costs next to nothing until it is first shown.
class Sprite : public Asset {
public:
	// How many of the drawing's units make one unit of the world.
	static constexpr float unitsPerWorldUnit = 100;

	explicit Sprite(std::string svg);
	explicit Sprite(Picture picture);

	// In the drawing's units, which are a canvas's units.
	Vec2 size() const { return m_size; }
	// The point that lies where its object is, in parts of the size from the lower left.
	Vec2 pivot() const { return m_pivot; }
	void setPivot(Vec2 pivot) { m_pivot = pivot; }
	// The edges that keep their size when the sprite is stretched as a panel.
	Insets border() const { return m_border; }
	void setBorder(Insets border) { m_border = border; }
	// Where it lies around its object, in units of the world.
	Rect bounds() const;

	// Its pixels, so many to a unit of the drawing.
	Picture draw(float scale) const;

	// The sprite on the graphics card, sharp at the given pixels per drawing unit. A damaged drawing is nowhere.
	Spot spot(Atlas& atlas, float pixelsPerUnit);

private:
	struct Copy {
		float scale;
		Spot spot;
	};

	Drawing m_drawing;
	Picture m_picture;
	Vec2 m_size;
	Vec2 m_pivot{0.5f, 0.5f};
	Insets m_border;
	// What was drawn so far, at several sizes when it is seen so.
	std::vector<Copy> m_copies;
	float m_detail = 0;
	bool m_damaged = false;
};
