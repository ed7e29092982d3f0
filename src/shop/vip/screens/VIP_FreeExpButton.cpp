#include "shop/vip/screens/VIP_FreeExpButton.h"

#include "core/Player.h"
#include "frame/widgets/WhileShown.h"

LISTED(VIP_FreeExpButton)

namespace {
constexpr int freeTokens = 500;

bool FreeCheck() { return !Player::instance().vipManager.hasVIPLevel(); }
} // namespace

void VIP_FreeExpButton::enabled() {
	// A purchase made from the same window may bring the first level too.
	WhileShown::listen(object(), Player::instance().vipManager.OnLevelUp, this, &VIP_FreeExpButton::followLevel);
	followLevel();
}

void VIP_FreeExpButton::followLevel() { object()->setActive(FreeCheck()); }

void VIP_FreeExpButton::GiveTokens() {
	VIP& vip = Player::instance().vipManager;
	if (FreeCheck()) vip.setTokens(vip.tokens() + freeTokens);
}
