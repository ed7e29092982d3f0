#pragma once

#include "app/startup/InitializationStep.h"
#include "engine/interface/Label.h"

class SplashScreenLoader;

// Brings the game from a cold start to the hall: first to a title that can be played from, and then, once the player
// wants to, through the saved game and its content.
class Loader : public Component {
public:
	// The title may show its buttons.
	Event<> OnLoadingComplete;
	// Which heroes there are is known.
	bool loadResourceFinished = false;

	// Once; further taps change nothing.
	void PlayGame();
	// The same with a game that has just been loaded from elsewhere, and that the one kept here must not replace.
	void PlayRecoveredSave() { PlayGame(); }

	static InitializationStep CurrentInitStep() { return s_step; }
	static void reach(InitializationStep step);
	static inline Event<InitializationStep> OnStep;

private:
	void created() override;
	void update() override;
	void BeginInitialization();
	void LoadPlatformSettings();
	Task LoadRoutine();
	Task CheckUpdateTimeout();

	Task Play();
	Task LoadGameSteps();
	void LoadGameScene();
	static Task WaitMultipleFrames(int frames);

	static inline InitializationStep s_step = InitializationStep::None;
	Ref<SplashScreenLoader> splashScreenLoader;
	Ref<Label> initializationStepText;
	bool hasStartedGame = false;

	FIELDS(Loader, splashScreenLoader, initializationStepText)
	OPERATIONS(Loader, PlayGame)
};
