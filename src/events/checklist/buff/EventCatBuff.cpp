/*
 * Keeps, per event name, how many of the event's shop heroes the player has. CheckCats() counts
 * and stores, and CheckIAPCatsBought() reads the stored number without counting again. All of it
 * needs a live event, since the current one is used without a check.
 */
#include "events/checklist/buff/EventCatBuff.h"

#include "core/Player.h"
#include "frame/display/SpriteManager.h"
#include "shop/ShopDatabase.h"

void EventCatBuff::CheckCats() {
	Player& player = Player::instance();
	const auto isCollected = [&](const std::string& hero) { return player.cats.isCatCollected(hero); };
	const int owned = static_cast<int>(std::ranges::count_if(heroes(), isCollected));
	// Stored without a cap; the limit is applied on reading.
	player.m_eventIAPCatBuffs[ZevrinEventManager::GetCurrentEvent()->name()] = owned;
}

int EventCatBuff::CheckIAPCatsBought() {
	const std::map<std::string, int>& owned = Player::instance().m_eventIAPCatBuffs;
	const auto found = owned.find(ZevrinEventManager::GetCurrentEvent()->name());
	// An event that was never counted gives 0.
	return found == owned.end() ? 0 : std::min(found->second, MAX_CATS);
}

// Ids without a shop item are logged and left out, so the result can be shorter than the event's
// own list.
std::vector<std::string> EventCatBuff::heroes() {
	std::vector<std::string> typeIds;
	for (const std::string& id : ZevrinEventManager::GetCurrentEvent()->m_IAPCats) {
		if (const Ref<ShopItem> item = ShopDatabase::GetItemByID(id))
			typeIds.push_back(item->catID);
		else
			Log::error("Couldn't find shop item for cat: ", id);
	}
	return typeIds;
}

Ref<Sprite> EventCatBuff::materialIcon() {
	// Needs the event to have at least one material.
	return SpriteManager::instance().getReward(ZevrinEventManager::GetCurrentEvent()->materials().at(0));
}
