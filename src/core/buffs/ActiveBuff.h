#pragma once

#include "core/ZevrinTimeWrapper.h"
#include "engine/data/Fields.h"
#include "engine/data/Mend.h"

ENUM(BuffType, Charges, Timed, Permanent, None)

// A temporary advantage that the player owns. Only one that is switched on helps quests.
class ActiveBuff : public Referent {
public:
	ActiveBuff() = default;
	explicit ActiveBuff(std::string id) : buffID(std::move(id)) {}

	virtual void subtractVariable(int /*amount*/) {}
	// The charges left; -1 for a buff that doesn't count them.
	virtual int getVariable() const { return -1; }

	std::string buffID;
	bool activated = false;

	FIELDS(ActiveBuff, buffID, activated)
};

class ChargeBuff : public ActiveBuff {
public:
	ChargeBuff() = default;
	ChargeBuff(std::string id, int amount) : ActiveBuff(std::move(id)), charges(amount) {}

	void subtractVariable(int amount) override { charges -= amount; }
	int getVariable() const override { return charges; }

	int charges = 0;

private:
	void mend() { Mend::counts(charges); }

	FIELDS(ChargeBuff, charges)
};

class TimedBuff : public ActiveBuff {
public:
	TimedBuff() = default;
	TimedBuff(std::string id, float minutes)
	    : ActiveBuff(std::move(id)), endTime(ZevrinTimeWrapper::Now().addMinutes(minutes)) {}

	// Negative once it has ended.
	TimeSpan timeLeft() const { return endTime - ZevrinTimeWrapper::Now(); }

	DateTime endTime;

	FIELDS(TimedBuff, endTime)
};

class PermanentBuff : public ActiveBuff {
public:
	using ActiveBuff::ActiveBuff;

	FIELDS(PermanentBuff)
};
