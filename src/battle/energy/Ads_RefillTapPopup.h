#pragma once

#include "engine/interface/Button.h"
#include "quests/results/QuestAdOffer.h"

class CountdownLabel;

// Fills the battle energy for an ad, and shows how many potions the minigames can still pay.
class Ads_RefillTapPopup : public QuestAdOffer {
public:
	void offerRefill();

private:
	void timerTick();
	void showAd();
	void showMinigameStock();

	Ref<Button> m_watchAdButton;
	Ref<Object> m_noAd; // in the button's place
	Ref<CountdownLabel> m_adsTimerText, m_minigameResetText;
	std::vector<Ref<Object>> m_minigamePotions;

	FIELDS(Ads_RefillTapPopup, m_watchAdButton, m_noAd, m_adsTimerText, m_minigameResetText, m_minigamePotions)
};
