/*
 * Keeps the row of quest cards in step with the player's board while the window is open. Opening
 * it hooks up the listeners and builds a card for each slot; after that, added quests, time
 * updates and screen changes all end in refresh(), which sorts the row and brings the buttons,
 * counters, ad and tabs up to date. QuestHolders is the shared state: it holds the cards in the
 * order of the row, and the scrolling, the tabs and the ad read it. A card chosen for the party
 * popup is remembered until its quest runs, and is then scrolled into view once.
 */
#include "quests/panel/QuestBoard.h"

#include "core/Player.h"
#include "engine/assets/Template.h"
#include "engine/interface/Focus.h"
#include "frame/screens/ScreenStack.h"
#include "frame/widgets/CountdownLabel.h"
#include "frame/widgets/WhileShown.h"
#include "quests/QuestType.h"
#include "quests/StoryQuestType.h"
#include "quests/cards/QuestHolder.h"
#include "quests/panel/InstantQuestAd.h"
#include "quests/panel/QuestTabs.h"
#include "quests/results/RewardPopup.h"
#include "quests/start/QuestBoardPopup.h"
#include "quests/tasks/Quest.h"
#include "quests/widgets/FreeHeroCounter.h"
#include "shop/ShopDatabase.h"
#include "shop/purchase/PopupDisplayCase.h"

LISTED(QuestBoard)

namespace {
Ref<QuestBoardInfo> boardInfo() { return Player::instance().QuestM.getQuestBoardInfo(); }

// The main story leads the row, and a season's follows; then come the parties that are back, those on their way, and
// the quests that wait.
int orderNumber(const QuestHolder& card) {
	// Both story checks come before the look at the quest, so a story keeps its place at the front
	// even while its party is away.
	if (card.getQuestType().as<StoryQuestType>()) return 0;
	if (card.getQuestType()->isStory()) return 1;
	if (!card.getQuest()) return 4;
	return card.getQuest()->timeLeft > 0 ? 3 : 2;
}

// The level by which the card stands in the row; 0 for stories and for quests that run.
int offeredLevel(const Ref<QuestHolder>& card) {
	return card->getQuest() || card->getQuestType()->isStory() ? 0 : card->getQuestType()->level;
}
} // namespace

void QuestBoard::Show() {
	const bool wasOpen = isOpen();
	Window::Show();
	// Everything below is for the moment of opening. OpenQuestPopup() also calls Show() on a board
	// that is already open, which must not listen twice, rebuild the cards or jump back to the
	// start.
	if (wasOpen) return;
	WhileShown::listen(object(), QuestManager::OnQuestAdded, this, &QuestBoard::createNewQuest);
	WhileShown::listen(object(), QuestManager::OnQuestRemoved, this, &QuestBoard::removeQuestHolder);
	WhileShown::listen(object(), QuestManager::OnTimeUpdated, this, &QuestBoard::refresh);
	WhileShown::listen(object(), ScreenStack::instance().OnChanged, this, &QuestBoard::refresh);
	m_timeNewQuests->follow([] { return boardInfo()->timeTilNextQuestRefresh(); });
	createQuests();
	m_scrollRect->setHorizontalPosition(0);
}

void QuestBoard::createQuests() {
	if (!isOpen()) return;
	// The list is emptied before the old cards go, so QuestHolders never holds a card that is
	// being destroyed here.
	for (const Ref<QuestHolder>& card : std::exchange(QuestHolders, {})) ::destroyNow(card->object());
	for (const auto& slot : boardInfo()->getQuestSlots()) addCard(*slot);
	refresh();
}

void QuestBoard::OpenQuestPopup(const std::string& id) {
	Show();
	// Looked up after Show(), because opening replaces all cards and an earlier handle would
	// belong to a destroyed one.
	m_chosenCard = cardOf(id);
	m_questBoardPopup->initQuestBoardPopup(id);
}

void QuestBoard::upgradeQuestboard() {
	// The board's level is the index of the item that leads to the next one. At the last level
	// at() would throw; refresh() hides the upgrade button there.
	const std::string& item = m_shopItems.at(Player::instance().garrison.QuestBoardLevel());
	lazy<PopupDisplayCase>()->Show(ShopDatabase::GetItemByID(item));
}

void QuestBoard::scrollBy(int cards) {
	const float hidden = questPanel->size().x - m_scrollRect->object()->size().x;
	if (hidden <= 0) return;
	// The scroll position runs from 0 to 1 over the hidden width, so one card's width is divided
	// by that. With 10 cards on a panel 2000 wide and a view of 800, 1200 are hidden and a card
	// moves the position by 200 / 1200, a sixth.
	const float cardShare = questPanel->size().x / static_cast<float>(QuestHolders.size()) / hidden;
	const float position = m_scrollRect->horizontalPosition() + static_cast<float>(cards) * cardShare;
	m_scrollRect->setHorizontalPosition(std::clamp(position, 0.f, 1.f));
}

