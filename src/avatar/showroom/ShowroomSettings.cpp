/*
 * Answers what the showroom offers and what the player may use of it. Unlockable records lie in
 * collections for texts, standard, premium and event items; lookups hand out pointers to those
 * records, not copies, so the collections must not change while a choice is held. At the top,
 * rules check the authored data, and the code below relies on them.
 */
#include "avatar/showroom/ShowroomSettings.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "events/SeasonRule.h"
#include "heroes/definitions/CatType.h"
#include "shop/ShopItem.h"

LISTED(ShowroomSettings)
LISTED(ShowroomDecal)
LISTED(ShowroomText)
LISTED(ShowroomDialogSpeaker)
LISTED(ShowroomBackground)

namespace {
const Rule<ShowroomUnlockable> s_showroomRule([](const ShowroomUnlockable& prop) {
	using enum ShowroomUnlockType;
	if (prop.unlockType == Cat) Rules::demandAsset<CatType>(prop.unlockId);
	if (prop.unlockType == Purchase) Rules::demandAsset<ShopItem>(prop.unlockId);
	// A level has to consist of digits, since hasUnlocked passes it to std::stoi, which throws on
	// text without a number. The test for empty is needed because all_of is true for an empty
	// string. Taking unsigned char keeps isdigit defined for bytes beyond ASCII.
	const bool isLevel = !prop.unlockId.empty() &&
	                     std::ranges::all_of(prop.unlockId, [](unsigned char c) { return std::isdigit(c) != 0; });
	Rules::demand(prop.unlockType != Level || isLevel, joined("\"", prop.unlockId, "\" is no level"));
});
const Rule<EventShowroomItemCollection> s_seasonShowroomRule([](const EventShowroomItemCollection& props) {
	demandSeason(props.eventId);
});
} // namespace

bool ShowroomUnlockable::hasUnlocked() const {
	const GarrsionData& garrison = Player::instance().garrison;
	switch (unlockType) {
	case ShowroomUnlockType::Free:
		return true;
	case ShowroomUnlockType::Level:
		return garrison.Level() >= std::stoi(unlockId);
	case ShowroomUnlockType::Purchase:
		return garrison.hasBought(unlockId);
	case ShowroomUnlockType::Cat:
		return ZevUtil::getCatAnyTypeCollected(unlockId);
	}
	return false;
}

const ShowroomUnlockable& unlockableOf(const ShowroomChoice& choice) {
	// The kinds of record share a base, so one lambda takes them all by converting the pointer.
	return *std::visit([](const ShowroomUnlockable* record) { return record; }, choice);
}

std::vector<ShowroomChoice> ShowroomItemCollection::choices(ShowroomCategoryType category) const {
	std::vector<ShowroomChoice> found;
	const auto addAll = [&found](const auto& records) {
		for (const auto& record : records) found.emplace_back(&record);
	};
	if (category == ShowroomCategoryType::Background) addAll(backgrounds);
	if (category == ShowroomCategoryType::Text) addAll(texts);
	if (category == ShowroomCategoryType::DialogSpeaker) addAll(dialogSpeakers);
	// Decals of different categories share one list, so they are picked by their own category.
	// Asking for Emoji leaves out the stickers but keeps the order.
	for (const ShowroomDecal& decal : decals)
		if (decal.category == category) found.emplace_back(&decal);
	return found;
}

const ShowroomItemCollection* ShowroomSettings::getEventCollection(std::string_view eventID) const {
	const auto event = std::ranges::find(showroomEvents, eventID, &EventShowroomItemCollection::eventId);
	return event == showroomEvents.end() ? nullptr : &event->itemCollection;
}

const ShowroomItemCollection* ShowroomSettings::currentEventCollection() const {
	const auto* event = ZevrinEventManager::GetCurrentEvent();
	return event ? getEventCollection(event->kind()) : nullptr;
}

std::vector<const ShowroomBackground*> ShowroomSettings::getAllUnlockedBackgrounds() const {
	std::vector<const ShowroomBackground*> unlocked;
	for (const ShowroomItemCollection* collection :
	     {&standardCollection, &premiumCollection, currentEventCollection()}) {
		// The event's entry is null when no event runs or the running one has no collection.
		if (!collection) continue;
		for (const ShowroomBackground& background : collection->backgrounds)
			if (background.hasUnlocked()) unlocked.push_back(&background);
	}
	return unlocked;
}

std::optional<ShowroomChoice> ShowroomSettings::soldAs(const std::string& shopItemId) const {
	using enum ShowroomCategoryType;
	std::vector collections{&textCollection, &standardCollection, &premiumCollection};
	// Events are searched whether or not they are running, so an item sold for a past one is still
	// found.
	for (const EventShowroomItemCollection& event : showroomEvents) collections.push_back(&event.itemCollection);
	for (const ShowroomItemCollection* collection : collections) {
		for (const ShowroomCategoryType category : {Sticker, Emoji, Text, DialogSpeaker, Background}) {
			// The first match wins, with texts searched first and events last.
			for (const ShowroomChoice& choice : collection->choices(category))
				if (unlockableOf(choice).unlockId == shopItemId) return choice;
		}
	}
	return std::nullopt;
}
