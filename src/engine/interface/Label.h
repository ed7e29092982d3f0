#pragma once

#include "engine/draw/Camera.h"
#include "engine/draw/TextLayout.h"
#include "engine/interface/LayoutItem.h"
#include "engine/interface/RectGraphic.h"

#include <array>

// A text in its object's rectangle, on the interface or in the world.
class Label : public RectGraphic, public Content {
public:
	Label() : RectGraphic(false) {}

	const std::string& text() const { return m_text; }
	void setText(std::string text);
	// All but the colour, which is the graphic's own.
	const TextStyle& style() const { return m_style; }
	void setStyle(const TextStyle& style);
	float fontSize() const { return m_style.size; }
	void setFontSize(float size);
	// Shows only so many characters, as if the text were still being written.
	int visibleCharacters() const { return m_visibleCharacters; }
	void setVisibleCharacters(int count) { m_visibleCharacters = count; }

	// The text as it lies in the rectangle now.
	const TextLayout& layout() const;
	// The id of the link at a point of the screen, or nothing.
	std::string linkAt(Vec2 screenPoint, Ref<Camera> camera = Camera::main()) const;

	void draw(Batcher& batcher) override;
	float wantedSize(Axis axis) override;

private:
	TextStyle coloredStyle() const;
	void changed();

	std::string m_text;
	TextStyle m_style;
	int m_visibleCharacters = TextLayout::all;

	mutable TextLayout m_layout;
	// The wanted width, then the height that goes with a width.
	struct Wanted {
		float width = -1, height = -1, heightFor = -1;
	} m_wanted;

	FIELDS(Label, m_text, m_style)
	OPERATIONS(Label, setText, setFontSize, setVisibleCharacters)
};
