/*
 * Answers from the player's record whether a part is owned, and from that and the running events
 * whether it may be listed. Each way of unlocking asks a different keeper, by level or by
 * unlockableID.
 */
#include "avatar/PlayerCatPart.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "events/ZevrinEventManager.h"
#include "shop/ShopDatabase.h"

bool PlayerCatPart::isOwned() const {
	const Player& player = Player::instance();
	switch (unlockType) {
	case UnlockType::LevelUp:
		return player.garrison.Level() >= levelReq;
	case UnlockType::ShopItem: {
		const auto item = ShopDatabase::GetItemByID(unlockableID);
		return item && item->isBought();
	}
	case UnlockType::Cat:
		return ZevUtil::getCatAnyTypeCollected(unlockableID);
	case UnlockType::Reputation:
		return player.garrison.hasClaimedReputationReward(unlockableID);
	case UnlockType::OutfitBox:
		return player.garrison.hasUnlockedBoxOutfit(unlockableID);
	case UnlockType::VIP:
		return player.vipManager.level() >= levelReq;
	case UnlockType::Event:
		return player.garrison.hasBought(unlockableID);
	case UnlockType::Alchemy:
		return player.garrison.hasUnlockedAlchemyOutfit(unlockableID);
	}
	return false;
}

bool PlayerCatPart::isAvailable() const {
	// A part without an event is never in season, so one of the type Event then shows only once it
	// is owned.
	const bool isInSeason = !eventID.empty() && ZevrinEventManager::isEventLive(eventID);
	switch (unlockType) {
	case UnlockType::LevelUp:
	case UnlockType::Cat:
	case UnlockType::VIP:
		return true;
	// Shop items without an event show at all times; seasonal ones vanish after the event unless
	// they were bought.
	case UnlockType::ShopItem:
		return eventID.empty() || isInSeason || isOwned();
	case UnlockType::Event:
		return isInSeason || isOwned();
	default:
		return isOwned();
	}
}
