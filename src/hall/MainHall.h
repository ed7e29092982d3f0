#pragma once

#include "engine/base/Random.h"
#include "heroes/view/Cat.h"

// The main hall. While the player is there, buffs run out and the stations' clocks tick.
class MainHall : public Component {
public:
	float minX = -13.5f, maxX = 13, minY = -4, maxY = 0;
	float lowerMinX = -19.5f, lowerMaxX = 18, lowerMinY = -4, lowerMaxY = -3;
	float RandXPos() const { return Random::shared().range(minX, maxX); }
	float RandYPos() const { return Random::shared().range(minY, maxY); }
	float RandLowerXPos() const { return Random::shared().range(lowerMinX, lowerMaxX); }
	float RandLowerYPos() const { return Random::shared().range(lowerMinY, lowerMaxY); }

	std::vector<Ref<Cat>> cats;

private:
	void started() override;

	FIELDS(MainHall)
};
