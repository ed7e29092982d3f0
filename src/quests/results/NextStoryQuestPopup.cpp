#include "quests/results/NextStoryQuestPopup.h"

#include "core/Player.h"
#include "engine/assets/Template.h"
#include "engine/scene/Scenes.h"
#include "hall/screen/GarrisonLevelUp.h"
#include "quests/QuestType.h"
#include "quests/cards/QuestHolder.h"
#include "quests/panel/QuestBoard.h"

LISTED(NextStoryQuestPopup)
LISTED(StoryGoesOn)

void NextStoryQuestPopup::StaticShow() {
	const Ref<NextStoryQuestPopup> popup = lazy<NextStoryQuestPopup>().ifMade();
	if (popup && std::exchange(popup->m_isQuestCompletePopup, false)) return popup->showNextChapter();
	if (Scenes::activeName() == "Game") GarrisonLevelUp::OnLevelUp();
}

void NextStoryQuestPopup::Hide() {
	Window::Hide();
	destroy(m_preview);
	onNewStoryComplete();
	GarrisonLevelUp::OnLevelUp();
}

void NextStoryQuestPopup::showNextChapter() {
	QuestManager& quests = Player::instance().QuestM;
	const Ref<QuestType> next = quests.getCurrentStoryQuest();
	const Ref<QuestSlot> slot = next ? quests.getQuestBoardInfo()->getQuestSlotWithTypeID(next->getID()) : nullptr;
	if (!slot) return Hide();
	Show();
	setQuest(*slot);
}

void NextStoryQuestPopup::setQuest(QuestSlot& slot) {
	m_preview = copy(slot.type()->m_cardTemplate->object(), m_previewParent);
	const Ref<QuestHolder> card = m_preview->find<QuestHolder>();
	card->show(slot);
	card->addButtonEventListener({this, &NextStoryQuestPopup::goToBoard});
}

void NextStoryQuestPopup::goToBoard() {
	lazy<QuestBoard>()->Show();
	Hide();
}
