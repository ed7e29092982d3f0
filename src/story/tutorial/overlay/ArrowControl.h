#pragma once

#include "engine/interface/Label.h"

class FreeGround;

// The arrow that points at something, and the bubble that says why. Both keep off their target and within the screen,
// and cover as little as they can of what there is to read.
class ArrowControl : public Component {
public:
	// For a target that moves, call it in each frame. Where there is nothing to press, the words come without the
	// arrow.
	void showArrows(Ref<Object> target, const std::string& words = "", bool hasArrow = true);
	void hideArrows();

private:
	// The side of its target on which the arrow lies. The bubble lies at the arrow's end (0), or beside it: to the
	// right or above (1), to the left or below (-1), and perhaps some way off.
	struct Stance {
		Vec2 side{0, 1};
		float lean = 0, distance = 0;
		// To the right (1) or left (-1) of the arrow, where longer words need room; 0 for neither.
		float growth() const { return side.x != 0 ? side.x : lean; }
	};
	struct Places {
		Vec2 tip;
		Rect arrow, bubble;
	};

	void lookAround(const Object& target, bool isNew);
	void choose(Rect area, const FreeGround& ground, float restlessness);
	void keepBubbleAt(Rect place);
	Places placesFor(Stance stance, Rect area) const;
	float drawback(Stance stance, Rect area, const FreeGround& ground) const;

	Ref<Object> m_marker; // points down, at its own origin
	Ref<Object> m_bubble;
	Ref<Label> m_words;

	Ref<Object> m_target;
	Stance m_stance;
	double m_changed = 0, m_nextLook = 0;
	float m_hiddenWords = 0; // that no stance could spare

	FIELDS(ArrowControl, m_marker, m_bubble, m_words)
};
