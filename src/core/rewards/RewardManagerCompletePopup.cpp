/*
 * Plays a particle effect with the icon of a reward's kind, found by the kind's name; a kind
 * without an icon plays nothing.
 */
#include "core/rewards/RewardManagerCompletePopup.h"

#include "frame/display/SpriteManager.h"

LISTED(RewardManagerCompletePopup)

Ref<RewardManagerCompletePopup> RewardManagerCompletePopup::instance() {
	if (!s_instance) Log::info("NOTICE! RewardManagerCompletePopup doesn't exist in this scene!");
	return s_instance;
}

void RewardManagerCompletePopup::Show(RewardEnum type) {
	const Ref<Sprite> icon = SpriteManager::instance().getReward(enumText(type));
	if (!icon) return;
	m_particleSystem->setSprite(icon);
	m_particleSystem->play();
}
