#pragma once

#include "frame/screens/Window.h"

class Label;
class PercentBarParent;

// How many quests of each level the player's heroes have done, as a chart. An older garrison did others before their
// levels were counted, so it says that these are the latest.
class QuestsByLevel : public Window {
public:
	void Show() override;
	// Not while all were of one level.
	static bool tellsSomething();
	// All quests that ended, whatever is known of their levels.
	static int questsBroughtHome();

private:
	Ref<PercentBarParent> m_chart; // has a bar for each level
	Ref<Label> m_latest;

	FIELDS(QuestsByLevel, m_chart, m_latest)
};
