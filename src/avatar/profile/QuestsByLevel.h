#pragma once

#include "frame/screens/Window.h"

class PercentBarParent;

// How many quests of each level the player's heroes have done, as a chart.
class QuestsByLevel : public Window {
public:
	void Show() override;
	// Not while all were of one level.
	static bool tellsSomething();

private:
	Ref<PercentBarParent> m_chart; // has a bar for each level

	FIELDS(QuestsByLevel, m_chart)
};
