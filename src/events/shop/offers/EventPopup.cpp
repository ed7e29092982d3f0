/*
 * Lists the live event's goods of one sort as cards, each with a buy button. Both the opening and
 * the closing depend on onOffer: Show does nothing when it is empty, and every timer tick while
 * the window is shown asks again and hides the window once nothing is left. The subclasses only
 * decide how an item is drawn on its card.
 */
#include "events/shop/offers/EventPopup.h"

#include "core/ExternalTimer.h"
#include "events/ZevrinEventManager.h"
#include "events/shop/offers/EventCatHolder.h"
#include "frame/widgets/RowList.h"
#include "frame/widgets/WhileShown.h"
#include "shop/ShopDatabase.h"
#include "shop/exclusive/GeneralPack.h"
#include "shop/purchase/SKUButton.h"

LISTED(EventPopup)
LISTED(EventCatPopup)
LISTED(EventMaterialPopup)

std::optional<CurrentEventBundle> EventPopup::onOffer(EventBundleType type) {
	const auto* event = ZevrinEventManager::GetCurrentEvent();
	if (!event) return {};
	const EventGoods& goods = event->goods();
	// Every type other than Cat and Outfit, Shop included, gets the materials.
	const CurrentEventCategory& category = type == EventBundleType::Cat      ? goods.m_catCategory
	                                       : type == EventBundleType::Outfit ? goods.m_outfitCategory
	                                                                         : goods.m_materialCategory;
	return event->MergeCurrentBundles(category.m_categoryBundles);
}

void EventPopup::Show() {
	const std::optional<CurrentEventBundle> bundle = onOffer(m_bundleType);
	// Returns before Window::Show, so that no window opens without cards.
	if (!bundle) return;
	Window::Show();
	m_cards->show<Object>(bundle->m_shopItems, [this](Object& card, const std::string& id) {
		showOn(card, ShopDatabase::GetItemByID(id));
		const Ref<SKUButton> button = card.findBelow<SKUButton>();
		button->setSKU(id);
		button->AddListener({this, &EventPopup::Hide});
	});
	WhileShown::listen(object(), ExternalTimer::OnTimerTick, this, &EventPopup::closeWithTheEvent);
}

void EventPopup::closeWithTheEvent() {
	if (!onOffer(m_bundleType)) Hide();
}

void EventCatPopup::showOn(Object& card, Ref<ShopItem> item) { card.find<EventCatHolder>()->show(*item); }

void EventMaterialPopup::showOn(Object& card, Ref<ShopItem> item) { card.find<GeneralPack>()->show(item); }
