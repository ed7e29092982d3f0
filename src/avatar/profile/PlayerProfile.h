#pragma once

#include "avatar/PlayerCat.h"
#include "engine/interface/Button.h"
#include "engine/interface/TextField.h"
#include "frame/screens/Window.h"
#include "frame/widgets/RowList.h"

class CaptureScreenshot;
class LoadPicture;
class TooltipTrigger;

// The player's own page: the avatar with its name and what it says, how far the player has come, and the heroes in
// the hall.
class PlayerProfile : public Window {
public:
	void Show() override;
	void Hide() override;

	void goToCustomize();
	// An empty quote gives way to the one that the avatar began with.
	void setPlayerQuotes();

private:
	// How far the player is with something, as a figure and as a medal.
	struct Progress {
		Ref<Label> text;
		Ref<Image> medal;

		FIELDS(Progress, text, medal)
	};

	void setStats();
	void setLevel();
	void setPortraits();
	Task sitForPortrait();
	void showProgress(const Progress& progress, const std::string& figure, int done, int all) const;
	Ref<Sprite> getProgressSprite(float ratio) const;

	Ref<PlayerCat> m_playerCat;
	Ref<CaptureScreenshot> m_portraitFrame; // round its head
	Ref<LoadPicture> m_profilePicture;
	Ref<Label> m_playerCatName, m_level;
	Ref<TooltipTrigger> m_tooltipTrigger;
	Progress m_storyProgress, m_collectionProgress, m_questProgress;
	std::vector<Ref<Sprite>> m_progressSprites; // low, middle, full
	std::vector<Ref<Label>> m_reputationLevels; // Mighty, Whiskers, Zen
	std::vector<Ref<TextField>> m_quotes;
	Ref<RowList> m_portraits;
	Ref<Button> m_questsByLevel;
	Ref<Object> m_newStoryNotif, m_customizeNotif;

	FIELDS(PlayerProfile, m_playerCat, m_portraitFrame, m_profilePicture, m_playerCatName, m_level, m_tooltipTrigger,
	       m_storyProgress, m_collectionProgress, m_questProgress, m_questsByLevel, m_progressSprites,
	       m_reputationLevels, m_quotes, m_portraits, m_newStoryNotif, m_customizeNotif)
	OPERATIONS(PlayerProfile, goToCustomize, setPlayerQuotes)
};
