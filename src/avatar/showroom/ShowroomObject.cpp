/*
 * Does the geometry of things on the stage: hit testing, mirroring and fitting the grabbed
 * rectangle.
 */
#include "avatar/showroom/ShowroomObject.h"

LISTED(ShowroomObject)

bool ShowroomObject::contains(Vec2 worldPoint) const {
	return object()->rect().contains(object()->placement().inverse().apply(worldPoint));
}

void ShowroomObject::flip() {
	const Vec3 scale = m_content->localScale(), place = m_content->localPosition();
	m_content->setLocalScale({-scale.x, scale.y, 1});
	m_content->setLocalPosition({-place.x, place.y});
}

void ShowroomObject::frame(Rect part) {
	// Moving the object would carry its content along, so the content's world position is kept and
	// put back.
	const Vec3 contentPlace = m_content->position();
	object()->setSize(part.size() * m_content->localScale().y);
	object()->setPosition(m_content->placement().apply(part.centre()));
	m_content->setPosition(contentPlace);
}
