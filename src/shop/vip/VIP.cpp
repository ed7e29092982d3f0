/*
 * Keeps the patron's level and the days of the status. Tokens are spent on levels in checkLevelUp,
 * which announces each one. The status starts and ends in ActivateVIPStatus and
 * DeactivateVIPStatus, and m_hasEnded records which came last. No timer ends it here: the change
 * is noticed when vipStatusTimeLeft is called, so even asking for the status can change and save
 * the player's state.
 */
#include "shop/vip/VIP.h"

#include "core/Player.h"
#include "core/ZevrinTimeWrapper.h"
#include "services/AnalyticsManager.h"
#include "shop/ads/Ads.h"
#include "shop/vip/VIP_Settings.h"

void VIP::setTokens(int tokens) {
	_tokens = tokens;
	checkLevelUp();
	Player::Save(false);
}

void VIP::checkLevelUp() {
	// One gift of tokens can raise several levels. If the next two need 100 and 120, then 250
	// tokens leave 150 after the first and 30 after the second. At the highest level next is null
	// and the tokens left over are kept.
	do {
		const VIP_Level* next = VIP_Settings::instance().getNextLevel();
		if (!next || _tokens < next->tokensNeeded) return;
		++_level;
		_tokens -= next->tokensNeeded;
		AnalyticsManager::LogFirebaseEvent("vip_level", {{"level", _level}});
		OnVIPLevelUp(*next);
	} while (_tokens > 0);
}

void VIP::OnVIPLevelUp(const VIP_Level& reached) {
	Log::debug("VIP level up: ", _level);
	NotificationManager& marks = Player::instance().notifManager;
	for (const auto& [ids, part] : {std::pair(&reached.baseIDs, CustomizePart::Base),
	                                {&reached.faceIDs, CustomizePart::Face},
	                                {&reached.itemIDs, CustomizePart::Item},
	                                {&reached.outfitIDs, CustomizePart::Outfit},
	                                {&reached.weaponIDs, CustomizePart::Weapon}}) {
		for (const std::string& id : *ids) marks.setUnlockedPart(id, part);
	}
	if (isVIPStatusActive()) {
		Log::debug("VIP status is active, adding quest reward buffs");
		Player::instance().QuestM.updateVIPModifiers();
	}
	OnLevelUp();
}

void VIP::setDaysRemaining(int days) {
	const int before = daysRemaining();
	if (days > before) {
		// Only the difference is added: going from 3 days to 10 adds 7. The status is activated
		// only when no days counted before.
		m_days.add(days - before);
		if (before == 0) ActivateVIPStatus();
		m_lastTicketPurchase = ZevrinTimeWrapper::Now();
	} else if (days > 0) {
		m_days.amount = days;
	} else {
		// Emptied before the status ends, so that nothing called from there finds days left.
		m_days = {};
		DeactivateVIPStatus();
	}
}

void VIP::addDays(int days) {
	// Called for its effect: it brings m_hasEnded up to date, on which daysRemaining depends
	// below.
	vipStatusTimeLeft();
	if (days <= 0 && daysRemaining() == 0) return; // they may only look over, by a wrong clock
	setDaysRemaining(daysRemaining() + days);
}

void VIP::ActivateVIPStatus() {
	Log::debug("Activating VIP status effects");
	// Set before anything else is told. Otherwise a listener asking for the time left would find
	// the status still ended and activate it again.
	m_hasEnded = false;
	Player::instance().m_playerCatManager.SaveOldParts();
	Player::instance().QuestM.updateVIPModifiers();
	OnVIPActivate();
	Player::Save(false);
}

void VIP::DeactivateVIPStatus() {
	Log::debug("Removing VIP status effects");
	// Set first, since daysRemaining then gives 0 and a nested question about the time left
	// doesn't end the status twice.
	m_hasEnded = true;
	Player::instance().QuestM.updateVIPModifiers();
	if (VIP_Settings::instance().getCurrentLevel().skipAds) Ads::instance().Init();
	OnVIPActivate(); // whatever shows the status looks again
	Player::Save(false);
}

bool VIP::isVIPStatusActive() {
	// The first caller after the last day still gets what the days were bought for.
	const bool wasActive = daysRemaining() > 0;
	// If 5 bought days have just run out, wasActive is still true while the call on this line ends
	// the status. This caller gets true, the next one false.
	return vipStatusTimeLeft() > TimeSpan() || wasActive;
}

TimeSpan VIP::vipStatusTimeLeft() {
	const bool isOver = m_days.isOver();
	if (isOver && daysRemaining() > 0) DeactivateVIPStatus();
	// The days can count again after the status had ended, for instance when the clock is set
	// right.
	if (!isOver && m_hasEnded) ActivateVIPStatus();
	return isOver ? TimeSpan() : m_days.end() - ZevrinTimeWrapper::Now();
}

bool VIP::canClaimFreeTickets() const {
	return hasVIPLevel() && !Player::instance().garrison.hasBought(VIP_Settings::instance().m_freeTicketShopItemID);
}
