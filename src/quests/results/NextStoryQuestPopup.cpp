#include "quests/results/NextStoryQuestPopup.h"

#include "core/Player.h"
#include "engine/assets/Template.h"
#include "engine/scene/Scenes.h"
#include "events/story/QuestCalendar.h"
#include "hall/screen/GarrisonLevelUp.h"
#include "quests/StoryQuestType.h"
#include "quests/cards/QuestHolder.h"
#include "quests/panel/QuestBoard.h"
#include "quests/start/QuestBoardPopup.h"

LISTED(NextStoryQuestPopup)
LISTED(StoryGoesOn)

namespace {
// A new level doesn't drop onto the party that is being chosen.
void celebrateAfterParty() {
	lazy<QuestBoardPopup>()->OnClosed.remove(&celebrateAfterParty);
	GarrisonLevelUp::OnLevelUp();
}
} // namespace

void NextStoryQuestPopup::StaticShow() {
	const Ref<NextStoryQuestPopup> popup = lazy<NextStoryQuestPopup>().ifMade();
	if (popup && popup->m_previousQuest) return popup->showNextChapter();
	if (Scenes::activeName() == "Game") GarrisonLevelUp::OnLevelUp();
}

void NextStoryQuestPopup::Hide() {
	Window::Hide();
	destroy(m_preview);
	onNewStoryComplete(std::exchange(m_quest, {}));
	const Ref<QuestBoardPopup> party = lazy<QuestBoardPopup>().ifMade();
	party && party->isOpen() ? party->OnClosed.add(&celebrateAfterParty) : GarrisonLevelUp::OnLevelUp();
}

void NextStoryQuestPopup::showNextChapter() {
	QuestManager& quests = Player::instance().QuestM;
	const bool isOfMainStory = bool(std::exchange(m_previousQuest, {}).as<StoryQuestType>());
	const Ref<QuestType> next =
	    isOfMainStory ? quests.getCurrentStoryQuest() : Ref<QuestType>(QuestCalendar::currentQuest());
	const Ref<QuestSlot> slot = next ? quests.getQuestBoardInfo()->getQuestSlotWithTypeID(next->getID()) : nullptr;
	if (!slot && (isOfMainStory || !QuestCalendar::getEndDate())) return Hide();
	Show();
	m_waitingChapter->setActive(!slot);
	if (slot) setQuest(*slot);
}

void NextStoryQuestPopup::setQuest(QuestSlot& slot) {
	m_quest = slot;
	m_preview = copy(slot.type()->m_cardTemplate->object(), m_previewParent);
	const Ref<QuestHolder> card = m_preview->find<QuestHolder>();
	card->show(slot);
	card->addButtonEventListener({this, &NextStoryQuestPopup::chooseParty});
}

void NextStoryQuestPopup::chooseParty() {
	if (m_quest) lazy<QuestBoard>()->OpenQuestPopup(m_quest->typeID);
	Hide();
}
