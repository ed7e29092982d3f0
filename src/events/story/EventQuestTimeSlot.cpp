/*
 * Shows the countdown to the next chapter, or hides it when none is waiting. The check runs once
 * on enabling and again at each time update of the QuestManager while the slot is shown.
 */
#include "events/story/EventQuestTimeSlot.h"

#include "events/EventGoods.h"
#include "events/ZevrinEventManager.h"
#include "events/story/QuestCalendar.h"
#include "frame/widgets/CountdownLabel.h"
#include "frame/widgets/WhileShown.h"
#include "quests/board/QuestManager.h"

LISTED(EventQuestTimeSlot)

void EventQuestTimeSlot::enabled() {
	WhileShown::listen(object(), QuestManager::OnTimeUpdated, this, &EventQuestTimeSlot::CheckQuest);
	CheckQuest();
}

void EventQuestTimeSlot::CheckQuest() {
	const std::optional<DateTime> release = QuestCalendar::getEndDate();
	// Logs only when the holder is about to appear, not at every update.
	if (release && !m_timerHolder->active()) Log::info("SHOW EVNTQUESTTIMESLOT");
	m_timerHolder->setActive(release.has_value());
	if (!release) return;
	m_eventIcon->setSprite(ZevrinEventManager::GetCurrentEvent()->goods().m_shopIcon);
	m_timeLeftText->countTo(*release);
}
