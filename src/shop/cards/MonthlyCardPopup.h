/*
 * Lets one page serve both monthly cards. The base class draws and claims, and asks private
 * virtual methods for the counters, the reward of a day and the payment. The two subclasses only
 * forward these to their managers.
 */
#pragma once

#include "core/rewards/Reward.h"
#include "engine/interface/Button.h"
#include "frame/menus/Menu.h"
#include "frame/sound/Sound.h"
#include "shop/cards/GemMonthlyCardManager.h"
#include "shop/cards/TokenMonthlyCardManager.h"

class RowList;

// A monthly card's page in the daily menu: all its days at a glance, and the button that collects the next one.
class MonthlyCardPopup : public Menu {
public:
	void Show() override;
	void Claim();

private:
	// Returned by value, but it refers to the player's own fields, so a payment made elsewhere
	// shows up in it.
	virtual MonthlyCard card() const = 0;
	// Takes days from 0, while the tiles print them from 1.
	virtual Reward rewardOfDay(int day) const = 0;
	// Must cope with no day being due, since Claim calls it without a check.
	virtual void payDay() = 0;
	void logDays() const;
	void UpdateUI();

	Ref<RowList> cards;
	Ref<Button> m_claimButton;
	Ref<Sound> m_claimSound;

	FIELDS(MonthlyCardPopup, cards, m_claimButton, m_claimSound)
	OPERATIONS(MonthlyCardPopup, Claim)
};

class GemMonthlyCardSmall_Popup : public MonthlyCardPopup {
	MonthlyCard card() const override { return GemMonthlyCardManager::card(); }
	Reward rewardOfDay(int day) const override { return GemMonthlyCardManager::rewardOfDay(day); }
	void payDay() override { GemMonthlyCardManager::Claim(); }

	FIELDS(GemMonthlyCardSmall_Popup)
};

class TokenMonthlyCardSmall_Popup : public MonthlyCardPopup {
	MonthlyCard card() const override { return TokenMonthlyCardManager::card(); }
	Reward rewardOfDay(int day) const override { return TokenMonthlyCardManager::rewardOfDay(day); }
	void payDay() override { TokenMonthlyCardManager::Claim(); }

	FIELDS(TokenMonthlyCardSmall_Popup)
};
