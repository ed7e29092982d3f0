/*
 * Builds a number field for each group of materials, first the authored ones and then those of the
 * events. A field reads only the first kind of its group, while a typed number reaches all kinds
 * through the setter its card was given.
 */
#include "devtools/editor/MaterialSaveEditorManager.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "devtools/NumberField.h"
#include "events/ZevrinEventManager.h"
#include "frame/display/SpriteManager.h"
#include "frame/widgets/RowList.h"
#include "shop/ShopDatabase.h"
#include "shop/ShopItem.h"

LISTED(MaterialSaveEditorManager)

namespace {
using Kinds = std::vector<RewardEnum>;

// All get what the first one has room for.
void SetMaterialAmount(const Kinds& kinds, int amount) {
	MaterialManager& materials = Player::instance().matManager;
	// If 500 is typed and the first kind stores 300, the whole group is set to 300.
	const int stored = materials.SetMaterialAmount(kinds.front(), amount);
	for (const RewardEnum kind : kinds) materials.SetMaterialAmount(kind, stored);
}

// All move by as much as the first one.
void shiftEventMaterials(const Kinds& kinds, int amount) {
	GarrsionData& garrison = Player::instance().garrison;
	// Differences within the group remain: with 5 of the first kind and 8 of the second, typing 7
	// adds 2 to each and leaves 7 and 10.
	const int change = amount - garrison.amount(kinds.front());
	for (const RewardEnum kind : kinds) garrison.add(kind, change);
}

// The kinds must not be empty, since front is called on them. The lambdas hold copies, because
// they outlive the caller's list.
NumberEntry materialCard(const std::string& headline, const Kinds& kinds, void (*set)(const Kinds&, int)) {
	const auto write = [kinds, set](int amount) {
		set(kinds, amount);
		return true;
	};
	NumberEntry card{headline, [first = kinds.front()] { return ZevUtil::getRewardMaterial(first); }, write};
	for (const RewardEnum kind : kinds) card.icons.push_back(SpriteManager::instance().getReward(kind));
	return card;
}
} // namespace

void MaterialSaveEditorManager::started() {
	std::vector<NumberEntry> cards;
	for (const auto& [headline, kinds] : m_materials) cards.push_back(materialCard(headline, kinds, SetMaterialAmount));
	for (const auto& event : ZevrinEventManager::getSettings().m_events) {
		if (const Kinds kinds = event.materials(); !kinds.empty())
			cards.push_back(materialCard(event.kind(), kinds, shiftEventMaterials));
	}
	NumberField::showAll(*m_cardHolder, cards);
}

void MaterialSaveEditorManager::BuyBundle(std::string productId) {
	if (const Ref<ShopItem> item = ShopDatabase::GetItemByID(productId)) item->Buy();
}
