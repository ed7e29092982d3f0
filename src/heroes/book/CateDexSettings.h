#pragma once

#include "heroes/definitions/CatType.h"

// Heroes in the order in which a tab of the book shows them, without their ranks.
struct CateDexTabOrderList {
	std::string m_name;
	std::vector<std::string> m_catTypes;

	FIELDS(CateDexTabOrderList, m_name, m_catTypes)
};

// A page on the net about one hero.
struct MerchDictionary {
	std::string catBaseType, merchURL;

	FIELDS(MerchDictionary, catBaseType, merchURL)
};

// What the book of heroes shows, and where.
class CateDexSettings : public Asset {
public:
	// From Event on, each season has a list of its own.
	CLASS_ENUM(DexTabs, Common, Rare, Mythic, Craftable, Event, All = 14, SIZE)

	static const CateDexSettings& instance();
	// The list of a season's heroes.
	static int tabOf(CatType::SourceType season);

	// A hero like whom there is no other. Legends never leave.
	bool isLegend(const std::string& baseType) const;
	const CateDexTabOrderList& GetTabList(int index) const { return m_tabLists.at(index); }

	std::vector<CateDexTabOrderList> m_tabLists; // the one of all is put together from the others
	std::vector<std::string> m_legendaryBaseType;
	std::vector<MerchDictionary> m_merchLinks;

	void read(std::string_view content) override;

	FIELDS(CateDexSettings, m_tabLists, m_legendaryBaseType, m_merchLinks)
};
