/*
 * Fills one tab of the event's shop from the goods of an event. Setup clears the old stock, then
 * fill picks a category by the tab's type, and take copies the merged bundle's item ids, pictures
 * and banner into the tab. The result of fill decides whether the tab is shown. Only ids and a SKU
 * are kept, so items and bannerItem look the goods up in the ShopDatabase whenever they are
 * called.
 */
#include "events/shop/EventShopTab.h"

#include "avatar/PlayerCatSpriteDatabase.h"
#include "core/ZevrinTimeWrapper.h"
#include "core/texts/ReadXML.h"
#include "engine/base/Unicode.h"
#include "events/roulette/EventRouletteSettings.h"
#include "frame/menus/ImageSwitcher.h"
#include "frame/widgets/CountdownLabel.h"
#include "shop/ShopDatabase.h"

#include <algorithm>

LISTED(EventShopTab)

void EventShopTab::Setup(const ZevrinEventManager::CurrentEvent& event) {
	// Has to be empty before fill, because takeAvatarParts appends to the list and some tab types
	// never write to it.
	m_shopItems.clear();
	// SetNextCatBundle only ever moves this date forward to an earlier one, so a date left from
	// the last Setup could win over the new ones.
	nextBundle.reset();
	m_tabTimer->countTo(event.m_endTime());
	object()->setActive(fill(event));
}

// False while no bundle is awaited. Once the date has passed it stays true until Setup runs again.
bool EventShopTab::hasMoreToSell() const { return nextBundle && *nextBundle < ZevrinTimeWrapper::Now(); }

std::vector<Ref<ShopItem>> EventShopTab::items() const {
	std::vector<Ref<ShopItem>> items;
	for (const std::string& id : m_shopItems) {
		// Ids that the database does not know are left out.
		if (const Ref<ShopItem> item = ShopDatabase::GetItemByID(id)) items.push_back(item);
	}
	// Stable, so items of equal priority stay in the order in which the bundle lists them.
	std::ranges::stable_sort(items, {}, [](const Ref<ShopItem>& item) { return item->m_priorityOrder; });
	return items;
}

Ref<ShopItem> EventShopTab::bannerItem() const {
	if (m_bannerSKU.empty()) return {};
	const Ref<ShopItem> item = ShopDatabase::GetItemBySKU(m_bannerSKU);
	return item && !item->isBought() ? item : Ref<ShopItem>();
}

bool EventShopTab::fill(const ZevrinEventManager::CurrentEvent& event) {
	const EventGoods& goods = event.goods();
	const std::string& phase = goods.m_subEventCategory.m_subEventId;
	switch (m_tabType) {
	case EventShopTabType::Materials:
		return take(goods.m_materialCategory, event);
	case EventShopTabType::PremiumCats:
		SetNextCatBundle(event);
		return take(goods.m_catCategory, event);
	case EventShopTabType::SubEvent:
		// The name of the phase is also the end of the text's key, in lower case.
		if (!event.isSubEventLive(phase)) return false;
		m_tabName->setText(ReadXML::getString(ReadXML::Game, "menu_event_shop_tab_" + Unicode::lowerCase(phase)));
		return take(goods.m_subEventCategory, event);
	case EventShopTabType::PlayerCatItems:
		// The result is ignored on purpose: avatar parts may be there without an outfit bundle, so
		// this tab is shown either way.
		take(goods.m_outfitBundleCategory, event);
		takeAvatarParts(event);
		return true;
	case EventShopTabType::AlchemyEggs:
		m_icon->setSprites(goods.m_featuredEggs);
		return true;
	case EventShopTabType::CatOutfits:
		return take(goods.m_outfitCategory, event);
	case EventShopTabType::Roulette:
		m_icon->setSprites({EventRouletteSettings::instance().tabIcon});
		return EventRouletteSettings::instance().getBundle(event.kind()) != nullptr;
	case EventShopTabType::GemCats:
		break;
	}
	return false;
}

bool EventShopTab::take(const CurrentEventCategory& category, const ZevrinEventManager::CurrentEvent& event) {
	const std::optional<CurrentEventBundle> bundle = event.MergeCurrentBundles(category.m_categoryBundles);
	if (!bundle) return false;
	m_shopItems = bundle->m_shopItems;
	m_icon->setSprites(bundle->m_bundleSprites);
	// A category without a banner or text of its own leaves the tab's present one in place. The
	// SKU is overwritten even by an empty one, which makes bannerItem return nothing.
	if (category.m_shopBanner) m_bannerSprite = category.m_shopBanner;
	m_bannerSKU = category.m_bannerDealSku;
	if (!category.m_bannerStringID.empty()) m_bannerString = category.m_bannerStringID;
	return true;
}

void EventShopTab::takeAvatarParts(const ZevrinEventManager::CurrentEvent& event) {
	std::vector<Ref<Sprite>> pictures = m_icon->sprites();
	for (const FeaturedPlayerItem& featured : event.goods().m_featuredPlayerItems) {
		// An item that names no phase is shown for the whole event.
		if (featured.m_subEventId.empty() || ZevrinEventManager::isEventLive(featured.m_subEventId))
			pictures.push_back(featured.buttonSprite);
	}
	m_icon->setSprites(pictures);
	using enum CustomizePart;
	for (const CustomizePart kind : {Face, Base, Item, Outfit, Weapon}) {
		for (const PlayerCatPart& part : PlayerCatSpriteDatabase::instance().GetAllEventPartsOfType(kind, event)) {
			if (part.unlockType == PlayerCatPart::UnlockType::ShopItem) m_shopItems.push_back(part.unlockableID);
		}
	}
}

void EventShopTab::SetNextCatBundle(const ZevrinEventManager::CurrentEvent& event) {
	using enum CurrentEventBundle::BundleStatus;
	for (const CurrentEventBundle& bundle : event.goods().m_catCategory.m_categoryBundles) {
		const DateTime from = event.dateOf(bundle.m_startDay, bundle.m_startMonth);
		const bool isToCome =
		    (bundle.m_status == TimeGated || bundle.m_status == TimeRestricted) && from > ZevrinTimeWrapper::Now();
		// Keeps the earliest date that is still ahead: with bundles on days 3, 10 and 17 and today
		// being day 5, nextBundle becomes day 10.
		if (isToCome && (!nextBundle || from < *nextBundle)) nextBundle = from;
	}
}
