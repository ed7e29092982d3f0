#pragma once

#include "events/butterfly/ButterflyPopup.h"

class CatBoxCatGenerator;
class Image;
class RowList;

// A visiting hero with its skills and its trait. It joins at the first rank, for a price by its grade.
class ButterflyCatPopup : public ButterflyPopup {
public:
	// May be asked of a window that isn't open.
	bool canPay(const ButterflyListCat& offer) const { return contractFor(*offer.hero())->canPay(); }

private:
	Ref<ShopItem> present() override;
	bool checkRoom() override;
	void bought() override;
	Ref<ShopItem> contractFor(const CatType& type) const;
	void showTalents(const CatType& type);

	Ref<CatBoxCatGenerator> m_cat;
	Ref<Image> m_rarityGem;
	Ref<RowList> m_talents;
	std::vector<Ref<ShopItem>> m_contracts; // by grade

	ShopItem m_contract; // that of its grade, made out to this hero

	FIELDS(ButterflyCatPopup, m_cat, m_rarityGem, m_talents, m_contracts)
};
