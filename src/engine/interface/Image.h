#pragma once

#include "engine/draw/SpriteShape.h"
#include "engine/interface/RectGraphic.h"

#include <memory>

// A picture, or a plain area of its colour, in the interface.
class Image : public RectGraphic {
public:
	using Mode = SpriteShape::Mode;
	using Fill = SpriteShape::Fill;

	Image() : RectGraphic(true) {}

	// None leaves a plain area.
	Ref<Sprite> sprite() const { return m_sprite; }
	void setSprite(Ref<Sprite> sprite) { m_sprite = sprite; }
	// Shows a picture that was made while the game runs, and keeps it.
	void setPicture(Picture picture);
	Mode mode() const { return m_mode; }
	void setMode(Mode mode) { m_mode = mode; }
	// The part that a filled one shows, from 0 to 1.
	void setFillAmount(float amount) { m_fillAmount = clamp01(amount); }
	bool keepsAspect() const { return m_keepsAspect; }
	// Makes the rectangle as large as the sprite.
	void setNativeSize();

	// What a control shows instead, in one of its states.
	void setStateSprite(Ref<Sprite> sprite) { m_stateSprite = sprite; }

	void draw(Batcher& batcher) override;

private:
	Ref<Sprite> m_sprite;
	Mode m_mode = Mode::Plain;
	Fill m_fill = Fill::FromLeft;
	float m_fillAmount = 1;
	bool m_keepsAspect = false;
	Ref<Sprite> m_stateSprite;
	std::unique_ptr<Sprite> m_ownSprite;

	FIELDS(Image, m_sprite, m_mode, m_fill, m_fillAmount, m_keepsAspect)
	OPERATIONS(Image, setSprite, setFillAmount, setNativeSize)
};
