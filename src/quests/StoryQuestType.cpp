#include "quests/StoryQuestType.h"

#include "story/dialog/CutsceneDialog.h"

LISTED(StoryChapter)
LISTED(StoryQuestType)
LISTED(EventStoryQuestType)

Ref<CutsceneDialog> StoryChapter::getCutsceneDialog(std::string_view kind) const {
	if (kind == "first") return m_first;
	if (kind == "last") return m_last;
	return {};
}
