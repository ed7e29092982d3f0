/*
 * Starts the quests' clock when the hall opens and turns each tick into marks, a sound and a
 * notice. InitBoard has a fixed order: the board is mended, the minutes won in battle are taken
 * off, and only then does the clock start. From there on OnTimeUpdated leads to showNotification,
 * which counts the parties that are back and announces each of them once.
 */
#include "quests/panel/InitQuestBoard.h"

#include "core/Player.h"
#include "core/ZevrinTimeWrapper.h"
#include "core/scenes/SceneMessenger.h"
#include "frame/sound/SoundManager.h"
#include "quests/panel/QuestBoard.h"
#include "quests/tasks/Quest.h"
#include "story/tutorial/guides/TutorialMissionGuideButton.h"

LISTED(InitQuestBoard)

void InitQuestBoard::started() {
	QuestManager::OnTimeUpdated.add(this, &InitQuestBoard::showNotification);
	QuestManager::OnQuestRemoved.add(this, &InitQuestBoard::questRemoved);
	Player::bind(this, &InitQuestBoard::InitBoard);
}

void InitQuestBoard::InitBoard() {
	Player& player = Player::instance();
	player.m_buffManager.checkTime();
	player.QuestM.prepareBoard();
	checkBattleSceneMessenger();
	player.tutManager.OnTutorialComplete.add(this, &InitQuestBoard::lessonsOver);
	player.QuestM.regUpdateQuestTimer();
	// Doesn't wait for the first tick, so the times are right at once. The notice in the next line
	// is planned from them.
	player.QuestM.updateQuestTime();
	player.QuestM.scheduleNotification();
	// Only a panel that exists already is filled; asking here doesn't create one.
	if (const Ref<QuestBoard> board = lazy<QuestBoard>().ifMade()) board->createQuests();
}

// Whoever has just learned to choose quests has a whole period to do so.
void InitQuestBoard::lessonsOver() {
	Player& player = Player::instance();
	player.QuestM.prepareBoard();
	// When the change is already due, the old time stays, and the next tick renews the board.
	const bool isFilled = player.QuestM.getQuestBoardInfo()->timeTilNextQuestRefresh() > TimeSpan();
	if (isFilled) player.lastQuestRefresh = ZevrinTimeWrapper::Now();
}

void InitQuestBoard::checkBattleSceneMessenger() {
	SceneMessenger& messenger = SceneMessenger::instance();
	// Both values are taken out of the messenger, so that the second of the two calls, at the
	// battle's end and on arrival in the hall, finds no quest and doesn't take the minutes off
	// again.
	const Ref<Quest> quest = std::exchange(messenger.m_quest, {});
	const float minutes = std::exchange(messenger.m_questTime, 0.f);
	if (!quest) return;
	quest->subTime(minutes);
	QuestManager& quests = Player::instance().QuestM;
	// Works out the time left after the deduction, which the notice is then planned by.
	quests.updateQuestTime();
	quests.scheduleNotification();
	Player::Save(false);
}

// There is one notice for all parties. It may reach the desktop a little after the party has come.
Task InitQuestBoard::planNextNotice() {
	constexpr double untilShown = 2;
	// Planning at once would replace or cancel the notice for the party that has just come. After
	// the wait, the one for the next party can take its place.
	co_await seconds(untilShown);
	Player::instance().QuestM.scheduleNotification();
}

void InitQuestBoard::showNotification() {
	int finished = 0;
	bool isNews = false, isAnyoneAway = false;
	for (const auto& slot : Player::instance().QuestM.getQuestBoardInfo()->getQuestSlots(QuestState::Started)) {
		const Ref<Quest> quest = QuestManager::getQuest(*slot);
		if (!quest) continue;
		if (quest->timeLeft > 0) {
			isAnyoneAway = true;
			continue;
		}
		++finished;
		// The flag is set and its old value read in one step, so a party is news only in the first
		// tick that finds it back. Two that return in the same tick make one sound.
		isNews |= !std::exchange(quest->m_isBackAnnounced, true);
	}
	if (isNews) {
		SoundManager::instance().PlaySolo(m_questReadySound);
		start(planNextNotice());
	}
	// A party that is back outweighs those still away, and with no quest running the key is empty.
	const char* news = finished > 0 ? "back" : isAnyoneAway ? "away" : "";
	for (const Ref<Label>& number : m_questNotifs) {
		number->setText(joined(finished));
		number->object()->parent()->setActive(finished > 0);
		TutorialMissionGuideButton::SetKey(*number->object()->findAbove<Button>()->object(), news);
	}
}
