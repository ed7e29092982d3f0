/*
 * Show takes an item, fills in what stays the same while it is on display, and leaves the rest to
 * refresh, which runs again when other windows change, the store gets ready or a renewal is
 * switched. A tap on the buy button passes a row of checks, and the first that fails decides what
 * the player is told. A purchase reports back through finish, which closes the window before it
 * tells the caller. The item in m_shopitem is shared by all these steps, so Show must come first.
 */
#include "shop/purchase/PopupDisplayCase.h"

#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/rewards/TheRedeemer.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "engine/interface/Interface.h"
#include "events/checklist/buff/EventCatBuffBar.h"
#include "frame/display/ColorManager.h"
#include "frame/display/SpriteManager.h"
#include "frame/screens/ScreenStack.h"
#include "frame/tooltips/ErrorTooltip.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"
#include "frame/widgets/LevelupRewardImage.h"
#include "frame/widgets/SecondTap.h"
#include "frame/widgets/WhileShown.h"
#include "heroes/IceboxLimit.h"
#include "heroes/roster/BuyIceboxLimitPopup.h"
#include "rewards/CurrencyDisplay.h"
#include "shop/Purchaser.h"
#include "shop/purchase/ItemPreview.h"
#include "shop/screen/ShopManager.h"
#include "story/tutorial/TutorialMissionManagerIngame.h"
#include "story/tutorial/TutorialMissionSettings.h"
#include "story/tutorial/guides/TutorialMissionGuideButton.h"

LISTED(PopupDisplayCase)

void PopupDisplayCase::Show(Ref<ShopItem> item, Action<> onBought) {
	// Whatever leads here and lies where "Buy" will be has the price on it.
	const bool hasSeenPrice = Interface::hasLooked();
	Window::Show();
	// The look is asked for before the window shows and counted again after it, so that a price
	// seen on the way here needs no second look.
	if (hasSeenPrice) Interface::countAsLook();
	m_shopitem = item;
	TutorialMissionGuideButton::SetKey(*object(), item->id());
	m_onBought = std::move(onBought);
	// Until sellWhile says otherwise there is no time limit. It has to be called after Show, which
	// would overwrite its condition here.
	m_isOnOffer = [] { return true; };
	// A first tap on the item shown before must not count for this one.
	m_secondTap->disarm();
	m_title->setText(item->getTitle());
	// A single gift is all there is, and has its picture beside it.
	const bool isJustThat = item->gifts.size() == 1 && !item->isRemembered();
	// The list stays empty for one gift that isn't remembered; two gifts are both listed.
	m_gifts->show<LevelupRewardImage>(isJustThat ? std::vector<Reward>() : item->gifts, &LevelupRewardImage::show);
	showPreview();
	refresh();
	// Other windows may open over this one and sell room for heroes.
	WhileShown::listen(object(), ScreenStack::instance().OnChanged, this, &PopupDisplayCase::refresh);
	// Prices in money come from the Purchaser, so they are drawn again when it is ready.
	WhileShown::listen(object(), Purchaser::OnInitializeComplete, this, &PopupDisplayCase::refresh);
}

void PopupDisplayCase::ShowWithHero(Ref<ShopItem> item, const std::string& catID, Action<> onBought) {
	// The hero's id is written to a copy, which leaves the given item's own catID alone. The
	// window keeps the copy because it goes on reading it after this call.
	m_variant = std::make_unique<ShopItem>();
	m_variant->Setup(*item);
	m_variant->catID = catID;
	Show(m_variant.get(), std::move(onBought));
}

void PopupDisplayCase::sellWhile(std::function<bool()> isOnOffer) {
	m_isOnOffer = std::move(isOnOffer);
	// The condition is asked again at each tick of the timer for as long as the window is shown.
	WhileShown::listen(object(), ExternalTimer::OnTimerTick, this, &PopupDisplayCase::closeWhenOver);
}

void PopupDisplayCase::closeWhenOver() {
	if (m_isOnOffer()) return;
	Hide();
	GlobalErrorTooltipManager::instance().showTooltip(ReadXML::getString(ReadXML::Game, "menu_eventshop_over"));
}

