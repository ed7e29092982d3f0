#pragma once

#include "engine/scene/Component.h"
#include "services/store/LocalStore.h"

class CatData;
class ShopItem;
struct OutfitBoxDraw;

// Opens the windows that belong to a purchase, in whichever scene it is made: the store's question, and what shows the
// goods once they are the player's.
class RedeemPopups : public Component {
	void created() override;
	void StoreAsks(const LocalStore::Order& order);
	void DefaultRedeem(Ref<ShopItem> item);
	void ContractRedeem(Ref<ShopItem> item, Ref<CatData> hero);
	void OutfitBoxRedeem(const OutfitBoxDraw& draw);

	FIELDS(RedeemPopups)
};
