/*
 * Picks the board's refresh time by the garrison's level and turns minutes into hours.
 */
#include "quests/QuestSettings.h"

#include "core/Player.h"
#include "core/settings/AtLevel.h"
#include "story/tutorial/TutorialMissionResource.h"

LISTED(QuestSettings)

float QuestSettings::QuestResetTime() const {
	// Level 4 reads entry 3: by default 4.5 minutes, or 0.075 hours.
	return atLevel(QuestResetTimes, Player::instance().garrison.Level() - 1) / 60;
}
