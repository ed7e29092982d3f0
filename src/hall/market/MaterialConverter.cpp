/*
 * Runs the market's window, which shows either the choice of an offer or the exchange under way.
 * Input changes m_offer or the RunningExchange and then leads to a redraw, and updateDisplay picks
 * the side to show by asking whether an exchange exists. The slider is both input and display: its
 * changes come back through onSliderChange, and showChoice sets it from m_offer. While the window
 * is shown, the timer's tick redraws it and notices the moment when an exchange ends.
 */
#include "hall/market/MaterialConverter.h"

#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "engine/animate/Animator.h"
#include "engine/interface/Button.h"
#include "engine/interface/Slider.h"
#include "frame/bars/ProgressBar.h"
#include "frame/display/ColorManager.h"
#include "frame/display/SpriteManager.h"
#include "frame/sound/SoundManager.h"
#include "frame/widgets/RowList.h"
#include "frame/widgets/WhileShown.h"
#include "rewards/FlyingReward.h"
#include "shop/ads/AdsController.h"

LISTED(MarketGood)
LISTED(MaterialConverter)

void MarketGood::show(RewardEnum good, int amount) {
	m_icon->setSprite(SpriteManager::instance().getReward(good));
	m_amount->setText(ZevUtil::displayNumber(amount));
}

void MarketGood::setSelected(bool selected) {
	m_background->setColor(ColorManager::instance().GetColor(selected ? "tab_selected" : "button_enabled"));
}

void MarketGood::setLacking(bool lacking) { m_amount->setColor(ColorManager::priceColor(!lacking)); }

void MaterialConverter::created() {
	// Kept before fitPanel first shrinks the panel, so that the full height can be restored.
	m_fullHeight = m_panel->size().y;
	m_slider->OnChange.add(this, &MaterialConverter::onSliderChange);
}

void MaterialConverter::Show() {
	Window::Show();
	WhileShown::listen(object(), ExternalTimer::OnTimerTick, this, &MaterialConverter::tick);
	// Each opening starts from metal for wood with no steps.
	m_offer = {};
	tick();
}

// Choosing.

void MaterialConverter::setFromMaterial(RewardEnum good) { choose(m_offer.from, m_offer.to, good); }

void MaterialConverter::setToMaterial(RewardEnum good) { choose(m_offer.to, m_offer.from, good); }

// Both sides are references into m_offer, so one method serves the two lists. Choosing wood to
// give while wood is also to be received moves the other side on to cloth.
void MaterialConverter::choose(RewardEnum& side, RewardEnum& otherSide, RewardEnum good) {
	side = good;
	if (otherSide == good) otherSide = Exchange::goodAfter(good);
	// The old count may be more than the new pair allows, so choosing starts again from none.
	m_offer.steps = 0;
	updateDisplay();
	SoundManager::instance().Play(m_clickSound);
}

// The count is changed through the slider, and onSliderChange carries it into m_offer.
void MaterialConverter::addButton() { m_slider->setValue(m_slider->value() + 1); }

void MaterialConverter::subButton() { m_slider->setValue(m_slider->value() - 1); }

void MaterialConverter::onSliderChange(float steps) {
	m_offer.steps = static_cast<int>(steps);
	showOffer();
}

// Exchanging.

void MaterialConverter::startExchange() {
	// A refused start makes no sound, but the redraw below still brings the offer up to date.
	if (RunningExchange::start(m_offer)) SoundManager::instance().Play(m_clickSound);
	updateDisplay();
}

void MaterialConverter::endExchange() {
	RunningExchange::finishNow();
	tick();
}

void MaterialConverter::tick() {
	const bool isDone = RunningExchange::isDone();
	// Comparing with the last tick makes the sound play once when the exchange ends, and not on
	// every tick until the claim.
	if (isDone && !m_wasDone) SoundManager::instance().Play(m_exchangeDoneSound);
	m_wasDone = isDone;
	updateDisplay();
}

void MaterialConverter::claimButton() {
	const Player& player = Player::instance();
	if (RunningExchange::claim()) {
		// Still valid after the claim, which clears only the flag that an exchange exists.
		const auto good = static_cast<RewardEnum>(player.m_exToMat);
		m_flyingReward->Show(SpriteManager::instance().getReward(good), player.m_exToAmount);
		SoundManager::instance().Play(m_claimSound);
		// Offers the same pair again, with the steps back at 0.
		m_offer = {static_cast<RewardEnum>(player.m_exFromMat), good};
	}
	// A tick and not a mere redraw, as it also sets m_wasDone back, without which the end of the
	// next exchange could pass in silence.
	tick();
}

// Showing.

