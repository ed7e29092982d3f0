#pragma once

#include "engine/interface/Label.h"
#include "engine/interface/Slider.h"

// The garrison's level, and how far it is to the next one.
class GuildRankDisplay : public Component {
private:
	void created() override;
	void bindToPlayer();
	void enabled() override;
	void ExpGained();
	void LevelUp();
	void Run(Task animation);
	Task Fill(float to, float seconds);
	Task FillToNextLevel();

	Ref<Label> levelText;
	Ref<Slider> expBar;
	Ref<RunningTask> m_filling;

	FIELDS(GuildRankDisplay, levelText, expBar)
};
