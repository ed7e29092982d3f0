/*
 * Shows the cards of the DailyOffer and takes payment for them. Collect() checks a tap and then
 * sends the first card to an ad and the later ones to buy(). Both ways record the card as taken
 * before they meet in GeneralCollect(), which pays the gold, saves and redraws the cards.
 */
#include "goals/daily/DailyResourceCollect.h"

#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/rewards/RewardManager.h"
#include "core/texts/ReadXML.h"
#include "frame/display/ColorManager.h"
#include "frame/sound/SoundManager.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"
#include "frame/tweens/UIScaleTween.h"
#include "frame/widgets/CountdownLabel.h"
#include "frame/widgets/SecondTap.h"
#include "frame/widgets/WhileShown.h"
#include "goals/daily/DailyOffer.h"
#include "rewards/FlyingReward.h"
#include "services/AnalyticsManager.h"
#include "services/GameAnalyticsManager.h"
#include "shop/ads/AdsController.h"

LISTED(DailyOfferCard)
LISTED(DailyResourceCollect)
LISTED(DailyOfferFeature)

void DailyOfferCard::show(int index) {
	m_rewardAmountText->setText(ZevUtil::displayNumber(m_gold));
	if (m_bonusText) m_bonusText->setText("<b>+</b>" + ZevUtil::displayNumber(m_bonus));
	if (m_priceText) {
		m_priceText->setText(joined(m_cost));
		ColorManager::showPrice(*m_priceText, Player::instance().garrison.Gems() >= m_cost);
	}
	const bool isTaken = DailyOffer::isTaken(index), isNext = DailyOffer::isNext(index);
	// A card without a price needs an ad to be available, while one with a price stays tappable
	// without enough gems, so that Collect() can explain what is lacking.
	m_buyButton->setInteractable(isNext && (m_cost > 0 || AdsController::IsAvailable()));
	m_buyButton->object()->setActive(!isTaken);
	m_takenMark->setActive(isTaken);
	// Locked means that the card before it has not been taken yet.
	m_lock->setActive(!isTaken && !isNext);
}

void DailyOfferCard::celebrate() {
	m_flyingReward->Show(m_gold);
	SoundManager::instance().Play(m_sound);
	if (m_bonus > 0) start(ShowBonus());
}

Task DailyOfferCard::ShowBonus() {
	co_await seconds(0.3);
	m_flyingRewardBonus->Show(m_bonus);
}

void DailyResourceCollect::Show() {
	Menu::Show();
	WhileShown::listen(page(), ExternalTimer::OnTimerTick, this, &DailyResourceCollect::OpenCards);
	OpenCards();
}

void DailyResourceCollect::OpenCards() {
	for (int index = 0; index < std::ssize(m_cards); ++index) m_cards[index]->show(index);
	m_timeleft->countTo(DailyOffer::windowEnd());
	pulseWhileFree();
}

void DailyResourceCollect::pulseWhileFree() {
	// Runs on every tick, so it acts just when the tween's state differs from the wanted one.
	// Otherwise the pulse would be started anew each second.
	if (DailyOffer::isNext(0) == m_adScaleTween->IsPlaying()) return;
	if (DailyOffer::isNext(0)) return m_adScaleTween->Play();
	m_adScaleTween->Stop();
	// Stopping may leave the card at a size in mid-pulse.
	m_adScaleTween->SetToMinVal();
}

void DailyResourceCollect::Collect(int index) {
	// The window may have ended since the cards were drawn. The tap then refreshes them instead of
	// taking one.
	if (!DailyOffer::isNext(index)) return OpenCards();
	if (Player::instance().garrison.Gems() < m_cards.at(index)->m_cost) {
		const std::string tooFew = ReadXML::getString(ReadXML::Game, "tooltip_error_noGems");
		return GlobalErrorTooltipManager::instance().showTooltip(tooFew);
	}
	// Asked after the gem check, so nobody confirms a purchase they can't pay for.
	if (index > 0 && !m_secondTap->confirms(index)) return;
	AnalyticsManager::LogFirebaseEvent("daily_resource_collect", {{"index", index}});
	if (index > 0) return buy(index);
	AdsController::WatchFor("DailyResourceCollect", {this, &DailyResourceCollect::adsCallback});
}

void DailyResourceCollect::adsCallback() {
	// The main screen gives out the same first card, so it may be taken by the time this runs.
	// Opening the window again would also clear the flags of the other two.
	if (DailyOffer::isTaken(0)) return;
	DailyOffer::openWindow();
	GeneralCollect(0);
}

void DailyResourceCollect::buy(int index) {
	const int cost = m_cards[index]->m_cost;
	Player& player = Player::instance();
	player.m_dailyResourceCollect.at(index) = true;
	player.garrison.add(RewardEnum::Gem, -cost);
	GameAnalyticsManager::NewResourceEvent(GameAnalyticsManager::FlowType::Sink, "Gem", static_cast<float>(cost),
	                                       "Consumable", "DailyResourceCollect");
	GeneralCollect(index);
}

void DailyResourceCollect::GeneralCollect(int index) {
	DailyOfferCard& card = *m_cards[index];
	// Paid as one sum although it flies up in two parts: 500 gold with a bonus of 100 gives 600
	// here.
	RewardManager::giveReward({static_cast<float>(card.m_gold + card.m_bonus), RewardEnum::Gold});
	Player::Save(false);
	card.celebrate();
	OpenCards();
}

// Marks the tab for the free first card. Cards that cost gems raise no mark.
bool DailyOfferFeature::hasSomethingWaiting() const { return DailyOffer::isTimeOver(); }

std::optional<DateTime> DailyOfferFeature::renewal() const {
	// With no window running there is nothing to count down to.
	if (DailyOffer::isTimeOver()) return {};
	return DailyOffer::windowEnd();
}
