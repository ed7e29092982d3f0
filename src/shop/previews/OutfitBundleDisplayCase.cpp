/*
 * Turns the list of parts in a bundle's catID into an outfit on the player's figure. The same list
 * feeds a row for each part where there is space for rows, and the live event is searched for the
 * end of the sale.
 */
#include "shop/previews/OutfitBundleDisplayCase.h"

#include "avatar/PlayerCat.h"
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/rewards/TheRedeemer.h"
#include "events/EventGoods.h"
#include "events/ZevrinEventManager.h"
#include "frame/widgets/CountdownLabel.h"
#include "frame/widgets/RowList.h"
#include "shop/ShopItem.h"
#include "shop/previews/OutfitBundleColorPicker.h"

#include <map>
#include <ranges>

LISTED(OutfitBundleDisplayCase)

namespace {
struct BundlePart {
	CustomizePart kind;
	std::string id;
};

std::vector<BundlePart> partsOf(const ShopItem& bundle) {
	using enum CustomizePart;
	static const std::map<std::string, CustomizePart> kinds{
	    {"face", Face}, {"base", Base}, {"outfit", Outfit}, {"weapon", Weapon}, {"item", Item}};
	std::vector<BundlePart> parts;
	// Entries are parted by colons, and each is then split into kind and id. A kind that is not in
	// the map makes at() throw.
	for (const auto entry : std::views::split(bundle.catID, ':')) {
		const auto [kind, id] = ZevUtil::splitPartString({entry.begin(), entry.end()});
		parts.push_back({kinds.at(kind), id});
	}
	return parts;
}

// Nothing for a set that the live event doesn't sell.
std::optional<DateTime> endOfSale(const ShopItem& set) {
	const auto* event = ZevrinEventManager::GetCurrentEvent();
	if (!event) return {};
	for (const CurrentEventBundle& bundle : event->goods().m_outfitBundleCategory.m_categoryBundles) {
		// The first bundle of the event that lists this set decides, even if a later one lists it
		// too.
		if (std::ranges::count(bundle.m_shopItems, set.id()) == 0) continue;
		const bool endsEarly = bundle.m_status == CurrentEventBundle::BundleStatus::TimeRestricted;
		// A time-restricted bundle ends on a day of its own, any other together with the event.
		return endsEarly ? event->dateOf(bundle.m_endDay, bundle.m_endMonth) : event->m_endTime();
	}
	return {};
}
} // namespace

void OutfitBundleDisplayCase::wear(const ShopItem& bundle) {
	// The set goes on last, over the saved look without its gear; put on earlier, its parts could
	// be undone by these two calls.
	m_playerCat->setSavedCat();
	m_playerCat->removeGear();
	for (const auto& [kind, id] : partsOf(bundle)) m_playerCat->setPart(id, kind);
}

void OutfitBundleDisplayCase::show(const ShopItem& bundle) {
	wear(bundle);
	// Merely showing the set enters it as bought once all its parts are there.
	if (TheRedeemer::hasAllPartsOf(bundle)) Player::instance().garrison.addBoughtItem(bundle.id());
	// On a tile the work ends here, as the timer below is unset there too.
	if (!m_partIcon) return;
	if (const std::optional<DateTime> end = endOfSale(bundle)) m_timerText->countTo(*end);
	m_partIcon->show<OutfitBundleColorPicker>(
	    partsOf(bundle), [](OutfitBundleColorPicker& row, const BundlePart& part) { row.show(part.kind, part.id); });
}
