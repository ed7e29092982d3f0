#pragma once

#include "engine/application/Input.h"
#include "engine/interface/LayoutItem.h"
#include "engine/interface/PointerTarget.h"
#include "engine/scene/Object.h"

// A window on content that is larger than it: moved by dragging, with a little momentum, by the wheel and by keys,
// never beyond its edges.
class ScrollView : public PointerTarget {
public:
	bool needsRect() const override { return true; }

	// From 0 at the bottom to 1 at the top, and from 0 at the left to 1 at the right.
	float verticalPosition() const { return position().y; }
	void setVerticalPosition(float position) { setPosition({this->position().x, position}); }
	float horizontalPosition() const { return position().x; }
	void setHorizontalPosition(float position) { setPosition({position, this->position().y}); }
	void stopMoving() { m_speed = {}; }
	// Moves by the arrows and the keys for pages. False for a key that it has no use for.
	bool take(Key key);
	// Moves just as far as needed to show a thing within the content.
	void reveal(const Object& part);

	bool takesPresses() const override { return false; }
	bool takesDrags() const override { return true; }
	bool takesWheel() const override { return true; }
	void dragPrepared(Vec2) override { stopMoving(); }
	void dragBegan(Vec2 point) override;
	void dragged(Vec2 point) override;
	void dragEnded(Vec2) override { m_isDragged = false; }
	void wheelTurned(Vec2 notches) override;

private:
	void lateUpdate() override;
	void disabled() override;

	Vec2 position() const;
	void setPosition(Vec2 position);
	void move(Vec2 way);
	void turnPages(float pages);
	void showBar();
	// In the view's own coordinates.
	Rect areaOf(const Object& part) const;
	Vec2 toOwn(Vec2 screenPoint) const;

	Ref<Object> m_content;
	bool m_isHorizontal = false, m_isVertical = true;
	bool m_centres = false; // a row that is shorter than the view stands in its middle
	Ref<Object> m_bar;      // stretches over the part of its parent that stands for what is in view

	Vec2 m_speed; // units a second
	Vec2 m_lastPoint, m_draggedWay;
	bool m_isDragged = false;

	FIELDS(ScrollView, m_content, m_isHorizontal, m_isVertical, m_centres, m_bar)
	OPERATIONS(ScrollView, setVerticalPosition, setHorizontalPosition, stopMoving)
};
