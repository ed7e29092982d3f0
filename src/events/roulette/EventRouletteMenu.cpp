/*
 * Runs the roulette as a cycle of Idle, Spinning and CanClaim. PrizeSpin draws the prize and
 * stores it for the claim before the marker moves, so the spin only shows a result that is already
 * settled. Claiming hands out what was stored, fills the pool anew and returns to Idle. Most
 * buttons follow from SetRouletteState, while prices and countdowns are redrawn by UpdateUI at
 * each timer tick and after each change of state.
 */
#include "events/roulette/EventRouletteMenu.h"

#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "engine/base/Random.h"
#include "events/ZevrinEventManager.h"
#include "events/roulette/EventRouletteBundlePopup.h"
#include "events/roulette/EventRouletteRewardImage.h"
#include "events/roulette/EventRouletteSpinner.h"
#include "events/roulette/PopupPurchaseCompleteEventRouletteBox.h"
#include "frame/display/ColorManager.h"
#include "frame/display/SpriteManager.h"
#include "frame/widgets/CountdownLabel.h"
#include "frame/widgets/RowList.h"
#include "frame/widgets/WhileShown.h"
#include "services/AnalyticsManager.h"
#include "shop/ads/AdsController.h"
#include "shop/purchase/PopupDisplayCase.h"

LISTED(EventRouletteMenu)

namespace {
constexpr int plentyOfGold = 50000;

DateTime nextPoolTime() {
	// Counts whole days from the date of the last reroll, whatever its hour.
	return Player::instance().eventRouletteRerollTime.date().addDays(
	    EventRouletteSettings::instance().automaticRerollDelay);
}

void showPriceOf(const ShopItem& item, Image& icon, Label& text) {
	icon.setSprite(SpriteManager::instance().getReward(item.shownPrice().first));
	text.setText(item.priceText());
	ColorManager::showPrice(text, item.canAfford());
}
} // namespace

bool EventRouletteMenu::isTurnAdvised() {
	if (!EventRouletteSettings::instance().getCurrentEventBundle()) return false;
	Player& player = Player::instance();
	// Has to come before the flag is read, so that a gold turn from a past period no longer
	// counts. Merely asking for advice can thus change the player's data.
	player.EventRouletteGoldReset();
	return !player.eventRouletteHasBoughtGold && player.garrison.Gold() > plentyOfGold;
}

void EventRouletteMenu::Show() {
	m_list = EventRouletteSettings::instance().getCurrentEventBundle();
	if (!m_list) return Hide();
	m_eventName = ZevrinEventManager::GetCurrentEvent()->name();
	Menu::Show();
	// This also fills m_pool and sets the buttons for Idle, so a fresh page depends on it even
	// when nothing was won.
	OnClaimButtonClicked(); // what was won before the page was left
	Player::instance().eventRouletteHasNewPool = false;
	WhileShown::listen(page(), ExternalTimer::OnTimerTick, this, &EventRouletteMenu::timerTick);
}

// The pool, and what is written around it.

void EventRouletteMenu::CheckForResetValues() {
	Player::instance().EventRouletteRerollReset();
	// The rows are made from m_pool in its order, so a place in one is the same place in the
	// other. PrizeSpin relies on that when it hands the spinner an index.
	m_pool = m_list->pool();
	m_rewardHolder->show<EventRouletteRewardImage>(
	    m_pool, [this](EventRouletteRewardImage& image, auto place) { image.Setup(*m_list->at(place)); });
}

void EventRouletteMenu::timerTick() {
	// The prizes stay under a marker that is running, or resting on one of them.
	if (m_state == RouletteState::Idle && ZevrinTimeWrapper::Now() > nextPoolTime()) CheckForResetValues();
	UpdateUI();
}

void EventRouletteMenu::UpdateUI() {
	Player& player = Player::instance();
	player.EventRouletteGoldReset();
	showTurnPrice();
	showRerollPrice();
	// The countdown to the next gold turn only runs once the present one is bought.
	if (!player.eventRouletteHasBoughtGold) return m_goldPriceTimerText->stop();
	m_goldPriceTimerText->countTo(player.eventRouletteGoldReset);
}

void EventRouletteMenu::showRerollPrice() {
	// Only the first reroll is offered for an ad, and only while one is available. Otherwise the
	// paid button takes its place.
	const bool isForAnAd = Player::instance().eventRouletteTimesRerolled <= 0 && AdsController::IsAvailable();
	m_rerollAdButton->object()->setActive(isForAnAd);
	m_rerollButton->object()->setActive(!isForAnAd);
	showPriceOf(*rerollOnOffer(), *m_rerollButtonIcon, *m_rerollButtonText);
	isForAnAd ? m_autoRerollTimerText->stop() : m_autoRerollTimerText->countTo(nextPoolTime());
}

void EventRouletteMenu::showTurnPrice() {
	m_useTicket->object()->parent()->setActive(m_ticketBoxShopItem->canAfford() && !hasFreeTurn());
	m_ticketText->setText(filled(ReadXML::getString(ReadXML::Game, "menu_luckyroll_tickets"),
	                             Player::instance().garrison.amount(RewardEnum::EventTicketBox)));
	m_buyButtonIcon->object()->setActive(!hasFreeTurn());
	m_buyButton->find<Image>()->setSprite(hasFreeTurn() ? m_freeSprite : m_pricedSprite);
	if (!hasFreeTurn()) return showPriceOf(*turnOnOffer(), *m_buyButtonIcon, *m_buyButtonText);
	m_buyButtonText->setText(ReadXML::getString(ReadXML::Game, "button_free"));
	ColorManager::showPrice(*m_buyButtonText, true);
}

