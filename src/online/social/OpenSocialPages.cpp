/*
 * Looks up page addresses in the settings asset, opens them and pays gems once for a social
 * network. The paid flags live in the player, so they are saved with the game.
 */
#include "online/social/OpenSocialPages.h"

#include "core/Player.h"
#include "engine/application/Platform.h"
#include "engine/assets/Assets.h"

LISTED(SocialPagesSettings)

namespace {
std::string addressOf(const std::string& page) {
	const auto& addresses = Assets::settings<SocialPagesSettings>().m_addresses;
	const auto found = addresses.find(page);
	return found == addresses.end() ? "" : found->second;
}

bool& wasPaidFor(SocialMediaPages network) { return Player::instance().m_gemsReceivedArray[static_cast<int>(network)]; }
} // namespace

bool OpenSocialPages::hasAddress(const std::string& page) { return !addressOf(page).empty(); }

bool OpenSocialPages::paysGems(const std::string& page) {
	const auto network = enumValue<SocialMediaPages>(page);
	// Pages such as "FAQ" are no member of the enum and so pay nothing.
	return network && hasAddress(page) && !wasPaidFor(*network);
}

void OpenSocialPages::open(const std::string& page) {
	if (paysGems(page)) {
		// Set before OnOpened fires, since listeners ask paysGems again.
		wasPaidFor(*enumValue<SocialMediaPages>(page)) = true;
		Player::instance().garrison.add(RewardEnum::Gem, gemsForAVisit);
		Player::Save(false);
	}
	Platform::openAddress(addressOf(page));
	OnOpened(page);
}
