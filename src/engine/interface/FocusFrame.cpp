/*
 * Draws a frame around the focused control. Focus::set adds one to controls that it shows, so
 * draw() first asks whether its own object has the focus.
 */
#include "engine/interface/FocusFrame.h"

#include "engine/draw/SpriteShape.h"
#include "engine/interface/Focus.h"
#include "engine/scene/Object.h"

LISTED(FocusFrame)

Rect FocusFrame::area() const {
	constexpr float distance = 14;
	const Rect rect = object()->rect();
	return Rect::around(rect.centre(), rect.size() + Vec2{2 * distance, 2 * distance});
}

void FocusFrame::draw(Batcher& batcher) {
	// isShown() must come first: it is false where there is no control to ask for its object.
	if (!Focus::isShown() || Focus::control()->object() != object()) return;
	// Made at the first drawing and shared by all frames.
	static Sprite frame = [] {
		Sprite sprite(
		    "<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 80 80'>"
		    "<rect x='7' y='7' width='66' height='66' rx='26' fill='none' stroke='#4a2c17' stroke-width='14'/>"
		    "<rect x='7' y='7' width='66' height='66' rx='26' fill='none' stroke='#ffd24a' stroke-width='8'/>"
		    "</svg>");
		// The corners curve within 7 + 26 = 33 units, so a border of 36 keeps them unstretched.
		sprite.setBorder({36, 36, 36, 36});
		return sprite;
	}();
	SpriteShape{.area = area(), .mode = SpriteShape::Mode::Sliced}.draw(batcher, frame, object()->placement());
}
