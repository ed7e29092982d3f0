/*
 * Waits for rewards to be shown and plays a burst of particles in the material named after the
 * type.
 */
#include "rewards/RewardManagerCompletePopup.h"

#include "core/rewards/RewardManager.h"
#include "frame/display/SpriteManager.h"

LISTED(RewardManagerCompletePopup)

void RewardManagerCompletePopup::created() { RewardManager::OnShowReward.add(this, &RewardManagerCompletePopup::Show); }

void RewardManagerCompletePopup::Show(RewardEnum type) {
	const Ref<Material> material = SpriteManager::instance().getMaterial(joined(type, "Material"));
	// A type without such a material gets no burst.
	if (!material) return;
	m_particleSystem->setMaterial(material);
	m_particleSystem->play();
}
