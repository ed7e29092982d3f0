#pragma once

#include "engine/interface/Label.h"
#include "frame/startup/InitializationStep.h"

// Brings the game from a cold start to the hall: first to a title that can be played from, and then, once the player
// wants to, through the saved game and its content.
class Loader : public Component {
public:
	// The title may show its buttons.
	Event<> OnLoadingComplete;

	// Once; further taps change nothing. A game that was loaded meanwhile, such as one from the cloud, is played as it is.
	void PlayGame();

	static InitializationStep CurrentInitStep() { return s_step; }
	static inline Event<InitializationStep> OnStep;

private:
	void created() override;
	void begin();
	void LoadPlatformSettings();
	Task LoadRoutine();
	void startServices();

	Task Play();
	Task LoadGameSteps();
	void LoadGameScene();
	static Task WaitMultipleFrames(int frames);
	void reach(InitializationStep step);

	static inline InitializationStep s_step = InitializationStep::None;
	Ref<Label> m_stepText;
	bool m_hasStartedGame = false;

	FIELDS(Loader, m_stepText)
	OPERATIONS(Loader, PlayGame)
};
