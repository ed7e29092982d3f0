#include "shop/gifts/FreeEmberPopup.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "rewards/RewardHolder.h"

LISTED(FreeEmberPopup)

static const std::array gifts{Reward(1, RewardEnum::SoulBlue), Reward(100, RewardEnum::Gold)};

void FreeEmberPopup::Show() {
	Window::Show();
	for (const Reward& gift : gifts) m_gift->createRewardSlot(gift);
}

void FreeEmberPopup::GiveEmbersAndGoToFortress() {
	Player& player = Player::instance();
	if (std::exchange(player.hasClaimedFreeEmbers, true)) return;
	for (const Reward& gift : gifts) player.garrison.add(gift.Type, static_cast<int>(gift.amount));
	Player::Save(false);
	ZevUtil::LoadScene("IceboxScene");
}
