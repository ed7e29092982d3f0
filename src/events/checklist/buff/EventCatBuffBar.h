#pragma once

#include "engine/interface/Image.h"
#include "frame/bars/ProgressBar.h"

// Says, where one of the live event's heroes is for sale, what it would add to the event's materials.
class EventCatBuffBar : public Component {
public:
	// Hides for any other hero.
	void Init(const std::string& catID);

private:
	std::string description(const std::string& catID) const;

	Ref<Label> m_description;
	Ref<ProgressBar> m_fillBar;
	Ref<Image> m_barMaterial;

	FIELDS(EventCatBuffBar, m_description, m_fillBar, m_barMaterial)
};
