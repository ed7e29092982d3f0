/*
 * Joins a scripted tutorial's chapters into one list, and generates the cat that a step gives.
 */
#include "story/tutorial/overlay/TutorialType.h"

#include "core/Player.h"

LISTED(TutorialType)
LISTED(TutorialData)

void TutorialType::startTutorial() const {
	if (m_getCat) Player::instance().cats.GenerateNewCat(m_catName);
}

void TutorialData::Load() {
	// Loading again must not double the steps.
	m_list.clear();
	for (const auto* chapter : {&m_tut_1, &m_tut_2, &m_tut_4, &m_tut_5})
		m_list.insert(m_list.end(), chapter->begin(), chapter->end());
}
