#pragma once

#include "engine/base/Event.h"

// Tells that a scene is about to be left, while everything in it is still there. Nobody has to raise these events:
// ZevUtil::LoadScene does.
class SceneChangeEventManager {
public:
	static SceneChangeEventManager& instance();

	// Asks the loading screen for a scene, and for a call once that is there.
	static inline Event<std::string, Action<>> OnSceneWanted;

	Event<> onSceneChanged;
	// Each names the scene to come.
	Event<> onMainhallStarted, onBattleStarted, onCatDexStarted, onOutfitSceneStarted, onCreateCatSceneStarted,
	    onReplayDialogSceneStarted, onMinigameStarted, onIceboxStarted, onShowroomStarted;

	// Raises the event of the scene to come, where it has one, and then onSceneChanged.
	void LeaveFor(std::string_view sceneName);
};
