#pragma once

#include "engine/interface/Button.h"

class Quest;
class QuestHolder;

// Every few hours, offers to end the quest with the most time left for an ad, by a button on its card.
class InstantQuestAd : public Component {
public:
	// Puts the button on the card that should have it now, or takes it away.
	void UpdateInstantQuestAdButton(const std::vector<Ref<QuestHolder>>& cards);

private:
	void ShowInstantQuestAd();
	void OnInstantQuestAdSuccess(Ref<Quest> quest);

	Ref<Button> m_instantQuestAdButton; // a template
	float m_pause = 3;                  // hours

	Ref<QuestHolder> m_currentInstantQuestHolder;
	Ref<Object> m_shownButton;

	FIELDS(InstantQuestAd, m_instantQuestAdButton, m_pause)
};
