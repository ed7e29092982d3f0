#pragma once

#include "avatar/PlayerCat.h"
#include "engine/interface/Label.h"
#include "frame/menus/MenuPanel.h"
#include "frame/widgets/RowList.h"

// The leaderboard and the achievements, as the server has them.
class StandingsSheet : public MenuPanel {
public:
	using MenuPanel::Show;
	void Show(bool showTab) override;

private:
	void created() override;
	void loadAnew();
	Task load();

	Ref<RowList> m_places, m_achievements;
	Ref<Label> m_status;
	Ref<Object> m_podium; // for a player without rivals
	Ref<PlayerCat> m_winner;

	Ref<RunningTask> m_loading;

	FIELDS(StandingsSheet, m_places, m_achievements, m_status, m_podium, m_winner)
};
