/*
 * Waits for NextStoryQuestPopup to close and animates a copy of the chapter's card.
 */
#include "quests/results/StoryQuestNotice.h"

#include "engine/assets/Template.h"
#include "quests/QuestType.h"
#include "quests/board/QuestSlot.h"
#include "quests/cards/QuestHolder.h"
#include "quests/results/NextStoryQuestPopup.h"

LISTED(StoryQuestNotice)

void StoryQuestNotice::created() { NextStoryQuestPopup::onNewStoryComplete.add(this, &StoryQuestNotice::show); }

void StoryQuestNotice::show(Ref<QuestSlot> chapter) {
	// An empty chapter means that the story has ended.
	if (!chapter || !isLive()) return;
	// An earlier card may still be hovering, and m_card is about to be overwritten.
	putAway();
	m_card = copy(chapter->type()->m_cardTemplate->object(), m_qbParent);
	m_card->find<QuestHolder>()->showPreview(*chapter);
	m_qbNotif->setTrigger("Show");
}

void StoryQuestNotice::putAway() { destroy(m_card); }
