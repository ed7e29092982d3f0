/*
 * Takes its turn in the popup flow and compares the running version with the one noted for the
 * player: the same passes the turn on, another is noted and shows the news.
 */
#include "app/popups/InstantiatorNewsPopup.h"

#include "core/Player.h"
#include "core/settings/GarrisonSettings.h"

LISTED(InstantiatorNewsPopup)

void InstantiatorNewsPopup::created() { m_popupFlowManager->AddListener(this, &InstantiatorNewsPopup::ShowNews); }

void InstantiatorNewsPopup::ShowNews() {
	const std::string& version = GarrisonSettings::instance().m_versionCode;
	std::string& lastShown = Player::instance().m_lastShownNewsVersion;
	if (lastShown == version) return m_popupFlowManager->NextPopup(false);
	lastShown = version;
	m_prefab->Show();
	m_popupFlowManager->NextPopupInHall();
}
