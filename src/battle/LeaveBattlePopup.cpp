/*
 * Shows the outcome of a battle in two stages, run by one task. Show stores the terms and the time
 * won, which showCount reads in each frame of the count; then the animator is told the outcome and
 * the loot appears tile by tile. leaveBattle cuts the count short during the first stage and loads
 * the hall from the second on.
 */
#include "battle/LeaveBattlePopup.h"

#include "core/ZevUtil.h"
#include "core/texts/ReadXML.h"
#include "frame/scenes/SceneLoading.h"
#include "frame/sound/SoundManager.h"
#include "rewards/RewardHolder.h"

LISTED(LeaveBattlePopup)

namespace {
void shrinkToFit(Object& row, std::size_t tiles) {
	constexpr std::size_t tilesOnTray = 6;
	// Eight tiles shrink the row to 6 / 8 = 0.75 of its present scale.
	if (tiles > tilesOnTray) row.setLocalScale(row.localScale() * (float{tilesOnTray} / static_cast<float>(tiles)));
}
} // namespace

void LeaveBattlePopup::Show(const BattleTerms& terms, float timeRemoved, bool won, std::vector<Reward> loot) {
	Window::Show();
	m_terms = terms;
	m_timeRemoved = timeRemoved;
	m_timeLeftCircle->setEnabled(!won);
	m_timeRemovedCircle->setEnabled(!won);
	if (terms.isBoss) m_hourglassImage->setSprite(m_heartSprite);
	// The loot is counted here because it is moved into the task below.
	shrinkToFit(*m_rewardSlots->object(), loot.size());
	m_headline->setText(ReadXML::getString(ReadXML::Game, won ? "battle_victory" : "battle_retreated"));
	start(Present(won, std::move(loot)));
}

Task LeaveBattlePopup::Present(bool won, std::vector<Reward> loot) {
	constexpr double countDur = 1.5;
	SoundManager::instance().Play(m_countSound);
	for (double time = 0; time < countDur && !skip; time += Time::frame()) {
		showCount(static_cast<float>(time / countDur));
		co_await nextFrame();
	}
	// The loop stops short of the full share, or much earlier when skipped, so the final numbers
	// are set here.
	showCount(1);
	// Set before the loot appears, so the player may leave without waiting for the last tile.
	m_isCounted = true;
	m_timeLeftText->object()->setActive(!won);
	m_animator->setBool("HasWon", won);
	m_animator->setTrigger("DurationDone");
	m_noLoot->setActive(loot.empty());
	for (const Reward& reward : loot) {
		m_rewardSlots->createRewardSlot(reward);
		SoundManager::instance().Play(m_rewardSound);
		co_await seconds(0.1);
	}
}

// The ring of what is left shrinks at once, and the piece that was won melts away after it.
void LeaveBattlePopup::showCount(float counted) {
	const auto leftAt = [this](float share) {
		return std::max(0.f, m_terms.questTimeLeft - m_timeRemoved * changeSpeed(share));
	};
	// The lower bound keeps the divisions below from dividing by zero.
	const float full = std::max(m_terms.questFullDuration, 0.01f);
	m_timeLeftText->setText(amountText(leftAt(counted)));
	m_timeRemovedText->setText("-" + amountText(m_timeRemoved * changeSpeed(counted)));
	// When counted is 1/3, this ring has reached share 1 and the other one is at 0, getting to 1
	// only at the end. The shares run from -0.5 up to 3, so the picture also depends on what
	// changeSpeed gives outside 0 to 1.
	m_timeLeftCircle->setFillAmount(leftAt(counted * 3) / full);
	m_timeRemovedCircle->setFillAmount(leftAt(counted * 1.5f - 0.5f) / full);
}

std::string LeaveBattlePopup::amountText(float minutes) const {
	if (m_terms.isBoss) return ZevUtil::displayNumber(static_cast<int>(m_terms.shown(minutes)));
	return ZevUtil::displayTimespan(TimeSpan::fromMinutes(minutes), false);
}

void LeaveBattlePopup::leaveBattle() {
	if (!m_isCounted) return skipAnim();
	if (SceneLoading::instance().isLoading()) return;
	ZevUtil::LoadScene("Game");
}
