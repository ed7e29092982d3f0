/*
 * Shows either the support button or the close button, depending on whether the platform's
 * settings have a support page, and then plays the tween.
 */
#include "app/startup/IssuesPopup.h"

#include "core/settings/GarrisonSettings.h"
#include "engine/application/Platform.h"

LISTED(IssuesPopup)

void IssuesPopup::Show() {
	const bool hasSupport = !GarrisonSettings::platformSettings().m_supportPage.empty();
	m_supportButton->setActive(hasSupport);
	m_closeButton->setActive(!hasSupport);
	Window::Show();
	m_punchTween->Play();
}

void IssuesPopup::OpenSupportPage() { Platform::openAddress(GarrisonSettings::platformSettings().m_supportPage); }
