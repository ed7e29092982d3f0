#pragma once

#include "engine/base/DateTime.h"
#include "quests/StoryQuestType.h"

#include <optional>

class Player;

// Tells the story of the live event on the quest board: one chapter at a time, and none before its day. Each year's
// event tells it anew. A chapter that was begun can be finished after its event.
class QuestCalendar {
public:
	// The chapter that the board offers now; empty while the next one waits for its day, or there is none.
	static Ref<EventStoryQuestType> currentQuest();
	// The day for which the next chapter waits, if it does.
	static std::optional<DateTime> getEndDate();

	// Puts the current chapter on the board, and takes down those that are no longer on offer.
	static void checkCreateQuest();
	// A chapter was won. The caller saves.
	static void incrementQuestIndex(Ref<EventStoryQuestType> won);
	// Older versions of the game paid little for a chapter, and much for other quests. Who comes from there in the
	// midst of a season gets what its chapters pay now, once, or the rest of it would bring too little.
	static void payInFull();
	// Whether a party is out for that season's next chapter.
	static bool isChapterUnderWay(const std::string& season);

	// The season to which the saved place belongs.
	static std::string toldEvent();
	static std::string toldEvent(const Player& player);
	static void setToldEvent(const std::string& season, int place);

private:
	static Ref<EventStoryQuestType> nextChapter();
};
