#pragma once

#include <optional>

// Holds the game's time and its music while a rewarded ad is on the screen. The window stays as it is.
class GamePauseDuringAds {
public:
	static void PauseGame();
	static void UnpauseGame();

private:
	static inline std::optional<double> s_formerScale; // of the game's time, while it is held
};
