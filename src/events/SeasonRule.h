#pragma once

#include "engine/assets/Rules.h"
#include "events/EventSettings.h"

#include <algorithm>

// For rules of content: refuses what is neither a season's kind nor, where they may stand as well, that of one of its
// later phases. Empty ones are fine.
inline void demandSeason(std::string_view name, bool isPhaseFine = false) {
	using Event = ZevrinEventManager::CurrentEvent;
	const auto isMeant = [&](const Event& event) {
		const bool isPhase = std::ranges::count(event.m_subEvents, name, &ZevrinEventManager::SubEvent::m_name) > 0;
		return event.m_kind == name || (isPhaseFine && isPhase);
	};
	const bool isKnown = name.empty() || std::ranges::any_of(ZevrinEventManager::getSettings().m_events, isMeant);
	Rules::demand(isKnown, joined("EventSettings has no \"", name, "\""));
}
