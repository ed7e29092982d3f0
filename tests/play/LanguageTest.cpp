#include "core/settings/GDPRManager.h"
#include "core/texts/ReadXML.h"
#include "engine/assets/Assets.h"
#include "engine/base/Files.h"
#include "engine/data/Preferences.h"
#include "engine/scene/Scenes.h"
#include "services/delivery/AssetDelivery.h"
#include "tests/play/Play.h"

#include <gtest/gtest.h>

namespace {
Ref<Bundle> opened(const char* bundle, const char* file, std::string text) {
	const auto path = Files::dataFolder() / bundle;
	Files::write(path, ""); // makes the folder
	Bundle::write(path, {{"TextFile", file, std::move(text)}});
	return Assets::open(path);
}

// Delivers the game in German, as far as somebody has translated it.
class GermanDelivery : public AssetDelivery {
	std::shared_ptr<const AssetBundleRequest> RetrieveAssetBundleAsync(const std::string& name) override {
		if (name != "loc_ger") return AssetDelivery::RetrieveAssetBundleAsync(name);
		return std::make_shared<AssetBundleRequest>(AssetBundleRequest{
		    AssetDeliveryStatus::Loaded, AssetDeliveryErrorCode::NoError, 1,
		    opened("loc_ger", "text/GER/Game_GER_localization", R"({"Game": {"menu_exit_stay": "Bleiben"}})")});
	}
};
} // namespace

PLAY(SpeaksTheChosenLanguage) {
	play.expectError("Failed to load localization asset");
	play.expectError("There is no text");
	GDPRManager::setHasConfirmedGDPR(true);
	GDPRManager::setGdprAge(30);
	opened("german", "LocalizationBase/Splashscreen_GER_localization",
	       R"({"Splashscreen": {"menu_play": "Los", "menu_language_choose": "Nimm", "menu_language": "Sprache"}})");
	AssetDelivery::setInstance(std::make_unique<GermanDelivery>());

	play.open("Start");
	play.waitFor("Buttons/Language");
	EXPECT_EQ(play.label("Buttons/Language"), "English");
	play.tap("Buttons/Language");
	play.picture("languages");
	EXPECT_FALSE(play.sees("FRA")) << "nobody has translated it";
	play.tap("GER");
	play.press(Key::Escape);
	EXPECT_FALSE(play.sees("LanguageMenu/Panel"));
	EXPECT_EQ(play.label("Buttons/Language"), "English") << "nothing was confirmed";
	EXPECT_EQ(Preferences::instance().number("Language"), 0);

	play.tap("Buttons/Language");
	play.tap("GER");
	play.tap("Choose");
	play.wait(0.5);
	EXPECT_EQ(play.label("Buttons/Language"), "Deutsch");
	EXPECT_EQ(play.label("Play"), "Los");
	play.tap("Play");
	play.waitUntil(
	    "the first editor", [] { return Scenes::activeName() == "CreateCatTutorialScene"; }, 20);
	EXPECT_EQ(ReadXML::getString(ReadXML::Game, "menu_exit_stay"), "Bleiben");
}