void PopupDisplayCase::BuyButtonClicked() {
	if (!isOnTop()) return;
	// The offer may have ended since the last tick, so it is checked once more before anything is
	// sold.
	if (!m_isOnOffer()) return closeWhenOver();
	if (m_shopitem->isOwnedAlready()) return;
	if (TutorialMissionManagerIngame::holdsBack(*m_shopitem))
		return m_errorTooltip->showError(ReadXML::getString(ReadXML::Game, "tooltip_tut_purchase"));
	if (!TheRedeemer::wouldBringAnything(*m_shopitem))
		return m_errorTooltip->showError(ReadXML::getString(ReadXML::Game, "menu_market_noRoom"));
	// The price comes before the bed: a player who lacks both hears of the price first.
	if (!m_shopitem->canAfford()) return tellShortage();
	if (m_shopitem->lacksRoom()) return BuyIceboxLimitPopup::ShowAtPurchase();
	// Money and the first box skip the second tap. For anything else a tap that confirms() turns
	// down buys nothing. The callback carries its own copy of the id, since m_shopitem may be
	// another item when the answer comes.
	if (m_shopitem->isCash() || TutorialMissionSettings::isFirstBox(m_shopitem->id()) ||
	    m_secondTap->confirms(m_shopitem->id()))
		m_shopitem->Buy({this, [this, id = m_shopitem->id()] { finish(id); }});
}

void PopupDisplayCase::IncreaseLimitButtonClicked() { lazy<BuyIceboxLimitPopup>()->Show(); }

void PopupDisplayCase::showPreview() {
	::destroyNow(currentItem);
	// A preview shows an item only once, so the old one is destroyed and a new one made for each
	// item.
	currentItem = ItemPreview::make(m_shopitem->popupPrefab, *m_shopitem, displayCaseFrame);
	eventCatBuffBar->Init(m_shopitem->catID);
}

// Redraws whatever can change while the window is open. The title, the gifts and the preview
// belong to the item and are left to Show.
void PopupDisplayCase::refresh() {
	showPrice();
	showCosts();
	showStoreNotes();
	setIceboxLimitCatAmount();
	showRenewal();
	buyButton->setInteractable(!m_shopitem->isOwnedAlready());
	const bool hasBed = m_shopitem->isCash() || !m_shopitem->lacksRoom();
	// Only an owned item disables the button. One that is out of reach can still be tapped, and
	// the tap then tells what is missing.
	buyButton->setWithinReach(isWithinReach(*m_shopitem) && hasBed);
}

bool PopupDisplayCase::isWithinReach(const ShopItem& item) {
	return item.canPay() && TheRedeemer::wouldBringAnything(item) && !TutorialMissionManagerIngame::holdsBack(item);
}

// Why even a player with the means can't have it now; mostly nothing.
std::string PopupDisplayCase::hurdle() const {
	if (m_shopitem->isOwnedAlready()) return "";
	// Goods that would bring nothing are named before a missing bed, in the same order as at a tap
	// on the button.
	if (!TheRedeemer::wouldBringAnything(*m_shopitem)) return ReadXML::getString(ReadXML::Game, "menu_market_noRoom");
	return m_shopitem->lacksRoom() ? ReadXML::getString(ReadXML::Game, "menu_purchase_noBed") : "";
}

void PopupDisplayCase::showPrice() {
	const auto [currency, amount] = m_shopitem->shownPrice();
	const bool isOwned = m_shopitem->isOwnedAlready(), isCash = m_shopitem->isCash();
	// An owned item has no icon, and neither has one whose price is in no currency, which is free
	// unless it is sold for money.
	const bool hasIcon = !isOwned && (isCash || currency != RewardEnum::NONE);
	currencyImage->setEnabled(hasIcon);
	// Both labels are emptied first because each case below fills just one of them, and the last
	// refresh may have filled the other.
	priceText->setText("");
	m_IAPprice->setText("");
	m_IAPprice->setColor(ColorManager::priceColor(true));
	if (isOwned) return m_IAPprice->setText(ReadXML::getString(ReadXML::Game, "menu_shop_purchased"));
	if (!hasIcon) return m_IAPprice->setText(ReadXML::getString(ReadXML::Game, "button_free"));
	currencyImage->setSprite(isCash ? m_purse : SpriteManager::instance().getReward(currency));
	priceText->setText(isCash ? Purchaser::instance().getItemPriceString(m_shopitem->SKU) : m_shopitem->priceText());
	// Whatever else is short.
	const bool isEnough = isCash ? m_shopitem->canPay() : Player::instance().garrison.amount(currency) >= amount;
	// Only the currency shown is compared: 100 in store meet a price of 100, while 99 do not, and
	// missing materials leave the colour as it is.
	priceText->setColor(ColorManager::priceColor(isEnough));
}

