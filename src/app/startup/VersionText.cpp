/*
 * Writes the version code once at the start, with the bundle version code in brackets.
 */
#include "app/startup/VersionText.h"

#include "core/settings/GarrisonSettings.h"

LISTED(VersionText)

void VersionText::started() {
	const GarrisonSettings& settings = GarrisonSettings::instance();
	m_text->setText(joined(settings.m_versionCode, " (", settings.m_bundleVersionCode, ")"));
}
