// Whether the game still needs as much memory after a long evening as in its beginning.

#include "bench/Comparison.h"
#include "bench/Frames.h"
#include "bench/Players.h"
#include "bench/StartedGame.h"
#include "core/Player.h"
#include "core/scenes/SceneMessenger.h"
#include "quests/tasks/Quest.h"

#include <fstream>

#include <malloc.h>
#include <unistd.h>

namespace {
constexpr const char* scenes[] = {"IceboxScene",           "CatDexScene",     "CreateCatScene",
                                  "CutsceneReplaySceneV2", "MatchThreeScene", "MemoryGameScene",
                                  "ShowroomScene",         "BattleScene",     "Game"};

double megabytes() {
	malloc_trim(0); // what is free again doesn't count
	std::size_t all = 0, resident = 0;
	std::ifstream("/proc/self/statm") >> all >> resident;
	return static_cast<double>(resident * sysconf(_SC_PAGESIZE)) / 1e6;
}

void visitAllScenes(Application& game) {
	for (const char* scene : scenes) {
		SceneMessenger::instance().m_quest = Player::instance().tasks.getTasks().front().as<Quest>();
		Scenes::load(scene);
		for (int frame = 0; frame < 8; ++frame) wholeFrame(game); // the driver hoards what it never has to finish
	}
}

Figures memoryAfterRounds() {
	const StartedGame started;
	const SavedGarrison garrison = lateGarrison();
	goOnWith(started.game(), garrison);
	Figures memory;
	for (int round = 1; round <= 100; ++round) {
		visitAllScenes(started.game());
		if (round == 40 || round == 100) memory[joined(round)] = megabytes();
	}
	return memory;
}
} // namespace

void benchMemory() {
	Figures memory = takenAlone(memoryAfterRounds);
	limit(joined("memory after 100 rounds through all scenes, ", std::lround(memory["100"]), " MB"),
	      memory["100"] / memory["40"], "that after 40", 1.05);
}
