/*
 * Reads the settings of the hero book and answers which tab a season has and which heroes are
 * legends. A read fills the tab lists, then derives the last one, All, from those before it.
 */
#include "heroes/book/CateDexSettings.h"

#include "engine/assets/Assets.h"

LISTED(CateDexSettings)

const CateDexSettings& CateDexSettings::instance() { return Assets::settings<CateDexSettings>(); }

int CateDexSettings::tabOf(CatType::SourceType season) {
	using enum CatType::SourceType;
	static const std::vector<CatType::SourceType> order{Valentine,   Lunar,     Easter, Rezaroveze, Summer,
	                                                    Anniversary, Halloween, Winter, NewYears,   Celebrity};
	const auto place = std::ranges::find(order, season);
	// Easter stands at place 2, so it gets 4 + 2 = tab 6. A season not in the list, such as
	// Calendar, gets tab 4. The order must match that of the lists in the settings.
	return static_cast<int>(DexTabs::Event) + (place == order.end() ? 0 : static_cast<int>(place - order.begin()));
}

bool CateDexSettings::isLegend(const std::string& baseType) const {
	return std::ranges::count(m_legendaryBaseType, baseType) > 0;
}

void CateDexSettings::read(std::string_view content) {
	Asset::read(content);
	// Pads missing lists with empty ones, so that the loop can reach tab 13 and back() is tab 14,
	// All.
	m_tabLists.resize(static_cast<std::size_t>(DexTabs::SIZE));
	std::vector<std::string> all;
	for (int tab = 0; tab < static_cast<int>(DexTabs::All); ++tab)
		all.insert(all.end(), m_tabLists[tab].m_catTypes.begin(), m_tabLists[tab].m_catTypes.end());
	// Replaces whatever the content gave for All.
	m_tabLists.back().m_catTypes = std::move(all);
}
