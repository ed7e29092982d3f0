/*
 * Fills one row of a guild's reward list with its level and the rewards that start there.
 */
#include "quests/reputation/ReputationRewardHolder.h"

#include "core/ZevUtil.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "quests/reputation/ReputationRewardImage.h"
#include "quests/reputation/ReputationSettings.h"

LISTED(ReputationRewardHolder)

void ReputationRewardHolder::Setup(int level, Guild guild) {
	// This is the real level, not the shown one: at level 4 with a full bar, row 5 is still
	// locked.
	const bool isReached = ZevUtil::GetRepLevel(guild) >= level;
	m_levelText->setText(filled(ReadXML::getString(ReadXML::Game, "menu_level"), level));
	m_frame->setColor(isReached ? Color::white : Color{1, 1, 1, 0.5f});
	m_lock->setActive(!isReached);
	m_children->show<ReputationRewardImage>(
	    ReputationSettings::instance().GetAllRewardsAtLevel(level, guild),
	    [isReached](ReputationRewardImage& image, const ReputationReward* reward) { image.Init(*reward, isReached); });
}
