/*
 * Keeps the quest board filled and in order. updateDeleteTime watches the clock, and when a change
 * is due, the waiting quests give back their rewards, leave, and make room for newly drawn ones.
 * The beat is kept in the player's lastQuestRefresh, while m_manualReset marks a change that was
 * asked for. Slots come and go through add and removeSlots, which tell QuestManager. repair brings
 * slots, tasks and heroes into line, and its later steps rely on the earlier ones.
 */
#include "quests/board/QuestBoardInfo.h"

#include "core/Player.h"
#include "core/rewards/RewardManager.h"
#include "heroes/CatTypeDatabase.h"
#include "quests/QuestSettings.h"
#include "quests/QuestType.h"
#include "quests/QuestTypeDatabase.h"
#include "quests/tasks/Quest.h"
#include "services/GameAnalyticsManager.h"

#include <algorithm>
#include <cmath>

namespace {
// In whole seconds, so that the schedule doesn't drift.
TimeSpan refreshPeriod() {
	// At least one second, since updateDeleteTime divides by it. A table entry of 3 minutes comes
	// here as 0.05 hours and gives 180 seconds.
	return TimeSpan::fromSeconds(std::max(1.0f, std::round(QuestSettings::instance().QuestResetTime() * 3600)));
}

// Started quests and story chapters don't count against the board's capacity, and a change of the
// board leaves them alone.
bool takesRoom(const QuestSlot& slot) { return !slot.isStarted() && !slot.isStory; }

bool isWhole(const std::vector<int>& party) {
	return std::ranges::all_of(Player::instance().cats.getCats(party), [](const Ref<CatData>& hero) {
		return hero && CatTypeDatabase::instance().knows(hero->catTypeID);
	});
}

// Why a started quest can't go on; nothing when it can.
std::string defectOf(const QuestSlot& slot) {
	// The quest is tested before its party is read; an empty text means that all is well.
	const Ref<Quest> quest = QuestManager::getQuest(slot);
	const std::string which = joined(" TypeID ", slot.typeID, " taskID ", slot.taskID);
	if (!quest) return "QuestBoard Q is Null." + which;
	if (!slot.type()) return "QuestBoard QType is Null." + which;
	return isWhole(quest->catIds) ? "" : "QuestHolder showCatCards() CatData is null.";
}

// With another type or length than its own, a quest might never end, or couldn't be claimed. No party is slower than
// the type says.
void followType(const QuestSlot& slot) {
	// Neither quest nor type is tested here: clearWrongQuests must have removed the started slots
	// that lack one.
	const Ref<Quest> quest = QuestManager::getQuest(slot);
	quest->questTypeID = slot.typeID;
	quest->battleType = slot.type()->battleType;
	// This can only shorten: with a type of 60 minutes, 90 becomes 60 and 45 stays.
	quest->m_duration = std::min(quest->m_duration, slot.type()->duration);
}
} // namespace

std::vector<Ref<QuestSlot>> QuestBoardInfo::getQuestSlots(QuestState state) const {
	std::vector<Ref<QuestSlot>> slots;
	for (const auto& slot : questsSlots) {
		if (slot->currenState == state) slots.emplace_back(slot.get());
	}
	return slots;
}

Ref<QuestSlot> QuestBoardInfo::getQuestSlotWithTypeID(const std::string& id) const {
	const auto found = std::ranges::find(questsSlots, id, &QuestSlot::typeID);
	return found == questsSlots.end() ? Ref<QuestSlot>() : found->get();
}

void QuestBoardInfo::add(const QuestType& quest) {
	// An id is on the board once at most; a second quest with it is passed over without a word to
	// QuestManager.
	if (getQuestSlotWithTypeID(quest.getID())) return;
	questsSlots.push_back(std::make_unique<QuestSlot>(quest));
	QuestManager::OnQuestAdded(quest.getID());
}

void QuestBoardInfo::removeSlots(const std::function<bool(const QuestSlot&)>& goes) {
	std::vector<std::string> gone;
	std::erase_if(questsSlots, [&](const auto& slot) {
		if (!goes(*slot)) return false;
		// The id is copied because the slot is destroyed with its entry. QuestManager hears of it
		// only after the erasing, when the list is whole again.
		gone.push_back(slot->typeID);
		return true;
	});
	for (const std::string& id : gone) QuestManager::OnQuestRemoved(id);
}

void QuestBoardInfo::removeUnstartedQuestSlot(const std::string& id) {
	removeSlots([&](const QuestSlot& slot) { return !slot.isStarted() && slot.typeID == id; });
}

void QuestBoardInfo::questFinished(int taskId) {
	removeSlots([&](const QuestSlot& slot) { return slot.isStarted() && slot.taskID == taskId; });
}

void QuestBoardInfo::updateDeleteTime() {
	Player& player = Player::instance();
	const DateTime now = ZevrinTimeWrapper::Now();
	DateTime& last = player.lastQuestRefresh;
	ZevrinTimeWrapper::CutBack(last);
	// Exactly zero counts as due, which RefreshQuests relies on.
	if (timeTilNextQuestRefresh() > TimeSpan()) return;

	replaceWaitingQuests();
	// However late the player comes, the next change keeps to the beat of the first one.
	const bool beginsAnew = std::exchange(m_manualReset, false) || last < player.m_startTime;
	// With a period of 180 seconds and a last change 400 seconds ago, 400 % 180 leaves 40: the
	// change is dated 40 seconds back, and the next one comes in 140.
	last = beginsAnew ? now : now - TimeSpan((now - last).ticks() % refreshPeriod().ticks());
	// Raised after the draws, so it helps from the next change on. If a guild's quest was drawn
	// just now and set it to 1, it goes on with 1.5.
	player.m_repQuestMultiChance += 0.5f;
	Player::Save(false);
}

