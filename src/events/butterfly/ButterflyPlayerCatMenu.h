#pragma once

#include "engine/interface/Label.h"
#include "events/butterfly/ButterflyListCat.h"
#include "frame/menus/Menu.h"
#include "shop/ShopItem.h"
#include "shop/previews/PlayerCatPartDisplayCaseImage.h"

class CountdownLabel;
class RowList;

// The butterfly's tab of the exclusive shop. A part is paid for with the item of its kind, which unlocks whichever
// part the player chose last.
class ButterflyPlayerCatMenu : public Menu {
public:
	void Show() override;

private:
	void UpdateDisplay();
	void showOnCase(Object& displayCase, const ButterflyListCat& offer) const;
	void DisplayCaseClicked(ButterflyListCat offer);
	const ShopItem& itemOfKind(const ButterflyListCat& offer) const;
	int priceOf(const ButterflyListCat& offer) const;

	std::vector<Ref<ShopItem>> m_skus; // by CustomizePart
	Ref<RowList> m_displayCases;
	Ref<CountdownLabel> m_timer;

	ShopItem m_chosen; // the item of the chosen part's kind, at that part's price

	FIELDS(ButterflyPlayerCatMenu, m_skus, m_displayCases, m_timer)
};

// Makes the countdown of its object tell when the shop's wares change.
class ButterflyTabTimer : public Component {
	void created() override;

	FIELDS(ButterflyTabTimer)
};

// The preview of those items of a kind: the part that the player chose last.
class ButterflyPlayerCatDisplayCase : public PlayerCatPartDisplayCaseImage {
public:
	void show(const ShopItem& item) override;

	FIELDS(ButterflyPlayerCatDisplayCase)
};
