/*
 * Passes clicks on an item to the manager above it and reads the item's state back at each update,
 * keeping none itself.
 */
#include "battle/items/BattleItem.h"

#include "battle/BattleItemsManager.h"
#include "core/ZevUtil.h"

LISTED(BattleItem)

void BattleItem::started() { m_battleItemsManager = object()->findAbove<BattleItemsManager>(); }

void BattleItem::itemClicked() { m_battleItemsManager->use(m_kind); }

void BattleItem::update() {
	const BattleItemsManager& items = *m_battleItemsManager;
	const bool canUse = items.canUse(m_kind);
	const float timeLeft = items.timeLeft(m_kind);
	m_button->setInteractable(canUse);
	// A free item shows 1 while it can be used and 0 otherwise.
	m_amountText->setText(joined(items.isFree(m_kind) ? int{canUse} : ZevUtil::getCraftable(m_kind)));
	m_timeLeft->setFillAmount(timeLeft);
	m_animator->setBool("Active", timeLeft > 0);
}
