#pragma once

#include "engine/interface/Label.h"
#include "frame/menus/MenuPanel.h"
#include "frame/widgets/RowList.h"

// The leaderboard and the achievements, as the server has them.
class StandingsSheet : public MenuPanel {
public:
	using MenuPanel::Show;
	void Show(bool showTab) override;

private:
	Task load();

	Ref<RowList> m_places, m_achievements;
	Ref<Label> m_status;

	FIELDS(StandingsSheet, m_places, m_achievements, m_status)
};
