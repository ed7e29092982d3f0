#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"

// Draws the eye to a picture or a text by a pulsing copy that lies on it.
class Highlighter : public Component {
public:
	// Puts the highlight in front of the parent's own picture, but behind the parent's children.
	void setHighlightParent(Ref<Object> parent);
	void highlight(Ref<Image> image);
	void highlight(Ref<Label> text);
	void stopHighlight() { destroy(object()); }

private:
	void update() override;

	// The copies. A highlighter that is only for pictures, or only for texts, leaves the other unset.
	Ref<Image> m_img;
	Ref<Label> m_text;
	Color m_col1, m_col2;
	bool m_playing = false;

	FIELDS(Highlighter, m_img, m_text, m_col1, m_col2)
	OPERATIONS(Highlighter, stopHighlight)
};
