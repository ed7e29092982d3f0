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
	bool flipX() const { return m_flipX; }
	void setFlipX(bool flip) { m_flipX = flip; }
	bool flipY() const { return m_flipY; }
	void setFlipY(bool flip) { m_flipY = flip; }
	Mode mode() const { return m_mode; }
	void setMode(Mode mode) { m_mode = mode; }
	// In units of the world; the sprite's own size while it is drawn plainly.
	Vec2 size() const;
	void setSize(Vec2 size) { m_size = size; }

	void draw(Batcher& batcher) override;
	Rect area() const override;

private:
	Ref<Sprite> m_sprite;
	bool m_flipX = false, m_flipY = false;
	Mode m_mode = Mode::Plain;
	Vec2 m_size{1, 1};

	FIELDS(SpriteRenderer, m_sprite, m_flipX, m_flipY, m_mode, m_size)
	OPERATIONS(SpriteRenderer, setSprite, setFlipX, setFlipY)
};
