#include "events/checklist/InstantiatorEventChecklistPopup.h"

#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "events/SeasonRecords.h"
#include "events/checklist/EventBadges.h"
#include "events/checklist/buff/EventCatBuff.h"
#include "events/pass/PassTrack.h"
#include "events/pass/SeasonPrize.h"
#include "frame/popups/PlayerRests.h"
#include "frame/widgets/RowList.h"

LISTED(InstantiatorEventChecklistPopup)

void InstantiatorEventChecklistPopup::created() {
	OfferButton::created();
	ExternalTimer::OnTimerTick.add(this, &InstantiatorEventChecklistPopup::tellOfClosedEvent);
}

bool InstantiatorEventChecklistPopup::isOffered() const {
	return !Player::instance().tutManager.m_isTutorial && EventBadges::ofCurrentEvent().exist();
}

void InstantiatorEventChecklistPopup::showOffer() {
	const EventBadges badges = EventBadges::ofCurrentEvent();
	if (std::exchange(m_eventId, badges.eventName()) != badges.eventName()) EventCatBuff::CheckCats();
	m_notif->setActive(badges.canClaim() || PassTrack().isStepComplete());
}

void InstantiatorEventChecklistPopup::tellOfClosedEvent() {
	const std::vector<SeasonPrize> paid = playerRests() ? SeasonRecords::payWhatWasLeft() : std::vector<SeasonPrize>();
	if (paid.empty()) return;
	m_closedEventPopup->Show();
	m_closedEventPopup->object()->findBelow<RowList>()->show<Object>(paid, [](Object& gift, const SeasonPrize& prize) {
		gift.find("Icon")->find<Image>()->setSprite(prize.icon());
		gift.findBelow<Label>()->setText(prize.amountText());
	});
}
