#pragma once

#include "engine/interface/Button.h"
#include "events/pass/PassTrack.h"
#include "frame/bars/MarkedProgressBar.h"
#include "frame/menus/Menu.h"
#include "frame/sound/Sound.h"
#include "frame/widgets/RowList.h"

class RoomQuestion;

// The page of the event pass: both rows of rewards along a bar, the present step's missions, the premium pass for sale,
// and one button that claims.
class SpecialMissionPopup : public Menu {
public:
	static constexpr const char* PremiumShopItemID = "PremiumEventPass";

	void Show() override;
	void claimButton();
	void BuyButtonClicked();

	// The page was opened, or a step claimed, and no step is left.
	Event<> OnGroupComplete;

private:
	void setUpTrack(const SpecialMissionSettings::SpecialMissionGroup& group);
	void updateUI();
	void updateBar();
	void updatePremium();
	void updateStep();
	void tellIfComplete();
	Task Present(PassTrack::Claim claim);

	Ref<MarkedProgressBar> m_progressBar;
	Ref<Label> m_missionName, m_premiumPassDescription, m_premiumPassButtonText;
	Ref<RowList> m_missionDisplays;
	Ref<Object> m_completeNote, m_premiumPassButton, m_premiumMark;
	Ref<Button> m_claimButton;
	Ref<RoomQuestion> m_roomQuestion;
	Ref<FlyingReward> m_flyingReward, m_flyingPremiumReward;
	Ref<Sound> m_claimSound, m_clickSound;

	std::vector<int> m_markedSteps; // those with a free reward, one for each mark
	int m_stepCount = 0;

	FIELDS(SpecialMissionPopup, m_progressBar, m_missionName, m_premiumPassDescription, m_premiumPassButtonText,
	       m_missionDisplays, m_completeNote, m_premiumPassButton, m_premiumMark, m_claimButton, m_roomQuestion,
	       m_flyingReward, m_flyingPremiumReward, m_claimSound, m_clickSound)
	OPERATIONS(SpecialMissionPopup, claimButton, BuyButtonClicked)
};
