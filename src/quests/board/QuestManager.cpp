/*
 * Ties the board, the running quests and the stories together, and announces each change by an
 * event. With every timer tick updateQuestTime counts the running quests down first, then lets the
 * board and the event calendar change, and fires OnTimeUpdated last, so that listeners read
 * finished numbers. Slots carry only a task id; getQuest turns it into the running quest. Changes
 * to the rewards of waiting quests share one path, changeWaiting, which ends in one event and one
 * save.
 */
#include "quests/board/QuestManager.h"

#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "core/markers/LocalPushManager.h"
#include "core/rewards/RewardManager.h"
#include "core/scenes/SceneChangeEventManager.h"
#include "core/texts/ReadXML.h"
#include "engine/data/Mend.h"
#include "events/ZevrinEventManager.h"
#include "events/story/QuestCalendar.h"
#include "heroes/CatTypeDatabase.h"
#include "quests/QuestSettings.h"
#include "quests/QuestTypeDatabase.h"
#include "quests/StoryQuestType.h"
#include "quests/tasks/Quest.h"
#include "services/GameAnalyticsManager.h"
#include "story/tutorial/TutorialMissionResource.h"

#include <algorithm>

Ref<Quest> QuestManager::getQuest(const QuestSlot& slot) {
	return slot.isStarted() ? Player::instance().tasks.getTask(slot.taskID).as<Quest>() : Ref<Quest>();
}

std::vector<Ref<Skill>> QuestManager::getSkillsWithTypeID(const std::string& typeID) {
	const Ref<QuestSlot> slot = getQuestBoardInfo()->getQuestSlotWithTypeID(typeID);
	return slot ? CatTypeDatabase::instance().getSkill(slot->m_skills) : std::vector<Ref<Skill>>();
}

Ref<QuestBoardInfo> QuestManager::getQuestBoardInfo() {
	// Made on first use, so callers needn't check for an empty board. changeWaiting looks at the
	// member itself instead, and so doesn't create a board merely to find it empty.
	if (!m_questBoardInfo) m_questBoardInfo = std::make_unique<QuestBoardInfo>();
	return m_questBoardInfo.get();
}

void QuestManager::prepareBoard() {
	Log::debug("StoryQuest Index:", m_currentStoryIndex);
	const Ref<QuestBoardInfo> board = getQuestBoardInfo();
	// Comes before the search for a chapter: one that the repair drops is then missed below and
	// added again.
	board->repair();
	const auto isOfMainStory = [](const std::unique_ptr<QuestSlot>& slot) {
		return bool(slot->type().as<StoryQuestType>());
	};
	// A chapter that is already running counts as well, so the same one isn't offered beside it.
	if (isRefreshUnlocked() && std::ranges::none_of(board->getQuestSlots(), isOfMainStory)) startStoryQuest();
}

void QuestManager::createQuestWithID(const std::string& id) {
	if (const Ref<QuestType> quest = QuestTypeDatabase::getQuestWithID(id)) return getQuestBoardInfo()->add(*quest);
	GameAnalyticsManager::NewErrorEvent(
	    GameAnalyticsManager::Severity::Critical,
	    joined("QuestManager createQuestWithID() string is null. id:", id, " newQuest: "));
}

Ref<QuestType> QuestManager::getCurrentStoryQuest() const {
	return QuestTypeDatabase::getNewStoryQuest(m_currentStoryIndex);
}

void QuestManager::startStoryQuest() {
	if (const Ref<QuestType> chapter = getCurrentStoryQuest()) return getQuestBoardInfo()->add(*chapter);
	Log::debug("not more storyquestss");
}

void QuestManager::incrementStoryIndex(Ref<QuestType> won) {
	// Has to run before startNextQuest, which looks the chapter up by this index. After chapter 4
	// is won the index becomes 5, and chapter 5 is added; the other way round, chapter 4 would be
	// looked up again.
	if (won.as<StoryQuestType>()) ++m_currentStoryIndex;
	if (const auto chapter = won.as<EventStoryQuestType>()) QuestCalendar::incrementQuestIndex(chapter);
}

void QuestManager::startNextQuest(Ref<QuestType> won) {
	if (won.as<StoryQuestType>()) startStoryQuest();
	if (const auto chapter = won.as<EventStoryQuestType>()) {
		if (!ZevrinEventManager::isEventLive(chapter->m_eventName))
			Log::debug("ZevrinEventManager : getCurrentEventQuestWithEventName() couldnt find quest");
		QuestCalendar::checkCreateQuest();
	}
}

void QuestManager::SetStoryIndex(int index) {
	// The old chapter is found through the old index, so it has to go before the index changes.
	// One that is already running stays on the board.
	if (const Ref<QuestType> chapter = getCurrentStoryQuest())
		getQuestBoardInfo()->removeUnstartedQuestSlot(chapter->getID());
	m_currentStoryIndex = index;
}

