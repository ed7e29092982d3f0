/*
 * Shows a payout that is already granted: each result gets a shield and a number that counts up,
 * and the prizes get slots while the stock shows a potion or gem leaving it.
 */
#include "minigames/MinigameResultPopup.h"

#include "core/ZevUtil.h"
#include "core/texts/Filled.h"

LISTED(MinigameResultPopup)

void MinigameResultPopup::Tell(const MinigamePayout& payout, const std::vector<Result>& results) {
	Window::Show();
	for (std::size_t i = 0; i < results.size(); ++i) showResult(m_results.at(i), results[i]);

	m_prizes->clearRewardHolder();
	m_prizes->createRewardSlot(payout.prize);
	if (payout.hasPotion) {
		m_prizes->createRewardSlot({1, RewardEnum::EnergyPotion});
		start(m_stock->HandOverPotion(1.2));
	}
	if (payout.prize.Type == RewardEnum::Gem) start(m_stock->HandOverGem(2));
}

void MinigameResultPopup::showResult(const ResultView& view, const Result& result) {
	view.shield->setSprite(m_tierSprites.at(std::min<std::size_t>(result.tier, m_tierSprites.size() - 1)));
	view.best->setActive(result.isBest);
	start(CountUp(view.text, result));
}

// Both parameters are copies, since the count runs on over later frames, when the caller's results
// may be gone.
Task MinigameResultPopup::CountUp(Ref<Label> label, Result result) {
	const auto write = [&](int value) { label->setText(filled(result.text, ZevUtil::displayNumber(value))); };
	for (double time = 0; time < 1; time += Time::frame()) {
		write(static_cast<int>(static_cast<float>(result.value) * m_changeSpeed(static_cast<float>(time))));
		co_await nextFrame();
	}
	// The loop stops short of the full second, so the exact value is written last.
	write(result.value);
}
