#pragma once

#include "core/buffs/Buff.h"

#include <memory>
#include <vector>

// The buffs that the player owns, one of each id. What a buff is stands in AlchemySettings.
class BuffManager : public Referent {
public:
	// The buff's definition, or null.
	const Buff* getBuff(const std::string& buff) const;
	BuffType getTypeFromBuff(const ActiveBuff& buff) const;

	// Begins a buff, in place of one of the same id: more of it never adds up.
	void createBuff(const Buff& b);
	void removeBuff(const ActiveBuff& buff);
	// Takes one charge, and the buff with its last one. False when the player has no such buff.
	bool useCharge(const std::string& buff);
	// Empty when the player has none, or when it has ended.
	Ref<ActiveBuff> getAvailableBuff(const std::string& buff);
	const std::vector<std::unique_ptr<ActiveBuff>>& getBuffList() const { return availableBuffs; }

	// Drops what has ended, and what would last more than an hour, as when the device's clock was set back.
	void checkTime();
	// Does so each second, until the scene changes.
	void regTimerListener();
	void unRegTimerListener();

private:
	std::vector<std::unique_ptr<ActiveBuff>> availableBuffs;

	FIELDS(BuffManager, availableBuffs)
};
