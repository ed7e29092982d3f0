/*
 * Draws a sprite, or a plain area without one, in its own colour times the control's state colour.
 */
#include "engine/interface/Image.h"

#include "engine/draw/Batcher.h"
#include "engine/scene/Object.h"

LISTED(Image)

void Image::setPicture(Picture picture) {
	auto sprite = std::make_unique<Sprite>(std::move(picture));
	// Refers to the new sprite before the next line destroys the old one.
	m_sprite = *sprite;
	m_ownSprite = std::move(sprite);
}

void Image::setNativeSize() {
	if (m_sprite) object()->setSize(m_sprite->size());
}

void Image::draw(Batcher& batcher) {
	const Affine& placement = object()->placement();
	Rect area = this->area();
	const Color color = this->color() * stateColor();
	if (color.a <= 0) return;
	const Ref<Sprite> sprite = m_stateSprite ? m_stateSprite : m_sprite;
	if (!sprite) return batcher.area(placement, area, color);
	if (m_keepsAspect) {
		const Vec2 size = sprite->size();
		// The smaller ratio fits the whole sprite in: 200 by 100 in a square of 100 becomes 100 by
		// 50.
		area = Rect::around(area.centre(), size * std::min(area.width / size.x, area.height / size.y));
	}
	SpriteShape{.area = area, .color = color, .mode = m_mode, .fill = m_fill, .amount = m_fillAmount}.draw(
	    batcher, *sprite, placement);
}
