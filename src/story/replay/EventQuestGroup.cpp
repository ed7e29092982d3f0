/*
 * Answers what the story book asks about its stories: which belong to a group, which chapters they
 * have, and which bundles the player owns. Stories and chapters are picked out of all loaded
 * assets at each call, so nothing is cached here. BoughtBundle builds on bundle, and isEarned
 * builds on BoughtBundle before it looks at played events and collected heroes. The rule at the
 * top checks each story's data: its season, its start date and its heroes.
 */
#include "story/replay/EventQuestGroup.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/rewards/TheRedeemer.h"
#include "events/SeasonRule.h"
#include "heroes/definitions/CatType.h"

LISTED(EventGroup)
LISTED(EventQuestGroup)

namespace {
const Rule<EventQuestGroup> s_bookRule([](const EventQuestGroup& story) {
	if (story.m_eventName != "MainStory") demandSeason(story.m_eventName);
	Rules::demandDay(story.m_startDay, story.m_startMonth, story.m_startYear);
	Rules::demandAssets<CatType>(story.m_bundleCats);
});
} // namespace

std::vector<Ref<EventQuestGroup>> EventQuestGroup::inGroup(Ref<EventGroup> group) {
	std::vector<Ref<EventQuestGroup>> stories = Assets::all<EventQuestGroup>();
	std::erase_if(stories, [group](const auto& story) { return story->m_group != group; });
	// Stories with the same m_orderID keep the order in which Assets::all lists them.
	std::ranges::stable_sort(stories, {}, [](const auto& story) { return story->m_orderID; });
	return stories;
}

Ref<EventQuestGroup> EventQuestGroup::soldAs(const std::string& itemId) {
	for (const Ref<EventQuestGroup>& story : Assets::all<EventQuestGroup>()) {
		for (const Ref<ShopItem>& item : {story->m_storyBundle, story->m_outfitBundle, story->m_catBundle}) {
			if (item && item->id() == itemId) return story;
		}
	}
	return {};
}

std::vector<Ref<StoryChapter>> EventQuestGroup::chapters() const {
	std::vector<Ref<StoryChapter>> chapters;
	// The main story takes the chapters of StoryQuestType whole; any other story shares
	// EventStoryQuestType with its fellows and picks its own by m_eventName.
	if (m_group->isMainStory()) {
		std::ranges::copy(Assets::all<StoryQuestType>(), std::back_inserter(chapters));
	} else {
		std::ranges::copy_if(Assets::all<EventStoryQuestType>(), std::back_inserter(chapters),
		                     [this](const auto& chapter) { return chapter->m_eventName == m_eventName; });
	}
	// One dialog, before or after, is enough to keep a chapter.
	std::erase_if(chapters, [](const auto& chapter) { return !chapter->m_first && !chapter->m_last; });
	std::ranges::sort(chapters, {}, [](const auto& chapter) { return chapter->orderId; });
	return chapters;
}

bool EventQuestGroup::hasBegun() const {
	return DateTime(m_startYear, m_startMonth, m_startDay) <= ZevrinTimeWrapper::Now();
}

Ref<ShopItem> EventQuestGroup::bundle(ReplayBundle kind) const {
	return kind == ReplayBundle::Story ? m_storyBundle : kind == ReplayBundle::Outfit ? m_outfitBundle : m_catBundle;
}

bool EventQuestGroup::BoughtBundle(ReplayBundle kind) const {
	const Ref<ShopItem> item = bundle(kind);
	if (!item) return false;
	// Owning the parts counts only for the outfit bundle, and only together with the bought story.
	// A story with an outfit bundle therefore needs a story bundle too, since that is read here
	// without a check.
	const bool hasItsGoods =
	    kind == ReplayBundle::Outfit && m_storyBundle->isBought() && TheRedeemer::hasAllPartsOf(*item);
	return item->isBought() || hasItsGoods;
}

bool EventQuestGroup::isEarned() const {
	if (BoughtBundle(ReplayBundle::Outfit) || BoughtBundle(ReplayBundle::Cat)) return true;
	// An event may return each year under a new key. A story that starts in 2021 and is asked
	// about in 2023 tries the suffixes _2021, _2022 and _2023, and one of them is enough.
	for (int year = m_startYear; year <= ZevrinTimeWrapper::Now().year(); ++year) {
		if (Player::instance().garrison.hasCompletedStory(joined(m_eventName, '_', year))) return true;
	}
	return std::ranges::any_of(m_bundleCats, &ZevUtil::getCatAnyTypeCollected);
}
