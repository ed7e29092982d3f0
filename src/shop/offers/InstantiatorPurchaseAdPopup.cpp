/*
 * Shows purchase ads at two moments: in the popup flow, at most once a day unless the debug
 * setting is on, and after certain level-ups. Both take the first fitting ad from nextOffer() and
 * show a copy of it.
 */
#include "shop/offers/InstantiatorPurchaseAdPopup.h"

#include "core/Player.h"
#include "core/settings/GarrisonSettings.h"
#include "frame/popups/PopupFlowManager.h"
#include "hall/screen/GarrisonLevelUp.h"
#include "quests/panel/QuestBoard.h"
#include "shop/offers/SmartFlowUtils.h"

LISTED(InstantiatorPurchaseAdPopup)

namespace {
void rememberTodaysOffer() {
	Player::instance().m_lastPurchaseAdShown = ZevrinTimeWrapper::Now();
	Player::Save(false);
}
} // namespace

void InstantiatorPurchaseAdPopup::created() {
	m_popupFlowManager->AddListener(this, &InstantiatorPurchaseAdPopup::ShowInPopupFlow);
	GarrisonLevelUp::OnLevelUpPopupClosed.add(this, &InstantiatorPurchaseAdPopup::ShowAfterLevelUp);
}

void InstantiatorPurchaseAdPopup::ShowInPopupFlow() {
	const bool isNewDay = Player::instance().m_lastPurchaseAdShown.date() != ZevrinTimeWrapper::Today();
	const bool isDue = isNewDay || GarrisonSettings::platformSettings().m_enableDebugFlowPopups;
	// nextOffer() also supplies a special offer, so it is called only when an ad is due.
	const Ref<PurchaseAdPopup> next = isDue ? nextOffer() : nullptr;
	if (!next) return m_popupFlowManager->NextPopup(false);
	const Ref<PurchaseAdPopup> offer = copy(next);
	offer->Show();
	// The day counts as used when the ad is closed, not when it appears.
	offer->OnClosed.add(&rememberTodaysOffer);
	m_popupFlowManager->NextPopupInHall();
}

void InstantiatorPurchaseAdPopup::ShowAfterLevelUp() {
	constexpr int levelsBetweenOffers = 4;
	const Player& player = Player::instance();
	// Lets levels 4, 8, 12 and so on through. An ad shown here isn't recorded, so the daily one
	// can still come.
	if (player.tutManager.m_isTutorial || player.garrison.Level() % levelsBetweenOffers != 0) return;
	if (const Ref<PurchaseAdPopup> next = nextOffer()) copy(next)->Show();
	// Asks for the board only if it was made, as there is no use in making one to hide it.
	const Ref<QuestBoard> board = lazy<QuestBoard>().ifMade();
	if (board && board->isOpen()) board->Hide();
}

Ref<PurchaseAdPopup> InstantiatorPurchaseAdPopup::nextOffer() const {
	SmartFlowUtils::supplySpecialOffer();
	// The order of m_prefabs is the order of preference.
	const auto next = std::ranges::find_if(
	    m_prefabs, [](const Ref<PurchaseAdPopup>& offer) { return offer->isDue() && offer->canPay(); });
	if (next != m_prefabs.end()) return *next;
	Log::info("All purchase ads have been gone through");
	return {};
}
