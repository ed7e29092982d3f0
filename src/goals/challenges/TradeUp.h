#pragma once

#include "goals/challenges/ChallengeManager.h"
#include "goals/challenges/ChallengeSettings.h"

// The trade-up of the day, the week or the month. A brew may outlast its turn. What was claimed stays on record until
// the next brew, so that a clock which is set back brings no turn twice.
class TradeUp {
public:
	using Type = ChallengeSettings::ChallengeType;
	enum class State { Offered, Brewing, Ready, Earned };

	explicit TradeUp(Type type) : m_type(type) {}
	static bool AnyChallengeFinished();
	// Turns the single trade-up of older saves into the month's.
	static void adoptOldTradeUp();

	State state() const;
	// What is brewing or was earned in this turn, or else what is on offer.
	const ChallengeFormula& formula() const;
	DateTime finishTime() const { return group().finishTime; }

	// Pays and begins, unless the formula is no longer on offer or materials are lacking.
	bool start(const ChallengeFormula& formula, const std::vector<int>& heroIds = {});
	void finishNow();
	// Grants the reward, once it is ready.
	bool claim();

private:
	ChallengeGroup& group() const;
	const ChallengeFormula* brewed() const;
	DateTime endOfTurn() const;
	void record(const std::string& challengeId, DateTime finishTime);
	void setTimes(DateTime finishTime, DateTime endOfTurn) const;
	void followClock(const ChallengeFormula& made) const;

	Type m_type;
};
