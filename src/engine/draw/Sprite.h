#pragma once

#include "engine/assets/Asset.h"
#include "engine/draw/Atlas.h"
#include "engine/draw/Vector.h"

class Batcher;

// A picture that can be shown: a vector drawing, drawn anew at the size at which it is seen, or pixels made
// while the game runs. It costs next to nothing until it is first shown.
class Sprite : public Asset {
public:
	// How many of the drawing's units make one unit of the world.
	static constexpr float unitsPerWorldUnit = 100;

	struct Border {
		float left = 0, bottom = 0, right = 0, top = 0;
		friend bool operator==(const Border&, const Border&) = default;
	};

	explicit Sprite(std::string svg);
	explicit Sprite(Picture picture);

	// In the drawing's units, which are a canvas's units.
	Vec2 size() const;
	// The point that lies where its object is, in parts of the size from the lower left.
	Vec2 pivot() const { return m_pivot; }
	void setPivot(Vec2 pivot) { m_pivot = pivot; }
	// The edges that keep their size when the sprite is stretched as a panel.
	Border border() const { return m_border; }
	void setBorder(Border border) { m_border = border; }
	// Where it lies around its object, in units of the world.
	Rect bounds() const;

	// The sprite on the graphics card, sharp at the given pixels per drawing unit. Its page is 0 when the drawing
	// is damaged.
	const Spot& spot(Atlas& atlas, float pixelsPerUnit);

private:
	Vector m_drawing;
	Picture m_picture;
	Vec2 m_pivot{0.5f, 0.5f};
	Border m_border;
	Spot m_spot;
	float m_scale = 0; // at which the spot was drawn
	bool m_damaged = false;
};
