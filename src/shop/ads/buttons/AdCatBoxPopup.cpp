/*
 * Lays out one slot for each offered hero and hands over the epic version of the one whose ad was
 * watched. A press on a slot leads through ShowAd to the ad, and from its callback to GiveBox,
 * with the base type carried along. The player's hasClaimedAdBox flag decides there whether
 * anything is given.
 */
#include "shop/ads/buttons/AdCatBoxPopup.h"

#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "engine/interface/Button.h"
#include "engine/interface/Label.h"
#include "frame/widgets/RowList.h"
#include "frame/widgets/WhileShown.h"
#include "hall/showcase/CatBoxCatGenerator.h"
#include "heroes/definitions/CatType.h"
#include "online/rating/LikeTheGamePopup.h"
#include "services/AnalyticsManager.h"
#include "shop/ads/AdsController.h"
#include "shop/gifts/HeroGift.h"

LISTED(AdCatBoxPopup)

namespace {
void showHeroOnSlot(Object& slot, const std::string& baseType) {
	const Ref<CatBoxCatGenerator> figure = slot.findBelow<CatBoxCatGenerator>();
	figure->destroyCurrent();
	figure->catType = baseType;
	figure->createCat();
	slot.find("Name")->find<Label>()->setText(CatType::titleOf(baseType));
}
} // namespace

void AdCatBoxPopup::Show() {
	Window::Show();
	m_slots->show<Object>(m_catTypes, showHeroOnSlot, {this, &AdCatBoxPopup::ShowAd});
	CheckAdButton();
	WhileShown::listen(object(), ExternalTimer::OnTimerTick, this, &AdCatBoxPopup::CheckAdButton);
}

void AdCatBoxPopup::CheckAdButton() {
	const bool hasAd = AdsController::IsAvailable();
	m_offerText->setActive(hasAd);
	m_noAdText->setActive(!hasAd);
	// Without an ad the slots stay in sight but can't be pressed. The timer tick runs this again,
	// so they change with the ads while the window is open.
	for (const Ref<Object>& slot : m_slots->rows<Object>()) {
		slot->find<Button>()->setInteractable(hasAd);
		slot->find("Watch")->setActive(hasAd);
	}
}

void AdCatBoxPopup::ShowAd(std::string baseType) {
	// baseType is captured by value, because the callback can outlive this call and its parameter.
	AdsController::WatchFor("cat_box", {this, [this, baseType] { GiveBox(baseType); }});
}

void AdCatBoxPopup::GiveBox(const std::string& baseType) {
	// Tests and sets the flag in one step, so a second callback gives nothing.
	if (std::exchange(Player::instance().hasClaimedAdBox, true)) return;
	AnalyticsManager::LogFirebaseEvent("cat_box", {{"cat_type", baseType}});
	LikeTheGamePopup::m_shouldShowLikeTheGamePopup = false;
	Hide();
	HeroGift::giveWithBed(baseType + "_epic");
}
