#pragma once

#include "engine/draw/Layers.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/Visual.h"

class Batcher;

// Opens a window of a sprite's shape to the graphics that show only inside a mask.
class SpriteMask : public Visual {
public:
	void setSprite(Ref<Sprite> sprite) { m_sprite = sprite; }
	// The sorting layers it works on, from the backmost to the foremost; inherited ones stand for all.
	void setLayers(SortingLayer back, SortingLayer front);
	bool worksOn(SortingLayer layer) const;

	void surround(Surroundings& surroundings) override;
	void draw(Batcher& batcher) const;

private:
	Ref<Sprite> m_sprite;
	SortingLayer m_backLayer = SortingLayer::Inherited, m_frontLayer = SortingLayer::Inherited;

	FIELDS(SpriteMask, m_sprite, m_backLayer, m_frontLayer)
};
