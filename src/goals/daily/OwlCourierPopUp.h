#pragma once

#include "core/rewards/Reward.h"
#include "core/rewards/RewardTables.h"
#include "engine/interface/Button.h"
#include "frame/menus/Menu.h"
#include "goals/daily/DailyFeature.h"

class CountdownLabel;
class FlyingReward;
class LevelupRewardImage;
class RoomQuestion;

// The page of the owl, which brings a gift each day for the price of an ad. The gift goes by the date, and is the same
// for every player.
class OwlCourierPopUp : public Menu {
public:
	void Show() override;
	void dailyDouble();
	Reward GetRewardOn(DateTime day) const;

private:
	void refresh();
	Reward GetTodaysReward() const;
	void OwlAdCallback(const Reward& gift, DateTime endOfItsDay);
	Task rewardRoutine(Reward gift);

	std::vector<RewardInfo> m_rewards;
	Ref<Object> m_owl, m_gone; // before and after the gift is taken
	Ref<LevelupRewardImage> m_rewardImage;
	Ref<Button> m_acceptButton;
	Ref<RoomQuestion> m_roomQuestion;
	Ref<CountdownLabel> m_resetText;
	Ref<FlyingReward> m_flyingReward;

	FIELDS(OwlCourierPopUp, m_rewards, m_owl, m_gone, m_rewardImage, m_acceptButton, m_roomQuestion, m_resetText,
	       m_flyingReward)
	OPERATIONS(OwlCourierPopUp, dailyDouble)
};

// What the owl's tab says.
class OwlCourierFeature : public DailyFeature {
	bool hasSomethingWaiting() const override;
	std::optional<DateTime> renewal() const override;

	FIELDS(OwlCourierFeature)
};
