#pragma once

#include "core/rewards/Reward.h"
#include "engine/assets/Assets.h"
#include "hall/alchemy/Formula.h"

ENUM(ChallengeRewardType, Consumable, Permanent)

// A challenge: to give up this for that.
class ChallengeFormula : public Formula {
public:
	ChallengeRewardType m_challengeRewardType = ChallengeRewardType::Consumable; // Permanent: earned only once
	Reward m_reward;           // its extra text names the hero or the look
	std::string m_challengeId; // kept in saved games

	FIELDS(ChallengeFormula, m_challengeRewardType, m_reward, m_challengeId)
};

// The challenges of each day, week and month. They take turns in the order in which they stand here.
class ChallengeSettings : public Asset {
public:
	CLASS_ENUM(ChallengeType, Daily, Weekly, Monthly)

	static const ChallengeSettings& instance() { return Assets::settings<ChallengeSettings>(); }

	const ChallengeFormula& GetCurrentChallenge(ChallengeType type) const;
	// Null when there is none.
	const ChallengeFormula* GetChallengeWithID(ChallengeType type, std::string_view challengeId) const;
	// When the next challenge of that type begins.
	static DateTime NextChallengeTime(ChallengeType type);
	std::vector<const ChallengeFormula*> GetAllPermanentFormulas() const;

	int startDay = 1, startMonth = 4, startYear = 2019;
	std::vector<ChallengeFormula> dailyFormulas, weeklyFormulas, monthlyFormulas;

	FIELDS(ChallengeSettings, startDay, startMonth, startYear, dailyFormulas, weeklyFormulas, monthlyFormulas)

private:
	const std::vector<ChallengeFormula>& formulas(ChallengeType type) const;
	int turnsSinceStart(ChallengeType type) const;
};
