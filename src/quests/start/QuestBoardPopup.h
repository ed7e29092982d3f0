#pragma once

#include "engine/interface/Button.h"
#include "frame/screens/Window.h"
#include "quests/party/QuestPlan.h"

#include <optional>

class CatSelection;
class ErrorTooltip;
class FreeHeroCounter;
class Highlighter;
class Image;
class Label;
class QuestChance;
class QuestPlace;
class QuestPromise;
class QuestSkillHolder;
class RowList;

// Where the player chooses who goes on a quest, sees what that party makes of it, and sends it out.
class QuestBoardPopup : public Window {
public:
	// Opens it with empty seats, for a quest that waits on the board.
	void initQuestBoardPopup(const std::string& id);

	void startCatSelection(int seat);
	// Starts the quest, or says and shows what is missing.
	void startQuestButton();

private:
	void closed() override;
	void showQuest();
	void showParty();
	void displayStats();
	void updateStartQuestButton();
	void OnCatClicked(Ref<CatData> hero);
	Ref<Control> whatIsNext() const;
	void followStack();
	void followRewards();

	void refuse(QuestPlan::Obstacle obstacle);
	void showError(const std::string& text);
	void highlight(Ref<Image> image);
	void clearRefusal();

	Ref<Label> headline, m_Level, m_skillHeadline, m_time;
	Ref<Object> m_storyQMarker, m_bossMarker, m_clock, m_speedPotionIcon, m_speedPotionHint, m_forgedPapersIcon;
	Ref<QuestPlace> m_place;
	Ref<QuestSkillHolder> m_skillHolder;
	Ref<RowList> slots, m_materialHolder;
	Ref<Object> m_costs; // only where the quest has some
	Ref<QuestChance> m_chance;
	Ref<QuestPromise> m_promise;
	Ref<FreeHeroCounter> m_freeHeroes;
	Ref<Button> m_startQuestButton;
	Ref<Label> m_startText;
	Ref<ErrorTooltip> m_errorTooltip;
	Ref<Highlighter> m_highlightPrefab;
	Lazy<CatSelection> catSelection;
	Ref<Sound> clickSound, swordsSound, startQuestSound, refusalSound;

	std::optional<QuestPlan> m_plan; // while it is open
	int catIndex = 0;                // the seat that is being filled
	std::vector<Ref<Highlighter>> m_highlights;

	FIELDS(QuestBoardPopup, headline, m_Level, m_skillHeadline, m_time, m_storyQMarker, m_bossMarker, m_clock,
	       m_speedPotionIcon, m_speedPotionHint, m_forgedPapersIcon, m_place, m_skillHolder, slots, m_materialHolder,
	       m_costs, m_chance, m_promise, m_freeHeroes, m_startQuestButton, m_startText, m_errorTooltip,
	       m_highlightPrefab, catSelection, clickSound, swordsSound, startQuestSound, refusalSound)
	OPERATIONS(QuestBoardPopup, startQuestButton)
};
