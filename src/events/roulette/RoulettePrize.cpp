/*
 * Keeps a won prize in the player's save until it is handed over. SaveRewardForClaim records the
 * place in the event's list and the event's name; claim empties that record, finds the prize again
 * through the settings, grants it or its substitute, and saves. The caller gets back what it needs
 * for showing the prize.
 */
#include "events/roulette/RoulettePrize.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/rewards/RewardManager.h"
#include "events/ZevrinEventManager.h"
#include "heroes/IceboxLimit.h"
#include "shop/ShopDatabase.h"

namespace {
using BundleReward = EventRouletteSettings::BundleReward;

// Older saves don't say at which event a prize was won.
const EventRouletteSettings::BundleList* listOfEvent(const std::string& eventName) {
	const EventRouletteSettings& settings = EventRouletteSettings::instance();
	// The saved name carries the year, while lists are found by eventID, so its start is what gets
	// looked up.
	return eventName.empty() ? settings.getCurrentEventBundle()
	                         : settings.getBundle(ZevUtil::getStartString(eventName));
}

void givePrize(const BundleReward& prize) {
	Player& player = Player::instance();
	if (prize.unlockId().empty()) {
		for (const Reward& reward : prize.rewards) RewardManager::givePaid(reward);
		return Log::info("EventRoulette | Gave normal reward!");
	}
	// A part or a look isn't given as a reward: it counts as owned once its id is among the bought
	// items.
	player.garrison.addBoughtItem(prize.unlockId());
	if (prize.isOutfit) player.notifManager.setPartUnlockedBy(prize.partUnlockId, prize.partType);
}
} // namespace

void RoulettePrize::SaveRewardForClaim(const std::string& eventName, EventRouletteSettings::Place place) {
	// Bundle first, then reward: claim reads the two numbers back in this order.
	Player::instance().m_currentRouletteReward = {place.bundle, place.reward};
	Player::instance().m_currentRouletteEvent = eventName;
	Player::Save(false);
}

bool RoulettePrize::isWaiting() { return Player::instance().m_currentRouletteReward.has_value(); }

bool RoulettePrize::isLeftOver() {
	const std::string& eventName = Player::instance().m_currentRouletteEvent;
	// Without a saved name there is no telling whether the event is over, so such a prize doesn't
	// count as left over.
	return isWaiting() && !eventName.empty() && !ZevrinEventManager::isEventLive(eventName);
}

std::optional<RoulettePrize::Claimed> RoulettePrize::claim() {
	Player& player = Player::instance();
	// The record is taken out before anything is granted, so a second claim finds nothing.
	const std::vector<int> record = std::exchange(player.m_currentRouletteReward, {}).value_or(std::vector<int>());
	const auto* list = listOfEvent(std::exchange(player.m_currentRouletteEvent, {}));
	// No record becomes an empty list, which fails the size check just like a malformed one; a
	// place outside the list gives null as well.
	const BundleReward* prize = list && record.size() == 2 ? list->at({record[0], record[1]}) : nullptr;
	if (!prize) return {};

	Claimed claimed{prize, {}, {}};
	// Ownership has to be checked before givePrize, which would itself mark the item as bought.
	if (!prize->unlockId().empty() && player.garrison.hasBought(prize->unlockId())) {
		claimed.duplicateReward = list->playerPartDuplicateReward;
		RewardManager::givePaid(*claimed.duplicateReward);
	} else if (prize->isHero()) {
		// Room is made before the hero is granted, so that the gift has somewhere to go.
		IceboxLimit().makeRoomForGift();
		claimed.hero = ShopDatabase::getContract("hero")->GrantCatWithID(prize->rewards.front().extra);
	} else {
		givePrize(*prize);
	}
	++player.stats().boxOpens.eventRoulette;
	Player::Save(false);
	return claimed;
}
