/*
 * Brings up the promotion's popup in two ways: unasked in the popup flow when a reminder is due,
 * or at a press of the hall's button. Both use ShowPopup, and closing the popup updates the button
 * from the record. The promotion may be missing, so the ways in test info() before they touch the
 * record.
 */
#include "online/promotion/InstantiatorCrossPromotionPopup.h"

#include "core/Player.h"

LISTED(InstantiatorCrossPromotionPopup)

void InstantiatorCrossPromotionPopup::created() {
	m_popupFlowManager->AddListener(this, &InstantiatorCrossPromotionPopup::ShowPopupInFlow);
	m_popupButton->find<Button>()->OnClick.add(this, &InstantiatorCrossPromotionPopup::Show);
}

void InstantiatorCrossPromotionPopup::started() { Player::bind(this, &InstantiatorCrossPromotionPopup::bindToPlayer); }

void InstantiatorCrossPromotionPopup::bindToPlayer() {
	Player::instance().tutManager.OnTutorialComplete.add(this,
	                                                     &InstantiatorCrossPromotionPopup::updateButtonVisibility);
	// Also called at once, for a player whose tutorial is already over.
	updateButtonVisibility();
}

void InstantiatorCrossPromotionPopup::updateButtonVisibility() {
	if (!info() || Player::instance().tutManager.m_isTutorial) return m_popupButton->setActive(false);
	const CrossPromotionData& record = info()->record();
	const bool hasComeFromThere = record.deeplinkFromOtherGameAvailable;
	// For a player who came from the other game the button stays until the thanks are claimed, for
	// others until the visit's reward is.
	m_popupButton->setActive(hasComeFromThere ? !record.deeplinkRewardFromOtherGameClaimed
	                                          : !record.deeplinkRewardInThisGameClaimed);
	m_buttonHighlight->setActive(hasComeFromThere || record.highlightButton);
	m_specialMissionPopup->object()->setActive(info()->isPartOfPass());
}

// Needs a promotion that exists. One who has come from the other game is due without any wait; for
// others the days count from the last showing: with 3 days, a popup shown on 1 March at noon is
// due again from 4 March at noon.
bool InstantiatorCrossPromotionPopup::isDue() const {
	const CrossPromotionData& record = info()->record();
	if (record.deeplinkRewardInThisGameClaimed) return false;
	if (record.deeplinkFromOtherGameAvailable) return !record.deeplinkRewardFromOtherGameClaimed;
	return record.lastTimePopupShown.addDays(info()->daysBetweenReminder) <= ZevrinTimeWrapper::Now();
}

void InstantiatorCrossPromotionPopup::ShowPopupInFlow() {
	if (!info() || !isDue()) return m_popupFlowManager->NextPopup(false);
	// Set before the popup opens, so the wait starts anew however it is closed.
	info()->record().lastTimePopupShown = ZevrinTimeWrapper::Now();
	ShowPopup();
	m_popupFlowManager->NextPopupInHall();
}

void InstantiatorCrossPromotionPopup::Show() {
	if (!info()) return;
	CrossPromotionData& record = info()->record();
	record.highlightButton = false;
	updateButtonVisibility();
	const bool isUntouched = !record.deeplinkFromOtherGameAvailable && !record.deepLinkToOtherGameOpened;
	// In a pass, a player who has neither come from there nor opened the link gets the mission's
	// popup first, with ShowPopup handed to it as a callback.
	if (info()->isPartOfPass() && isUntouched)
		return m_specialMissionPopup->Show({this, &InstantiatorCrossPromotionPopup::ShowPopup});
	ShowPopup();
}

void InstantiatorCrossPromotionPopup::ShowPopup() {
	// Added only while the popup hasn't been made, or each showing would add the listener again.
	if (!m_prefab.ifMade()) m_prefab->OnClosed.add(this, &InstantiatorCrossPromotionPopup::updateButtonVisibility);
	m_prefab->Show(*info());
}