void MaterialConverter::updateDisplay() {
	const bool isRunning = RunningExchange::exists();
	m_chooseParent->setActive(!isRunning);
	m_exParent->setActive(isRunning);
	isRunning ? showRunning() : showChoice();
	// Comes last because it goes by the buttons that showRunning has just switched on or off.
	fitPanel();
}

void MaterialConverter::showChoice() {
	showGoods(*m_leftButtons, m_offer.from, &MaterialConverter::setFromMaterial);
	showGoods(*m_rightButtons, m_offer.to, &MaterialConverter::setToMaterial);
	// Copied before the maximum changes: if the slider lowers its value to fit, onSliderChange
	// writes that into m_offer.steps.
	const int steps = m_offer.steps;
	m_slider->setMaximum(static_cast<float>(m_offer.mostSteps()));
	m_slider->setValue(static_cast<float>(steps));
	showOffer();
}

// The member pointer decides which side a tap sets, so both lists share the rest.
void MaterialConverter::showGoods(RowList& list, RewardEnum chosen, void (MaterialConverter::*pressed)(RewardEnum)) {
	const auto fill = [chosen](MarketGood& choice, RewardEnum good) {
		choice.show(good, Player::instance().garrison.amount(good));
		choice.setSelected(good == chosen);
	};
	list.show<MarketGood>(Exchange::goods, fill, {this, pressed});
}

// Where not even one step is possible, that step is shown with what stands in its way.
void MaterialConverter::showOffer() {
	// Room counts as lacking only when the goods suffice, so one reason at a time is marked and
	// explained.
	const bool lacksGoods = m_offer.stepsAffordable() == 0, lacksRoom = !lacksGoods && m_offer.stepsWithRoom() == 0;
	const bool isPossible = !lacksGoods && !lacksRoom;
	// With 3 metal against a price of 5, the steps are 0 but the offer reads 5 metal for 3 wood,
	// with the 5 marked as lacking.
	const Exchange shown{m_offer.from, m_offer.to, isPossible ? m_offer.steps : 1};
	m_from->show(shown.from, shown.offered());
	m_from->setLacking(lacksGoods);
	m_to->show(shown.to, shown.received());
	m_to->setLacking(lacksRoom);
	m_timeText->setText(shown.steps == 0 ? "0" + ReadXML::getString(ReadXML::Game, "game_minute")
	                                     : ZevUtil::displayTimespan(TimeSpan::fromMinutes(shown.minutes()), false));
	m_hintText->setText(ReadXML::getString(ReadXML::Game, lacksGoods  ? "menu_market_tooLittle"
	                                                      : lacksRoom ? "menu_market_noRoom"
	                                                                  : "menu_market_howMuch"));
	m_slider->setInteractable(isPossible);
	m_addButton->setInteractable(isPossible);
	m_subtractButton->setInteractable(isPossible);
	// An offer that is possible still needs at least one step, and the slider starts at 0.
	m_startExchangeButton->setInteractable(isPossible && m_offer.steps > 0);
}

void MaterialConverter::fitPanel() {
	// Only an exchange still running without an ad to offer has no button, and then the panel
	// takes its waiting height.
	const bool hasButton = m_chooseParent->active() || m_claimButton->active() || m_adsButton->active();
	m_panel->setSize({m_panel->size().x, hasButton ? m_fullHeight : m_waitingHeight});
}

void MaterialConverter::showRunning() {
	const Player& player = Player::instance();
	const bool isDone = RunningExchange::isDone();
	m_exFrom->show(static_cast<RewardEnum>(player.m_exFromMat), player.m_exFromAmount);
	m_exTo->show(static_cast<RewardEnum>(player.m_exToMat), player.m_exToAmount);
	m_hourglass->setBool("Playing", !isDone);
	m_claimButton->setActive(isDone);
	// An ad is offered only while there is time left to skip, the pause since the last one is
	// over, and one is available.
	m_adsButton->setActive(!isDone && ZevrinTimeWrapper::Now() >= player.exchangeAdReadyTime &&
	                       AdsController::IsAvailable());
	if (isDone) return m_timeLeftBar->UpdateBar(1, ReadXML::getString(ReadXML::Game, "menu_market_exchangeComplete"));

	const TimeSpan left = RunningExchange::timeLeft();
	// With 12 of 30 minutes left the bar stands at 0.6. An exchange made by start has at least one
	// step, so exchangeTime is at least half a minute and never 0.
	m_timeLeftBar->UpdateBar(
	    clamp01(1 - static_cast<float>(left.totalMinutes()) / player.exchangeTime),
	    filled(ReadXML::getString(ReadXML::Game, "menu_market_timeleft"), ZevUtil::displayTimespan(left, false)));
}