void QuestBoard::showLevel(int level) {
	const auto first = std::ranges::find(QuestHolders, level, offeredLevel);
	if (first == QuestHolders.end()) return;
	const Ref<Object> card = (*first)->object();
	m_scrollRect->setHorizontalPosition(1); // from there, it is revealed on the left with those that follow it
	m_scrollRect->reveal(*card);
	Focus::leadTo(card->findBelow<Button>());
}

void QuestBoard::addCard(QuestSlot& slot) {
	const Ref<QuestHolder> card = copy(slot.type()->m_cardTemplate->object(), questPanel)->find<QuestHolder>();
	card->object()->setName(slot.typeID);
	card->show(slot);
	// The id is copied into the handler, which then doesn't depend on the slot and finds the card
	// anew at each click.
	card->addButtonEventListener({this, [this, id = slot.typeID] { OpenQuestPopup(id); }});
	card->addFinishButtonEventListener({this, [card] { lazy<RewardPopup>()->showPopup(card->getQuest()); }});
	// New cards enter at the front, and the stable sort in setOrder() keeps them ahead of equal
	// ones.
	QuestHolders.insert(QuestHolders.begin(), card);
}

void QuestBoard::createNewQuest(std::string id) {
	addCard(*boardInfo()->getQuestSlotWithTypeID(id));
	refresh();
}

void QuestBoard::removeQuestHolder(std::string id) {
	const Ref<QuestHolder> card = cardOf(id);
	if (!card) return;
	card->object()->setActive(false);
	destroy(card->object());
	std::erase(QuestHolders, card);
}

Ref<QuestHolder> QuestBoard::cardOf(const std::string& id) const {
	const auto card =
	    std::ranges::find(QuestHolders, id, [](const Ref<QuestHolder>& one) { return one->getQuestType()->getID(); });
	return card == QuestHolders.end() ? Ref<QuestHolder>() : *card;
}

void QuestBoard::refresh() {
	setOrder();
	// The row is sorted by now, so the card already has its new place. The exchange clears the
	// choice; otherwise every later refresh would scroll the row back to this card.
	if (m_chosenCard && m_chosenCard->getQuest()) start(followSentParty(std::exchange(m_chosenCard, {})));
	const bool isPastLessons = QuestManager::isRefreshUnlocked();
	m_upgradeButton->setActive(isPastLessons &&
	                           Player::instance().garrison.QuestBoardLevel() < std::ssize(m_shopItems));
	m_emptyText->setActive(QuestHolders.empty());
	m_timeNewQuests->object()->setActive(isPastLessons);
	m_freeHeroes->updateUnavailableCatAmount(static_cast<int>(Player::instance().cats.getUnavilableCatIDs().size()));
	m_instantQuestAd->UpdateInstantQuestAdButton(QuestHolders);
	showTabs();
}

// They are of use where levels differ and some quests are out of sight.
void QuestBoard::showTabs() {
	std::set<int> levels;
	for (const Ref<QuestHolder>& card : QuestHolders) levels.insert(offeredLevel(card));
	// 0 stands for stories and running quests, which have no tab.
	levels.erase(0);
	m_tabs->unlock(levels);
	m_tabs->object()->setActive(levels.size() > 1 && questPanel->size().x > m_scrollRect->object()->size().x);
}

// Its card goes to those on their way, which may be out of sight, and is there when the row is next laid out.
Task QuestBoard::followSentParty(Ref<QuestHolder> card) {
	co_await nextFrame();
	// The card may have been removed during the frame of waiting.
	if (card) m_scrollRect->reveal(*card->object());
}

// Of equal cards, the latest comes first. The event's next chapter will hang behind those of the stories.
void QuestBoard::setOrder() {
	const auto place = [](const Ref<QuestHolder>& card) {
		// The level is negated so that higher ones come first: waiting quests of levels 3 and 7
		// give (4, -3) and (4, -7), and the 7 leads.
		return std::pair(orderNumber(*card), -card->getQuestType()->level);
	};
	std::ranges::stable_sort(QuestHolders, {}, place);
	std::vector<Ref<Object>> row;
	for (const Ref<QuestHolder>& card : QuestHolders) row.push_back(card->object());
	const auto stories =
	    std::ranges::count_if(QuestHolders, [](const auto& card) { return card->getQuestType()->isStory(); });
	// Stories are sorted to the front, so their number is the index right behind them: with two
	// stories the slot gets index 2.
	row.insert(row.begin() + stories, m_eventTimeSlot);
	row.push_back(m_upgradeButton);
	for (int i = 0; i < std::ssize(row); ++i) row[i]->setSiblingIndex(i);
}
