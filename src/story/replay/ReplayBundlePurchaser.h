#pragma once

#include "story/replay/DialogReplayCard.h"
#include "story/replay/EventBundleButton.h"

// Sells the story in the middle of the carousel, or gives it to a player who has earned it, and opens its card to those
// who own it.
class ReplayBundlePurchaser : public Component {
public:
	void show(Ref<EventQuestGroup> story);

	void storyBundle() { initDisplayCase(m_storyBundleButton); }
	void outfitBundle() { initDisplayCase(m_outfitBundleButton); }
	void catBundle() { initDisplayCase(m_catBundleButton); }

private:
	void UpdateBundleButtons();
	void initDisplayCase(Ref<EventBundleButton> button);

	Ref<DialogReplayCard> m_eventCard;
	Ref<EventBundleButton> m_storyBundleButton, m_outfitBundleButton, m_catBundleButton;
	std::string m_catBundleEvent; // while it is live, heroes are sold, those of all seasons
	Ref<EventQuestGroup> m_story;

	FIELDS(ReplayBundlePurchaser, m_eventCard, m_storyBundleButton, m_outfitBundleButton, m_catBundleButton,
	       m_catBundleEvent)
	OPERATIONS(ReplayBundlePurchaser, storyBundle, outfitBundle, catBundle)
};
