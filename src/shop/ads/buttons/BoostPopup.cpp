/*
 * Grants a timed buff for an ad while an event is live. The three classes share one source,
 * BoostPopup::timeLeft: at zero the ad button is due, and above zero BoostButton lights its
 * marker, while the texts of both buttons follow it. The ad's reward creates the buff from its
 * definition in the buff manager and closes the popup.
 */
#include "shop/ads/buttons/BoostPopup.h"

#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "core/texts/ReadXML.h"
#include "events/ZevrinEventManager.h"
#include "events/checklist/buff/EventCatBuff.h"
#include "frame/display/SpriteManager.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"
#include "frame/widgets/CountdownLabel.h"
#include "frame/widgets/RowList.h"
#include "frame/widgets/WhileShown.h"
#include "shop/ads/AdsController.h"

LISTED(BoostPopup)
LISTED(AdsButton_Boost)
LISTED(BoostButton)

namespace {
// None while no event is live.
std::vector<RewardEnum> boostedMaterials() {
	const auto* event = ZevrinEventManager::GetCurrentEvent();
	return event ? event->materials() : std::vector<RewardEnum>();
}

void showMaterial(Image& image, RewardEnum material) { image.setSprite(SpriteManager::instance().getReward(material)); }
} // namespace

// A missing buff, or one that isn't a TimedBuff, gives a zero span, which AdsButton_Boost::isDue
// reads as free to start.
TimeSpan BoostPopup::timeLeft() {
	const Ref<TimedBuff> boost = Player::instance().m_buffManager.getAvailableBuff(buffName).as<TimedBuff>();
	return boost ? boost->timeLeft() : TimeSpan();
}

void BoostPopup::Show() {
	Window::Show();
	m_materialImages->show<Image>(boostedMaterials(), showMaterial);
	WhileShown::listen(object(), ExternalTimer::OnTimerTick, this, &BoostPopup::checkEvent);
}

// Runs on the timer tick while the popup is shown, so an event that ends meanwhile takes the popup
// with it.
void BoostPopup::checkEvent() {
	if (!ZevrinEventManager::isAnyEventLive()) Hide();
}

// While the boost runs the button stays even without an ad, to show the time left. An ad is needed
// only when a new boost could start.
bool AdsButton_Boost::isOffered() const { return !isDue() || AdsController::IsAvailable(); }

void AdsButton_Boost::showOffer() {
	m_button->setInteractable(isDue());
	m_bText->follow(&BoostPopup::timeLeft);
}

void AdsButton_Boost::give() {
	Player& player = Player::instance();
	player.m_buffManager.createBuff(*player.m_buffManager.getBuff(BoostPopup::buffName));
	// The event can end while the ad plays, so its quest rewards are added only if one is still
	// live.
	if (ZevrinEventManager::isAnyEventLive()) player.QuestM.addEventRewards();
	m_boostPopup->Hide();
	GlobalErrorTooltipManager::instance().showTooltip(ReadXML::getString(ReadXML::Game, "menu_boost_popup_started"));
}

// Two of the season's heroes multiply its materials as far as that goes, so that an ad would add nothing.
bool BoostButton::isOffered() const {
	// On the quest board, the button of the season's heroes takes its place.
	const int heroesThatHide = m_inQuestboard ? 1 : EventCatBuff::MAX_CATS;
	// One bought hero is enough to hide the button on the quest board, while elsewhere it takes
	// MAX_CATS of them.
	return !Player::instance().tutManager.m_isTutorial && !boostedMaterials().empty() &&
	       EventCatBuff::CheckIAPCatsBought() < heroesThatHide;
}

void BoostButton::showOffer() {
	// Taking the front of an empty list is undefined, so this relies on isOffered having found at
	// least one material.
	showMaterial(*m_image, boostedMaterials().front());
	m_text->follow(&BoostPopup::timeLeft);
	m_activated->setActive(BoostPopup::timeLeft() > TimeSpan());
}
