/*
 * Runs the box as a small state machine over coroutines: each tap starts the routine that fits
 * m_step, and that routine sets Busy first, so that taps do nothing until it is through. The prize
 * is drawn in Show, before anything moves, and the animations only lead up to it. Nothing is
 * granted or saved until claimPrize.
 */
#include "goals/daily/DailyRoulette.h"

#include "core/Player.h"
#include "core/rewards/RewardManager.h"
#include "core/rewards/TicketRandomizer.h"
#include "core/texts/ReadXML.h"
#include "engine/interface/LayoutGroup.h"
#include "frame/sound/SoundManager.h"
#include "frame/widgets/LevelupRewardImage.h"
#include "frame/widgets/RowList.h"

LISTED(DailyRoulette)

void DailyRoulette::Show(Ref<OngoingDailyQuest> lastQuest) {
	Window::Show();
	m_lastQuest = lastQuest;
	m_rewardImages->show<LevelupRewardImage>(
	    m_rewards, [](LevelupRewardImage& image, const DailyRouletteReward& entry) { image.show(entry.reward); });
	m_prizeReward = TicketRandomizer::pick(m_rewards, &DailyRouletteReward::chance).reward;
	m_prizeRewardImage->show(m_prizeReward);
	m_hint->setText(ReadXML::getString(ReadXML::Game, "menu_dq_box_fill"));
}

void DailyRoulette::Advance() {
	if (m_step == Step::LaidOut) {
		start(fillBoxRoutine());
	} else if (m_step == Step::Shuffled) {
		start(openBox());
	} else if (m_step == Step::Revealed) {
		claimPrize();
	}
}

// While a routine runs this does nothing, since Advance has no branch for Busy.
void DailyRoulette::Leave() { m_step == Step::LaidOut ? Hide() : Advance(); }

Task DailyRoulette::fillBoxRoutine() {
	m_step = Step::Busy;
	m_hint->setText("");
	m_animator->setTrigger("Fill");
	// The layout has to let go of the rows, or it could put them back in their places while they
	// fly.
	m_rewardImages->find<LayoutGroup>()->setEnabled(false);
	Ref<RunningTask> lastFlight;
	const std::vector<Ref<Object>> rewards = m_rewardImages->rows<Object>();
	for (const Ref<Object>& reward : rewards) {
		lastFlight = start(rewardFlyRoutine(reward));
		co_await seconds(0.1);
	}
	// The flights start 0.1 seconds apart and take equally long, so the last to start is the last
	// to land. With five rewards and flights of 0.45 seconds, the fifth starts after 0.4 and lands
	// after about 0.85.
	co_await ended(lastFlight);

	m_animator->setTrigger("Shuffle");
	co_await seconds(1.1);
	m_hint->setText(ReadXML::getString(ReadXML::Game, "menu_chest_open"));
	m_step = Step::Shuffled;
}

Task DailyRoulette::rewardFlyRoutine(Ref<Object> reward) {
	const Vec3 from = reward->position(), way = m_rewardTargetPos->position() - from;
	// Each frame adds its share of the flight, so the speed doesn't depend on the frame rate: a
	// frame of 0.045 seconds moves a flight of 0.45 on by a tenth.
	for (float done = 0; done < 1; done += static_cast<float>(Time::frame()) / m_flightSeconds) {
		reward->setPosition(from + Vec3(lerpCurveX(done) * way.x, lerpCurveY(done) * way.y));
		reward->setLocalScale(Vec3(1, 1, 1) * lerpCurveScale(done));
		co_await nextFrame();
	}
	reward->setActive(false);
	SoundManager::instance().Play(m_itemInBoxSound);
}

Task DailyRoulette::openBox() {
	m_step = Step::Busy;
	m_animator->setTrigger("Open");
	co_await seconds(0.9);
	m_step = Step::Revealed;
}

void DailyRoulette::claimPrize() {
	RewardManager::giveReward(m_prizeReward);
	// Prize and claimed quest go into the same save, so that neither is kept without the other.
	DailyQuestManager::ClaimLastQuest(m_lastQuest);
	Player::Save(false);
	SoundManager::instance().Play(m_claimSound);
	Hide();
}
