#pragma once

#include "engine/interface/ScrollView.h"
#include "frame/screens/Window.h"

class CountdownLabel;
class FreeHeroCounter;
class InstantQuestAd;
class QuestBoardPopup;
class QuestHolder;
class QuestSlot;
class QuestTabs;

// The quest board as the player sees it: a row with a card for each quest, what needs the player first.
class QuestBoard : public Window {
public:
	void Show() override;
	// Makes all cards anew, from the board of the present player. A closed panel does so when it is next shown.
	void createQuests();
	// Opens the board, and in front of it the window in which the quest's party is chosen.
	void OpenQuestPopup(const std::string& id);
	// Offers the board's next level for sale.
	void upgradeQuestboard();
	// Moves along the row by so many cards.
	void scrollBy(int cards);
	// Moves the row to the first quest of this level that waits.
	void showLevel(int level);

private:
	void addCard(QuestSlot& slot);
	void createNewQuest(std::string id);
	void removeQuestHolder(std::string id);
	Ref<QuestHolder> cardOf(const std::string& id) const;
	void refresh();
	void setOrder();
	void showTabs();
	Task followSentParty(Ref<QuestHolder> card);

	Ref<ScrollView> m_scrollRect;
	Ref<Object> questPanel, m_emptyText, m_upgradeButton, m_eventTimeSlot;
	std::vector<std::string> m_shopItems; // the upgrade for each level of the board but the last
	Ref<CountdownLabel> m_timeNewQuests;
	Ref<FreeHeroCounter> m_freeHeroes;
	Ref<InstantQuestAd> m_instantQuestAd;
	Ref<QuestTabs> m_tabs;
	Lazy<QuestBoardPopup> m_questBoardPopup;

	std::vector<Ref<QuestHolder>> QuestHolders; // from left to right
	Ref<QuestHolder> m_chosenCard;              // until its party has set out

	FIELDS(QuestBoard, m_scrollRect, questPanel, m_emptyText, m_upgradeButton, m_eventTimeSlot, m_shopItems,
	       m_timeNewQuests, m_freeHeroes, m_instantQuestAd, m_tabs, m_questBoardPopup)
	OPERATIONS(QuestBoard, upgradeQuestboard, scrollBy, showLevel)
};
