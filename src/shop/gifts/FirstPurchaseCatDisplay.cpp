/*
 * Refreshes the whole display each time it is enabled: the hero in the box, the portrait, the name
 * and the amounts.
 */
#include "shop/gifts/FirstPurchaseCatDisplay.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "hall/showcase/CatBoxCatGenerator.h"
#include "hall/showcase/CatPortraitGenerator.h"
#include "heroes/definitions/CatType.h"
#include "rewards/RewardHolder.h"
#include "shop/gifts/FirstPurchaseReward.h"

LISTED(FirstPurchaseCatDisplay)

void FirstPurchaseCatDisplay::enabled() {
	GarrsionData& garrison = Player::instance().garrison;
	// Comes before everything else, as the hero read below may change with it.
	garrison.UpdateFirstPurchaseRewardCat();
	const std::string& hero = garrison.firstPurchaseRewardCat;
	m_catboxGenerator->destroyCurrent();
	m_catboxGenerator->catType = hero;
	m_catboxGenerator->createCat();
	m_portraitGenerator->m_catID = ZevUtil::getStartString(hero) + "_epic";
	m_portraitGenerator->AssignPortrait();
	m_nameText->setText(CatType::titleOf(hero));
	// Without this the slots of the last time would stay beside the new ones.
	m_amounts->clearRewardHolder();
	for (const Reward& reward : FirstPurchaseReward::amounts()) m_amounts->createRewardSlot(reward);
}
