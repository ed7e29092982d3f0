/*
 * Fills a shop tile from an item. SetShopItem is the one way in: it rebuilds the picture and texts
 * when it must, and refreshes marks, price, materials and the button's state on each call. It can
 * therefore be called again for the same item whenever something may have changed.
 */
#include "shop/screen/DisplayCase.h"

#include "core/Player.h"
#include "core/texts/ReadXML.h"
#include "engine/interface/Button.h"
#include "events/checklist/EventBadgeMark.h"
#include "frame/display/ColorManager.h"
#include "frame/widgets/LevelupRewardImage.h"
#include "frame/widgets/RowList.h"
#include "shop/Purchaser.h"
#include "shop/previews/GoodsPreview.h"
#include "shop/purchase/PopupDisplayCase.h"
#include "story/tutorial/guides/TutorialMissionGuideButton.h"

LISTED(DisplayCase)

void DisplayCase::SetShopItem(Ref<ShopItem> item) {
	// Compared before m_shopItem and the check mark are updated, as both still hold what the last
	// call showed. A refresh that changes neither keeps the preview, which showLook would destroy
	// and make anew.
	if (item != m_shopItem || item->isBought() != m_checkMark->active()) showLook(*item);
	m_shopItem = item;
	TutorialMissionGuideButton::SetKey(*object(), item->id());
	buyNotif->setActive(Player::instance().notifManager.checkShopWithID(item->id()));
	if (m_eventBadgeMark) m_eventBadgeMark->showFor(item->catID);
	showPrice(*item);
	showMaterials(item->m_materialCost);
	SetCheckmark(item->isBought());
	find<Button>()->setWithinReach(PopupDisplayCase::isWithinReach(*item));
}

void DisplayCase::showLook(const ShopItem& item) {
	m_title->setText(item.getTitle());
	m_caption->setText(item.getCaption());
	if (m_preview) ::destroyNow(m_preview);
	m_preview = ItemPreview::make(item.imagePrefab, item, imageHolder);
	if (const Ref<GoodsPreview> goods = m_preview->find<GoodsPreview>()) goods->hideAmount();
}

void DisplayCase::showPrice(const ShopItem& item) {
	const auto [currency, amount] = item.shownPrice();
	// NONE means there is no amount of a game currency to show, so the label takes over with the
	// store's price for a cash item, or the word for free.
	const bool isCounted = currency != RewardEnum::NONE;
	m_price->m_image->setEnabled(isCounted);
	m_price->m_amount->object()->setActive(isCounted);
	m_IAPprice->object()->setActive(!isCounted);
	if (isCounted) return m_price->showCost(currency, amount);
	m_IAPprice->setText(item.isCash() ? Purchaser::instance().getItemPriceString(item.SKU)
	                                  : ReadXML::getString(ReadXML::Game, "button_free"));
	m_IAPprice->setColor(ColorManager::priceColor(item.canPay()));
}

void DisplayCase::showMaterials(const std::vector<QuestMaterial>& materials) {
	// Tiles without room for materials leave this unset.
	if (!m_materials) return;
	m_materials->show<LevelupRewardImage>(materials, [](LevelupRewardImage& row, const QuestMaterial& material) {
		row.showCost(material.m_material, material.cost);
	});
}

void DisplayCase::SetCheckmark(bool set) {
	// For a bought item the mark replaces the price button, and the tile itself stops taking taps.
	m_checkMark->setActive(set);
	button->setActive(!set);
	find<Button>()->setInteractable(!set);
}
