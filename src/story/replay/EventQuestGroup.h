#pragma once

#include "engine/assets/Template.h"
#include "quests/StoryQuestType.h"
#include "shop/ShopItem.h"

// A shelf of the story book.
class EventGroup : public Asset {
public:
	bool isMainStory() const { return name() == "MainStory"; }

	int m_orderID = 0;
	TextId m_displayName;
	Ref<Template> m_displayImage;
	Color m_eventColor, m_inactiveColor; // of its cards, and of the chapters that the player has yet to meet

	FIELDS(EventGroup, m_orderID, m_displayName, m_displayImage, m_eventColor, m_inactiveColor)
};

// One story of the story book, and the bundles in which it is sold.
class EventQuestGroup : public Asset {
public:
	CLASS_ENUM(ReplayBundle, Story, Outfit, Cat)

	static std::vector<Ref<EventQuestGroup>> inGroup(Ref<EventGroup> group);
	// Empty for an item that is no bundle of a story.
	static Ref<EventQuestGroup> soldAs(const std::string& itemId);

	// Those that have a dialog, in their order.
	std::vector<Ref<StoryChapter>> chapters() const;
	// Before that it can neither be bought nor opened.
	bool hasBegun() const;
	// Empty for a bundle that it doesn't have.
	Ref<ShopItem> bundle(ReplayBundle kind) const;
	// True as well for an outfit's bundle of which the player has everything already.
	bool BoughtBundle(ReplayBundle kind) const;
	// Whether the story is the player's due: for a larger bundle, for one of its heroes, or for playing it to its end.
	bool isEarned() const;

	std::string m_eventName; // an event's kind, or "MainStory"
	Ref<EventGroup> m_group;
	int m_orderID = 0;
	TextId m_displayName, m_displayYear; // the second says when it is told
	Ref<Template> m_displayImage;
	Ref<ShopItem> m_storyBundle, m_outfitBundle, m_catBundle;
	std::vector<std::string> m_bundleCats;
	int m_startDay = 1, m_startMonth = 1, m_startYear = 1990;

	FIELDS(EventQuestGroup, m_eventName, m_group, m_orderID, m_displayName, m_displayYear, m_displayImage,
	       m_storyBundle, m_outfitBundle, m_catBundle, m_bundleCats, m_startDay, m_startMonth, m_startYear)
};
