/*
 * Decides on each closing of an event's shop whether to offer packs, and runs the window that does
 * so. All it remembers is one time, eventShopClosedTime, which recordClosing() moves on. The
 * window closes on a purchase button or when no event is live.
 */
#include "shop/exclusive/ShopPromotionPopup.h"

#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "events/ZevrinEventManager.h"
#include "frame/widgets/WhileShown.h"
#include "shop/exclusive/GeneralPack.h"
#include "shop/purchase/PurseWait.h"
#include "shop/purchase/SKUButton.h"

LISTED(ShopPromotionPopup)

void ShopPromotionPopup::eventShopClosed() {
	const auto* event = ZevrinEventManager::GetCurrentEvent();
	if (!event) return;
	DateTime closedTime = Player::instance().eventShopClosedTime;
	// Works on a copy: if the purse is too small the record stays as it was, and the next closing
	// is due again.
	const bool isDue = recordClosing(closedTime, event->m_closeEventPromptTime(), event->m_endTime());
	if (isDue && !lazy<ShopPromotionPopup>()->canPayForOne()) return; // it waits until the purse holds enough
	Player::instance().eventShopClosedTime = closedTime;
	Player::Save(false);
	if (isDue) lazy<ShopPromotionPopup>()->Show();
}

bool ShopPromotionPopup::canPayForOne() const {
	return std::ranges::any_of(m_skuButtons, [](const auto& button) { return button->shopItem()->canPay(); });
}

bool ShopPromotionPopup::recordClosing(DateTime& closedTime, DateTime lastDays, DateTime end) {
	const DateTime now = ZevrinTimeWrapper::Now();
	const bool areLastDays = now >= lastDays;
	// Say the last days start on day 8 and the event ends on day 10. A first closing on day 2 is
	// only recorded. One on day 3 is due and sets the record to day 8, which silences the rest
	// until then. In the last days a record up to day 8 counts as a first closing again, and the
	// one after it sets day 10.
	const bool isFirst = closedTime == DateTime::min() || (areLastDays && closedTime <= lastDays);
	if (isFirst) {
		closedTime = now;
		return false;
	}
	const DateTime silentUntil = areLastDays ? end : lastDays;
	if (closedTime >= silentUntil) return false;
	closedTime = silentUntil;
	return true;
}

void ShopPromotionPopup::created() {
	for (const Ref<SKUButton>& button : m_skuButtons) button->AddListener({this, &ShopPromotionPopup::Hide});
	showPacks();
}

void ShopPromotionPopup::showPacks() {
	for (std::size_t i = 0; i < m_skuButtons.size(); ++i) {
		const Ref<ShopItem> pack = m_skuButtons[i]->shopItem();
		m_skuButtons[i]->find<GeneralPack>()->show(pack);
		m_waits.at(i)->showFor(pack->SKU, {this, &ShopPromotionPopup::showPacks});
	}
}

void ShopPromotionPopup::opened() {
	WhileShown::listen(object(), ExternalTimer::OnTimerTick, this, &ShopPromotionPopup::closeWithTheEvent);
}

void ShopPromotionPopup::closeWithTheEvent() {
	if (!ZevrinEventManager::isAnyEventLive()) Hide();
}
