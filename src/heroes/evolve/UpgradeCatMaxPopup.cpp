/*
 * Offers to raise a hero by as many ranks as the player can pay for at once. Show works out the
 * climb and displays its price and goal; the button then hands that same climb to the
 * UpgradeCatPopup, which must be given for this. Until the next Show, m_interactable keeps a
 * second press from starting it again.
 */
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
	// Kept for the button, which passes on the very sums shown here.
	m_climb = highest(evoType);

	m_goldCostText->setText(ZevUtil::displayNumber(m_climb.gold));
	m_soulCostText->setText(joined(m_climb.souls));
	m_soulImage->setSprite(SpriteManager::instance().getReward(m_evoType->m_materialType));
	// Ranks count from 0 and evoType is the first one to be reached, so its value is the present
	// rank counted from 1. With evoType at 1 and the goal at 3, the text gets 1 and 4.
	m_upgradeText->setText(filled(ReadXML::getString(ReadXML::Game, "menu_evolve_rank"),
	                              static_cast<int>(m_evoType->rank), static_cast<int>(m_climb.to->rank) + 1));
	m_maxEvoCat->setCatByType(m_climb.to);
	m_maxEvoCat->getCat()->setState(CatState::Sitting);
}

UpgradeCatMaxPopup::Climb UpgradeCatMaxPopup::highest(Ref<CatType> evoType) {
	const EvolveCost cost = EvolveCost::of(evoType->grade);
	const int gold = Player::instance().garrison.Gold();
	const int souls = Player::instance().garrison.amount(evoType->m_materialType);
	// Begins at no cost, so if even the first step is too dear, the result is evoType with both
	// sums at 0.
	Climb climb{evoType};
	for (Ref<CatType> next = evoType; next; next = next->next()) {
		// Sums cover all steps so far: if two steps cost 100 and 200 gold, the second needs 300.
		// Souls are all counted in evoType's material.
		const Climb higher{next, climb.gold + cost.GetRealGoldCost(next->rank),
		                   climb.souls + cost.GetRealSoulCost(next->rank)};
		if (gold < higher.gold || souls < higher.souls) break;
		climb = higher;
	}
	return climb;
}

void UpgradeCatMaxPopup::MaxUpgradeButtonPressed() {
	if (!m_interactable) return;
	// One step or none is left to the ordinary upgrade. Hide(false) works here, as m_interactable
	// is still true.
	if (m_climb.to == m_evoType) {
		Hide(false);
		return m_upgradeCatPopup->upgradeButtonPressed();
	}
	// From here on Hide(false) does nothing either; only Hide(true) closes the popup.
	m_interactable = false;
	m_upgradeCatPopup->upgradeFromMaxPopup(m_climb.gold, m_climb.souls, m_climb.to);
}

void UpgradeCatMaxPopup::Hide(bool overrideInteractable) {
	if (m_interactable || overrideInteractable) Hide();
}
