/*
 * Finds names that would be broken within a word where the game shows them. Names are gathered
 * from assets and settings into sets, and expectWholeWords puts each into a copy of the template's
 * label, in one language after another. This way names are covered that no played screen happens
 * to show.
 */
#include "avatar/PlayerCatSpriteDatabase.h"
#include "core/texts/ReadXML.h"
#include "engine/assets/Assets.h"
#include "engine/assets/Template.h"
#include "events/EventGoods.h"
#include "goals/calendar/CalendarDayResource.h"
#include "quests/QuestType.h"
#include "quests/reputation/ReputationSettings.h"
#include "shop/ShopItem.h"
#include "tests/play/Play.h"
#include "tests/play/texts/ScreenTranslator.h"
#include "tests/play/texts/TextFaults.h"

#include <gtest/gtest.h>

#include <set>

namespace {
// In every language, on a copy of the template that is never shown.
void expectWholeWords(const char* templateName, const char* place, const std::set<std::string>& texts) {
	// Made inactive before the copy is put below it, so the copy never goes live.
	const Ref<Object> backstage = Object::make("Backstage");
	backstage->setActive(false);
	const Ref<Label> label =
	    copy(Assets::find<Template>(templateName)->object(), backstage)->find(place)->find<Label>();
	for (const std::string& text : texts) {
		for (const Languages language : ScreenTranslator::instance().languages()) {
			// The English must be put back for each language, because the translator starts from
			// what the label shows and would otherwise get the previous translation.
			label->setText(text);
			label->setText(ScreenTranslator::instance().translated(*label, language));
			EXPECT_FALSE(hasTornWord(*label)) << templateName << ", " << enumText(language) << ": " << label->text();
		}
	}
}

// The name is a member function or a callable that takes the thing; std::invoke handles both. The
// set drops names that several things share, so each is measured once.
template<class Thing> std::set<std::string> allOf(auto name) {
	std::set<std::string> names;
	for (const Ref<Thing>& thing : Assets::all<Thing>()) names.insert(std::invoke(name, *thing));
	return names;
}

std::string nameOf(const std::string& id, CustomizePart kind) {
	return ReadXML::getString(PlayerCatSpriteDatabase::instance().getPart(id, kind).name);
}

// What stands on the buttons beside the mirror.
std::set<std::string> featuredParts() {
	std::set<std::string> names;
	for (const EventGoods& event : EventGoodsSettings::instance().m_events) {
		for (const FeaturedPlayerItem& item : event.m_featuredPlayerItems)
			names.insert(nameOf(item.stringID, item.partType));
	}
	return names;
}

std::set<std::string> partsFromGuilds() {
	const PlayerCatSpriteDatabase& parts = PlayerCatSpriteDatabase::instance();
	std::set<std::string> names;
	for (const GuildReputationSettings& guild : ReputationSettings::instance().m_guilds) {
		for (const ReputationReward& reward : guild.m_rewards) {
			// Comes back empty for a reward that is no part for the player's cat, and such rewards
			// have no name to look up.
			const std::string id = parts.GetPartFromUnlockableId(reward.rewardId, reward.playerCatPartType);
			if (!id.empty()) names.insert(nameOf(id, reward.playerCatPartType));
		}
	}
	return names;
}
} // namespace

// No test's screens ever show all of them.
PLAY(NoNameIsTornInItsPlace) {
	// Opened first, before any template is copied and any text looked up.
	play.open("Game");
	expectWholeWords("QuestCard", "Head/Name", allOf<QuestType>(&QuestType::title));
	expectWholeWords("CalendarLeaf", "Caption", allOf<CalendarDayResource>(&CalendarDayResource::caption));
	expectWholeWords("LargeCalendarLeaf", "Caption", allOf<CalendarDayResource>(&CalendarDayResource::caption));
	expectWholeWords("FeaturedPart", "Text", featuredParts());
	expectWholeWords("ReputationRewardImage", "Caption", partsFromGuilds());

	// Turns a getter into one that gives an empty text for items with neither a title nor a hero,
	// so the getter is never called on them. The pointer is captured by value, as the returned
	// lambda outlives this call.
	const auto ofNamed = [](std::string (ShopItem::*text)() const) {
		return [text](const ShopItem& item) {
			return item.title.empty() && item.catID.empty() ? "" : std::invoke(text, item);
		};
	};
	expectWholeWords("DisplayCase", "Title", allOf<ShopItem>(ofNamed(&ShopItem::getTitle)));
	expectWholeWords("PopupDisplayCase", "Panel/Title/Text", allOf<ShopItem>(ofNamed(&ShopItem::getTitle)));
	expectWholeWords("PopupDisplayCase", "Panel/Offer/About", allOf<ShopItem>(ofNamed(&ShopItem::getDescription)));
}
