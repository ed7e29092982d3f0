#pragma once

#include "engine/draw/Graphic.h"
#include "engine/draw/TextLayout.h"

// A text in the world: a name plate, the number of a hit. Sizes are those of a canvas, a hundredth of a unit.
class TextRenderer : public Graphic {
public:
	TextRenderer();

	const std::string& text() const { return m_text; }
	void setText(std::string text) { m_text = std::move(text); }
	// Its color is the graphic's.
	const TextStyle& style() const { return m_style; }
	void setStyle(const TextStyle& style) { m_style = style; }
	void setFontSize(float size) { m_style.size = size; }
	// The room that the text is set into, around its object.
	Vec2 size() const { return m_size; }
	void setSize(Vec2 size) { m_size = size; }

	const TextLayout& layout();
	void draw(Batcher& batcher) override;
	Rect area() const override;

private:
	std::string m_text;
	TextStyle m_style;
	Vec2 m_size{400, 100};
	TextLayout m_layout;

	FIELDS(TextRenderer, m_text, m_style, m_size)
	OPERATIONS(TextRenderer, setText, setFontSize)
};
