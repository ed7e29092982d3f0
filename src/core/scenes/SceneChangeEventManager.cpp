/*
 * Raises the event that belongs to the scene about to open, if it has one, and then the general
 * one.
 */
#include "core/scenes/SceneChangeEventManager.h"

SceneChangeEventManager& SceneChangeEventManager::instance() {
	static SceneChangeEventManager manager;
	return manager;
}

void SceneChangeEventManager::LeaveFor(std::string_view sceneName) {
	// The pairs refer to the manager's own events, so listeners added there are reached. Two
	// scenes share onMinigameStarted.
	const std::pair<std::string_view, Event<>&> starts[] = {
	    {"Game", onMainhallStarted},
	    {"BattleScene", onBattleStarted},
	    {"CatDexScene", onCatDexStarted},
	    {"OutfitScene", onOutfitSceneStarted},
	    {"CreateCatScene", onCreateCatSceneStarted},
	    {"CutsceneReplaySceneV2", onReplayDialogSceneStarted},
	    {"MatchThreeScene", onMinigameStarted},
	    {"MemoryGameScene", onMinigameStarted},
	    {"IceboxScene", onIceboxStarted},
	    {"ShowroomScene", onShowroomStarted},
	};
	for (const auto& [name, started] : starts) {
		if (name == sceneName) started();
	}
	onSceneChanged();
}
