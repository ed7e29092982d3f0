/*
 * Refreshes the banner from the first of the current missions and hides it when there is no tutor
 * or no mission.
 */
#include "story/tutorial/LessonBanner.h"

#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "story/tutorial/TutorialMissionManagerIngame.h"
#include "story/tutorial/TutorialMissionSettings.h"

LISTED(LessonBanner)

void LessonBanner::update() {
	const Ref<TutorialMissionManagerIngame> tutor = TutorialMissionManagerIngame::tutorialInstance();
	if (!tutor || tutor->getCurrentMissions().empty()) return object()->setActive(false);

	const TutorialMissionSettings& settings = TutorialMissionSettings::instance();
	const TutorialMission* mission = settings.getMission(tutor->getCurrentMissions().front()->m_id);
	// The place in the settings' list, counted from 1: the third mission gives 3, whatever its
	// m_id is.
	const auto number = mission - settings.tutorialMissions.data() + 1;
	m_count->setText(
	    filled(ReadXML::getString(ReadXML::Game, "lesson_count"), number, settings.tutorialMissions.size()));
	m_headline->setText(mission->headline());
	// openMissions leaves out those whose goal is reached, so a shorter list means that a reward
	// is waiting.
	m_claim->setActive(tutor->openMissions().size() < tutor->getCurrentMissions().size());
}
