#pragma once

#include "engine/base/Color.h"
#include "engine/data/Enum.h"
#include "engine/draw/Sprite.h"

class Batcher;

// How a sprite fills a rectangle: as it is, stretched between its borders, repeated, or only up to an amount.
struct SpriteShape {
	CLASS_ENUM(Mode, Plain, Sliced, Tiled, Filled)
	CLASS_ENUM(Fill, FromLeft, FromRight, FromBottom, FromTop, Round)

	Rect area;
	Color color = Color::white;
	Mode mode = Mode::Plain;
	// Size of one drawing unit within the area's space, for borders and tiles.
	float unit = 1;
	Fill fill = Fill::FromLeft;
	float amount = 1;

	void draw(Batcher& batcher, Sprite& sprite, const Affine& placement) const;
};
