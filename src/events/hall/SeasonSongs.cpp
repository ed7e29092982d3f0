/*
 * Gathers at each check the songs of those listed events that are live, and hands MusicController
 * an empty list when none is.
 */
#include "events/hall/SeasonSongs.h"

#include "events/ZevrinEventManager.h"
#include "frame/sound/MusicController.h"

LISTED(SeasonSongs)

void SeasonSongs::EventCheck() {
	std::vector<std::string> songs;
	for (const auto& [event, itsSongs] : m_songs) {
		if (ZevrinEventManager::isEventLive(event)) std::ranges::copy(itsSongs, std::back_inserter(songs));
	}
	MusicController::instance().setSeasonSongs(std::move(songs));
}
