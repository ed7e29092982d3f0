#pragma once

#include "engine/interface/Label.h"
#include "online/alliance/AllianceBanner.h"
#include "online/standings/Achievement.h"
#include "services/online/GameServices.h"

// One garrison on the leaderboard, under a banner that its id decides.
class LeaderboardRow : public Component {
public:
	void show(const GameServices::Place& place);

private:
	Ref<Label> m_rank, m_name, m_level;
	Ref<AllianceBanner> m_banner;
	Ref<Object> m_ownMark;

	FIELDS(LeaderboardRow, m_rank, m_name, m_level, m_banner, m_ownMark)
};

// One achievement: its title, what it takes, and whether the player has it.
class AchievementRow : public Component {
public:
	void show(const Achievement& achievement, bool isEarned);

private:
	Ref<Label> m_title, m_goal;
	Ref<Object> m_earned, m_locked;

	FIELDS(AchievementRow, m_title, m_goal, m_earned, m_locked)
};
