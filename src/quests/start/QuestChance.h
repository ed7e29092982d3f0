#pragma once

#include "engine/assets/TextId.h"
#include "engine/interface/Image.h"
#include "frame/bars/ProgressBar.h"
#include "quests/party/PartyEvaluation.h"

// A party's chance of success, and below it what the chance is made of, so that the player sees what would raise it.
class QuestChance : public Component {
public:
	// The number runs from the one that was shown before.
	void show(const PartyEvaluation& numbers);

private:
	Task amountOverTimer(int from, int to);
	void write(float percent);

	Ref<ProgressBar> m_bar;
	Ref<Image> m_fill;
	Ref<Label> m_base, m_skills, m_levels, m_traits;
	Color m_hopeless, m_certain;
	float m_changeDur = 0.4f; // seconds

	int m_shown = 0;

	FIELDS(QuestChance, m_bar, m_fill, m_base, m_skills, m_levels, m_traits, m_hopeless, m_certain, m_changeDur)
};
