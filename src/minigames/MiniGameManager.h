#pragma once

#include "engine/base/Clock.h"
#include "engine/data/Fields.h"
#include "engine/data/Mend.h"

// The potions and gems that the two minigames can still pay, and the player's records in them.
class MiniGameManager {
public:
	void checkRefill();
	void checkGems();
	bool availableFull() const { return availableEnergy >= m_maxPots; }
	void giveEnergyPotion();
	void giveGems();

	static constexpr int m_refillTime = 60; // minutes
	static constexpr int m_maxPots = 5, m_maxGems = 4;

	int availableEnergy = m_maxPots;
	int availableGems = m_maxGems;
	DateTime nextRefill = Clock::now();
	DateTime nextGems = Clock::now();
	int memoryHighMoves = 999; // also when no game was ever finished
	int memoryHighTime = 999;
	int matchThreeHighscore = 0;

private:
	void mend() {
		Mend::within(availableEnergy, 0, m_maxPots);
		Mend::within(availableGems, 0, m_maxGems);
		Mend::counts(memoryHighMoves, memoryHighTime, matchThreeHighscore);
	}

	FIELDS(MiniGameManager, availableEnergy, availableGems, nextRefill, nextGems, memoryHighMoves, memoryHighTime,
	       matchThreeHighscore)
};
