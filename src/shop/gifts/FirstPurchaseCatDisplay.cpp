#include "shop/gifts/FirstPurchaseCatDisplay.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/texts/ReadXML.h"
#include "hall/showcase/CatBoxCatGenerator.h"
#include "rewards/RewardHolder.h"
#include "shop/gifts/FirstPurchaseReward.h"

LISTED(FirstPurchaseCatDisplay)

void FirstPurchaseCatDisplay::enabled() {
	GarrsionData& garrison = Player::instance().garrison;
	garrison.UpdateFirstPurchaseRewardCat();
	const std::string& hero = garrison.firstPurchaseRewardCat;
	m_catboxGenerator->destroyCurrent();
	m_catboxGenerator->catType = hero;
	m_catboxGenerator->createCat();
	m_nameText->setText(ReadXML::getString(ReadXML::Cats, ZevUtil::getStartString(hero) + "_name"));
	m_amounts->clearRewardHolder();
	for (const Reward& reward : FirstPurchaseReward::amounts()) m_amounts->createRewardSlot(reward);
}
