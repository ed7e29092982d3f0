#pragma once

#include "engine/animate/Animator.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "frame/screens/Window.h"
#include "frame/sound/Sound.h"

class CountdownLabel;
class ProgressBar;
class TooltipTrigger;
class VIP_BenefitMenu;
class VIP_TicketMenu;

// The player's VIP level, the way to the next and the days that are left, above one of two pages: what the levels
// bring, or the tickets for more days.
class VIP_Popup : public Window {
public:
	void Show() override;
	void ToggleMenu();
	void GoToGemShop();

private:
	enum class VIP_MenuType { Benefit, Ticket };

	void levelReached();
	void celebrateLevel();
	void UpdateUI();
	void UpdateLevelProgressBar();
	void updateTotalPointsTooltip();
	void timerTick();

	Ref<Label> m_toggleMenuText; // names the other page
	Ref<Object> m_toggleMenuNotif;
	Ref<Object> m_timeLeftInactive;
	Ref<CountdownLabel> m_timeLeftActive;
	Ref<ProgressBar> m_vipLevelProgressBar;
	Ref<Image> m_vipLevelShield, m_nextVipLevelShield;
	Ref<Label> m_vipLevelShieldText, m_nextVipLevelShieldText;
	Ref<TooltipTrigger> m_totalPointTooltipTrigger;
	Ref<VIP_BenefitMenu> m_benefitMenu;
	Ref<VIP_TicketMenu> m_ticketMenu;
	Ref<Animator> m_levelCheer;
	Ref<Sound> m_levelSound;

	VIP_MenuType m_currentMenu = VIP_MenuType::Benefit;

	FIELDS(VIP_Popup, m_toggleMenuText, m_toggleMenuNotif, m_timeLeftInactive, m_timeLeftActive, m_vipLevelProgressBar,
	       m_vipLevelShield, m_nextVipLevelShield, m_vipLevelShieldText, m_nextVipLevelShieldText,
	       m_totalPointTooltipTrigger, m_benefitMenu, m_ticketMenu, m_levelCheer, m_levelSound)
	OPERATIONS(VIP_Popup, ToggleMenu, GoToGemShop)
};
