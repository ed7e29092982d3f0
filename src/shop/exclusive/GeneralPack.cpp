/*
 * Shows one shop item as a card, and can be called again and again with the same item. The price
 * and the two ownership marks are set on each call, while showLook() rebuilds the costly parts
 * only when needed.
 */
#include "shop/exclusive/GeneralPack.h"

#include "frame/display/ColorManager.h"
#include "frame/widgets/LevelupRewardImage.h"
#include "frame/widgets/RowList.h"
#include "shop/Purchaser.h"
#include "shop/previews/GoodsPreview.h"
#include "shop/purchase/ItemPreview.h"

LISTED(GeneralPack)

void GeneralPack::show(Ref<ShopItem> item) {
	const bool isOwned = item->isOwnedAlready();
	// m_owned still holds the state of the last call here, so it must be compared before it is set
	// below.
	if (item != m_item || isOwned != m_owned->active()) showLook(*item);
	m_item = item;
	m_priceText->setText(Purchaser::instance().getItemPriceString(item->SKU));
	ColorManager::showPrice(*m_priceText, item->canPay());
	m_buy->setActive(!isOwned);
	m_owned->setActive(isOwned);
}

void GeneralPack::showLook(const ShopItem& item) {
	m_title->setText(item.getTitle());
	const std::string brief = item.getCaption();
	// Gifts leave no text; without them the caption goes before the description.
	m_about->setText(!item.gifts.empty() ? "" : brief.empty() ? item.getDescription() : brief);
	m_gifts->show<LevelupRewardImage>(item.gifts, &LevelupRewardImage::show);
	if (m_preview) ::destroyNow(m_preview);
	m_preview = ItemPreview::make(item.imagePrefab, item, m_imageHolder);
	if (const Ref<GoodsPreview> goods = m_preview->find<GoodsPreview>()) goods->hideAmount(); // the text has it
}
