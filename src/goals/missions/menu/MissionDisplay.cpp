/*
 * Shows one mission in a menu slot and carries out its claim or skip. Both buttons check the
 * mission's state again when pressed, then remove it, have the free slot filled and let the menu
 * refresh all its slots. That refresh calls init or Hide here again, so m_id may name another
 * mission afterwards.
 */
#include "goals/missions/menu/MissionDisplay.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/rewards/RewardManager.h"
#include "engine/interface/Interface.h"
#include "frame/bars/ProgressBar.h"
#include "frame/display/SpriteManager.h"
#include "frame/sound/SoundManager.h"
#include "frame/widgets/SecondTap.h"
#include "goals/missions/MissionManagerIngame.h"
#include "goals/missions/menu/MissionsMenu.h"
#include "heroes/CatTypeDatabase.h"
#include "heroes/definitions/CatType.h"
#include "rewards/FlyingReward.h"
#include "rewards/RoomQuestion.h"
#include "shop/gifts/HeroGift.h"

LISTED(MissionDisplay)

MissionsMenu& MissionDisplay::menu() const { return *object()->findAbove<MissionsMenu>(); }

void MissionDisplay::init(int id) {
	m_id = id;
	object()->setActive(true);
	UpdateMission();
}

void MissionDisplay::Hide() {
	m_id = -1;
	object()->setActive(false);
}

void MissionDisplay::UpdateMission() {
	const MissionManagerIngame& missions = MissionManagerIngame::instance();
	// Needs an id from the current missions with a definition, since neither lookup is checked for
	// null.
	const MissionBase& mission = *missions.getMissionBase(m_id);
	// Capped for the bar: 7 counted towards a goal of 5 shows as 5 of 5.
	const int progress = std::min(missions.manager->getMission(m_id)->m_currentAmount, mission.m_amount);
	m_headline->setText(mission.headline());
	m_progressBar->UpdateBar(static_cast<float>(progress), static_cast<float>(mission.m_amount), false);
	showReward(mission);

	const bool isComplete = missions.manager->isMissionComplete(m_id);
	m_claimButton->setActive(isComplete);
	m_notif->setActive(isComplete);
	m_skipButton->object()->setActive(!isComplete && !Player::instance().tutManager.m_isTutorial);
	m_skipButton->setInteractable(maySkip());
	// A refresh may put another mission here, so a first tap on skip doesn't carry over.
	m_secondTap->disarm();
}

void MissionDisplay::showReward(const MissionBase& mission) {
	// An earlier portrait still loading could otherwise replace the new reward's picture.
	if (m_loadingPortrait) m_loadingPortrait->stop();
	if (mission.rewardsHero()) {
		m_rewardText->setText(CatType::titleOf(mission.m_rewardString));
		m_loadingPortrait = CatTypeDatabase::instance().AssignPortrait(mission.m_rewardString, m_reward);
		return;
	}
	m_rewardText->setText(ZevUtil::displayNumber(mission.m_RewardAmount));
	m_reward->setSprite(SpriteManager::instance().getReward(mission.m_RewardType));
}

void MissionDisplay::ClaimButton() {
	MissionManagerIngame& missions = MissionManagerIngame::instance();
	if (!missions.manager->isMissionComplete(m_id)) return;
	const MissionBase& mission = *missions.getMissionBase(m_id);
	if (!m_roomQuestion->mayTake(mission.reward())) return;
	const bool isHero = GiveReward(mission);
	// destroyMission stands first because || would pass over it for a hero, and the mission would
	// remain to be claimed again. The definition is not read after this.
	const bool closesMenu = missions.destroyMission(m_id, false) || isHero;
	// Only now, since the reward may have counted for this very mission.
	Player::instance().notifManager.RemoveFinishedMission(m_id);
	MissionManagerIngame::instance().addMissions(); // another controller, if that claim ended the tutorial
	menu().FullMissionUpdate();
	if (!m_claimButton->shown()) Interface::changeFront(); // a mission has moved up that can only be skipped
	// Saved after the reward, the removal and the refill, so the stored record holds all three.
	Player::Save(false);
	SoundManager::instance().Play(m_claimSound);
	MissionsMenu::OnClaimed();
	if (closesMenu) menu().Hide();
}

bool MissionDisplay::GiveReward(const MissionBase& mission) {
	if (!mission.rewardsHero()) {
		RewardManager::giveReward(mission.reward());
		m_flyingReward->Show(m_reward->sprite(), mission.m_RewardAmount);
		return false;
	}
	HeroGift::giveWithBed(mission.m_rewardString);
	return true;
}

bool MissionDisplay::maySkip() const {
	const Player& player = Player::instance();
	// Asks the player's own record, not the controller's manager, which is why the tutorial is
	// ruled out first.
	return !player.tutManager.m_isTutorial && player.missionManager.canSkip() &&
	       !player.missionManager.isMissionComplete(m_id);
}

void MissionDisplay::SkipButton() {
	if (!maySkip()) return UpdateMission(); // completed while the menu was open
	// Goes on only once the tap is confirmed for this mission's id.
	if (!m_secondTap->confirms(m_id)) return;
	MissionManagerIngame& missions = MissionManagerIngame::instance();
	missions.destroyMission(m_id, true);
	missions.addMissions();
	menu().FullMissionUpdate();
	Interface::changeFront(); // as after a claim
}
