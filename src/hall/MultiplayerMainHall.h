#pragma once

#include "hall/MainHall.h"

// Another player's hall. It starts empty, and is told who walks in it. What that player has typed is shown as it is,
// tags and all, and only so much of it.
class MultiplayerMainHall : public MainHall {
public:
	// A hero that this version of the game doesn't know is left out.
	void AddCatFromString(const std::string& catType, const std::string& displayName, std::string outfitId);

private:
	void created() override {}
	void started() override { SetupWeather(); }

	FIELDS(MultiplayerMainHall)
};
