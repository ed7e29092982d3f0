// Draws a template or a scene as the game would show it, or all looks of a hero: NAME out.png [WIDTHxHEIGHT] [SECONDS]

#include "app/delivery/PADManager.h"
#include "app/startup/MissionControllers.h"
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/texts/ReadXML.h"
#include "engine/application/Application.h"
#include "engine/assets/Assets.h"
#include "engine/assets/Template.h"
#include "engine/base/Files.h"
#include "engine/draw/Camera.h"
#include "engine/interface/Canvas.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"
#include "heroes/definitions/CatType.h"
#include "heroes/view/Cat.h"
#include "tools/Graduate.h"

#include <cstdio>
#include <cstdlib>

namespace {
void showLooks(const CatType& hero) {
	constexpr int looksInARow = 5;
	int place = 0;
	for (const Ref<CatOutfit>& look : hero.m_outfits) {
		const Ref<Cat> cat = Cat::InstantiateCatPrefab(look);
		// Rows of five, centred on x = 0. The seventh look has place 6, so it stands at x = 3.4 *
		// (1 - 2) = -3.4 and y = 1 - 5 = -4.
		cat->object()->setPosition({3.4f * (place % looksInARow - 2), 1 - 5.0f * (place / looksInARow), 0});
		++place;
		cat->setCat(Assets::find<CatSpritePack>("CatSpritePack_" + look->spritePackID));
	}
}

// A scene goes before a hero or a template of the same name and gets nothing added; for the other
// two a camera is made here. An unknown name raises an exception before any object is made.
void show(const std::string& name) {
	if (Assets::has<Template>(joined("scenes/", name))) {
		Scenes::load(name);
		return;
	}
	const std::string hero = CatType::idAt(ZevUtil::getStartString(name), CatSettings::Rank::Common);
	const bool isHero = Assets::has<CatType>(hero);
	if (!isHero && !Assets::has<Template>(name))
		throw std::runtime_error(joined("there is no template, scene or hero \"", name, "\""));
	Object::make("Camera")->add<Camera>();
	if (isHero) return showLooks(*Assets::find<CatType>(hero));
	const Ref<Template> shown = Assets::find<Template>(name);
	Ref<Object> canvas;
	// A template with a rect but no canvas within gets a new canvas as its parent. For all others
	// `canvas` stays null.
	if (shown->object()->hasRect() && !shown->object()->find<Canvas>()) {
		canvas = Object::make("Canvas");
		canvas->add<Canvas>();
	}
	copy(shown->object(), canvas)->setActive(true);
}
} // namespace

int main(int count, char** arguments) {
	int width = 1920, height = 1080;
	double seconds = 1;
	char rest = 0;
	// The last %c catches whatever follows the size: "800x600" reads two values and passes,
	// "800x600a" reads three and is refused. The count is tested first, so an argument that isn't
	// there is never read.
	const bool hasSize = count <= 3 || std::sscanf(arguments[3], "%dx%d%c", &width, &height, &rest) == 2;
	const bool hasSeconds = count <= 4 || std::sscanf(arguments[4], "%lf%c", &seconds, &rest) == 1;
	if (count < 3 || count > 5 || !hasSize || !hasSeconds) {
		std::fprintf(stderr, "usage: picture NAME out.png [WIDTHxHEIGHT] [SECONDS]\n");
		return 2;
	}
	try {
		Assets::openBuiltIn();
		Assets::openDelivered();
		Files::setDataFolder(std::filesystem::temp_directory_path() / "tarnwick-picture");
		Player::Load(); // a new one
		ReadXML::LoadSplashscreenLocalization(Languages::ENG);
		for (const auto& sheet : Assets::all<TextFile>("text/ENG")) ReadXML::LoadOneXMLFile(*sheet);
		Application application("Tarnwick", width, height, Screen::Place::Memory);
		// Loading goes on while frames run, so the loop below has to end before `show` looks
		// anything up by name.
		PADManager::instance().StartLoading(); // heroes and others come in bundles of their own
		while (!PADManager::IsLoaded()) application.frame(false);
		PADManager::instance().object()->setActive(false); // its list of what has arrived would cover the picture
		graduate(Player::instance());
		MissionControllers::instance().followPlayer();
		// Read before the thing is shown. Frames then run until the clock has gone on by the
		// seconds asked for; with 0 none runs.
		const double start = Time::now();
		show(arguments[1]);
		while (Time::now() < start + seconds) application.frame(false);
		// The exit code is 1 for a picture that couldn't be saved, as for an exception, and 2 only
		// for wrong arguments.
		return Application::photograph(application.screen().area()).save(arguments[2]) ? 0 : 1;
	} catch (const std::exception& error) {
		std::fprintf(stderr, "%s\n", error.what());
		return 1;
	}
}
