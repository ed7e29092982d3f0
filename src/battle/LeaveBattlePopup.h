#pragma once

#include "battle/rules/BattleTerms.h"
#include "core/rewards/Reward.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "frame/screens/Window.h"

class Animator;
class RewardHolder;

// What a battle has achieved: the quest's time counts down, then the loot appears. Both are the player's already.
class LeaveBattlePopup : public Window {
public:
	using Window::Show;
	void Show(const BattleTerms& terms, float timeRemoved, bool won, std::vector<Reward> loot);

	void skipAnim() { skip = true; }
	// Skips the counting, and after it returns to the hall.
	void leaveBattle();

private:
	Task Present(bool won, std::vector<Reward> loot);
	void showCount(float counted);
	std::string amountText(float minutes) const;

	Ref<Animator> m_animator;
	Ref<Label> m_headline, m_timeLeftText, m_timeRemovedText;
	Ref<Image> m_timeLeftCircle, m_timeRemovedCircle, m_hourglassImage;
	Ref<Sprite> m_heartSprite;
	Ref<RewardHolder> m_rewardSlots;
	Ref<Object> m_noLoot;
	Ref<Sound> m_countSound, m_rewardSound;
	Curve changeSpeed;

	BattleTerms m_terms;
	float m_timeRemoved = 0;
	bool skip = false, m_isCounted = false;

	FIELDS(LeaveBattlePopup, m_animator, m_headline, m_timeLeftText, m_timeRemovedText, m_timeLeftCircle,
	       m_timeRemovedCircle, m_hourglassImage, m_heartSprite, m_rewardSlots, m_noLoot, m_countSound, m_rewardSound,
	       changeSpeed)
	OPERATIONS(LeaveBattlePopup, skipAnim, leaveBattle)
};
