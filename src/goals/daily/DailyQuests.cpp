/*
 * Fills the page of daily quests from the player's DailyQuestManager and carries out claims. The
 * bars are rebuilt on every timer tick, after a reset and after a claim, so they follow the saved
 * quests without a state of their own. Ordinary quests are paid at once, while the final one goes
 * through the DailyRoulette.
 */
#include "goals/daily/DailyQuests.h"

#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "frame/widgets/RowList.h"
#include "frame/widgets/WhileShown.h"
#include "goals/daily/DailyEventsMenu.h"
#include "goals/daily/DailyQuestBar.h"
#include "goals/daily/DailyRoulette.h"

LISTED(DailyQuests)
LISTED(DailyQuestsFeature)

void DailyQuests::Show() {
	Menu::Show();
	WhileShown::listen(page(), ExternalTimer::OnTimerTick, this, &DailyQuests::updateQuestBars);
	WhileShown::listen(page(), DailyQuestManager::onDailyQuestReset, this, &DailyQuests::updateQuestBars);
	updateQuestBars();
}

void DailyQuests::updateQuestBars() {
	const DailyQuestManager& day = Player::instance().dailyqManager;
	const auto fill = [this](DailyQuestBar& bar, int index) {
		bar.Setup(*Player::instance().dailyqManager.ongoingQuests.at(index),
		          {this, [this, index] { claimButton(index); }});
	};
	m_dqBars->show<DailyQuestBar>(std::views::iota(0, static_cast<int>(day.ongoingQuests.size())), fill);
	if (day.lastDailyQuest) m_lastDqBar->Setup(*day.lastDailyQuest, {this, &DailyQuests::claimLastQuest});
	// Brings the marks on the tabs up to date together with the bars, so that a claim shows there
	// without waiting for the next tick.
	object()->findAbove<DailyEventsMenu>()->TimerTick();
}

void DailyQuests::claimButton(int index) {
	DailyQuestManager& day = Player::instance().dailyqManager;
	if (!day.ClaimReward(index)) return;
	// ClaimReward() pays but leaves saving to its caller.
	Player::Save(false);
	m_dqBars->rows<DailyQuestBar>().at(index)->PlayRewardParticle(day.ongoingQuests[index]->quest.reward);
	updateQuestBars();
}

void DailyQuests::claimLastQuest() {
	const Ref<OngoingDailyQuest> lastQuest = Player::instance().dailyqManager.lastDailyQuest.get();
	// Checked again at the tap, since the quest may be gone or already claimed.
	if (!lastQuest || !lastQuest->isClaimable()) return;
	// The quest is neither paid nor marked here, so the bars are refreshed once the roulette has
	// closed.
	m_roulette->OnClosed.add(this, &DailyQuests::updateQuestBars);
	m_roulette->Show(lastQuest);
}

bool DailyQuestsFeature::hasSomethingWaiting() const { return Player::instance().dailyqManager.AnyRewardAvailable(); }

std::optional<DateTime> DailyQuestsFeature::renewal() const { return Player::instance().dailyqManager.nextResetTime; }
