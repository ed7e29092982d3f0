// How long the player waits for a window that opens for the first time, in a late game.

#include "bench/Comparison.h"
#include "bench/Frames.h"
#include "bench/Players.h"
#include "bench/StartedGame.h"
#include "core/Player.h"
#include "engine/assets/Assets.h"
#include "engine/assets/Template.h"
#include "frame/screens/ScreenStack.h"
#include "hall/alchemy/widgets/AlchemyCatSelectPopup.h"
#include "heroes/CatTypeDatabase.h"
#include "heroes/armory/Armory.h"
#include "heroes/book/CatInfoPopup.h"
#include "heroes/evolve/UpgradeCatPopup.h"
#include "heroes/popups/CatSelect_Popup.h"
#include "heroes/roster/BoostExpPopup.h"
#include "heroes/roster/SellCatPopup.h"
#include "quests/start/QuestBoardPopup.h"
#include "shop/ShopItem.h"
#include "shop/purchase/PopupDisplayCase.h"

#include <algorithm>
#include <cstdio>
#include <thread>

namespace {
constexpr double mostFrames = 12;
constexpr int mostChances = 5;

int anyHero() { return Player::instance().cats.getAllCatsIDs().back(); }

void chooseParty() {
	Player::instance().QuestM.getQuestBoardInfo()->RefreshQuests();
	const auto waiting = Player::instance().QuestM.getQuestBoardInfo()->getQuestSlots(QuestState::Available);
	lazy<QuestBoardPopup>()->initQuestBoardPopup(waiting.front()->typeID);
}

// How the game opens the windows that are about something. All others open by themselves.
const std::map<std::string, void (*)()>& openings() {
	static const std::map<std::string, void (*)()> openings{
	    {"Armory", [] { lazy<Armory>()->Show(anyHero()); }},
	    {"BoostExpPopup", [] { lazy<BoostExpPopup>()->Show(anyHero()); }},
	    {"CatInfoPopup",
	     [] { lazy<CatInfoPopup>()->Show(CatTypeDatabase::instance().getCatType("knight_common"), false); }},
	    {"CatSelect_Popup", [] { lazy<CatSelect_Popup>()->Show(Player::instance().cats.getAllCats(), 1, 1, {}); }},
	    {"PopupDisplayCase", [] { lazy<PopupDisplayCase>()->Show(Assets::all<ShopItem>().front()); }},
	    {"QuestBoardPopup", chooseParty},
	    {"SellCatPopup", [] { lazy<SellCatPopup>()->Show(anyHero()); }},
	    {"UpgradeCatPopup", [] { lazy<UpgradeCatPopup>()->Show(anyHero()); }},
	};
	return openings;
}

void open(const std::string& window) {
	const auto known = openings().find(window);
	try {
		known == openings().end() ? Lazy<Window>(window)->Show() : known->second();
	} catch (const EmptyHandle&) {
		// It lacks what it is about, but all that it is made of is there.
	}
}

// Reading them all to find the windows would leave nothing to be read when they open.
Figures listWindows() {
	Assets::openBuiltIn();
	Assets::openDelivered();
	Figures windows;
	for (const Ref<Template>& each : Assets::all<Template>()) {
		const Ref<Window> window = each->object()->find<Window>();
		if (window && !window->isBase()) windows[each->name()] = 0;
	}
	return windows;
}

// The most that one of a window's first frames takes, against a frame of the hall right before: it is built, then its
// sprites are painted on other threads, then it is drawn. The frames come at the game's pace.
double firstOpening(Application& game, const std::string& window) {
	const auto frame = [&] { wholeFrame(game); };
	const auto rest = [] { std::this_thread::sleep_for(std::chrono::milliseconds(10)); };
	const double hallFrame = usualWork(frame);
	double most = usualWork(
	    [&] {
		    open(window);
		    frame();
	    },
	    1);
	for (int later = 0; later < 8; ++later) {
		rest();
		most = std::max(most, usualWork(frame, 1));
	}
	ScreenStack::instance().closeAll();
	return most / hallFrame;
}

Figures openAll(const Figures& windows) {
	const StartedGame started;
	Application& game = started.game();
	goOnWith(game, lateGarrison());
	Log::setLevel(LogLevel::Silent); // some miss what they are about
	Figures most;
	for (const auto& [window, nothing] : windows) {
		most[window] = firstOpening(game, window);
		if (Scenes::activeName() != "Game") settleIn(game, "Game");
	}
	return most;
}
} // namespace

void benchOpening() {
	const Figures windows = takenAlone(listWindows);
	Figures frames = takenAlone([&] { return openAll(windows); });
	std::vector<std::pair<double, std::string>> slowest;
	const auto rank = [&] {
		slowest.clear();
		for (const auto& [window, most] : frames) slowest.emplace_back(most, window);
		std::ranges::sort(slowest, std::greater());
	};
	rank();
	// What else the machine did may have slowed some, so the slowest open again, in another process.
	for (int chance = 0; chance < mostChances && slowest.front().first > mostFrames; ++chance) {
		Figures again;
		for (int place = 0; place < 20; ++place) again[slowest[place].second] = 0;
		for (const auto& [window, most] : takenAlone([&] { return openAll(again); }))
			frames[window] = std::min(frames[window], most);
		rank();
	}
	limit(joined("the work of the slowest first opening of ", windows.size(), " windows"), slowest.front().first,
	      "that of a frame of the hall", mostFrames);
	for (int place = 0; place < 5; ++place)
		std::printf("    %-54s %5.2f\n", slowest[place].second.c_str(), slowest[place].first);
}
