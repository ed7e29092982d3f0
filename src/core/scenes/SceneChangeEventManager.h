#pragma once

#include "engine/base/Event.h"

// Tells that a scene is about to be left, so that its screens drop their listeners while everything is still there.
// Whoever changes scenes calls one of these before ZevUtil::LoadScene: SceneChanged, or the one of the scene to come.
class SceneChangeEventManager {
public:
	static SceneChangeEventManager& instance();

	Event<> onSceneChanged;
	Event<> onMainhallStarted, onBattleStarted, onCatDexStarted, onOutfitSceneStarted, onCreateCatSceneStarted,
	    onReplayDialogSceneStarted, onMinigameStarted, onIceboxStarted, onShowroomStarted;

	void SceneChanged() { onSceneChanged(); }
	void MainhallStarted() { leaveFor(onMainhallStarted); }
	void BattleStarted() { leaveFor(onBattleStarted); }
	void CatDexStarted() { leaveFor(onCatDexStarted); }
	void OutfitSceneStarted() { leaveFor(onOutfitSceneStarted); }
	void CreateCatSceneStarted() { leaveFor(onCreateCatSceneStarted); }
	void ReplayDialogSceneStarted() { leaveFor(onReplayDialogSceneStarted); }
	void MinigameSceneStarted() { leaveFor(onMinigameStarted); }
	void IceboxSceneStarted() { leaveFor(onIceboxStarted); }
	void ShowroomSceneStarted() { leaveFor(onShowroomStarted); }

private:
	void leaveFor(Event<>& started) {
		started();
		onSceneChanged();
	}
};
