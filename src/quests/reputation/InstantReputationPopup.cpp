/*
 * Sells the rest of a chest's wait: the time left and the price are shown until the chest is paid
 * for or the countdown ends, and both ways lead to finish().
 */
#include "quests/reputation/InstantReputationPopup.h"

#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "frame/display/ColorManager.h"
#include "frame/widgets/CountdownLabel.h"
#include "frame/widgets/WhileShown.h"
#include "quests/reputation/GuildStanding.h"
#include "quests/reputation/ReputationMenu.h"
#include "rewards/CurrencyDisplay.h"

LISTED(InstantReputationPopup)

void InstantReputationPopup::Show(Guild guild, Action<> whenReady) {
	Window::Show();
	m_whenReady = std::move(whenReady);
	for (const Ref<Object>& box : m_boxes) box->setActive(box == m_boxes.at(static_cast<int>(guild)));
	m_timeText->follow(GuildStanding::chestTimeLeft, {this, &InstantReputationPopup::finish});
	// The price depends on the time left, so it is worked out again at every tick.
	WhileShown::listen(object(), ExternalTimer::OnTimerTick, this, &InstantReputationPopup::showPrice);
	showPrice();
}

void InstantReputationPopup::useInstantReputationReward() {
	if (!isOpen()) return;
	if (GuildStanding::finishForGems()) return finish();
	// Without enough gems both windows give way to the shop, and the callback isn't called, as the
	// chest isn't ready.
	Hide();
	lazy<ReputationMenu>()->Hide();
	CurrencyDisplay::GoToShop(TabType::Gems, false);
}

void InstantReputationPopup::showPrice() {
	const int price = GuildStanding::gemsToFinish();
	m_priceText->setText(joined(price));
	ColorManager::showPrice(*m_priceText, Player::instance().garrison.Gems() >= price);
}

void InstantReputationPopup::finish() {
	Hide();
	m_whenReady();
}
