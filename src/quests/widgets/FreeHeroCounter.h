#pragma once

#include "engine/interface/Label.h"

// How many more heroes the garrison can send out, and how many it can have out at once.
class FreeHeroCounter : public Component {
public:
	// Away are those on quests and those who have a seat in the party that is being chosen.
	void updateUnavailableCatAmount(int away);
	// Flashes, to say that this is the limit that the player has run into.
	void showFeedback();

private:
	void enabled() override { m_text->setColor(m_originalColor); }
	Task Flash();

	Ref<Label> m_text;
	Color m_originalColor, m_feedbackColor;
	float feedbackTime = 0.3f; // seconds

	Ref<RunningTask> m_flash;

	FIELDS(FreeHeroCounter, m_text, m_originalColor, m_feedbackColor, feedbackTime)
};
