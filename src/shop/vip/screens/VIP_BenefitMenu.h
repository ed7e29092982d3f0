#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "frame/menus/Menu.h"

class VIP_BenefitCard;
class VIP_OutfitCard;
struct VIP_Level;

// Shows what one VIP level brings, and leafs through all of them. What a level lacks is not shown.
class VIP_BenefitMenu : public Menu {
public:
	void Show() override;
	// The next to be shown is the player's own level, or the first.
	void SetCurrentLevel();
	void ChangeLevel(bool add);

private:
	void UpdateLevelArrowButtons(const VIP_Level& level);
	void showBenefits(const VIP_Level& level);

	Ref<Object> m_currentLevelMarker, m_nextLevelButton, m_previousLevelButton;
	Ref<Label> m_previewLevelText;
	Ref<Image> m_previewLevelShield;
	Ref<VIP_BenefitCard> m_chatFrameCard, m_heroLimitCard, m_questHeroLimitCard, m_eventBenefitCard,
	    m_questRewardModifierCard, m_repTokenModifierCard, m_skipAdsCard;
	std::vector<Ref<VIP_OutfitCard>> m_outfitCards;

	int m_index = 0; // in the table of levels

	FIELDS(VIP_BenefitMenu, m_currentLevelMarker, m_nextLevelButton, m_previousLevelButton, m_previewLevelText,
	       m_previewLevelShield, m_chatFrameCard, m_heroLimitCard, m_questHeroLimitCard, m_eventBenefitCard,
	       m_questRewardModifierCard, m_repTokenModifierCard, m_skipAdsCard, m_outfitCards)
	OPERATIONS(VIP_BenefitMenu, ChangeLevel)
};
