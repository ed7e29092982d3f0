#pragma once

#include "engine/assets/Lazy.h"
#include "frame/menus/Menu.h"
#include "goals/daily/DailyFeature.h"

class DailyQuestBar;
class DailyRoulette;
class RowList;

// The page of today's quests. The final one is paid by a box of chance.
class DailyQuests : public Menu {
public:
	void Show() override;

private:
	void updateQuestBars();
	void claimButton(int index);
	void claimLastQuest();

	Lazy<DailyRoulette> m_roulette;
	Ref<RowList> m_dqBars;
	Ref<DailyQuestBar> m_lastDqBar;

	FIELDS(DailyQuests, m_roulette, m_dqBars, m_lastDqBar)
};

// What the tab of today's quests says.
class DailyQuestsFeature : public DailyFeature {
	bool hasSomethingWaiting() const override;
	std::optional<DateTime> renewal() const override;

	FIELDS(DailyQuestsFeature)
};
