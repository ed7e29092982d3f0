#pragma once

#include "core/PaidDays.h"
#include "engine/base/Event.h"
#include "engine/data/Mend.h"

// The player's standing as a patron: a level that tokens raise, and days for which its benefits last.
class VIP {
public:
	Event<> OnLevelUp, OnVIPActivate;

	int level() const { return _level; }
	void setLevel(int level) { _level = level; }
	int tokens() const { return _tokens; }
	void setTokens(int tokens);
	// As many as were bought; none once they are over.
	int daysRemaining() const { return m_hasEnded ? 0 : m_days.amount; }
	void setDaysRemaining(int days);
	int daysLeft() const { return m_days.daysLeft(); }
	// After the last day, or from now on where that is over.
	void addDays(int days);

	bool hasVIPLevel() const { return _level > 0; }
	// Takes the benefits back when the time is over, and gives them again when only a wrong clock had ended it.
	bool isVIPStatusActive();
	// Zero once it has ended.
	TimeSpan vipStatusTimeLeft();
	// Raises the level if the tokens are enough for it.
	void checkLevelUp();
	bool canClaimFreeTickets() const;

private:
	void mend() {
		Mend::counts(_level, _tokens);
		m_days.mend();
	}
	void OnVIPLevelUp(const struct VIP_Level& reached);
	void ActivateVIPStatus();
	void DeactivateVIPStatus();

	int _level = 0;
	int _tokens = 0;
	DateTime m_lastTicketPurchase;
	PaidDays m_days;
	bool m_hasEnded = false;

	FIELDS(VIP, _level, _tokens, m_lastTicketPurchase, SAVED_AS(m_days.begin, m_lastDaysRemainingCheck),
	       SAVED_AS(m_days.amount, _daysRemaining), SAVED_AS(m_days.older, m_days), m_hasEnded,
	       SAVED_AS(m_days.waiting, m_waitingDays))
};
