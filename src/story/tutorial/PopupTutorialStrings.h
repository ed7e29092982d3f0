#pragma once

// The first lessons that some screens give, once each. The player's record remembers them by these names.
struct PopupTutorialStrings {
	static constexpr const char* Alchemy = "PopupTutorial_Alchemy";
	static constexpr const char* Event = "PopupTutorial_Event";
	static constexpr const char* Market = "PopupTutorial_Market";
	static constexpr const char* Honor = "PopupTutorial_Honor";
};
