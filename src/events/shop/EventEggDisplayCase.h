#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"

class AlchemyFormula;
class EventBadgeMark;

// A tile of the event's shop that sells nothing: it shows an egg which the alchemists can make, and leads to them.
class EventEggDisplayCase : public Component {
public:
	void show(const AlchemyFormula* egg);

private:
	Ref<Label> m_heroName;
	Ref<Image> m_egg;
	Ref<Object> m_checkMark; // the player has had this hero
	Ref<EventBadgeMark> m_eventBadgeMark;

	FIELDS(EventEggDisplayCase, m_heroName, m_egg, m_checkMark, m_eventBadgeMark)
};
