#pragma once

#include "events/ZevrinEventManager.h"

#include <algorithm>

// Of a list whose entries name their `m_eventType`, the one for the live season, or else the first.
template<class Entry> const Entry& seasonalEntry(const std::vector<Entry>& entries) {
	const auto* event = ZevrinEventManager::GetCurrentEvent();
	const auto found = event ? std::ranges::find(entries, event->m_type, &Entry::m_eventType) : entries.end();
	return found == entries.end() ? entries.at(0) : *found;
}
