/*
 * Sets the text around its object's origin in canvas units, and shrinks it to world units only
 * through the placement it is drawn with.
 */
#include "engine/draw/TextRenderer.h"

#include "engine/draw/Sprite.h"
#include "engine/scene/Object.h"

TextRenderer::TextRenderer() { m_style.rim = 0.1f; }

const TextLayout& TextRenderer::layout() {
	// Overwritten at each call, so a color given with setStyle never shows.
	m_style.color = color();
	m_layout.set(m_text, m_style, Rect::around({}, m_size));
	return m_layout;
}

void TextRenderer::draw(Batcher& batcher) {
	constexpr float unit = 1 / Sprite::unitsPerWorldUnit;
	layout().draw(batcher, object()->placement() * Affine{unit, 0, 0, unit, 0, 0});
}

Rect TextRenderer::area() const { return Rect::around({}, m_size / Sprite::unitsPerWorldUnit); }
