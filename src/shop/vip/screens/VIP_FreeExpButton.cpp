#include "shop/vip/screens/VIP_FreeExpButton.h"

#include "core/Player.h"

LISTED(VIP_FreeExpButton)

namespace {
constexpr int freeTokens = 500;

bool FreeCheck() { return !Player::instance().vipManager.hasVIPLevel(); }
} // namespace

void VIP_FreeExpButton::enabled() { object()->setActive(FreeCheck()); }

void VIP_FreeExpButton::GiveTokens() {
	VIP& vip = Player::instance().vipManager;
	if (FreeCheck()) vip.setTokens(vip.tokens() + freeTokens);
	object()->setActive(false);
}
