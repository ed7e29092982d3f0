#pragma once

#include "engine/scene/Object.h"

class Drawer;

// A button that comes to new players with a level of the garrison, when LevelArrivals lets it, or as soon as it leads
// to something that was paid for. It sparkles until it is pressed for the first time. Who has known the hall for longer
// sees them all.
class LevelArrival : public Component {
public:
	void arrive();
	bool hasArrived() const;
	// Whether the garrison's level lets it come, and there is something behind it.
	bool isDue() const;
	// Whether it is there, and the player has yet to try it.
	bool isUntried() const;
	Event<> OnPressed;

	// The popup tutorial that stands in the record of players who get the buttons one by one.
	static constexpr const char* oneByOne = "hall_one_by_one";

private:
	void created() override;
	void enabled() override { sparkle(); }
	void bindToPlayer();
	void refresh();
	void sparkle();
	bool leadsSomewhere() const;
	void pressed();
	std::string arrivedId() const { return "hall_has_" + object()->name(); }
	std::string pressedId() const { return "hall_" + object()->name(); }

	int m_level = 0;
	Ref<Drawer> m_drawer; // where it is a handle: the drawer shows and hides it
	Ref<Object> m_sparkles;

	FIELDS(LevelArrival, m_level, m_drawer, m_sparkles)
};
