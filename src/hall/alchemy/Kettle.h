#pragma once

#include "hall/alchemy/AlchemyFormula.h"

// The one craft that the alchemists work on. It is kept in the player's record and goes by the clock, so it goes on
// while the game is closed.
class Kettle {
public:
	// Null while the kettle is empty. A saved craft for which the game has no formula counts as none.
	static const AlchemyFormula* formula();
	static TimeSpan timeLeft();
	static bool isReady() { return formula() && timeLeft() < TimeSpan::fromSeconds(1); }

	// Why the formula can't be made, as a text id of the sheet Game; empty when it can. Heroes are not looked at.
	static std::string refusal(const AlchemyFormula& formula);
	// Pays and begins, unless the kettle is in use or the formula is refused.
	static bool start(const AlchemyFormula& formula, const std::vector<int>& heroIds = {});
	static void finishNow();
	// After the clock was set back: no craft takes longer than it would if it began now.
	static void followClock();
	// Has the player told when the craft is ready.
	static void scheduleNotification();
	// Gives the player what is in the kettle, whether it is ready or not.
	static void claim();
};
