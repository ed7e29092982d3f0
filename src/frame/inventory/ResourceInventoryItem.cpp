/*
 * Shows a material's picture and the player's amount of it, with the number coloured by the
 * garrison's capacity. The static show() fills a row of items through showOwned(), which sets the
 * material first and then the amount.
 */
#include "frame/inventory/ResourceInventoryItem.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "frame/display/SpriteManager.h"

LISTED(ResourceInventoryItem)

void ResourceInventoryItem::setMaterial(RewardEnum material, Ref<Sprite> sprite) {
	m_material = material;
	m_image->setSprite(sprite);
	m_shadow->setSprite(sprite);
}

void ResourceInventoryItem::setAmount(int amount) {
	m_amount = amount;
	m_amountText->setText(joined(amount));
	// The colour depends on the material too, so setMaterial() has to come before this; on its own
	// it leaves the colour as it was.
	updateColor();
}

void ResourceInventoryItem::updateColor() {
	// With a capacity of 100, an amount of 100 is full and 99 is not.
	const bool isFull = m_amount >= Player::instance().garrison.capacity(m_material);
	m_amountText->setColor(isFull ? m_fullColor : m_standardColor);
}

void ResourceInventoryItem::showOwned(RewardEnum material) {
	object()->setActive(true);
	setMaterial(material, SpriteManager::instance().getReward(enumText(material)));
	setAmount(ZevUtil::getRewardMaterial(material));
}

void ResourceInventoryItem::show(const std::vector<RewardEnum>& kinds,
                                 const std::vector<Ref<ResourceInventoryItem>>& items, std::string_view screen) {
	if (items.size() < kinds.size()) Log::warning("ADD ITEMS TO m_itemList IN ", screen);
	// Kinds without an item are left out, and surplus items stay as they are.
	for (std::size_t i = 0; i < std::min(kinds.size(), items.size()); ++i) items[i]->showOwned(kinds[i]);
}
