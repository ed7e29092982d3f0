#pragma once

#include "engine/animate/Animator.h"
#include "engine/interface/Label.h"
#include "engine/interface/PointerTarget.h"
#include "story/tutorial/overlay/PointedBoard.h"

class TouchScroll;

// The sign that leads a new player: words on parchment, out of which an arrow grows towards what they speak of, as a
// speech bubble's tail does. So it stands at its target, on one of the four sides and within the screen. Where there is
// no place near the target, words do without the arrow, and there is no sign without words. It says nothing of a house
// that was scrolled away, since it then stands at another one. Drags and the wheel move the yard below the sign.
class ArrowControl : public PointerTarget {
public:
	struct Notice {
		std::string words;               // none leave a small sign with a paw
		std::vector<Ref<Object>> spared; // what it doesn't cover besides the target, as far as there is room
		bool isForWaiting = false;       // there is nothing to press, so it keeps still
	};

	// For a target that moves, call it in each frame.
	void showArrows(Ref<Object> target, const Notice& notice);
	void hideArrows();
	// Stands anew at the target, as that and the words are now.
	void keepPlace();
	// What the arrow points at, in the sheet's coordinates: of a label only its words.
	Rect targetArea() const;
	// A tap on the sign: brings a target that was scrolled away into sight.
	void seekTarget();

	bool takesPresses() const override { return false; }
	bool takesDrags() const override { return m_board->takesTaps(); }
	bool takesWheel() const override { return takesDrags(); }
	void dragPrepared(Vec2 point) override;
	void dragBegan(Vec2 point) override;
	void dragged(Vec2 point) override;
	void dragEnded(Vec2 point) override;
	void wheelTurned(Vec2 notches) override;

private:
	// On which side of the target, and how far along it: in line (0), or as far as the arrow can lean to the right or
	// up (1), to the left or down (-1).
	struct Stance {
		Vec2 side;
		float slide = 0;
		friend bool operator==(const Stance&, const Stance&) = default;
	};
	struct Place {
		Stance stance;
		Vec2 tip, board; // the board's centre
		float reach = 0; // from the tip to the board
		float drawback = 0;
	};
	Place placeFor(Stance stance, Rect target, const std::vector<Rect>& spared) const;
	Ref<TouchScroll> yard() const;

	Ref<Object> m_marker; // its origin is the arrow's tip
	Ref<PointedBoard> m_board;
	Ref<Label> m_words;
	Ref<Object> m_paw;
	Ref<Animator> m_animator;

	Ref<Object> m_target;
	Notice m_notice;
	Stance m_stance;
	Ref<TouchScroll> m_draggedYard;

	FIELDS(ArrowControl, m_marker, m_board, m_words, m_paw, m_animator)
	OPERATIONS(ArrowControl, seekTarget)
};
