#pragma once

#include "engine/interface/Label.h"
#include "frame/menus/Menu.h"
#include "goals/daily/DailyFeature.h"
#include "goals/friends/Friendship.h"

class CountdownLabel;
class WeeklyRewardChest;

// Marks the friends' tab while there is a reward to collect.
class FriendsFeature : public DailyFeature {
public:
	bool hasSomethingWaiting() const override { return Friendship::RewardAvailable(); }

	FIELDS(FriendsFeature)
};

// The place of one of the first three friends: empty, or a face and a name.
class FBfriend : public Component {
public:
	void SetName(const std::string& name);
	void clear();

private:
	Ref<Label> m_name;
	Ref<Object> m_avatar, m_emptyMark;

	FIELDS(FBfriend, m_name, m_avatar, m_emptyMark)
};

// The friends' page: the hero whom three friends bring, and after him the week's chests.
class FriendsList : public Menu {
public:
	void Show() override;
	void CollectReward();

private:
	void UpdateMenu();
	void ShowMintyHeartMenu();
	void ShowWeeklyRewardMenu();
	void ActivateWeeklyRewardPopup();

	Ref<Object> m_inviteButton, m_collectButton, m_firstRewardMenuGroup, m_weeklyChestMenuGroup;
	std::vector<Ref<FBfriend>> m_friendBox;
	std::vector<Ref<WeeklyRewardChest>> m_weeklyRewardChests;
	Ref<CountdownLabel> m_weeklyTimerText;
	Ref<Label> claimedAmountText, m_invitedAmountText;

	FIELDS(FriendsList, m_inviteButton, m_collectButton, m_firstRewardMenuGroup, m_weeklyChestMenuGroup, m_friendBox,
	       m_weeklyRewardChests, m_weeklyTimerText, claimedAmountText, m_invitedAmountText)
	OPERATIONS(FriendsList, CollectReward)
};
