#include "events/story/QuestCalendar.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "engine/assets/Assets.h"
#include "engine/data/Preferences.h"
#include "events/ZevrinEventManager.h"

namespace {
using Chapters = std::vector<Ref<EventStoryQuestType>>;
constexpr std::string_view savePrefix = "Event_";

QuestManager& quests() { return Player::instance().QuestM; }

// The event to which the saved place belongs. It stays the last one until another begins.
std::string toldEvent() {
	const std::string& saved = quests().m_currentEventName;
	return saved.starts_with(savePrefix) ? saved.substr(savePrefix.size()) : "";
}

// Each event's place is kept apart as well, so that a clock that is set back and forth replays no chapter. Another
// garrison on this computer, known by the moment at which it began, has places of its own.
std::string placeKey() {
	return joined(quests().m_currentEventName, "_questIndex_", Player::instance().m_startTime.toUtc().ticks());
}

Chapters toldStory() {
	const auto& events = ZevrinEventManager::getSettings().m_events;
	const auto event =
	    std::ranges::find(events, ZevUtil::getStartString(toldEvent()), &ZevrinEventManager::CurrentEvent::m_kind);
	if (event == events.end()) return {};
	Chapters chapters = Assets::all<EventStoryQuestType>();
	std::erase_if(chapters, [&](const auto& chapter) { return !event->answersTo(chapter->m_eventName); });
	std::ranges::sort(chapters, {}, [](const auto& chapter) { return chapter->orderId; });
	return chapters;
}

Ref<EventStoryQuestType> chapterAtPlace(const Chapters& story) {
	const int place = quests().m_currentEventStoryIndex;
	return place >= 0 && place < std::ssize(story) ? story[place] : Ref<EventStoryQuestType>();
}

// The story book calls attention to a story that was finished after its event.
void completeToldStory() {
	Player& player = Player::instance();
	player.garrison.addCompletedStory(toldEvent());
	if (!ZevrinEventManager::isEventLive(toldEvent())) player.notifManager.setNewStoryQuest(true);
}

// No chapter is ever lost, so a story whose last party is on its way is as good as told.
void closeToldStory() {
	const Chapters story = toldStory();
	if (story.empty() || chapterAtPlace(story) != story.back()) return;
	const Ref<QuestSlot> last = quests().getQuestBoardInfo()->getQuestSlotWithTypeID(story.back()->getID());
	if (last && last->isStarted()) completeToldStory();
}

DateTime releaseOf(const EventStoryQuestType& chapter) {
	return chapter.m_day == 0 ? DateTime()
	                          : ZevrinEventManager::GetCurrentEvent()->dateOf(chapter.m_day, chapter.m_month);
}
} // namespace

// Ties the saved place to the live event.
void QuestCalendar::InitEvent() {
	const auto* event = ZevrinEventManager::GetCurrentEvent();
	if (!event || (toldEvent() == event->name() && quests().m_currentEventStoryIndex >= 0)) return;
	closeToldStory();
	quests().m_currentEventName = joined(savePrefix, event->name());
	quests().m_currentEventStoryIndex = std::max(0, Preferences::instance().number(placeKey()));
	Player::instance().eventShopClosedTime = {};
	Player::Save(false);
}

Ref<EventStoryQuestType> QuestCalendar::nextChapter() {
	InitEvent();
	const Player& player = Player::instance();
	if (player.tutManager.m_isTutorial || player.garrison.hasCompletedStory(toldEvent())) return {};
	if (!ZevrinEventManager::isAnyEventLive()) return {};
	const Ref<EventStoryQuestType> chapter = chapterAtPlace(toldStory());
	return chapter && ZevrinEventManager::isEventLive(chapter->m_eventName) ? chapter : Ref<EventStoryQuestType>();
}

Ref<EventStoryQuestType> QuestCalendar::currentQuest() {
	return getEndDate() ? Ref<EventStoryQuestType>() : nextChapter();
}

std::optional<DateTime> QuestCalendar::getEndDate() {
	const Ref<EventStoryQuestType> chapter = nextChapter();
	if (!chapter || releaseOf(*chapter) < ZevrinTimeWrapper::Now()) return {};
	return releaseOf(*chapter);
}

void QuestCalendar::checkCreateQuest() {
	const Ref<QuestBoardInfo> board = quests().getQuestBoardInfo();
	const Ref<EventStoryQuestType> current = currentQuest();
	for (const Ref<QuestSlot>& slot : board->getQuestSlots(QuestState::Available)) {
		const Ref<EventStoryQuestType> chapter = slot->type().as<EventStoryQuestType>();
		if (chapter && chapter != current && !slot->isOpen) board->removeUnstartedQuestSlot(chapter->getID());
	}
	if (current) board->add(*current);
}

void QuestCalendar::incrementQuestIndex(Ref<EventStoryQuestType> won) {
	InitEvent();
	const Chapters story = toldStory();
	if (chapterAtPlace(story) != won) return; // of an earlier event
	Preferences::instance().set(placeKey(), ++quests().m_currentEventStoryIndex);
	if (won == story.back()) completeToldStory();
}
