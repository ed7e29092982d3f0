#include "frame/delivery/PADManager.h"

#include "frame/texts/LocalizationBundleLoader.h"
#include "heroes/CatTypeDatabase.h"

LISTED(PADManager)

void PADManager::StartLoading() {
	CatTypeDatabase& heroes = CatTypeDatabase::instance();
	const std::pair<std::string, void (CatTypeDatabase::*)(Ref<Bundle>)> wanted[] = {
	    {LocalizationBundleLoader::GetLocBundleName(LocalizationBundleLoader::GetLang()),
	     &CatTypeDatabase::setLocBundle},
	    {"catspritepackbundle", &CatTypeDatabase::setBundle},
	    {"cutscenespritebundle", &CatTypeDatabase::setCutsceneSpriteBundle},
	    {"musicclipbundle", &CatTypeDatabase::setMusicClipBundle},
	    {"battlebackgrounds", &CatTypeDatabase::setBattleBackgroundsBundle},
	    {"enemyprefabbundle", &CatTypeDatabase::setEnemyPrefabBundle},
	};
	for (const auto& [name, receiver] : wanted) {
		start(LoadPADAssetBundle(name, [&heroes, receiver](const Ref<Bundle>& bundle) { (heroes.*receiver)(bundle); }));
	}
	heroes.playercatspriteBundleLoaded = true;
}

bool PADManager::IsLoaded() {
	const CatTypeDatabase& heroes = CatTypeDatabase::instance();
	return heroes.allBundlesLoaded() && heroes.locBundleLoaded;
}

Task PADManager::LoadPADAssetBundle(std::string bundleName, Action<Ref<Bundle>> callback) {
	co_await nextFrame();
	Ref<Bundle> bundle = Assets::bundle(bundleName);
	const auto file = Assets::folder() / (bundleName + ".bundle");
	if (!bundle && std::filesystem::exists(file)) bundle = Assets::open(file);
	callback(bundle);
}
