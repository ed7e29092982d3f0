#pragma once

#include "engine/interface/Label.h"

// Tells a new player, in the hall, what the present mission is and how many there are. It goes with the tutorial.
class LessonBanner : public Component {
	void update() override;

	Ref<Label> m_count, m_headline;
	Ref<Object> m_claim; // shown while a mission waits to be claimed

	FIELDS(LessonBanner, m_count, m_headline, m_claim)
};
