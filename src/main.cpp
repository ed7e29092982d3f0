/*
 * Starts the game: it checks the arguments, opens the assets, sets the server's address, claims to
 * be the only game running, and runs the window. Without a display it runs unseen for a while
 * instead and saves a picture. The exit code is 0 after a normal run, 2 for wrong arguments or a
 * bad address, and 1 if the claim is refused or an exception ends the start or the run.
 */
#include "app/startup/OnlyGame.h"
#include "app/startup/TellBeforeStart.h"
#include "core/settings/GarrisonSettings.h"
#include "engine/application/Application.h"
#include "engine/application/Platform.h"
#include "engine/assets/Assets.h"
#include "engine/base/Clock.h"
#include "engine/base/StandardStreams.h"
#include "engine/base/TimeZone.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "services/online/OnlineServer.h"

#include <cstdio>
#include <filesystem>

namespace {
void loadFirstScene() {
	// The text is half a sentence because main puts "Tarnwick can't run: " before it.
	if (!Scenes::load("Start")) throw std::runtime_error("its files are damaged, so it must be installed again");
}

// Without a display nobody can play; then the game shows how far it comes by itself.
void showWithoutDisplay() {
	constexpr double untilItRests = 5;
	std::puts("There is no display, so the game runs unseen up to its first screen.");
	Application game("Tarnwick", 1920, 1080, Screen::Place::Memory);
	loadFirstScene();
	while (Time::now() < untilItRests) game.frame(false);
	// Beside the folder of the assets, not inside it.
	const auto file = Assets::folder().parent_path() / "tarnwick.png";
	if (!Application::photograph(game.screen().area()).save(file))
		throw std::runtime_error("its picture can't be kept");
	std::printf("This is how it looks: %s\n", file.c_str());
}
} // namespace

int main(int count, char** arguments) {
	openMissingStreams();
	keepTimeZone();
	Platform::setName("Tarnwick");
	// The program's own name counts as one, so --server with its address makes 3. A lone --server,
	// or anything after the address, leads to the usage line.
	const bool namesServer = count == 3 && arguments[1] == std::string_view("--server");
	if (count > 1 && !namesServer) {
		std::puts("./play [--server ADDRESS]");
		return 2;
	}
	try {
		Assets::openBuiltIn();
		const GarrisonSettings& settings = GarrisonSettings::instance();
		Log::info("Tarnwick ", settings.m_versionCode, " (", settings.m_bundleVersionCode, "), ", Clock::now().text());
		const std::string server = namesServer ? arguments[2] : GarrisonSettings::platformSettings().m_server;
		if (!OnlineServer::setAddress(server)) {
			tellBeforeStart("signin_badAddress");
			return 2;
		}
		// Comes before any Application is made, so a start that is refused ends without a window
		// or a picture.
		if (!OnlyGame::claim()) return 1;
		if (!Screen::hasDisplay()) {
			showWithoutDisplay();
			return 0;
		}
		Application game("Tarnwick", 1280, 720, Screen::Place::Window);
		game.screen().setIcon(Assets::find<Sprite>("window-icon")->draw(1));
		loadFirstScene();
		game.run();
		return 0;
	} catch (const std::exception& error) {
		Platform::showDialogAndWait(joined("Tarnwick can't run: ", error.what()), "Ok");
		return 1;
	}
}
