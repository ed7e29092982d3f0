/*
 * Loads and stores the stations' start times as a JSON text in the preferences. Init reads it and
 * writes it back at once, so a valid text is there from then on. Changes made directly to
 * m_startTimes last only if Save follows.
 */
#include "core/production/MaterialManagerSave.h"

#include "engine/data/Preferences.h"
#include "services/GameAnalyticsManager.h"

namespace {
constexpr const char* place = "MaterialManagerSave";
}

void MaterialManagerSave::Init() {
	const std::string saved = Preferences::instance().text(place);
	try {
		// Without a saved text the times keep their initial value, the moment of construction, so
		// the stations of a new player start empty.
		if (!saved.empty()) readDocument(saved, *this);
	} catch (const JsonError& error) {
		// Nobody should lose what was produced: all stations count as full.
		GameAnalyticsManager::NewErrorEvent(
		    GameAnalyticsManager::Severity::Warning,
		    joined("MaterialManager  | Couldnt Deserialize MaterialManagerSave: ", error.what()));
		// Overwrites all slots, since reading may have failed after some of them were already
		// filled.
		m_startTimes.fill(DateTime::min());
	}
	Save();
}

void MaterialManagerSave::Save() const {
	JsonWriter writer({.indent = 2});
	writeValue(writer, *this);
	Preferences::instance().set(place, writer.text());
}

void MaterialManagerSave::resetTime() {
	m_startTimes.fill(Clock::now());
	Save();
}
