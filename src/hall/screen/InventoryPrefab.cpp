/*
 * Draws one formula as a row with the player's present amount, and passes a press up to the window
 * above it. The boost is looked up anew at each question instead of being kept, so that one which
 * has run out counts as unavailable.
 */
#include "hall/screen/InventoryPrefab.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "hall/screen/GuildItemInventory.h"

LISTED(InventoryPrefab)

void InventoryPrefab::itemInit(const AlchemyFormula& formula) {
	m_formula = formula;
	object()->setName(enumText(getCraftableType()));
	m_image->setSprite(formula.m_rewardImage);
	updateAmount();
}

void InventoryPrefab::updateAmount() {
	const AlchemyCraftables kind = getCraftableType();
	m_amountText->setText(joined(ZevUtil::getCraftable(kind), "/", ZevUtil::getCraftableCapacity(kind)));
	m_image->setAlpha(isAvailable() ? 1 : 0.5f);
	m_outline->setActive(checkActivated());
}

void InventoryPrefab::selectThis() { object()->findAbove<GuildItemInventory>()->changeSelected(this); }

Ref<ActiveBuff> InventoryPrefab::boost() const {
	return Player::instance().m_buffManager.getAvailableBuff(ZevUtil::buffId(getCraftableType()));
}
