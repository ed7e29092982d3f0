#pragma once

#include "engine/scene/Object.h"

// Something on the showroom's stage. Its rectangle is what the pointer grabs, and it turns and grows about the middle
// of that. By itself it is a sticker; figures, texts and speakers derive from it.
class ShowroomObject : public Component {
public:
	bool needsRect() const override { return true; }
	bool contains(Vec2 worldPoint) const;

	// From 0 for the hindmost.
	int getSortingOrder() const { return object()->siblingIndex(); }
	// Clockwise, from 0 to 360.
	float angle() const { return -object()->localAngles().z; }
	void setAngle(float degrees) { object()->setLocalAngles({0, 0, -degrees}); }
	// 1 is the size at which it was placed.
	float scale() const { return object()->localScale().x; }
	void setScale(float scale) { object()->setLocalScale({scale, scale, 1}); }
	bool isFlipped() const { return m_content->localScale().x < 0; }
	void flip();

	// Whether it is one of those of which the stage holds only so many. Figures have places of their own.
	virtual bool isDecal() const { return true; }
	// Called on a new copy, for what its fields don't bring along.
	virtual void takeAfter(const ShowroomObject& /*original*/) {}

	bool lockX = false, lockY = false; // dragging keeps these
	bool disableRotateControl = false, disableScaleControl = false, disableDuplicateButton = false;

protected:
	// Makes a part of the content its rectangle, while the content stays where it is seen.
	void frame(Rect part);

	Ref<Object> m_content; // all that is mirrored when it flips

	FIELDS(ShowroomObject, lockX, lockY, disableRotateControl, disableScaleControl, disableDuplicateButton, m_content)
};
