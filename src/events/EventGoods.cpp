#include "events/EventGoods.h"

#include <algorithm>

LISTED(EventGoodsSettings)

const EventGoods& EventGoodsSettings::of(std::string_view kind) const {
	static const EventGoods nothing;
	const auto found = std::ranges::find(m_events, kind, &EventGoods::m_kind);
	return found == m_events.end() ? nothing : *found;
}
