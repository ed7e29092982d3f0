#pragma once

#include "engine/interface/Image.h"

// A small badge on goods that count for the live event's checklist.
class EventBadgeMark : public Component {
public:
	// Takes a hero's type id. For any hero that isn't listed, and for an empty id, the mark hides.
	void showFor(const std::string& catID);

private:
	Ref<Image> m_eventBadgeImage;
	Ref<Sprite> m_recruiterBadge, m_alchemistBadge;

	FIELDS(EventBadgeMark, m_eventBadgeImage, m_recruiterBadge, m_alchemistBadge)
};
