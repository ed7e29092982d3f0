#pragma once

#include "core/SubscriptionData.h"
#include "engine/interface/Button.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "frame/screens/Window.h"
#include "frame/widgets/RowList.h"
#include "shop/ShopItem.h"

#include <functional>

class ErrorTooltip;
class EventCatBuffBar;
class SecondTap;

// The one window in which things are bought, in any scene: `lazy<PopupDisplayCase>()->Show(item, {this, &X::Bought})`.
// The game's own currencies are paid at a second tap; for money the store asks on a sheet of its own.
class PopupDisplayCase : public Window {
public:
	using Window::Show;
	// The callback follows when this item was bought and the window has closed; never after the player has closed it.
	void Show(Ref<ShopItem> item, Action<> onBought = {});
	// For the items that bring whichever hero their seller names.
	void ShowWithHero(Ref<ShopItem> item, const std::string& catID, Action<> onBought = {});
	// For what is sold for a time only: the window that was just shown closes when that is over.
	void sellWhile(std::function<bool()> isOnOffer);

	void BuyButtonClicked();
	void IncreaseLimitButtonClicked();

	// Whether the player has the means and the room, and no lesson keeps these for something else. A hero's bed may
	// still be missing, but that is for sale here.
	static bool isWithinReach(const ShopItem& item);

private:
	void showPreview();
	void refresh();
	void showPrice();
	void showCosts();
	void showStoreNotes();
	SubscriptionData::Subscription* subscription() const; // null unless the player has what is shown
	std::string renewalNote() const;
	void showRenewal();
	void changeRenewal();
	std::string hurdle() const;
	void setIceboxLimitCatAmount();
	void tellShortage();
	void finish(const std::string& boughtId);
	void closeWhenOver();

	Ref<Label> m_title, m_aboutText;
	Ref<Object> displayCaseFrame;
	Ref<RowList> m_costs, m_gifts;
	Ref<Button> buyButton;
	Ref<Button> m_renewButton; // in its place while a subscription runs
	Ref<Image> currencyImage;
	Ref<Sprite> m_purse;
	Ref<Label> priceText, m_IAPprice; // beside the currency's icon, and without one
	Ref<Label> m_hurdleText, m_renewalText, m_vipExpText, m_catAmountText;
	Ref<Object> m_vipBanner, m_removeAdDisplay, m_catAmountBackground;
	Ref<ErrorTooltip> m_errorTooltip;
	Ref<SecondTap> m_secondTap;
	Ref<EventCatBuffBar> eventCatBuffBar;

	Ref<ShopItem> m_shopitem;
	std::unique_ptr<ShopItem> m_variant; // where the item on show is not the catalogue's own
	Ref<Object> currentItem;
	Action<> m_onBought;
	std::function<bool()> m_isOnOffer;

	FIELDS(PopupDisplayCase, m_title, m_aboutText, displayCaseFrame, m_costs, m_gifts, buyButton, m_renewButton,
	       currencyImage, m_purse, priceText, m_IAPprice, m_hurdleText, m_renewalText, m_vipExpText, m_catAmountText,
	       m_vipBanner, m_removeAdDisplay, m_catAmountBackground, m_errorTooltip, m_secondTap, eventCatBuffBar)
	OPERATIONS(PopupDisplayCase, BuyButtonClicked, IncreaseLimitButtonClicked, changeRenewal)
};
