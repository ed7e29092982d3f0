/*
 * Checks what the events' shops contain and finds the goods of one kind of event. The rules look
 * at bundles, tabs and whole events separately, and compare their names with the seasons and
 * phases in EventSettings.
 */
#include "events/EventGoods.h"

#include "core/rewards/TheRedeemer.h"
#include "events/SeasonRule.h"
#include "shop/ShopItem.h"

#include <algorithm>

LISTED(EventGoodsSettings)

namespace {
const Rule<CurrentEventBundle> s_eventBundleRule([](const CurrentEventBundle& bundle) {
	Rules::demandAssets<ShopItem>(bundle.m_shopItems);
	// A bundle may wait for a phase as well as for a season, hence the true; the goods themselves
	// must name a season's kind.
	demandSeason(bundle.m_subEventId, true);
	Rules::demandDay(bundle.m_startDay, bundle.m_startMonth);
	Rules::demandDay(bundle.m_endDay, bundle.m_endMonth);
});
const Rule<CurrentEventCategory> s_eventTabRule([](const CurrentEventCategory& tab) {
	Rules::demandAsset<ShopItem>(tab.m_bannerDealSku);
	demandSeason(tab.m_subEventId, true);
});

bool sellsPack(const EventGoods& goods) {
	const auto tabs = {&goods.m_catCategory, &goods.m_outfitCategory, &goods.m_materialCategory,
	                   &goods.m_outfitBundleCategory, &goods.m_subEventCategory};
	return std::ranges::count(tabs, TheRedeemer::BundleEventPack, &CurrentEventCategory::m_bannerDealSku) > 0;
}
const Rule<EventGoods> s_eventGoodsRule([](const EventGoods& goods) {
	demandSeason(goods.m_kind);
	// The hero is only demanded where the banner of one of the five tabs offers the pack.
	if (!sellsPack(goods)) return;
	const auto& events = ZevrinEventManager::getSettings().m_events;
	const auto event = std::ranges::find(events, goods.m_kind, &ZevrinEventManager::CurrentEvent::m_kind);
	// A kind without an event fails here too, and its type is never read.
	const bool hasHero = event != events.end() && EventSettings::instance().GetEventPackInfo(event->m_type);
	Rules::demand(hasHero, joined("The pack of ", goods.m_kind, " needs a hero: `m_eventPackInfos` in EventSettings"));
});
} // namespace

const EventGoods& EventGoodsSettings::of(std::string_view kind) const {
	// Static, because the caller gets a reference that must outlast this call.
	static const EventGoods nothing;
	const auto found = std::ranges::find(m_events, kind, &EventGoods::m_kind);
	return found == m_events.end() ? nothing : *found;
}
