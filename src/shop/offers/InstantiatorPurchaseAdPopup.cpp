#include "shop/offers/InstantiatorPurchaseAdPopup.h"

#include "core/Player.h"
#include "core/settings/GarrisonSettings.h"
#include "frame/popups/PopupFlowManager.h"
#include "frame/screens/ScreenStack.h"
#include "hall/screen/GarrisonLevelUp.h"
#include "quests/panel/QuestBoard.h"
#include "shop/offers/SmartFlowUtils.h"

LISTED(InstantiatorPurchaseAdPopup)

namespace {
void rememberTodaysOffer() {
	Player::instance().m_lastPurchaseAdShown = ZevrinTimeWrapper::Now();
	Player::Save(false);
}

// Nobody is told every day of what the purse doesn't hold enough for.
bool isTimeFor(const PurchaseAdPopup& offer) {
	constexpr int daysBetweenDreams = 7;
	if (GarrisonSettings::platformSettings().m_enableDebugFlowPopups) return true;
	const DateTime last = Player::instance().m_lastPurchaseAdShown, today = ZevrinTimeWrapper::Today();
	return offer.canPay() ? last.date() != today : last.date().addDays(daysBetweenDreams) <= today;
}

// The day on which the lessons end has windows enough.
void restAfterTheLessons() {
	Player::instance().m_freeGemPromptTime = ZevrinTimeWrapper::Now().addHours(6);
	rememberTodaysOffer();
}
} // namespace

void InstantiatorPurchaseAdPopup::created() {
	m_popupFlowManager->AddListener(this, &InstantiatorPurchaseAdPopup::ShowInPopupFlow);
	GarrisonLevelUp::OnLevelUpPopupClosed.add(this, &InstantiatorPurchaseAdPopup::ShowAfterLevelUp);
	Player::bind(this, [this] { Player::instance().tutManager.OnTutorialComplete.add(this, &restAfterTheLessons); });
}

void InstantiatorPurchaseAdPopup::ShowInPopupFlow() {
	const Ref<PurchaseAdPopup> next = nextOffer();
	if (!next || !isTimeFor(*next)) return m_popupFlowManager->NextPopup(false);
	const Ref<PurchaseAdPopup> offer = copy(next);
	offer->Show();
	offer->OnClosed.add(&rememberTodaysOffer);
	m_popupFlowManager->NextPopupAfter(offer);
}

void InstantiatorPurchaseAdPopup::ShowAfterLevelUp() {
	constexpr int levelsBetweenOffers = 4;
	const Player& player = Player::instance();
	if (player.tutManager.m_isTutorial || player.garrison.Level() % levelsBetweenOffers != 0) return;
	const Ref<PurchaseAdPopup> next = nextOffer();
	if (!next) return;
	copy(next)->Show();
	const Ref<QuestBoard> board = lazy<QuestBoard>().ifMade();
	if (!board || !board->isOpen()) return;
	board->Hide();
	start(BringBack(board));
}

// The player goes on claiming, after the offer and all that it has led to.
Task InstantiatorPurchaseAdPopup::BringBack(Ref<QuestBoard> board) {
	co_await until([board] { return board->isOpen() || ScreenStack::instance().isBaseOnTop(); });
	board->Show();
}

Ref<PurchaseAdPopup> InstantiatorPurchaseAdPopup::nextOffer() const {
	SmartFlowUtils::supplySpecialOffer();
	std::vector<Ref<PurchaseAdPopup>> due = m_prefabs;
	std::erase_if(due, [](const Ref<PurchaseAdPopup>& offer) { return !offer->isDue(); });
	if (due.empty()) {
		Log::debug("All purchase ads have been gone through");
		return {};
	}
	const auto affordable = std::ranges::find_if(due, &PurchaseAdPopup::canPay);
	return affordable == due.end() ? due.front() : *affordable;
}
