#include "battle/items/BattleItem.h"

#include "battle/BattleItemsManager.h"
#include "core/ZevUtil.h"
#include "core/texts/ReadXML.h"

LISTED(BattleItem)

void BattleItem::started() { m_battleItemsManager = object()->findAbove<BattleItemsManager>(); }

void BattleItem::itemClicked() {
	if (m_battleItemsManager->canUse(m_kind)) return m_battleItemsManager->use(m_kind);
	if (ZevUtil::getCraftable(m_kind) == 0 && !m_battleItemsManager->isFree(m_kind))
		m_message->showError(ReadXML::getString(ReadXML::Game, "battle_noneLeft"));
}

void BattleItem::update() {
	const BattleItemsManager& items = *m_battleItemsManager;
	const bool canUse = items.canUse(m_kind);
	const float timeLeft = items.timeLeft(m_kind);
	m_button->setWithinReach(canUse);
	m_amountText->setText(joined(items.isFree(m_kind) ? int{canUse} : ZevUtil::getCraftable(m_kind)));
	m_timeLeft->setFillAmount(timeLeft);
	m_animator->setBool("Active", timeLeft > 0);
}