void PopupDisplayCase::showCosts() {
	m_costs->show<LevelupRewardImage>(m_shopitem->m_materialCost,
	                                  [](LevelupRewardImage& row, const QuestMaterial& material) {
		                                  row.showCost(material.m_material, material.cost);
	                                  });
}

void PopupDisplayCase::showStoreNotes() {
	const bool isCash = m_shopitem->isCash();
	const std::string hurdle = this->hurdle();
	m_hurdleText->setText(hurdle);
	// This note is for players who have yet to make a purchase, and it gives way to a hurdle.
	m_removeAdDisplay->setActive(hurdle.empty() && isCash && !Player::instance().garrison.hasMadeAnyPurchase);
	m_vipBanner->setActive(isCash && m_shopitem->vipTokens > 0 && !m_shopitem->isOwnedAlready());
	m_vipExpText->setText(joined(ReadXML::getString(ReadXML::Game, "menu_vip_vipxp"), "\n<b>+</b>",
	                             ZevUtil::displayNumber(m_shopitem->vipTokens)));
}

// Looked up afresh by the item's id at each call, so a subscription that has ended meanwhile gives
// null and not an old pointer.
SubscriptionData::Subscription* PopupDisplayCase::subscription() const {
	return Player::instance().subscriptions.find(m_shopitem->id());
}

// What becomes of a running subscription when its week is over.
std::string PopupDisplayCase::renewalNote() const {
	auto* running = subscription();
	if (!running) return "";
	// A new week waits for a moment of rest.
	const TimeSpan left = std::max(running->paid.end() - ZevrinTimeWrapper::Now(), TimeSpan());
	// The time left was held at zero above, so a week that is already over never shows a negative
	// time.
	const std::string time = ZevUtil::displayTimespan(left, false);
	// A last week only tells when it ends; any other also names the price of the next.
	if (running->isLast) return filled(ReadXML::getString(ReadXML::Game, "offer_endsIn"), time);
	return filled(ReadXML::getString(ReadXML::Game, "menu_store_nextWeek"),
	              Purchaser::instance().getItemPriceString(m_shopitem->SKU), time);
}

void PopupDisplayCase::showRenewal() {
	const auto* running = subscription();
	const bool isEnding = running && running->isLast; // its description says that it renews itself
	m_aboutText->setText(isEnding ? m_shopitem->getCaption() : m_shopitem->getDescription());
	// Just one of the two buttons is there at a time, depending on whether a subscription runs.
	buyButton->object()->setActive(!running);
	m_renewButton->object()->setActive(running);
	m_renewalText->setText(renewalNote());
	// What follows reads the subscription, which is null here.
	if (!running) return;
	m_renewButton->object()->findBelow<Label>()->setText(
	    ReadXML::getString(ReadXML::Game, running->isLast ? "menu_store_renew" : "menu_store_dontRenew"));
}

void PopupDisplayCase::changeRenewal() {
	if (!subscription()) return refresh(); // it has lapsed meanwhile
	// A reference into the player's own subscription, so the switch is part of what is saved next.
	bool& isLast = subscription()->isLast;
	isLast = !isLast;
	Player::Save(false);
	refresh();
}

void PopupDisplayCase::setIceboxLimitCatAmount() {
	m_catAmountBackground->setActive(m_shopitem->redeemType == ShopItem::RedeemType::Contract);
	m_catAmountText->setText(IceboxLimit().text(Player::instance().vipManager.isVIPStatusActive()));
}

// The yard has a shop that sells gold and gems.
void PopupDisplayCase::tellShortage() {
	Log::info("You cant afford that item.");
	const bool isForGold = m_shopitem->priceType == ShopItem::Currency::Basic;
	const bool isForGems = m_shopitem->priceType == ShopItem::Currency::Premium;
	// Where there is no shop to go to, or the price is in neither gold nor gems, a tooltip has to
	// do. Otherwise this window makes way for the tab that sells what is short.
	if (!ShopManager::instance || (!isForGold && !isForGems))
		return m_errorTooltip->showError(m_shopitem->getShortage());
	Hide();
	CurrencyDisplay::GoToShop(isForGold ? TabType::Gold : TabType::Gems, false);
}

// The store may answer after the player has closed the window or gone on to another item. The goods come all the same,
// but nobody is told.
void PopupDisplayCase::finish(const std::string& boughtId) {
	if (!isOpen() || boughtId != m_shopitem->id()) return;
	// Copied before the window closes, so that the callback may open this window for another item,
	// which replaces m_onBought, while it is still running.
	const Action<> onBought = m_onBought;
	Hide();
	onBought();
}