void EventRouletteMenu::SetRouletteState(RouletteState state) {
	m_state = state;
	m_buyButton->setActive(state == RouletteState::Idle);
	m_skipButton->setActive(state == RouletteState::Spinning);
	m_claimButton->setActive(state == RouletteState::CanClaim);
	m_bigSkipButton->setActive(state != RouletteState::Idle);
	m_rerollButton->setInteractable(state == RouletteState::Idle);
	m_rerollAdButton->setInteractable(state == RouletteState::Idle);
	UpdateUI();
}

void EventRouletteMenu::infoButtonClicked() { lazy<EventRouletteBundlePopup>()->Show(*m_list); }

// A turn.

bool EventRouletteMenu::hasFreeTurn() const { return !Player::instance().HasDoneFreeRoulette(m_eventName); }

Ref<ShopItem> EventRouletteMenu::turnOnOffer() const {
	// The toggle is hidden without a ticket but may still be on, so canAfford is asked as well.
	if (m_useTicket->isOn() && m_ticketBoxShopItem->canAfford()) return m_ticketBoxShopItem;
	return Player::instance().eventRouletteHasBoughtGold ? m_gemBoxShopItem : m_goldBoxShopItem;
}

void EventRouletteMenu::onBuyButtonClicked() {
	// An empty pool is turned away here, before PrizeSpin would draw from it.
	if (m_state != RouletteState::Idle || m_pool.empty()) return;
	if (hasFreeTurn()) {
		Player::instance().AddFreeRoulette(m_eventName);
		return PrizeSpin();
	}
	// The offer is held in a local, so that the item shown and the callback chosen for it belong
	// together. Only the gold turn needs its own callback, to record that it was used.
	const Ref<ShopItem> turn = turnOnOffer();
	lazy<PopupDisplayCase>()->Show(
	    turn, {this, turn == m_goldBoxShopItem ? &EventRouletteMenu::goldTurnBought : &EventRouletteMenu::PrizeSpin});
}

void EventRouletteMenu::goldTurnBought() {
	// Set before the spin, whose change of state redraws the price: the next turn is then offered
	// for gems.
	Player::instance().eventRouletteHasBoughtGold = true;
	PrizeSpin();
}

void EventRouletteMenu::PrizeSpin() {
	// The upper bound has to be exclusive: for 8 places the draw must give 0 to 7.
	const int prize = Random::shared().range(0, static_cast<int>(m_pool.size()));
	// Stored before the animation starts, so a player who leaves during the spin gets the prize
	// when Show next claims.
	RoulettePrize::SaveRewardForClaim(m_eventName, m_pool[prize]);
	SetRouletteState(RouletteState::Spinning);
	m_spinner->StartSpin(m_rewardHolder->rows<Object>(), prize, {this, &EventRouletteMenu::SpinCallback});
}

void EventRouletteMenu::SpinCallback() {
	// A skip gets here before the spinner has finished. When the spinner's own call comes later,
	// the state is no longer Spinning and the call is dropped.
	if (m_state != RouletteState::Spinning) return;
	SetRouletteState(RouletteState::CanClaim);
	m_spinner->MoveMarkerToPrize();
}

void EventRouletteMenu::OnSkipButtonClicked() { SpinCallback(); }

void EventRouletteMenu::OnClaimButtonClicked() {
	m_spinner->hideMarker();
	PopupPurchaseCompleteEventRouletteBox::claimAndShow();
	CheckForResetValues();
	// Comes last, so that turns and rerolls open again only over the new pool.
	SetRouletteState(RouletteState::Idle);
}

// A new pool.

Ref<ShopItem> EventRouletteMenu::rerollOnOffer() {
	// A refresh ticket goes before the priced reroll. That one is a member, because the returned
	// reference must outlive this call, and each call writes the present price into it.
	if (m_refreshShopItem->canAfford()) return m_refreshShopItem;
	m_pricedReroll.Setup(*m_rerollShopItem);
	m_pricedReroll.price = EventRouletteSettings::instance().rerollPrice();
	return &m_pricedReroll;
}

void EventRouletteMenu::onRerollButtonClicked() {
	const Ref<ShopItem> item = rerollOnOffer();
	lazy<PopupDisplayCase>()->Show(
	    item, {this, item == m_refreshShopItem ? &EventRouletteMenu::ticketRerollBought : &EventRouletteMenu::reroll});
}

void EventRouletteMenu::OnRerollAdButtonClicked() {
	AdsController::WatchFor("EventBoxReroll", {this, &EventRouletteMenu::reroll});
}

void EventRouletteMenu::ticketRerollBought() {
	// Rerolls by ticket are counted here on top of the general count that reroll() raises.
	++Player::instance().eventRouletteFreeRerolled;
	reroll();
}

void EventRouletteMenu::reroll() {
	// Raised before the redraw below, which reads it: going from 0 to 1 ends the offer of an ad.
	const int rerolls = ++Player::instance().eventRouletteTimesRerolled;
	AnalyticsManager::LogFirebaseEvent("eventroulette_rerolls", {{"reroll_amount", rerolls}});
	Player::Save(false);
	if (m_state == RouletteState::Idle) CheckForResetValues(); // an ad may pay late, and the claim does it then
	UpdateUI();
}
