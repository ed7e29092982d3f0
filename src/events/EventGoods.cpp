#include "events/EventGoods.h"

#include "events/SeasonRule.h"
#include "shop/ShopItem.h"

#include <algorithm>

LISTED(EventGoodsSettings)

namespace {
const Rule<CurrentEventBundle> s_eventBundleRule([](const CurrentEventBundle& bundle) {
	Rules::demandAssets<ShopItem>(bundle.m_shopItems);
	demandSeason(bundle.m_subEventId, true);
	Rules::demandDay(bundle.m_startDay, bundle.m_startMonth);
	Rules::demandDay(bundle.m_endDay, bundle.m_endMonth);
});
const Rule<CurrentEventCategory> s_eventTabRule([](const CurrentEventCategory& tab) {
	Rules::demandAsset<ShopItem>(tab.m_bannerDealSku);
	demandSeason(tab.m_subEventId, true);
});
const Rule<EventGoods> s_eventGoodsRule([](const EventGoods& goods) { demandSeason(goods.m_kind); });
} // namespace

const EventGoods& EventGoodsSettings::of(std::string_view kind) const {
	static const EventGoods nothing;
	const auto found = std::ranges::find(m_events, kind, &EventGoods::m_kind);
	return found == m_events.end() ? nothing : *found;
}
