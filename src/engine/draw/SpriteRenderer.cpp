/*
 * Works out a sprite's rectangle around its object and has a SpriteShape fill it.
 */
#include "engine/draw/SpriteRenderer.h"

#include "engine/scene/Object.h"

LISTED(SpriteRenderer)

Vec2 SpriteRenderer::size() const {
	if (m_mode != Mode::Plain) return m_size;
	return m_sprite ? m_sprite->bounds().size() : Vec2();
}

Rect SpriteRenderer::area() const {
	if (!m_sprite) return {};
	const Vec2 size = this->size(), pivot = m_sprite->pivot();
	// Puts the pivot at the origin: a width of 2 with pivot 0.5 runs from -1 to 1.
	return {-size.x * pivot.x, -size.y * pivot.y, size.x, size.y};
}

void SpriteRenderer::draw(Batcher& batcher) {
	if (!m_sprite) return;
	const SpriteShape shape{
	    .area = area(), .color = color(), .mode = m_mode, .unit = 1 / Sprite::unitsPerWorldUnit};
	shape.draw(batcher, *m_sprite, object()->placement());
}

