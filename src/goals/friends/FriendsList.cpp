/*
 * Draws the friends' page from the player's counts and the rules in Friendship, which also does
 * the collecting. UpdateMenu rebuilds the page on each tick, each change of screens and after each
 * collection, so that no state is kept here. It shows the friends' boxes until the hero is there,
 * and the week's chests from then on.
 */
#include "goals/friends/FriendsList.h"

#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "frame/screens/ScreenStack.h"
#include "frame/widgets/CountdownLabel.h"
#include "frame/widgets/WhileShown.h"
#include "rewards/RewardChestPopup.h"
#include "rewards/WeeklyRewardChest.h"

LISTED(FriendsFeature)
LISTED(FBfriend)
LISTED(FriendsList)

void FBfriend::SetName(const std::string& name) {
	m_name->setText(name);
	m_avatar->setActive(true);
	m_emptyMark->setActive(false);
}

void FBfriend::clear() {
	m_avatar->setActive(false);
	m_emptyMark->setActive(true);
}

void FriendsList::Show() {
	Menu::Show();
	WhileShown::listen(page(), ExternalTimer::OnTimerTick, this, &FriendsList::UpdateMenu);
	WhileShown::listen(page(), ScreenStack::instance().OnChanged, this, &FriendsList::UpdateMenu);
	UpdateMenu();
}

void FriendsList::UpdateMenu() {
	// This comes first, as it may clear the counts or note that the hero is there, and all that
	// follows reads them.
	Friendship::turnWeek();
	m_firstRewardMenuGroup->setActive(!Friendship::hasFriendCat());
	m_weeklyChestMenuGroup->setActive(Friendship::hasFriendCat());
	Friendship::hasFriendCat() ? ShowWeeklyRewardMenu() : ShowMintyHeartMenu();
	m_collectButton->setActive(Friendship::RewardAvailable());
	m_inviteButton->setActive(!Friendship::RewardAvailable());
	m_invitedAmountText->setText(filled(ReadXML::getString(ReadXML::Game, "menu_friend_refer_amount"),
	                                    Player::instance().m_friendsInvited.size()));
}

// A friend goes by the beginning of their code. A token that support has given stands for one without a name.
void FriendsList::ShowMintyHeartMenu() {
	const Player& player = Player::instance();
	auto code = player.m_friendsInvited.begin();
	// The token count is compared with the place among all boxes, not just the nameless ones. With
	// two codes and three tokens, the first two boxes get names and the third, as 2 < 3, a face
	// without one.
	for (int i = 0; i < std::ssize(m_friendBox); ++i) {
		if (code != player.m_friendsInvited.end()) {
			// "K7QD-3MXA-9TWE" is shown as "K7QD"; a string without a dash is shown whole.
			m_friendBox[i]->SetName(code->substr(0, code->find('-')));
			++code;
		} else if (i < player.m_referredUserTokens) {
			m_friendBox[i]->SetName("");
		} else {
			m_friendBox[i]->clear();
		}
	}
}

void FriendsList::ShowWeeklyRewardMenu() {
	const int claimed = Player::instance().m_weeklyClaimedRewards;
	claimedAmountText->setText(
	    filled(ReadXML::getString(ReadXML::Game, "menu_friend_claimed"), claimed, Friendship::WEEKLY_REWARD_AMOUNT));
	m_weeklyTimerText->countTo(ZevrinTimeWrapper::StartOfWeek().addDays(7));
	for (int i = 0; i < std::ssize(m_weeklyRewardChests); ++i) {
		// Chests open in order. With one claimed, the first is open, the second can be opened if a
		// token is left, and the third is unavailable.
		if (i < claimed) {
			m_weeklyRewardChests[i]->SetOpened();
		} else if (i == claimed && Friendship::EligibleForRewardChest()) {
			m_weeklyRewardChests[i]->SetCanOpen();
		} else {
			m_weeklyRewardChests[i]->SetUnavailable();
		}
	}
}

void FriendsList::CollectReward() {
	// The hero goes first, and a press that brings him opens no chest. Only when there is no hero
	// to collect is a chest tried.
	if (!Friendship::CollectFriendCat() && Friendship::EligibleForRewardChest()) ActivateWeeklyRewardPopup();
	UpdateMenu();
}

void FriendsList::ActivateWeeklyRewardPopup() {
	// The claimed count is the index of the next chest. It has to be read before CollectChest,
	// which raises it.
	const WeeklyRewardChest& chest = *m_weeklyRewardChests.at(Player::instance().m_weeklyClaimedRewards);
	if (Friendship::CollectChest(chest.GetRewards()))
		chest.m_rewardChestPopupPrefab.another()->ShowSeveralRewards(chest.GetRewards());
}
