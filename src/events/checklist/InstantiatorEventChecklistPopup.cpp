/*
 * Drives the hall's button and, apart from it, pays out for events that have ended. The button's
 * part goes from isOffered() to showOffer(), which recounts the player's heroes when the event has
 * changed and sets the mark. The payout hangs on the timer and tries again with every tick until
 * it may run, then lists what it paid in a popup.
 */
#include "events/checklist/InstantiatorEventChecklistPopup.h"

#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "core/texts/ReadXML.h"
#include "events/LeftPrizes.h"
#include "events/SeasonRecords.h"
#include "events/ZevrinEventManager.h"
#include "events/checklist/EventBadges.h"
#include "events/checklist/buff/EventCatBuff.h"
#include "events/pass/PassTrack.h"
#include "frame/popups/PlayerRests.h"
#include "frame/widgets/RowList.h"
#include "online/saves/GPG_CloudSaveSystem.h"

#include <algorithm>

LISTED(InstantiatorEventChecklistPopup)

namespace {
// A line for each, as their own screens call them.
std::string titlesOf(const std::vector<std::string>& seasons) {
	std::string titles;
	// Going through the settings rather than the seasons gives each event one line, in the
	// settings' order, even when two of its seasons were paid.
	for (const auto& event : ZevrinEventManager::getSettings().m_events) {
		// A season's name is the kind, an underscore and more: "winter" matches "winter_2" but not
		// "winterfair_2".
		const auto isThis = [&](const std::string& season) { return season.starts_with(event.kind() + "_"); };
		if (std::ranges::none_of(seasons, isThis)) continue;
		titles += (titles.empty() ? "" : "\n") + ReadXML::getString(event.m_bannerText);
	}
	return titles;
}
} // namespace

void InstantiatorEventChecklistPopup::created() {
	OfferButton::created();
	ExternalTimer::OnTimerTick.add(this, &InstantiatorEventChecklistPopup::tellOfClosedEvent);
}

bool InstantiatorEventChecklistPopup::isOffered() const {
	return !Player::instance().tutManager.m_isTutorial && EventBadges::ofCurrentEvent().exist();
}

void InstantiatorEventChecklistPopup::showOffer() {
	const EventBadges badges = EventBadges::ofCurrentEvent();
	// Stores the new name and compares the old one, so the heroes are counted at the first offer
	// and after a change of event, not each time.
	if (std::exchange(m_eventId, badges.eventName()) != badges.eventName()) EventCatBuff::CheckCats();
	m_notif->setActive(badges.canClaim() || PassTrack().isStepComplete());
}

// Another state of the garrison may be about to take this one's place, and what was paid here would go with it.
void InstantiatorEventChecklistPopup::tellOfClosedEvent() {
	// Nothing is lost by returning here, as the next tick asks again.
	if (!playerRests() || !GPG_CloudSaveSystem::instance().isGarrisonKnown()) return;
	const LeftPrizes paid = SeasonRecords::payWhatWasLeft();
	// The popup opens only if something was paid, so the ticks that find nothing left pass
	// unnoticed.
	if (paid.empty()) return;
	m_closedEventPopup->Show();
	const Ref<Object> window = m_closedEventPopup->object();
	window->find("Panel/Season")->find<Label>()->setText(titlesOf(paid.seasons));
	window->findBelow<RowList>()->show<Object>(paid.prizes, [](Object& gift, const SeasonPrize& prize) {
		gift.find("Icon")->find<Image>()->setSprite(prize.icon());
		gift.findBelow<Label>()->setText(prize.amountText());
	});
}
