/*
 * Lists the chapter types, checks an event chapter's season and date, and hands out a chapter's
 * dialogs.
 */
#include "quests/StoryQuestType.h"

#include "events/SeasonRule.h"
#include "story/dialog/CutsceneDialog.h"

LISTED(StoryChapter)
LISTED(StoryQuestType)
LISTED(EventStoryQuestType)

namespace {
const Rule<EventStoryQuestType> s_eventChapterRule([](const EventStoryQuestType& chapter) {
	demandSeason(chapter.m_eventName, true);
	// One of the two is enough for the check, so a day without a month is tested too.
	if (chapter.m_day || chapter.m_month) Rules::demandDay(chapter.m_day, chapter.m_month);
});
} // namespace

Ref<CutsceneDialog> StoryChapter::getCutsceneDialog(std::string_view kind) const {
	if (kind == "first") return m_first;
	if (kind == "last") return m_last;
	return {};
}
