/*
 * Runs a marker over the prize images as a task that waits longer or shorter between steps, as the
 * curve says. StartSpin stores the images and the prize's index, which MoveMarkerToPrize needs
 * later to jump to the end.
 */
#include "events/roulette/EventRouletteSpinner.h"

#include "engine/base/Random.h"
#include "engine/scene/Object.h"
#include "frame/sound/SoundManager.h"

LISTED(EventRouletteSpinner)

void EventRouletteSpinner::StartSpin(std::vector<Ref<Object>> rewardImages, int prize, Action<> finishCallback) {
	stopRun();
	m_rewardImages = std::move(rewardImages);
	m_prizeIndex = prize;
	m_prizeMarker->object()->setActive(true);
	m_prizeMarker->setBool("Win", false);
	m_run = start(PrizeSpin(std::move(finishCallback)));
}

void EventRouletteSpinner::MoveMarkerToPrize() {
	stopRun();
	placeMarker(m_prizeIndex);
	m_prizeMarker->setBool("Win", true);
	SoundManager::instance().Play(m_prizeSound);
}

void EventRouletteSpinner::hideMarker() {
	stopRun();
	m_prizeMarker->object()->setActive(false);
}

Task EventRouletteSpinner::PrizeSpin(Action<> finishCallback) {
	const int count = static_cast<int>(m_rewardImages.size());
	const int first = Random::shared().range(0, count);
	const int least = first + Random::shared().range(12, 18);
	// Goes on from the least step to the next one that lands on the prize. With 10 images, least
	// 17 and prize 3, it adds (3 - 7 + 10) % 10 = 6, and step 23 lands on 3. The list must not be
	// empty, as its size is the divisor.
	const int last = least + (m_prizeIndex - least % count + count) % count;
	for (int step = first; step <= last; ++step) {
		placeMarker(step % count);
		SoundManager::instance().Play(m_stepSound);
		co_await seconds(m_waitTime * m_timerCurve(static_cast<float>(step) / static_cast<float>(last)));
	}
	// Cleared before the callback, so that a call from there to MoveMarkerToPrize or StartSpin
	// doesn't stop the task that is just ending.
	m_run = {};
	finishCallback();
}

void EventRouletteSpinner::stopRun() {
	if (m_run) std::exchange(m_run, {})->stop();
}

void EventRouletteSpinner::placeMarker(int index) {
	m_prizeMarker->object()->setPosition(m_rewardImages.at(index)->position());
}
