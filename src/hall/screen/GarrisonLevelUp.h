#pragma once

#include "avatar/CustomizePart.h"
#include "core/rewards/Reward.h"
#include "engine/assets/TextId.h"
#include "engine/interface/Label.h"
#include "engine/interface/LayoutGroup.h"
#include "frame/screens/Window.h"
#include "frame/widgets/RowList.h"

class RoomQuestion;

// The window that celebrates the garrison's new level and pays its rewards. Levels wait in the save until they are
// claimed, and several of them share one window.
class GarrisonLevelUp : public Window {
public:
	struct LevelUpDetails {
		int level = 1;
		int every = 0; // so many levels later again, and so on; 0 for just this one
		std::vector<Reward> rewards;
		TextId news{"Game", "menu_levelup_text"}; // what the level changes

		bool isFor(int reached) const;

		FIELDS(LevelUpDetails, level, every, rewards, news)
	};

	// Opens the window if a new level waits. It is asked for when a quest's result has been seen, so that it interrupts
	// nothing.
	static void OnLevelUp();
	// Opens it for all levels that wait, also for those that the player has put off.
	static void ShowWaiting();
	// Opens it for the present level, also when that was paid before.
	static void DebugLevelUp();
	static inline Event<> OnLevelUpPopupClosed;

	void claimButtonPressed();
	// Claims, too, unless the stores lack room: then the levels are put off until the player asks for them.
	void leave();

	// The first that is authored for a level, or else what the rule gives.
	LevelUpDetails getDetailsForLevel(int level) const;
	static std::vector<Reward> calcRewards(int level);

private:
	void present(int levels);
	void gather(int level);
	void showImages();

	std::vector<LevelUpDetails> levelUpDetails;
	Ref<Label> prevLevelText, newLevelText, m_news;
	Ref<RowList> rewardHolder;
	Ref<RoomQuestion> m_roomQuestion;
	Ref<Object> m_close;                       // while the stores lack room
	std::vector<Ref<Sprite>> m_playerCatIcons; // by CustomizePart
	Ref<Sound> m_claimSound;

	int m_levelsShown = 0;
	std::vector<Reward> rewardsToGive;
	std::map<std::string, CustomizePart> m_partsToUnlock; // of the avatar, by id

	FIELDS(GarrisonLevelUp, levelUpDetails, prevLevelText, newLevelText, m_news, rewardHolder, m_roomQuestion, m_close,
	       m_playerCatIcons, m_claimSound)
	OPERATIONS(GarrisonLevelUp, claimButtonPressed, leave)
};
