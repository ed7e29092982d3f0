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
	// Whether any game was ever finished.
	bool hasPlayed() const { return matchThreeHighscore > 0 || memoryHighMoves != noRecord; }

	static constexpr int m_refillTime = 60; // minutes
	static constexpr int m_maxPots = 5, m_maxGems = 4;
	static constexpr int noRecord = 999; // in the memory game, while none was finished

	int availableEnergy = m_maxPots;
	int availableGems = m_maxGems;
	DateTime nextRefill = Clock::now();
	DateTime nextGems = Clock::now();
	int memoryHighMoves = noRecord;
	int memoryHighTime = noRecord;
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
