/*
 * Queues a popup in the flow at creation, shows it while some network still pays, and reports on
 * closing which networks were pressed. Presses reach it through OpenSocialPages::OnOpened.
 */
#include "online/social/SocialMediaPopup.h"

#include "core/Player.h"
#include "online/social/OpenSocialPages.h"
#include "services/AnalyticsManager.h"

LISTED(SocialMediaPopup)

void SocialMediaPopup::created() {
	if (Player::instance().tutManager.m_isTutorial) {
		// During the tutorial no listener is added, so this component doesn't show its window
		// through the flow.
		Player::instance().m_noStartPopupShown = false;
	} else {
		m_popupFlowManager->AddListener(this, &SocialMediaPopup::Show);
	}
}

void SocialMediaPopup::Show() {
	const auto pays = [](const auto& network) { return OpenSocialPages::paysGems(network.first); };
	// The flow waits for its listener, so the turn must be passed on even when nothing is shown.
	if (std::ranges::none_of(enumNames(SocialMediaPages{}).all(), pays)) return m_popupFlowManager->NextPopup(false);
	Player::instance().m_hasShownSocialMediaPopup = true;
	Player::Save(false);
	OpenSocialPages::OnOpened.add(this, &SocialMediaPopup::notePress);
	m_prefab->Show();
	m_prefab->OnClosed.add(this, &SocialMediaPopup::reportPresses);
	m_popupFlowManager->NextPopupInHall();
}

void SocialMediaPopup::reportPresses() {
	// The set holds page names, so pressing a network twice still reports a plain yes.
	AnalyticsManager::LogFirebaseEvent("social_media_popup", {{"facebook", m_pressed.contains("FB")},
	                                                          {"instagram", m_pressed.contains("INSTAGRAM")},
	                                                          {"twitter", m_pressed.contains("TWITTER")},
	                                                          {"discord", m_pressed.contains("DISCORD")},
	                                                          {"tiktok", m_pressed.contains("TIKTOK")}});
}
