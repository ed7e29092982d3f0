#include "rewards/RewardManagerCompletePopup.h"

#include "frame/display/SpriteManager.h"

LISTED(RewardManagerCompletePopup)

Ref<RewardManagerCompletePopup> RewardManagerCompletePopup::instance() {
	if (!s_instance) Log::info("NOTICE! RewardManagerCompletePopup doesn't exist in this scene!");
	return s_instance;
}

void RewardManagerCompletePopup::Show(RewardEnum type) {
	const Ref<Material> material = SpriteManager::instance().getMaterial(joined(type, "Material"));
	if (!material) return;
	m_particleSystem->setMaterial(material);
	m_particleSystem->play();
}
