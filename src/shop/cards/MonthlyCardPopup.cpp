/*
 * Draws all days of a card from its counters and pays one day for each press. Opening, claiming
 * and the timer tick all lead to UpdateUI, which asks the card anew, so a day that falls due at
 * midnight opens while the page is shown.
 */
#include "shop/cards/MonthlyCardPopup.h"

#include "core/ExternalTimer.h"
#include "frame/sound/SoundManager.h"
#include "frame/widgets/RowList.h"
#include "frame/widgets/WhileShown.h"
#include "shop/cards/MonthlyCardDay.h"

LISTED(MonthlyCardPopup)
LISTED(GemMonthlyCardSmall_Popup)
LISTED(TokenMonthlyCardSmall_Popup)

void MonthlyCardPopup::Show() {
	Menu::Show();
	logDays();
	UpdateUI();
	WhileShown::listen(page(), ExternalTimer::OnTimerTick, this, &MonthlyCardPopup::UpdateUI);
}

void MonthlyCardPopup::Claim() {
	// Comes first, so that the log and the tiles show the new counts.
	payDay();
	logDays();
	UpdateUI();
	SoundManager::instance().Play(m_claimSound);
}

void MonthlyCardPopup::logDays() const {
	const int collectable = card().daysCollectable();
	Log::info("days ", collectable, " daysLeft ", card().daysLeft() - collectable, " daysBefore ",
	          card().daysClaimed());
}

void MonthlyCardPopup::UpdateUI() {
	const int claimed = card().daysClaimed(), collectable = card().daysCollectable();
	cards->show<MonthlyCardDay>(std::views::iota(0, MonthlyCard::length), [=, this](MonthlyCardDay& tile, int day) {
		using enum MonthlyCardDay::State;
		// With 3 days claimed and 2 due, days 0 to 2 are Claimed, 3 and 4 are Open and the rest
		// Closed. Only day 3 gets the indicator.
		const auto state = day < claimed ? Claimed : day < claimed + collectable ? Open : Closed;
		tile.Show(state, rewardOfDay(day), day + 1, state == Open && day == claimed);
	});
	m_claimButton->setInteractable(collectable > 0);
}
