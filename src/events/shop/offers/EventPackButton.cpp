/*
 * Offers the current event's pack on a hall button and opens the purchase popup for it. The pack's
 * picture decides whether there is an offer: without one the button stays away and the popup's
 * condition for selling fails.
 */
#include "events/shop/offers/EventPackButton.h"

#include "core/Player.h"
#include "core/rewards/TheRedeemer.h"
#include "events/EventSettings.h"
#include "shop/ShopDatabase.h"
#include "shop/purchase/PopupDisplayCase.h"

LISTED(EventPackButton)

namespace {
Ref<ShopItem> eventPack() { return ShopDatabase::GetItemByID(TheRedeemer::BundleEventPack); }

// Empty without an event, or for one that has no pack.
Ref<Sprite> packPicture() {
	const auto* event = ZevrinEventManager::GetCurrentEvent();
	const auto* pack = event ? EventSettings::instance().GetEventPackInfo(event->m_type) : nullptr;
	return pack ? pack->m_packButtonImage : Ref<Sprite>();
}
} // namespace

void EventPackButton::OnButtonClick() {
	const Ref<PopupDisplayCase> question = lazy<PopupDisplayCase>().get();
	question->Show(eventPack());
	// Passed as a function and not as a value, because the event can end while the popup is open.
	question->sellWhile([] { return bool(packPicture()); });
}

bool EventPackButton::isOffered() const {
	return !Player::instance().tutManager.m_isTutorial && packPicture() && !eventPack()->isBought();
}

void EventPackButton::showOffer() { m_buttonImage->setSprite(packPicture()); }
