#pragma once

#include "engine/interface/Label.h"
#include "rewards/GiftBox.h"

class CatData;
class CatScreenShot;
class ShopItem;
class StoneCatCard;

// The box that a new hero jumps out of. The hero is the player's before the box appears, and walks into the hall when
// it is put away. A box that the shop sells offers another of its kind.
class PopupPurchaseCompleteContract : public GiftBox {
public:
	using Window::Show;
	void Show(const ShopItem& item, Ref<CatData> hero);
	void BuyAnother();

private:
	void open() override;
	void Close() override;
	void closed() override;
	Task playGetCat();
	void ShowBuyMoreButton();
	void askOrAdvertise() const;

	Ref<StoneCatCard> m_catCard;
	Ref<CatScreenShot> m_catPic;
	Ref<Object> m_newCatNotif, m_buyMoreButton;
	Ref<Label> m_gradeText, m_buyMoreButtonText;
	Ref<Image> m_buyMoreButtonCurrency;
	std::vector<Ref<Sound>> getCatSounds; // by grade
	std::vector<Ref<Object>> m_feast;     // each grade above the lowest adds one

	Ref<CatData> m_hero;
	Ref<ShopItem> m_contract; // empty where there is no other of its kind
	bool m_newCat = false;

	FIELDS(PopupPurchaseCompleteContract, m_catCard, m_catPic, m_newCatNotif, m_buyMoreButton, m_gradeText,
	       m_buyMoreButtonText, m_buyMoreButtonCurrency, getCatSounds, m_feast)
	OPERATIONS(PopupPurchaseCompleteContract, BuyAnother)
};
