#pragma once

#include "engine/scene/Object.h"

// A button that comes to new players with a level of the garrison, so that they get to know the hall's buttons one by
// one. It sparkles until it is pressed for the first time. Who has known the hall for longer sees them all.
class LevelArrival : public Component {
public:
	bool hasArrived() const;

	// Whether the last button is still to come.
	static bool isFirstEvening();
	// The popup tutorial that stands in the record of players who get the buttons by levels.
	static constexpr const char* byLevels = "hall_by_levels";

private:
	void created() override;
	void enabled() override { sparkle(); }
	void bindToPlayer();
	void refresh();
	void sparkle();
	void pressed();
	std::string pressedId() const { return "hall_" + object()->name(); }

	static constexpr int s_lastLevel = 6;

	int m_level = s_lastLevel;
	bool m_isHandle = false; // its drawer shows and hides it
	Ref<Object> m_sparkles;

	FIELDS(LevelArrival, m_level, m_isHandle, m_sparkles)
};
