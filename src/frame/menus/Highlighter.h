#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"

// Draws the eye to a picture or a text by a pulsing copy that lies on it.
class Highlighter : public Component {
public:
	// Where it lies on the parent's own picture, but behind all that the parent holds.
	void setHighlightParent(Ref<Object> parent);
	void highlight(Ref<Image> image);
	void highlight(Ref<Label> text);
	void stopHighlight() { destroy(object()); }

private:
	void update() override;

	Ref<Image> m_img;
	Ref<Label> m_text;
	Color m_col1, m_col2;
	bool m_playing = false;

	FIELDS(Highlighter, m_img, m_text, m_col1, m_col2)
	OPERATIONS(Highlighter, stopHighlight)
};
