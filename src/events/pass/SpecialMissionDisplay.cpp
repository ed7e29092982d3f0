/*
 * Fills a row from a mission's definition and the saved progress under the same id, counting zero
 * when none is saved.
 */
#include "events/pass/SpecialMissionDisplay.h"

#include "core/Player.h"

LISTED(SpecialMissionDisplay)

void SpecialMissionDisplay::UpdateMission(const MissionBase& mission) {
	const Ref<Mission> progress = Player::instance().specialMissionManager.getMission(mission.m_id);
	// Progress past the target is cut, so 12 of 10 shows as 10 and is finished.
	const int amount = std::min(progress ? progress->m_currentAmount : 0, mission.m_amount);
	m_headline->setText(mission.headline());
	m_progressBar->UpdateBar(static_cast<float>(amount), static_cast<float>(mission.m_amount), true);
	m_finishedMark->setActive(amount == mission.m_amount);
}
