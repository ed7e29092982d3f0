#pragma once

#include "events/hall/SeasonalThing.h"

#include <map>

// Gives the hall other songs while a season lasts.
class SeasonSongs : public SeasonalThing {
	void EventCheck() override;

	std::map<std::string, std::vector<std::string>> m_songs; // by the event; a later phase adds to those of its season

	FIELDS(SeasonSongs, m_songs)
};
