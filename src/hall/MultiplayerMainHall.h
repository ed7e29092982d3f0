#pragma once

#include "hall/MainHall.h"

#include <map>

// Another player's hall. It starts empty, and is told who walks in it. What that player has typed is shown as it is,
// tags and all, and only so much of it.
class MultiplayerMainHall : public MainHall {
public:
	// A hero that this version of the game doesn't know is left out.
	void AddCatFromString(const std::string& catType, const std::string& displayName, std::string outfitId);
	// Dresses the avatar and gives it its three quotes. What `props` lacks is that of a plain stranger.
	void SetPlayerCatFromProps();

	// The ids of the avatar's "face", "base", "item", "outfit", "tail" and "weapon", and "quote1" to "quote3".
	std::map<std::string, std::string> props;

private:
	void created() override;
	void started() override { SetupWeather(); }
	std::string prop(const std::string& key, const std::string& otherwise) const;

	FIELDS(MultiplayerMainHall)
};
