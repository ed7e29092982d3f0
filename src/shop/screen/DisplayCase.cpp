#include "shop/screen/DisplayCase.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/texts/ReadXML.h"
#include "engine/interface/Button.h"
#include "events/checklist/EventBadgeMark.h"
#include "frame/display/ColorManager.h"
#include "frame/display/SpriteManager.h"
#include "frame/widgets/RowList.h"
#include "shop/Purchaser.h"
#include "shop/previews/GoodsPreview.h"
#include "story/tutorial/guides/TutorialMissionGuideButton.h"

LISTED(DisplayCase)

namespace {
// An icon and a number, which is red when the player has less.
void showAmount(Image& icon, Label& number, RewardEnum kind, int amount) {
	const bool isEnough = ZevUtil::getRewardMaterial(kind) >= amount;
	icon.setSprite(SpriteManager::instance().getReward(enumText(kind)));
	number.setText(ZevUtil::displayNumber(amount));
	number.setColor(ColorManager::priceColor(isEnough));
}
} // namespace

void DisplayCase::SetShopItem(Ref<ShopItem> item) {
	if (item != m_shopItem || item->isBought() != m_checkMark->active()) showLook(*item);
	m_shopItem = item;
	TutorialMissionGuideButton::SetKey(*object(), item->id());
	buyNotif->setActive(Player::instance().notifManager.checkShopWithID(item->id()));
	if (m_eventBadgeMark) m_eventBadgeMark->showFor(item->catID);
	showPrice(*item);
	showMaterials(item->m_materialCost);
	SetCheckmark(item->isBought());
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
	const bool isCounted = currency != RewardEnum::NONE;
	currencyImage->setEnabled(isCounted);
	price->object()->setActive(isCounted);
	m_IAPprice->object()->setActive(!isCounted);
	if (isCounted) return showAmount(*currencyImage, *price, currency, amount);
	m_IAPprice->setText(item.isCash() ? Purchaser::instance().getItemPriceString(item.SKU)
	                                  : ReadXML::getString(ReadXML::Game, "button_free"));
}

void DisplayCase::showMaterials(const std::vector<QuestMaterial>& materials) {
	if (!m_materials) return;
	m_materials->show<Object>(materials, [](Object& row, const QuestMaterial& material) {
		showAmount(*row.find("Icon")->find<Image>(), *row.findBelow<Label>(), material.m_material, material.cost);
	});
}

void DisplayCase::SetCheckmark(bool set) {
	m_checkMark->setActive(set);
	button->setActive(!set);
	find<Button>()->setInteractable(!set);
}
