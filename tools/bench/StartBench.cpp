// How long a player waits, from the launch to the title and from there to the hall, and what the game costs from then
// on.

#include "bench/StartedGame.h"

#include <cstdio>

void benchCascade(Application& game);
void benchBattle(Application& game);
void benchRoster(Application& game);

void benchStart() {
	const StartedGame started;
	std::printf("%-58s %s\n", "from the launch to the title", started.toTitle().c_str());
	std::printf("%-58s %s\n", "from \"Play\" to the hall", started.toHall().c_str());
	benchCascade(started.game());
	benchBattle(started.game());
	benchRoster(started.game());
}
