#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "frame/sound/Sound.h"
#include "goals/honor/HonorMission.h"

class CatBoxCatGenerator;
class FlyingReward;

// The card of an honor mission: who is wanted, for how much honor, and the button that sends a hero.
class HonorMissionDisplay : public Component {
public:
	void SetupDisplay(Ref<HonorMission> mission);
	void DeliverButtonClicked();
	Event<> OnDelivered;

private:
	void showFigure();
	void showDemand();
	void TryFinishMission(Ref<HonorMission> mission, int heroId);

	Ref<Object> m_deliverButton, m_completedOverlay;
	Ref<Object> m_anyoneMark; // a plain cat, where no one hero is asked for
	Ref<Label> m_heroText, m_levelRankText, m_rewardAmountText, m_levelText;
	Ref<CatBoxCatGenerator> m_catParent;
	Ref<Image> m_rarityGem, m_levelFrame;
	Ref<FlyingReward> m_flyingReward;
	std::vector<Ref<Sprite>> m_rarityGemSprites; // by grade
	Ref<Material> m_fadedCatMaterial;
	Ref<Sound> m_missionCompleteSound;

	Ref<HonorMission> m_mission;

	FIELDS(HonorMissionDisplay, m_deliverButton, m_completedOverlay, m_anyoneMark, m_heroText, m_levelRankText,
	       m_rewardAmountText, m_levelText, m_catParent, m_rarityGem, m_levelFrame, m_flyingReward, m_rarityGemSprites,
	       m_fadedCatMaterial, m_missionCompleteSound)
	OPERATIONS(HonorMissionDisplay, DeliverButtonClicked)
};
