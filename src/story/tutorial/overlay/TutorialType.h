#pragma once

#include "engine/assets/Asset.h"
#include "story/dialog/CutsceneDialog.h"
#include "story/tutorial/TutorialManager.h"

// A step of a scripted lesson under the overlay's shade. The game's own tutorial is made of missions and has none.
class TutorialType : public Asset {
public:
	CLASS_ENUM(TutorialLoc, Mainhall, Questboard, QuestPopup, CatSelection, RewardPopup, Shop, ShopPopup, Icebox,
	           UpgradeCatPopup, StartQuest, GarrisonLeveled, SecondRun, _SIZE)
	CLASS_ENUM(CustomTutorialType, None, Evolve, Alchemy, Market)

	// Gives the step's hero, if it has one.
	void startTutorial() const;

	// Where it happens, and what is shown.
	TutorialLoc locId = TutorialLoc::Mainhall;
	CustomTutorialType m_customTutorialType = CustomTutorialType::None;
	bool m_isWorldObj = false, m_scrollToWorldObject = false;
	Ref<CutsceneDialog> m_dialog;
	bool m_clickThroughLastDialog = false;
	FadeType m_FadeType = FadeType::CutOut;
	bool m_FadeAtStart = false, m_FadeOnComplete = false, m_ArrowsAtStart = false, m_ArrowsOnComplete = false;

	// What it gives and does.
	bool m_giveQuest = false, m_getCat = false, m_giveGold = false;
	std::vector<std::string> m_questIds;
	std::string m_catName;
	int m_goldAmount = 0;
	bool m_stopStartedQuestTimer = false, m_saveOnCompletion = false, m_endTutorial = false;

	FIELDS(TutorialType, locId, m_isWorldObj, m_endTutorial, m_dialog, m_clickThroughLastDialog, m_FadeAtStart,
	       m_FadeOnComplete, m_FadeType, m_ArrowsAtStart, m_ArrowsOnComplete, m_scrollToWorldObject, m_giveQuest,
	       m_questIds, m_stopStartedQuestTimer, m_getCat, m_catName, m_giveGold, m_goldAmount, m_saveOnCompletion,
	       m_customTutorialType)
};

// The steps of a scripted tutorial, in its chapters.
class TutorialData : public Asset {
public:
	// Joins the chapters; the lesson on evolving stands apart.
	void Load();
	const std::vector<Ref<TutorialType>>& getList() const { return m_list; }

	std::vector<Ref<TutorialType>> m_tut_1, m_tut_2, m_tut_4, m_tut_5, m_evolveTut;

private:
	std::vector<Ref<TutorialType>> m_list;

	FIELDS(TutorialData, m_tut_1, m_tut_2, m_tut_4, m_tut_5, m_evolveTut)
};
