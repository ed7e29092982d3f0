#pragma once

#include "engine/interface/Button.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "engine/interface/Toggle.h"
#include "events/roulette/EventRouletteSettings.h"
#include "frame/menus/Menu.h"
#include "shop/ShopItem.h"

class CountdownLabel;
class EventRouletteSpinner;
class RowList;

// The roulette's page: the pool of prizes, a turn over it, and a new pool. Each event's first turn is free; the others
// cost a ticket, or gold every few days, or gems.
class EventRouletteMenu : public Menu {
public:
	// Whether a turn can be had for gold, of which the player has plenty. The ways there are marked then.
	static bool isTurnAdvised();

	// Stays hidden while no event has a roulette.
	void Show() override;

	void onBuyButtonClicked();
	void OnSkipButtonClicked();
	// Also in the middle of a turn.
	void OnClaimButtonClicked();
	void onRerollButtonClicked();
	void OnRerollAdButtonClicked();
	void ToggleTicketUsage(bool) { UpdateUI(); }
	void infoButtonClicked();

private:
	enum class RouletteState { Idle, Spinning, CanClaim };

	void CheckForResetValues();
	void timerTick();
	void UpdateUI();
	void showRerollPrice();
	void showTurnPrice();
	void SetRouletteState(RouletteState state);

	bool hasFreeTurn() const;
	Ref<ShopItem> turnOnOffer() const;
	Ref<ShopItem> rerollOnOffer();
	void goldTurnBought();
	void PrizeSpin();
	void SpinCallback();
	void ticketRerollBought();
	void reroll();

	Ref<RowList> m_rewardHolder;
	Ref<EventRouletteSpinner> m_spinner;
	Ref<Object> m_buyButton, m_claimButton, m_skipButton, m_bigSkipButton;
	Ref<Sprite> m_freeSprite, m_pricedSprite; // of the first one
	Ref<Button> m_rerollButton, m_rerollAdButton;
	Ref<Label> m_buyButtonText, m_rerollButtonText, m_ticketText;
	Ref<Image> m_buyButtonIcon, m_rerollButtonIcon;
	Ref<CountdownLabel> m_autoRerollTimerText, m_goldPriceTimerText;
	Ref<Toggle> m_useTicket;
	Ref<ShopItem> m_rerollShopItem, m_refreshShopItem, m_goldBoxShopItem, m_gemBoxShopItem, m_ticketBoxShopItem;

	// Of the event at which the page was opened: what is paid in its last second still gets its prize.
	const EventRouletteSettings::BundleList* m_list = nullptr;
	std::string m_eventName;
	std::vector<EventRouletteSettings::Place> m_pool; // as it is seen
	RouletteState m_state = RouletteState::Idle;
	ShopItem m_pricedReroll;

	FIELDS(EventRouletteMenu, m_rewardHolder, m_spinner, m_buyButton, m_claimButton, m_skipButton, m_bigSkipButton,
	       m_freeSprite, m_pricedSprite, m_rerollButton, m_rerollAdButton, m_buyButtonText, m_rerollButtonText,
	       m_buyButtonIcon, m_rerollButtonIcon, m_autoRerollTimerText, m_goldPriceTimerText, m_useTicket, m_ticketText,
	       m_rerollShopItem, m_refreshShopItem, m_goldBoxShopItem, m_gemBoxShopItem, m_ticketBoxShopItem)
	OPERATIONS(EventRouletteMenu, onBuyButtonClicked, OnSkipButtonClicked, OnClaimButtonClicked, onRerollButtonClicked,
	           OnRerollAdButtonClicked, ToggleTicketUsage, infoButtonClicked)
};