TimeSpan QuestBoardInfo::timeTilNextQuestRefresh() const {
	return Player::instance().lastQuestRefresh + refreshPeriod() - ZevrinTimeWrapper::Now();
}

void QuestBoardInfo::RefreshQuests() {
	// Nothing is replaced yet. The change is only made due, and the next updateDeleteTime carries
	// it out and starts the beat anew.
	m_manualReset = true;
	Player::instance().lastQuestRefresh = ZevrinTimeWrapper::Now() - refreshPeriod();
}

void QuestBoardInfo::replaceWaitingQuests() {
	// An open quest stays on the board, yet still takes room when the new ones are counted.
	const auto isReplaced = [](const QuestSlot& slot) { return takesRoom(slot) && !slot.isOpen; };
	for (const auto& slot : questsSlots) {
		// The rewards go back while the slot that holds them still exists.
		if (isReplaced(*slot)) RewardManager::giveBackPooledRewards(slot->m_rewards);
	}
	removeSlots(isReplaced);
	createNewQuests(getNewQuestAmount());
}

int QuestBoardInfo::getNewQuestAmount() const {
	const auto taken = std::ranges::count_if(questsSlots, [](const auto& slot) { return takesRoom(*slot); });
	// This may be below zero: 5 waiting quests with room for 4 give -1, and createNewQuests then
	// draws none.
	return Player::instance().garrison.QuestCapacity() - static_cast<int>(taken);
}

void QuestBoardInfo::createNewQuests(int amount) {
	previousQuests.clear();
	// Started quests and chapters are excluded too. What replaceWaitingQuests has just removed is
	// no longer listed and may be drawn again.
	for (const auto& slot : questsSlots) previousQuests.push_back(slot->typeID);

	const QuestManager& manager = Player::instance().QuestM;
	std::vector<Ref<QuestType>> drawn;
	for (int draw = 0; draw < amount; ++draw) {
		const Ref<QuestType> quest = QuestTypeDatabase::getNewQuestType(
		    previousQuests, manager.m_minPreferredQuestLevel, manager.m_maxPreferredQuestLevel);
		if (!quest) {
			GameAnalyticsManager::NewErrorEvent(
			    GameAnalyticsManager::Severity::Critical,
			    joined("QuestManager | createNewQuestWithQSList(int amount). id:  Count: ", amount));
			// A failed draw leaves its place empty until a later change; the other draws go on.
			continue;
		}
		// Noted at once, so that the next draw can't bring the same quest.
		previousQuests.push_back(quest->getID());
		drawn.push_back(quest);
	}
	// The highest level comes first, and equal levels keep the order in which they were drawn.
	std::ranges::stable_sort(drawn, std::greater(), [](const Ref<QuestType>& quest) { return quest->level; });
	for (const Ref<QuestType>& quest : drawn) add(*quest);
}

void QuestBoardInfo::repair() {
	std::string ids;
	for (const auto& slot : questsSlots) ids += slot->typeID + " : ";
	Log::debug("{ Qs: ", ids, " }");
	// Wrong slots go first, so that their tasks count as strays in clearTasks. Heroes are freed
	// after that, when the strays are finished, and followType then meets only slots with a quest
	// and a type.
	clearWrongQuests();
	clearTasks();
	Player::instance().tasks.freeIdleHeroes();
	for (const Ref<QuestSlot>& slot : getQuestSlots(QuestState::Started)) followType(*slot);
	for (const Ref<QuestSlot>& slot : getQuestSlots(QuestState::Available)) slot->init();
}

void QuestBoardInfo::clearWrongQuests() {
	std::set<std::string> seen;
	removeSlots([&](const QuestSlot& slot) {
		// The first slot with an id stays, and later ones go even if they are started.
		if (!seen.insert(slot.typeID).second) return true;
		if (!slot.isStarted()) {
			if (!slot.type()) Log::debug("QR : something is wrong : qs.typeID wasn't found");
			return !slot.type();
		}
		const std::string defect = defectOf(slot);
		if (!defect.empty()) GameAnalyticsManager::NewErrorEvent(GameAnalyticsManager::Severity::Critical, defect);
		return !defect.empty();
	});
}

// A task without a slot could never be claimed.
void QuestBoardInfo::clearTasks() {
	TaskManager& tasks = Player::instance().tasks;
	// This begins with every task and strikes out those that a started slot names. Being a copy,
	// it can be walked through below whatever FinishTask does to the manager's own list.
	std::vector<Ref<Q_Task>> strays = tasks.getTasks();
	for (const Ref<QuestSlot>& slot : getQuestSlots(QuestState::Started))
		std::erase(strays, tasks.getTask(slot->taskID));
	if (strays.empty()) return;
	Log::error("QuestBoardInfo. Too many tasks. Amount ", strays.size());
	GameAnalyticsManager::NewErrorEvent(GameAnalyticsManager::Severity::Warning,
	                                    joined("QuestBoardInfo Too many tasks. Amount ", strays.size()));
	for (const Ref<Q_Task>& task : strays) tasks.FinishTask(*task);
}
