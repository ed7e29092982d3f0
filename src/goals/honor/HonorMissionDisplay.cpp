/*
 * Fills the card of one honor mission and sends the hero whom the player picks. SetupDisplay keeps
 * the mission and builds the figure before the demand, because the demand takes a named hero's
 * grade from that figure. A click opens the choice of heroes, and the choice goes to
 * TryFinishMission. If the delivery succeeds, the card is filled again, the reward is shown and
 * OnDelivered is raised last.
 */
#include "goals/honor/HonorMissionDisplay.h"

#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "frame/display/SpriteManager.h"
#include "frame/sound/SoundManager.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"
#include "goals/honor/HonorBatch.h"
#include "goals/honor/HonorSettings.h"
#include "hall/showcase/CatBoxCatGenerator.h"
#include "heroes/definitions/CatType.h"
#include "heroes/popups/CatSelect_Popup.h"
#include "rewards/FlyingReward.h"

LISTED(HonorMissionDisplay)

namespace {
// "4+", and no plus where nothing is higher.
std::string atLeast(int least, int highest) { return joined(least, least < highest ? "<b>+</b>" : ""); }
} // namespace

void HonorMissionDisplay::SetupDisplay(Ref<HonorMission> mission) {
	m_mission = mission;
	showFigure();
	showDemand();
	m_rewardAmountText->setText(joined(HonorSettings::instance().RewardFromMission(*mission)));
	m_deliverButton->setActive(!mission->isCompleted);
	m_completedOverlay->setActive(mission->isCompleted);
}

void HonorMissionDisplay::showFigure() {
	const bool isAnyone = m_mission->isForAnyone();
	m_anyoneMark->setActive(isAnyone);
	// The old figure goes before the early return below, so a card that is reused for an open
	// request doesn't keep the hero it showed before.
	m_catParent->destroyCurrent();
	if (isAnyone) return;
	m_catParent->catType = CatType::idAt(m_mission->catBaseType, m_mission->minCatEvolution);
	m_catParent->fadeMat = m_mission->isCompleted ? m_fadedCatMaterial : Ref<Material>();
	m_catParent->createCat();
}

void HonorMissionDisplay::showDemand() {
	const HonorMission& mission = *m_mission;
	const bool isAnyone = mission.isForAnyone();
	// A named hero's grade can differ from minCatGrade, since drawKnownHero may fall back to a
	// Common hero for a Rare request. The gem then follows the hero. Without a figure, the
	// mission's own grade is used.
	const auto grade = isAnyone || !m_catParent->m_cat ? mission.minCatGrade : m_catParent->m_cat->catType->grade;
	m_rarityGem->setSprite(m_rarityGemSprites.at(static_cast<int>(grade)));
	m_levelFrame->setSprite(SpriteManager::instance().getReward(joined("CatLevelIcon_", mission.minCatEvolution)));
	m_levelText->setText(joined(mission.minCatLevel));
	m_heroText->setText(isAnyone ? ReadXML::getString(ReadXML::Game, joined("menu_honor_any", mission.minCatGrade))
	                             : CatType::titleOf(mission.catBaseType));

	std::string demand = filled(ReadXML::getString(ReadXML::Game, "menu_honor_level"),
	                            atLeast(mission.minCatLevel, CatSettings::instance().maxLevel));
	if (isAnyone) { // a hero who is named may come at any rank
		// Ranks are shown one above their enum value. Both ends are shifted alike, so a demand for
		// Epic still equals the highest and gets no plus.
		const auto number = [](CatSettings::Rank rank) { return static_cast<int>(rank) + 1; };
		demand += '\n' + filled(ReadXML::getString(ReadXML::Game, "menu_honor_rank"),
		                        atLeast(number(mission.minCatEvolution), number(CatSettings::Rank::Epic)));
	}
	m_levelRankText->setText(demand);
}

// The choice is for this very mission, whatever the card shows by the time it is made.
void HonorMissionDisplay::DeliverButtonClicked() {
	if (!m_mission) return;
	const auto chosen = [this, mission = m_mission](const std::vector<int>& heroIds) {
		if (!heroIds.empty()) TryFinishMission(mission, heroIds.front());
	};
	lazy<CatSelect_Popup>()->ShowFarewell(HonorBatch::GetEligibleCatsForMission(*m_mission), m_mission->minCatLevel,
	                                      {this, chosen});
}

void HonorMissionDisplay::TryFinishMission(Ref<HonorMission> mission, int heroId) {
	// A refused delivery leaves the card untouched, with no reward, sound or event.
	if (!HonorBatch::deliver(mission, heroId))
		return GlobalErrorTooltipManager::instance().showTooltip(ReadXML::getString(ReadXML::Game, "menu_honor_over"));
	// This is the mission the choice was made for, so the card returns to it even if it was given
	// another one meanwhile.
	SetupDisplay(mission);
	m_flyingReward->Show(SpriteManager::instance().getReward("HonorToken"),
	                     HonorSettings::instance().RewardFromMission(*mission));
	SoundManager::instance().Play(m_missionCompleteSound);
	OnDelivered();
}
