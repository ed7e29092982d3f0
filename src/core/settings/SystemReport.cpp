/*
 * Builds the report as one string with a line per entry, such as "- OS: name"; each entry brings
 * its own line break in front, so the text begins with one.
 */
#include "core/settings/SystemReport.h"

#include "core/settings/GarrisonSettings.h"
#include "engine/application/Platform.h"

std::string systemReport() {
	std::string report;
	const auto add = [&](std::string_view what, const auto& value) { report += joined("\n- ", what, ": ", value); };
	// An empty text would leave its entry bare, so it reads "unknown" instead.
	const auto known = [](const std::string& text) { return text.empty() ? "unknown" : text; };
	add("Installer", "null"); // there is no store on a desktop
	add("OS", known(Platform::systemName()));
	add("Device", known(Platform::deviceName()));
	add("App Version", known(GarrisonSettings::instance().m_versionCode));
	add("Build Number", GarrisonSettings::instance().m_bundleVersionCode);
	add("Region", known(Platform::region()));
	add("System Lang", Platform::language());
	return report;
}
