/*
 * Gathers helpers for the app around the game: they pass on wishes for a scene, put a loaded
 * battle background into an image, name and write screenshots, sort screens by shape and pick the
 * player's id. They share no state and need no order among themselves. The rule at the top ties
 * its list of scene names to the templates under scenes/, so a scene without its template is
 * reported by path.
 */
#include "battle/BattleBackground.h"
#include "core/ZevUtil.h"
#include "core/scenes/SceneChangeEventManager.h"
#include "core/settings/GarrisonSettings.h"
#include "engine/assets/Rules.h"
#include "engine/assets/Template.h"
#include "engine/data/Preferences.h"
#include "engine/draw/Picture.h"
#include "engine/interface/Image.h"
#include "quests/QuestType.h"

namespace {
const Rule<GarrisonSettings> s_scenesRule([](const GarrisonSettings&) {
	for (const char* scene : {"Start", "Game", "BattleScene", "CatDexScene", "CreateCatScene", "CreateCatTutorialScene",
	                          "CutsceneReplaySceneV2", "IceboxScene", "LoadPlayerSaveScene", "MatchThreeScene",
	                          "MemoryGameScene", "ShowroomScene"}) {
		const std::string path = joined("scenes/", scene);
		Rules::demand(Assets::has<Template>(path), joined("The game needs ", path, ".yaml"));
	}
});
} // namespace

void ZevUtil::LoadScene(const std::string& sceneName, Action<> callback) {
	SceneChangeEventManager::OnSceneWanted(sceneName, callback);
}

Task ZevUtil::LoadBattleBackgroundAndSetImage(Ref<Bundle> bundle, Ref<Image> image, std::string assetID) {
	// Holds a copy of the Ref, because the load may end after this function has returned and its
	// parameters are gone.
	const auto set = [image](const Ref<BattleBackground>& place) {
		// The sprite goes in before the image is switched on, so the image is not enabled with an
		// earlier picture.
		image->setSprite(place->background);
		image->setEnabled(true);
	};
	return LoadAssetFromBundle<BattleBackground>(bundle, set, std::move(assetID),
	                                             GameAnalyticsManager::Severity::Warning);
}

Ref<CutsceneDialog> ZevUtil::getStoryQuestDialog(const QuestType& type, std::string_view dialogType) {
	return type.getCutsceneDialog(dialogType);
}

std::string ZevUtil::getScreenshotName(ScreenShotType type) {
	return type == ScreenShotType::PlayerProfile ? "fh_ProfileScreenshot.png" : "fh_Screenshot.png";
}

void ZevUtil::saveScreenshotTextureToHDD(const Picture& picture, const std::string& name) {
	const std::filesystem::path path = getScreenShotPath(name);
	Log::info("Saving picture to ", path.native(), " | ZevUtil.saveScreenshotTextureToHDD");
	Files::write(path, picture.png());
	Log::info("Saving succeded | ZevUtil.saveScreenshotTextureToHDD");
}

AspectRatio ZevUtil::getAspectRatioFromAspectValue(float aspect) {
	// Checked from the widest down, so the first limit that is reached decides: 16:9 (1.78) is
	// Computer, 3:2 (1.5) is TV and 4:3 (1.33) is Pad.
	if (aspect >= 2) return AspectRatio::LongPhone;
	if (aspect >= 1.7) return AspectRatio::Computer;
	return aspect >= 1.49 ? AspectRatio::TV : AspectRatio::Pad;
}

std::string ZevUtil::GetUserId() {
	const Preferences& preferences = Preferences::instance();
	const std::string id = preferences.text("firebaseId");
	// The guest id counts only while there is no firebaseId.
	return id.empty() ? preferences.text("guestId") : id;
}
