#pragma once

#include "engine/interface/Button.h"
#include "engine/interface/Label.h"
#include "frame/menus/Menu.h"
#include "frame/sound/Sound.h"
#include "goals/daily/DailyFeature.h"

class CountdownLabel;
class FlyingReward;
class SecondTap;
class UIScaleTween;

// A card of the DailyOffer: its gold, its price, and whether it can be taken.
class DailyOfferCard : public Component {
public:
	void show(int index);
	// Its gold flies up from it, and then the bonus.
	void celebrate();

	int m_cost = 0; // in gems; the card without a price is paid with an ad
	int m_gold = 0, m_bonus = 0;

private:
	Task ShowBonus();

	Ref<Label> m_rewardAmountText, m_bonusText, m_priceText; // the last two may be unset
	Ref<Button> m_buyButton;
	Ref<Object> m_lock, m_takenMark;
	Ref<FlyingReward> m_flyingReward, m_flyingRewardBonus;
	Ref<Sound> m_sound;

	FIELDS(DailyOfferCard, m_cost, m_gold, m_bonus, m_rewardAmountText, m_bonusText, m_priceText, m_buyButton, m_lock,
	       m_takenMark, m_flyingReward, m_flyingRewardBonus, m_sound)
};

// The page on which the cards of the DailyOffer are taken.
class DailyResourceCollect : public Menu {
public:
	void Show() override;
	void Collect(int index);

private:
	void OpenCards();
	void pulseWhileFree();
	void adsCallback();
	void buy(int index);
	void GeneralCollect(int index);

	std::vector<Ref<DailyOfferCard>> m_cards;
	Ref<CountdownLabel> m_timeleft;
	Ref<UIScaleTween> m_adScaleTween; // of the card that an ad pays
	Ref<SecondTap> m_secondTap;       // for those that cost gems

	FIELDS(DailyResourceCollect, m_cards, m_timeleft, m_adScaleTween, m_secondTap)
	OPERATIONS(DailyResourceCollect, Collect)
};

// What the tab of the offer and the daily chest says.
class DailyOfferFeature : public DailyFeature {
	bool hasSomethingWaiting() const override;
	std::optional<DateTime> renewal() const override;

	FIELDS(DailyOfferFeature)
};
