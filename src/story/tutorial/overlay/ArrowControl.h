#pragma once

#include "engine/interface/Label.h"

// The arrow that points at something, and the bubble that says why. Both keep off their target and within the screen.
class ArrowControl : public Component {
public:
	// For a target that moves, call it in each frame. Where there is nothing to press, the words come without the
	// arrow.
	void showArrows(Ref<Object> target, const std::string& words = "", bool hasArrow = true);
	void hideArrows();

private:
	void placeBubble(Vec2 tip, float side);

	Ref<Object> m_marker; // points down, at its own origin
	Ref<Object> m_bubble;
	Ref<Label> m_words;

	FIELDS(ArrowControl, m_marker, m_bubble, m_words)
};
