#include "shop/previews/OutfitBundleDisplayCase.h"

#include "avatar/PlayerCat.h"
#include "core/ZevUtil.h"
#include "shop/ShopItem.h"

#include <map>
#include <ranges>

LISTED(OutfitBundleDisplayCase)

void OutfitBundleDisplayCase::show(const ShopItem& bundle) {
	using enum CustomizePart;
	static const std::map<std::string, CustomizePart> kinds{
	    {"face", Face}, {"base", Base}, {"outfit", Outfit}, {"weapon", Weapon}, {"item", Item}};
	m_playerCat->setSavedCat();
	m_playerCat->removeGear();
	for (const auto entry : std::views::split(bundle.catID, ':')) {
		const auto [kind, id] = ZevUtil::splitPartString({entry.begin(), entry.end()});
		m_playerCat->setPart(id, kinds.at(kind));
		if (kinds.at(kind) == Base) m_playerCat->setPart(ZevUtil::getTailFromBaseId(id), Hair);
	}
}
