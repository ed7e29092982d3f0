#include "heroes/evolve/UpgradeCatMaxPopup.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "frame/display/SpriteManager.h"
#include "heroes/definitions/CatType.h"
#include "heroes/evolve/EvolveCost.h"
#include "heroes/evolve/UpgradeCatPopup.h"

LISTED(UpgradeCatMaxPopup)

void UpgradeCatMaxPopup::Show(Ref<CatType> evoType, Ref<UpgradeCatPopup> upgradeCatPopup) {
	m_evoType = evoType;
	m_upgradeCatPopup = upgradeCatPopup;
	m_interactable = true;
	Show();
	CalculateMaxRankAndCost();

	m_goldCostText->setText(ZevUtil::displayNumber(m_goldCost));
	m_soulCostText->setText(joined(m_soulCost));
	m_soulImage->setSprite(SpriteManager::instance().getReward(m_evoType->m_materialType));
	m_upgradeText->setText(filled(ReadXML::getString(ReadXML::Game, "menu_evolve_rank"),
	                              static_cast<int>(m_evoType->rank), static_cast<int>(m_maxType->rank) + 1));
	m_maxEvoCat->setCatByType(m_maxType);
	m_maxEvoCat->getCat()->setState(CatState::Sitting);
}

void UpgradeCatMaxPopup::CalculateMaxRankAndCost() {
	const EvolveCost cost = EvolveCost::of(m_evoType->grade);
	const int gold = Player::instance().garrison.Gold();
	const int souls = Player::instance().garrison.amount(m_evoType->m_materialType);
	m_goldCost = m_soulCost = 0;
	m_maxType = m_evoType;
	for (Ref<CatType> next = m_evoType; next; next = next->next()) {
		const int goldCost = m_goldCost + cost.GetRealGoldCost(next->rank);
		const int soulCost = m_soulCost + cost.GetRealSoulCost(next->rank);
		if (gold < goldCost || souls < soulCost) return;
		m_goldCost = goldCost;
		m_soulCost = soulCost;
		m_maxType = next;
	}
}

void UpgradeCatMaxPopup::MaxUpgradeButtonPressed() {
	if (!m_interactable) return;
	if (m_maxType == m_evoType) {
		Hide(false);
		return m_upgradeCatPopup->upgradeButtonPressed();
	}
	m_interactable = false;
	m_upgradeCatPopup->upgradeFromMaxPopup(m_goldCost, m_soulCost, m_maxType);
}

void UpgradeCatMaxPopup::Hide(bool overrideInteractable) {
	if (m_interactable || overrideInteractable) Hide();
}
