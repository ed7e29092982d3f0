/*
 * Puts one of the current level's sprites on the image beside it and enables that image while VIP
 * time is left. It does so once the player is bound, and again at each level-up or activation.
 */
#include "shop/vip/screens/VIP_FrameImage.h"

#include "core/Player.h"
#include "shop/vip/VIP_Settings.h"

LISTED(VIP_FrameImage)

void VIP_FrameImage::created() { Player::bind(this, &VIP_FrameImage::bindToPlayer); }

void VIP_FrameImage::bindToPlayer() {
	VIP& vip = Player::instance().vipManager;
	vip.OnLevelUp.add(this, &VIP_FrameImage::UpdateImage);
	vip.OnVIPActivate.add(this, &VIP_FrameImage::UpdateImage);
	UpdateImage();
}

void VIP_FrameImage::UpdateImage() {
	const VIP_Level& level = VIP_Settings::instance().getCurrentLevel();
	// Must stay in the order of FrameType, whose value is the index.
	const std::array byType{level.guildFrame, level.guildExpBar, level.chatFrame, level.levelShield,
	                        level.guildLevelCoin};
	const Ref<Image> image = find<Image>();
	image->setSprite(byType.at(static_cast<std::size_t>(m_frameType)));
	image->setEnabled(Player::instance().vipManager.vipStatusTimeLeft() > TimeSpan());
}
