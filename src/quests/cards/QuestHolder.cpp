/*
 * Draws a quest's card and keeps it current. show looks up the type and the running quest, and
 * fill then picks one of two faces: skills and full duration for a quest that waits, party and
 * countdown for one that runs. After that the manager's events drive the card: a start fills it
 * anew, changed rewards redraw the rewards, and each tick moves the time. Both faces show the time
 * through setTimeLeft, which the boss's card overrides to show health.
 */
#include "quests/cards/QuestHolder.h"

#include "battle/BattleSceneController.h"
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/rewards/AddToKind.h"
#include "engine/animate/Animator.h"
#include "frame/bars/ProgressBar.h"
#include "heroes/view/CatCard.h"
#include "quests/QuestType.h"
#include "quests/tasks/Quest.h"
#include "quests/widgets/QuestPlace.h"
#include "quests/widgets/QuestSkill.h"
#include "rewards/RewardHolder.h"
#include "story/tutorial/guides/TutorialMissionGuideButton.h"

LISTED(QuestHolder)
LISTED(BossQuestHolder)

void QuestHolder::show(QuestSlot& slot) {
	m_slot = slot;
	// The slot must still have its type, since the lines below use it unchecked; prepareBoard sees
	// to that before the board is shown.
	m_questType = slot.type();
	TutorialMissionGuideButton::SetKey(*object(), slot.typeID);
	m_quest = QuestManager::getQuest(slot);
	headline->setText(m_questType->title());
	m_levelText->setText(joined(m_questType->level));
	m_seats->setText(joined(m_questType->slots));
	m_place->show(*m_questType);
	m_skillHolder->show(Player::instance().QuestM.getSkillsWithTypeID(slot.typeID), false);
	fill();
	QuestManager::OnQuestStarted.add(this, &QuestHolder::startedQuest);
	QuestManager::OnRewardsChanged.add(this, &QuestHolder::showRewards);
	QuestManager::OnTimeUpdated.add(this, &QuestHolder::updateTime);
}

void QuestHolder::showPreview(QuestSlot& slot) {
	show(slot);
	// Comes after show, and lasts: a later fill switches only the button's object on or off, not
	// whether the button is enabled.
	clickAreaButton->setEnabled(false);
	m_chooseButton->setActive(false);
}

void QuestHolder::startedQuest(std::string id, Ref<Quest> quest) {
	// The event reaches every card, so each one picks out its own quest by id.
	if (id != m_questType->getID() || !isLive()) return;
	m_quest = quest;
	fill();
	m_animator->setTrigger("SetOut");
}

void QuestHolder::fill() {
	clickAreaButton->object()->setActive(!m_quest);
	m_skillHolder->object()->setActive(!m_quest);
	showRewards();
	if (!m_quest) return setTimeLeft(m_questType->duration);
	showParty();
	updateTime();
}

// A large party is drawn smaller, so that it stays in the picture.
void QuestHolder::showParty() {
	constexpr float room = 2.5f; // heroes of full size
	// Five heroes are drawn at 2.5 / 5 = 0.5 of their size, two at full size, since the scale
	// never exceeds 1.
	const float scale = std::min(1.f, room / static_cast<float>(m_quest->catIds.size()));
	Cats->object()->setLocalScale({scale, scale, 1});
	Cats->show<CatCard>(m_quest->catIds, [](CatCard& figure, int id) {
		figure.setCat(id);
		figure.getCat()->setState(CatState::Sitting);
	});
}

// Two of its rewards, then its gold and experience. A running quest shows what was promised: what chance has added
// stands behind that, and is for its chest to tell.
void QuestHolder::showRewards() {
	if (!m_slot) return;
	rewardHolder->clearRewardHolder();
	const std::vector<Reward>& promised = m_slot->getRewards();
	std::vector<Reward> rewards;
	// The promised rewards come first in the running quest's list, so their number is where to
	// cut: with three promised and five in the quest, the last two stay hidden.
	for (const Reward& reward : (m_quest ? m_quest->m_rewards : promised) | std::views::take(promised.size()))
		addToKind(rewards, reward);
	// stable_partition moves gold and experience to the end and returns that end part, so
	// pay.begin() is also where the other rewards stop. Both groups keep their order.
	const auto pay = std::ranges::stable_partition(rewards, [](const Reward& reward) {
		return reward.Type != RewardEnum::Gold && reward.Type != RewardEnum::Experience;
	});
	// Sorted by kind, so that gold and experience stand in the same order on every card.
	std::ranges::stable_sort(pay, {}, &Reward::Type);
	const auto others = std::ranges::subrange(rewards.begin(), pay.begin());
	// Three materials, gold and experience make four places: the first two materials, then both
	// kinds of pay.
	for (const Reward& reward : others | std::views::take(2)) rewardHolder->createRewardSlot(reward);
	for (const Reward& reward : pay) rewardHolder->createRewardSlot(reward);
}

void QuestHolder::updateTime() {
	if (!m_quest) return;
	// The finish button takes the place of the bar and the battle button, so a party that is back
	// can no longer be joined.
	const bool isBack = m_quest->timeLeft <= 0;
	finishButton->object()->setActive(isBack);
	m_progress->object()->setActive(!isBack);
	battleButton->setActive(!isBack);
	m_animator->setBool("QuestReady", isBack);
	if (!isBack) setTimeLeft(m_quest->timeLeft);
}

void QuestHolder::startBattleButton() { BattleSceneController::join(m_quest); }

void QuestHolder::setTimeLeft(float minutes) {
	const std::string time = ZevUtil::displayTimespan(TimeSpan::fromMinutes(minutes), false);
	m_timeLeft->setText(time);
	constexpr float shortestBar = 0.12f; // room for its round ends
	// The bar fills as time runs out: at the start the share left is 1 and the bar stands at 0.12,
	// halfway at 0.56, and at the end at 1. A quest that waits has no bar to move.
	if (m_quest) m_progress->UpdateBar(std::lerp(1.f, shortestBar, minutes / m_quest->m_duration), time);
}

void BossQuestHolder::setTimeLeft(float minutes) {
	// Rounded up, so that a boss with a fraction of a point left doesn't show 0 while it still
	// stands.
	const float health = std::ceil(minutes * QuestType::healthPerMinute);
	m_timeLeft->setText(ZevUtil::displayNumber(static_cast<int>(health)));
	// Unlike the bar of other quests, this one follows what is left, measured against the health
	// that the type's full duration gives.
	if (getQuest()) m_progress->UpdateBar(health, getQuestType()->duration * QuestType::healthPerMinute, false);
}
