/*
 * Keeps the player's place in an event's story and decides which chapter the quest board offers.
 * The place is an index into the season's chapters, sorted by orderId. nextChapter finds the
 * chapter at that place, and getEndDate and currentQuest tell whether it still waits or is on
 * offer. checkCreateQuest then brings the board into line, and incrementQuestIndex moves the place
 * on after a win.
 */
#include "events/story/QuestCalendar.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/save/SaveDocument.h"
#include "engine/assets/Assets.h"
#include "events/ZevrinEventManager.h"

#include <ranges>

namespace {
using Chapters = std::vector<Ref<EventStoryQuestType>>;
constexpr std::string_view savePrefix = "Event_";

QuestManager& quests() { return Player::instance().QuestM; }

// The start string of the season must equal the m_kind of an event in the settings. For an unknown
// season the story is empty.
Chapters storyOf(const std::string& season) {
	const auto& events = ZevrinEventManager::getSettings().m_events;
	const auto event =
	    std::ranges::find(events, ZevUtil::getStartString(season), &ZevrinEventManager::CurrentEvent::m_kind);
	if (event == events.end()) return {};
	Chapters chapters = Assets::all<EventStoryQuestType>();
	std::erase_if(chapters, [&](const auto& chapter) { return !event->answersTo(chapter->m_eventName); });
	std::ranges::sort(chapters, {}, [](const auto& chapter) { return chapter->orderId; });
	return chapters;
}

// The told season has its place in the QuestManager, other seasons have theirs in their own
// record. It returns a reference, so that incrementQuestIndex can change the saved number through
// it.
int& placeIn(const std::string& season) {
	return season == QuestCalendar::toldEvent() ? quests().m_currentEventStoryIndex
	                                            : Player::instance().m_seasons[season].m_currentEventStoryIndex;
}

Ref<EventStoryQuestType> nextChapterOf(const std::string& season) {
	const Chapters story = storyOf(season);
	const int place = placeIn(season);
	// A place outside the story gives an empty Ref. With 5 chapters, place 4 is the last one and
	// place 5 means that the story is told to its end.
	return place >= 0 && place < std::ssize(story) ? story[place] : Ref<EventStoryQuestType>();
}

// The season whose next chapter this is: the one that is told now, or else the latest.
std::string seasonOf(Ref<EventStoryQuestType> chapter) {
	const std::string told = QuestCalendar::toldEvent();
	if (nextChapterOf(told) == chapter) return told;
	std::string latest;
	for (const auto& [season, record] : Player::instance().m_seasons) {
		// There is no break, so the last match in the order of m_seasons wins.
		if (nextChapterOf(season) == chapter) latest = season;
	}
	return latest;
}

DateTime releaseOf(const EventStoryQuestType& chapter) {
	// Day 0 stands for a chapter without a day of its own, which gets a default DateTime instead
	// of a date within the event.
	return chapter.m_day == 0 ? DateTime()
	                          : ZevrinEventManager::GetCurrentEvent()->dateOf(chapter.m_day, chapter.m_month);
}
} // namespace

std::string QuestCalendar::toldEvent() { return toldEvent(Player::instance()); }

std::string QuestCalendar::toldEvent(const Player& player) {
	const std::string& saved = player.QuestM.m_currentEventName;
	// A saved name such as "Event_Abc" gives "Abc". Without the prefix no season is being told.
	return saved.starts_with(savePrefix) ? saved.substr(savePrefix.size()) : "";
}

// Name and place are set together, because the index has a meaning only within its season.
void QuestCalendar::setToldEvent(const std::string& season, int place) {
	quests().m_currentEventName = joined(savePrefix, season);
	quests().m_currentEventStoryIndex = place;
}

Ref<EventStoryQuestType> QuestCalendar::nextChapter() {
	const Player& player = Player::instance();
	const std::string season = toldEvent();
	if (player.tutManager.m_isTutorial || player.garrison.hasCompletedStory(season)) return {};
	if (!ZevrinEventManager::isEventLive(season)) return {};
	const Ref<EventStoryQuestType> chapter = nextChapterOf(season);
	// A live season is not enough, as the chapter's own event name has to be live too.
	return chapter && ZevrinEventManager::isEventLive(chapter->m_eventName) ? chapter : Ref<EventStoryQuestType>();
}

Ref<EventStoryQuestType> QuestCalendar::currentQuest() {
	return getEndDate() ? Ref<EventStoryQuestType>() : nextChapter();
}

std::optional<DateTime> QuestCalendar::getEndDate() {
	const Ref<EventStoryQuestType> chapter = nextChapter();
	// A chapter whose release is exactly now still counts as waiting.
	if (!chapter || releaseOf(*chapter) < ZevrinTimeWrapper::Now()) return {};
	return releaseOf(*chapter);
}

void QuestCalendar::checkCreateQuest() {
	const Ref<QuestBoardInfo> board = quests().getQuestBoardInfo();
	const Ref<EventStoryQuestType> current = currentQuest();
	for (const Ref<QuestSlot>& slot : board->getQuestSlots(QuestState::Available)) {
		const Ref<EventStoryQuestType> chapter = slot->type().as<EventStoryQuestType>();
		// Slots with isOpen set are left alone, whatever chapter they hold.
		if (chapter && chapter != current && !slot->isOpen) board->removeUnstartedQuestSlot(chapter->getID());
	}
	if (current) board->add(*current);
}

bool QuestCalendar::isChapterUnderWay(const std::string& season) {
	const Ref<EventStoryQuestType> chapter = nextChapterOf(season);
	const Ref<QuestSlot> slot =
	    chapter ? quests().getQuestBoardInfo()->getQuestSlotWithTypeID(chapter->getID()) : Ref<QuestSlot>();
	return slot && slot->isStarted();
}

void QuestCalendar::payInFull() {
	Player& player = Player::instance();
	const std::string season = toldEvent(), mark = "EventStoryPay" + season;
	if (player.garrison.hasBought(mark)) return;
	// Has to come before the mark and the rewards are added, or they would be part of the state
	// that is counted here.
	player.m_history.count(SaveDocument::write(player)); // what the player has done until now
	// The mark contains the season, so the payment happens once for each season.
	player.garrison.addBoughtItem(mark);
	// The chapter under way is paid as well: place 2 with a party out gives 3, so chapters 0 to 2
	// are paid. A negative place counts as 0.
	const int begun = std::max(0, placeIn(season)) + isChapterUnderWay(season);
	for (const auto& chapter : storyOf(season) | std::views::take(begun)) {
		for (const Reward& reward : chapter->Rewards) {
			// Rewards of other kinds are not paid again.
			if (ZevrinEventManager::isEventReward(reward.Type))
				player.garrison.add(reward.Type, static_cast<int>(reward.amount));
		}
	}
	// No deed of the player's: the same garrison on another computer is paid there by itself.
	player.m_history.open(SaveDocument::write(player));
}

// The story book calls attention to a story that was finished after its event.
void QuestCalendar::incrementQuestIndex(Ref<EventStoryQuestType> won) {
	// Must be asked before the place moves on, since a season is recognised by the won chapter
	// still being its next one. If no season matches, nothing changes.
	const std::string season = seasonOf(won);
	if (season.empty()) return;
	++placeIn(season);
	if (nextChapterOf(season)) return;
	Log::info("QuestManager : startNextEventStoryQuest(string) : not more EVENT QUEST");
	Player& player = Player::instance();
	// From here on nextChapter returns nothing for this season.
	player.garrison.addCompletedStory(season);
	if (!ZevrinEventManager::isEventLive(season)) player.notifManager.setNewStoryQuest(true);
}
