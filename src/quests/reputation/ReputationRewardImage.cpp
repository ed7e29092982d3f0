/*
 * Draws one reward in either of two ways: a part of the avatar goes to the display case, and
 * anything else gets an icon with a caption. Init() picks the way and keeps a pointer to the
 * reward, which ShowItemPopup() needs later, so the reward must outlive this image.
 */
#include "quests/reputation/ReputationRewardImage.h"

#include "avatar/PlayerCatSpriteDatabase.h"
#include "avatar/profile/PlayerCatPopup.h"
#include "core/ZevUtil.h"
#include "engine/interface/Button.h"
#include "frame/display/SpriteManager.h"
#include "heroes/definitions/CatType.h"
#include "quests/reputation/ReputationSettings.h"

LISTED(ReputationRewardImage)

namespace {
const PlayerCatPart* partIn(const ReputationReward& reward) {
	if (reward.rewardType != ReputationReward::ReputationRewardType::PlayerItem) return nullptr;
	return PlayerCatSpriteDatabase::instance().GetPlayerCatPartFromUnlockableId(reward.rewardId,
	                                                                            reward.playerCatPartType);
}
} // namespace

void ReputationRewardImage::Init(const ReputationReward& reward, bool isLevelReached) {
	m_reward = &reward;
	checkmark->setActive(reward.HasClaimed());
	const PlayerCatPart* part = partIn(reward);
	const bool isToKeep = reward.claimType == ReputationReward::ClaimType::Permanent;
	// With the level reached, an amount of gold is in colour but an unclaimed hero is still grey.
	// HasClaimed() is false for anything consumable, so there the level alone decides.
	const bool isGrey = !reward.HasClaimed() && (isToKeep || !isLevelReached);
	image->setEnabled(!part);
	part ? m_display->show(*part, reward.playerCatPartType, isGrey) : showIcon(isGrey);
	// Trying on needs a part to wear, so a hero's icon can't be tapped even when its level is
	// reached.
	const bool canBeTriedOn = isLevelReached && part;
	find<Button>()->setInteractable(canBeTriedOn);
	infoImg->setActive(canBeTriedOn);
}

void ReputationRewardImage::showIcon(bool isGrey) {
	const bool isConsumable = m_reward->claimType == ReputationReward::ClaimType::Consumable;
	image->setSprite(m_reward->rewardSprite);
	image->setMaterial(SpriteManager::instance().greyUnless(!isGrey));
	m_caption->setText(isConsumable ? ZevUtil::displayNumber(m_reward->rewardAmount)
	                                : CatType::titleOf(m_reward->rewardId));
	m_display->hide();
}

void ReputationRewardImage::ShowItemPopup() {
	lazy<PlayerCatPopup>()->ShowFromUnlockableId(m_reward->playerCatPartType, m_reward->rewardId,
	                                             !m_reward->HasClaimed());
}
