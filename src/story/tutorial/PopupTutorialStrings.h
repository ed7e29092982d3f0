#pragma once

// The lessons that popups give when the player first comes to a place.
struct PopupTutorialStrings {
	static constexpr const char* Alchemy = "PopupTutorial_Alchemy";
	static constexpr const char* Event = "PopupTutorial_Event";
	static constexpr const char* Market = "PopupTutorial_Market";
	static constexpr const char* Honor = "PopupTutorial_Honor";
	static constexpr const char* Battle = "PopupTutorial_Battle";

	static constexpr const char* all[] = {Alchemy, Event, Market, Honor, Battle};
};
