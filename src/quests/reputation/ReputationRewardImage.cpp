#include "quests/reputation/ReputationRewardImage.h"

#include "avatar/PlayerCatSpriteDatabase.h"
#include "avatar/profile/PlayerCatPopup.h"
#include "core/ZevUtil.h"
#include "core/texts/ReadXML.h"
#include "engine/interface/Button.h"
#include "frame/display/SpriteManager.h"
#include "heroes/definitions/CatType.h"
#include "quests/reputation/ReputationSettings.h"

LISTED(ReputationRewardImage)

namespace {
std::string captionOf(const ReputationReward& reward) {
	if (reward.rewardId.empty()) return ZevUtil::displayNumber(reward.rewardAmount);
	if (reward.rewardType == ReputationReward::ReputationRewardType::SpecialCat)
		return CatType::titleOf(reward.rewardId);
	const PlayerCatPart* part =
	    PlayerCatSpriteDatabase::instance().GetPlayerCatPartFromUnlockableId(reward.rewardId, reward.playerCatPartType);
	return part ? ReadXML::getString(part->name) : "";
}
} // namespace

void ReputationRewardImage::Init(const ReputationReward& reward, bool isLevelReached) {
	const bool isConsumable = reward.claimType == ReputationReward::ClaimType::Consumable;
	const bool hasColour = reward.HasClaimed() || (isLevelReached && isConsumable);
	image->setSprite(reward.rewardSprite);
	image->setMaterial(SpriteManager::instance().greyUnless(hasColour));
	checkmark->setActive(reward.HasClaimed());
	m_caption->setText(captionOf(reward));
	m_reward = &reward;
	const bool canBeTriedOn = isLevelReached && reward.rewardType == ReputationReward::ReputationRewardType::PlayerItem;
	find<Button>()->setInteractable(canBeTriedOn);
	infoImg->setActive(canBeTriedOn);
}

void ReputationRewardImage::ShowItemPopup() {
	lazy<PlayerCatPopup>()->ShowFromUnlockableId(m_reward->playerCatPartType, m_reward->rewardId,
	                                             !m_reward->HasClaimed());
}
