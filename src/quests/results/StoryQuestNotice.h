#pragma once

#include "engine/animate/Animator.h"

class QuestSlot;

// Lets the card of a new chapter hover over the hall's quest button and sink into it, so that the player knows where
// the story goes on.
class StoryQuestNotice : public Component {
public:
	// Its animation calls this when the card has sunk.
	void putAway();

private:
	void created() override;
	void show(Ref<QuestSlot> chapter);

	Ref<Animator> m_qbNotif;
	Ref<Object> m_qbParent;
	Ref<Object> m_card;

	FIELDS(StoryQuestNotice, m_qbNotif, m_qbParent)
	OPERATIONS(StoryQuestNotice, putAway)
};
