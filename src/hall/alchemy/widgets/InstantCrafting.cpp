/*
 * Sells the rest of a craft's waiting time for gems. Show stores the finish time and both actions,
 * starts the countdown that closes the window, and has showPrice work out the price again on the
 * timer's ticks. useInstantCrafting charges the price that showPrice last stored, so the player
 * pays the number on the label.
 */
#include "hall/alchemy/widgets/InstantCrafting.h"

#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/texts/ReadXML.h"
#include "frame/display/ColorManager.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"
#include "frame/widgets/CountdownLabel.h"
#include "frame/widgets/WhileShown.h"
#include "hall/alchemy/Formula.h"
#include "rewards/CurrencyDisplay.h"

LISTED(InstantCrafting)

void InstantCrafting::Show(const Formula& formula, DateTime finishTime, Action<> hideAction, Action<> speedUpAction) {
	Window::Show();
	m_finishTime = finishTime;
	m_hideAction = std::move(hideAction);
	m_speedUpAction = std::move(speedUpAction);
	m_image->setSprite(formula.m_rewardImage);
	m_timeleft->countTo(finishTime, {this, &InstantCrafting::Hide});
	WhileShown::listen(object(), ExternalTimer::OnTimerTick, this, &InstantCrafting::showPrice);
	// Sets a price at once, without waiting for the first tick.
	showPrice();
}

void InstantCrafting::useInstantCrafting() {
	if (!isOpen()) return;
	Hide();
	// A craft that has ended by itself costs no gems, even if the countdown has not closed the
	// window yet.
	if (m_finishTime <= ZevrinTimeWrapper::Now()) return;

	GarrsionData& garrison = Player::instance().garrison;
	if (garrison.Gems() < m_currentGemAmount) {
		m_hideAction();
		CurrencyDisplay::GoToShop(TabType::Gems);
		return GlobalErrorTooltipManager::instance().showTooltip(
		    ReadXML::getString(ReadXML::Game, "tooltip_error_noGems"));
	}
	GameAnalyticsManager::NewResourceEvent(GameAnalyticsManager::FlowType::Sink, "Gem",
	                                       static_cast<float>(m_currentGemAmount), "Speedup", "SpeedupAlchemy");
	// Reached only with enough gems. They are taken before the action runs, so whatever it
	// refreshes sees the new balance.
	garrison.add(RewardEnum::Gem, -m_currentGemAmount);
	m_speedUpAction();
}

void InstantCrafting::showPrice() {
	const TimeSpan timeLeft = m_finishTime - ZevrinTimeWrapper::Now();
	m_currentGemAmount = ZevUtil::GetMaxGemCost(static_cast<float>(timeLeft.totalHours()));
	m_gemAmount->setText(joined(m_currentGemAmount));
	ColorManager::showPrice(*m_gemAmount, Player::instance().garrison.Gems() >= m_currentGemAmount);
}
