/*
 * Turns a bundle's goods into a row of tiles. The case fetches its list, drops what has no
 * picture, and has Init fill a tile for each entry left, with a picture and an amount or with the
 * figure of a hero.
 */
#include "shop/offers/SpecialOfferDisplayCase.h"

#include "core/ZevUtil.h"
#include "frame/display/SpriteManager.h"
#include "frame/widgets/CountdownLabel.h"
#include "frame/widgets/RowList.h"
#include "hall/alchemy/AlchemySettings.h"
#include "hall/showcase/CatBoxCatGenerator.h"
#include "shop/offers/SmartFlowUtils.h"

LISTED(SpecialOfferDisplay)
LISTED(SpecialOfferDisplayCase)

namespace {
// Empty for an entry that names nothing.
Ref<Sprite> pictureOf(const SmartFlowReward& reward) {
	if (reward.rewardType != RewardEnum::NONE) return SpriteManager::instance().getReward(reward.rewardType);
	if (reward.alchemyType == AlchemyCraftables::None) return {};
	const AlchemyFormula* formula = AlchemySettings::instance().GetFormula(reward.alchemyType);
	// A craftable without a formula has no picture, and therefore gets no tile.
	return formula ? formula->m_rewardImage : Ref<Sprite>();
}
} // namespace

void SpecialOfferDisplay::Init(const SmartFlowReward& reward) {
	if (reward.rewardType == RewardEnum::SpecialCat) return initCatReward(reward);
	m_image->setSprite(pictureOf(reward));
	m_text->setText("x" + ZevUtil::displayNumber(reward.amount));
}

void SpecialOfferDisplay::initCatReward(const SmartFlowReward& reward) {
	// The figure takes the place of the flat picture, and a hero has no amount.
	m_image->setEnabled(false);
	m_specialRay->setActive(true);
	m_text->setText("");
	m_catGenerator->catType = reward.extraInfo;
	m_catGenerator->createCat();
}

void SpecialOfferDisplayCase::created() {
	// This is a copy, because the erasing below must not remove goods from the player's data.
	SmartFlowUtils::Rewards rewards =
	    m_showsRetentionReward ? SmartFlowUtils::getRetentionRewards() : SmartFlowUtils::getSpecialOfferRewards();
	// Heroes pass through this test as well, so they need a reward sprite although their tile
	// doesn't draw it.
	std::erase_if(rewards, [](const SmartFlowReward& reward) { return !pictureOf(reward); });
	m_displays->show<SpecialOfferDisplay>(rewards, &SpecialOfferDisplay::Init);
	// The end time is set by now, since getSpecialOfferRewards has started the offer if nothing
	// had before.
	if (!m_showsRetentionReward) m_timerText->countTo(SmartFlowUtils::specialOfferEnd());
}
