/*
 * Adds itself to the surroundings as a mask, and draws its sprite's shape at its object when
 * asked.
 */
#include "engine/draw/SpriteMask.h"

#include "engine/draw/DrawOrder.h"
#include "engine/draw/SpriteShape.h"
#include "engine/scene/Object.h"

LISTED(SpriteMask)

void SpriteMask::setLayers(SortingLayer back, SortingLayer front) {
	m_backLayer = back;
	m_frontLayer = front;
}

// Both ends are included. An inherited front layer sets no upper limit.
bool SpriteMask::worksOn(SortingLayer layer) const {
	return layer >= m_backLayer && (m_frontLayer == SortingLayer::Inherited || layer <= m_frontLayer);
}

void SpriteMask::surround(Surroundings& surroundings) { surroundings.addMask(*this); }

void SpriteMask::draw(Batcher& batcher) const {
	if (m_sprite) SpriteShape{.area = m_sprite->bounds()}.draw(batcher, *m_sprite, object()->placement());
}

