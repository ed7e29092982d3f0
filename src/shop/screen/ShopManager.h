#pragma once

#include "frame/screens/PopupInstantiator.h"
#include "shop/TabType.h"

#include <vector>

class InstantiatorShop;

// Opens the hall's shops, one at a time, in front of whatever the player was doing, and steps from one to the next.
class ShopManager : public Component {
public:
	CLASS_ENUM(ShopType, Shop, ExclusiveShop, EventShop, Merchandise)

	struct ShopInstantiator {
		ShopType shopType = ShopType::Shop;
		Ref<PopupInstantiator> shopInstantiator;

		FIELDS(ShopInstantiator, shopType, shopInstantiator)
	};

	// Empty outside the hall.
	static inline Ref<ShopManager> instance;

	// On the tab of that name, or on its usual one when the name is empty. A shop that is closed today is passed over.
	void ShowShopWithStringTab(ShopType shopType, const std::string& tab);
	void ShowNormalShop(TabType tab) { ShowShopWithStringTab(ShopType::Shop, enumText(tab)); }
	void ShowFromString(const std::string& shopType);
	Ref<InstantiatorShop> GetNormalShop() const;

	// To the next shop, or to the one before, round and round.
	void ArrowButton(bool add);
	// Whether that arrow is a shortest way to another shop that has something new.
	bool hasNewsTowards(bool add) const;

	// Closes the shop.
	void Leave();

	std::vector<ShopInstantiator> m_shops; // in the order of the arrows

private:
	void created() override;
	void started() override;
	void showWanted(TabType tab, bool hasResources);
	void showAt(int index, const std::string& tab);
	int indexOf(ShopType shopType) const;
	int indexAfter(int steps) const;

	int m_index = 0;            // of the shop that was shown last
	bool m_wasIncreased = true; // the direction of the last step

	FIELDS(ShopManager, m_shops)
	OPERATIONS(ShopManager, ShowFromString)
};
