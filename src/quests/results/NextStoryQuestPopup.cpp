/*
 * Leads from a finished dialog to the story's next chapter, and from there to the garrison's
 * level-up. With a won chapter noted by addQuest, StaticShow looks up the next one and previews
 * its card; otherwise it goes straight to the level-up, if the scene is "Game".
 */
#include "quests/results/NextStoryQuestPopup.h"

#include "core/Player.h"
#include "engine/assets/Template.h"
#include "engine/scene/Scenes.h"
#include "events/story/QuestCalendar.h"
#include "hall/screen/GarrisonLevelUp.h"
#include "quests/StoryQuestType.h"
#include "quests/cards/QuestHolder.h"

LISTED(NextStoryQuestPopup)
LISTED(StoryGoesOn)

void NextStoryQuestPopup::StaticShow() {
	const Ref<NextStoryQuestPopup> popup = lazy<NextStoryQuestPopup>().ifMade();
	if (popup && popup->m_previousQuest) return popup->showNextChapter();
	if (Scenes::activeName() == "Game") GarrisonLevelUp::OnLevelUp();
}

void NextStoryQuestPopup::Hide() {
	Window::Hide();
	destroy(m_preview);
	// The exchange empties m_quest, so a later Hide can't announce the same chapter again.
	onNewStoryComplete(std::exchange(m_quest, {}));
	GarrisonLevelUp::OnLevelUp();
}

void NextStoryQuestPopup::showNextChapter() {
	QuestManager& quests = Player::instance().QuestM;
	const bool isOfMainStory = bool(std::exchange(m_previousQuest, {}).as<StoryQuestType>());
	const Ref<QuestType> next =
	    isOfMainStory ? quests.getCurrentStoryQuest() : Ref<QuestType>(QuestCalendar::currentQuest());
	const Ref<QuestSlot> slot = next ? quests.getQuestBoardInfo()->getQuestSlotWithTypeID(next->getID()) : nullptr;
	// Hide is called though nothing was shown, since it sends the event and the level-up.
	if (!slot) return Hide();
	Show();
	setQuest(*slot);
}

void NextStoryQuestPopup::setQuest(QuestSlot& slot) {
	m_quest = slot;
	m_preview = copy(slot.type()->m_cardTemplate->object(), m_previewParent);
	m_preview->find<QuestHolder>()->showPreview(slot);
}
