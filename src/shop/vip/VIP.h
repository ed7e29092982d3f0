#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Event.h"
#include "engine/data/Fields.h"

// The player's standing as a patron: a level that tokens raise, and days for which its benefits last.
class VIP {
public:
	Event<> OnLevelUp, OnVIPActivate;

	int level() const { return _level; }
	void setLevel(int level) { _level = level; }
	int tokens() const { return _tokens; }
	void setTokens(int tokens);
	int daysRemaining() const { return _daysRemaining; }
	void setDaysRemaining(int days);
	// After the last day, or from now on where that is over.
	void addDays(int days);

	bool hasVIPLevel() const { return _level > 0; }
	// Ends it when its time is over.
	bool isVIPStatusActive();
	// Negative or zero once it has ended.
	TimeSpan vipStatusTimeLeft();
	bool canClaimFreeTickets() const;

private:
	void mend() { Mend::counts(_level, _tokens, _daysRemaining); }
	void checkLevelUp();
	void OnVIPLevelUp(const struct VIP_Level& reached);
	void ActivateVIPStatus();
	void DeactivateVIPStatus();

	int _level = 0;
	int _tokens = 0;
	DateTime m_lastTicketPurchase;
	DateTime m_lastDaysRemainingCheck;
	int _daysRemaining = 0;

	FIELDS(VIP, _level, _tokens, m_lastTicketPurchase, m_lastDaysRemainingCheck, _daysRemaining)
};
