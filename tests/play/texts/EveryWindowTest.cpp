#include "engine/assets/Assets.h"
#include "engine/assets/Template.h"
#include "frame/screens/Window.h"
#include "tests/play/Play.h"
#include "tests/play/texts/ReadableTexts.h"

#include <gtest/gtest.h>

#include <algorithm>

// Each window as it opens. What they hold in the middle of play is read wherever a test takes a picture.
PLAY(EveryWindowCanBeRead) {
	constexpr std::string_view neverOpenedEmpty[] = {"BattleHud",  "StartSurveyPopup", "SingleHeroOffer",
	                                                 "PurchaseAd", "ReducedAd",        "ItemAd"};
	play.setDate(DateTime(2027, 10, 29, 12)); // while a season is on
	play.open("Game");
	play.wait(1);
	for (const Ref<Template>& each : Assets::all<Template>()) {
		if (!each->object()->find<Window>() || std::ranges::count(neverOpenedEmpty, each->name()) > 0) continue;
		const Ref<Window> window = Lazy<Window>(each->name()).another();
		window->Show();
		play.wait(0.35);
		expectReadableTexts();
		if (window) destroyNow(window->object());
	}
}
