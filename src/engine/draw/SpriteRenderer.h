#pragma once

#include "engine/draw/Graphic.h"
#include "engine/draw/SpriteShape.h"

// A sprite in the world, around its object.
class SpriteRenderer : public Graphic {
public:
	using Mode = SpriteShape::Mode;

	// None shows nothing.
	Ref<Sprite> sprite() const { return m_sprite; }
	void setSprite(Ref<Sprite> sprite) { m_sprite = sprite; }
	void setMode(Mode mode) { m_mode = mode; }
	// In units of the world; the sprite's own size while it is drawn plainly.
	Vec2 size() const;
	void setSize(Vec2 size) { m_size = size; }

	void draw(Batcher& batcher) override;
	Rect area() const override;

private:
	Ref<Sprite> m_sprite;
	Mode m_mode = Mode::Plain;
	Vec2 m_size{1, 1};

	FIELDS(SpriteRenderer, m_sprite, m_mode, m_size)
	OPERATIONS(SpriteRenderer, setSprite)
};