void QuestManager::QuestStarted(int id, const std::string& typeID) {
	const Ref<QuestSlot> slot = getQuestBoardInfo()->getQuestSlotWithTypeID(typeID);
	// The quest must be on the board already. The slot takes the task's id before the event is
	// fired, because getQuest returns nothing for a slot that isn't started.
	slot->questStarted(id);
	OnQuestStarted(typeID, getQuest(*slot));
}

void QuestManager::TaskFinished(int id) { getQuestBoardInfo()->questFinished(id); }

void QuestManager::regUpdateQuestTimer() {
	// Taking the handlers off first keeps a second call from registering them twice, which would
	// run the update twice with each tick.
	unRegUpdateQuestTimer();
	ExternalTimer::OnTimerTick.add(this, &QuestManager::updateQuestTime);
	SceneChangeEventManager::instance().onSceneChanged.add(this, &QuestManager::unRegUpdateQuestTimer);
}

void QuestManager::unRegUpdateQuestTimer() {
	ExternalTimer::OnTimerTick.remove(this, &QuestManager::updateQuestTime);
	SceneChangeEventManager::instance().onSceneChanged.remove(this, &QuestManager::unRegUpdateQuestTimer);
}

std::vector<Ref<Quest>> QuestManager::runningQuests() {
	std::vector<Ref<Quest>> quests;
	for (const Ref<QuestSlot>& slot : getQuestBoardInfo()->getQuestSlots(QuestState::Started)) {
		if (const Ref<Quest> quest = getQuest(*slot)) {
			quests.push_back(quest);
		} else {
			// A started slot may have lost its task. It is left out here, so callers can use each
			// quest in the list without a check.
			Log::debug("quest is null. prob cues it is destroyed");
		}
	}
	return quests;
}

void QuestManager::updateQuestTime() {
	for (const Ref<Quest>& quest : runningQuests()) {
		// Set before updateTimeLeft, so that the cheat already works in this tick.
		if (fastQuestDurationCheat) quest->m_duration = 0;
		quest->updateTimeLeft(m_stopStartedQuests);
	}
	if (isRefreshUnlocked()) getQuestBoardInfo()->updateDeleteTime();
	QuestCalendar::checkCreateQuest();
	OnTimeUpdated();
}

bool QuestManager::isRefreshUnlocked() {
	return QuestSettings::instance().m_tutorialMissionUnlockingNormalMissions->hasCompleted();
}

float QuestManager::getQuestWithLowestTime() {
	// -1 stands for none found yet, and is also the answer when nothing qualifies. With 30, 12 and
	// 0 minutes left and a boss at 5, the result is 12: the 0 is already back, and the boss is
	// passed over.
	float lowest = -1;
	for (const Ref<Quest>& quest : runningQuests()) {
		if (quest->battleType == BattleType::Boss || quest->timeLeft <= 0) continue;
		if (lowest < 0 || quest->timeLeft < lowest) lowest = quest->timeLeft;
	}
	return lowest;
}

void QuestManager::scheduleNotification() {
	constexpr float worthTelling = 0.1f; // minutes
	const float minutes = getQuestWithLowestTime();
	// This also catches the -1 for no party on its way. The limit of 0.1 minutes is six seconds; a
	// return nearer than that gets no notice, and one planned earlier is cancelled.
	if (minutes <= worthTelling || Player::instance().tutManager.m_isTutorial)
		return LocalPushManager::Cancel(PushNotifEnum::Quest);
	LocalPushManager::Notification(PushNotifEnum::Quest, minutes,
	                               ReadXML::getString(ReadXML::Game, "notif_questCompleteBundle"));
}

void QuestManager::mend() {
	Mend::within(m_currentStoryIndex, 1, Mend::mostCounted);
	// The highest level is mended before the lowest, since it is the upper bound for it in the
	// next line.
	Mend::within(m_maxPreferredQuestLevel, 1, QuestType::highestLevel);
	Mend::within(m_minPreferredQuestLevel, 1, m_maxPreferredQuestLevel);
}

// The change may alter a slot but must not add or remove any, because the loop runs over the
// board's own list. Without a board there is neither an event nor a save.
template<class Change> void QuestManager::changeWaiting(Change change) {
	if (!m_questBoardInfo) return;
	for (const auto& slot : m_questBoardInfo->getQuestSlots()) {
		if (!slot->isStarted()) change(*slot);
	}
	OnRewardsChanged();
	Player::Save(false);
}

void QuestManager::addEventRewards() {
	changeWaiting([](QuestSlot& slot) {
		if (slot.isStory) return;
		// The boost is worked out first, and the rewards are put in order afterwards, with their
		// new amounts.
		slot.changeRewards();
		RewardManager::orderRewards(slot.m_rewards);
	});
}

void QuestManager::addDoubleGoldExpBuff() {
	if (Player::instance().tutManager.m_isTutorial) return;
	changeWaiting([](QuestSlot& slot) { slot.addDoubleGoldExpReward(); });
}

void QuestManager::updateVIPModifiers() {
	if (Player::instance().tutManager.m_isTutorial) return;
	changeWaiting([](QuestSlot& slot) { slot.updateVIPModifiers(); });
}
