/*
 * Loads the bundles that the game needs at its start, one task for each, and passes each result to
 * CatTypeDatabase. A bundle is first asked of AssetDelivery, and after repeated failure of
 * ZV_S3_Manager. Neither way reports success itself: what counts is whether Assets has the bundle
 * afterwards. IsLoaded() reads the state that the receivers leave in CatTypeDatabase, so a
 * receiver has to run even when its bundle is empty.
 */
#include "frame/delivery/PADManager.h"

#include "core/settings/GarrisonSettings.h"
#include "engine/application/Platform.h"
#include "engine/scene/Scenes.h"
#include "frame/delivery/ZV_S3_Manager.h"
#include "frame/texts/LocalizationBundleLoader.h"
#include "heroes/CatTypeDatabase.h"
#include "services/delivery/AssetDelivery.h"

#include <cmath>

LISTED(PADManager)

namespace {
// Counts all the tries, the first included.
constexpr int maxRetries = 2;

// A bundle's name and how CatTypeDatabase takes it in. The receiver also gets an empty bundle
// after a failure.
struct Wanted {
	std::string bundle;
	void (*receive)(CatTypeDatabase& heroes, Ref<Bundle> bundle);
};
std::vector<Wanted> neededAtStart() {
	using Heroes = CatTypeDatabase;
	return {
	    {LocalizationBundleLoader::GetLocBundleName(LocalizationBundleLoader::GetLang()),
	     [](Heroes& heroes, Ref<Bundle> bundle) { heroes.setLocBundle(bundle); }},
	    {"catspritepackbundle", [](Heroes& heroes, Ref<Bundle> bundle) { heroes.setBundle(bundle); }},
	    {"playercatspritebundle", [](Heroes& heroes, Ref<Bundle>) { heroes.playercatspriteBundleLoaded = true; }},
	    {"cutscenespritebundle", [](Heroes& heroes, Ref<Bundle> bundle) { heroes.setCutsceneSpriteBundle(bundle); }},
	    {"musicclipbundle", [](Heroes& heroes, Ref<Bundle> bundle) { heroes.setMusicClipBundle(bundle); }},
	    {"battlebackgrounds", [](Heroes& heroes, Ref<Bundle> bundle) { heroes.setBattleBackgroundsBundle(bundle); }},
	    {"enemyprefabbundle", [](Heroes& heroes, Ref<Bundle> bundle) { heroes.setEnemyPrefabBundle(bundle); }},
	};
}

// The text's key is built from the name, as in "menu_padloader_musicclipbundle", so each bundle in
// the list needs a text of its own.
std::string bundleLabel(const std::string& bundleName) {
	return ReadXML::getString(ReadXML::Splashscreen, "menu_padloader_" + bundleName);
}

// What support asks for first.
std::string GetReportString() {
	return joined("PAD Diagnostic Dump:\n- OS: ", Platform::systemName(), "\n- Device: ", Platform::deviceName(),
	              "\n- App Version: ", GarrisonSettings::instance().m_versionCode, "\n- Region: ", Platform::region(),
	              "\n- System Lang: ", Platform::language());
}
} // namespace

void PADManager::created() {
	Persistent::created();
	// Runs for whichever scene is loaded, so StartLoading() has to show the list again each time.
	Scenes::OnLoaded.add(this, [this](const std::string&) { checklistParent->setActive(false); });
}

void PADManager::StartLoading() {
	checklistParent->setActive(true);
	for (const Wanted& wanted : neededAtStart()) {
		// The entry is captured by value, because the list that the loop runs over is gone before
		// the tasks end.
		start(LoadPADAssetBundle(wanted.bundle, {this, [this, wanted](const Ref<Bundle>& bundle) {
			                                         PADBundleCallback(wanted.bundle, bool(bundle));
			                                         wanted.receive(CatTypeDatabase::instance(), bundle);
		                                         }}));
	}
}

bool PADManager::IsLoaded() {
	const CatTypeDatabase& heroes = CatTypeDatabase::instance();
	return heroes.allBundlesLoaded() && heroes.locBundleLoaded;
}

void PADManager::PADBundleCallback(const std::string& bundleName, bool ok) {
	const Ref<PADChecklistElement> element = copy(elementPrefab, checklistLayoutGroupParent);
	element->setText(bundleLabel(bundleName));
	// A failed bundle gets its line in the list too, but without a checkmark.
	if (ok) element->setCheckmark();
}

Task PADManager::LoadPADAssetBundle(std::string bundleName, Action<Ref<Bundle>> callback) {
	// A reference into a std::map stays valid while other names are added, so it can be kept
	// across the wait below.
	Ref<RunningTask>& fetching = m_fetching[bundleName];
	if (!fetching) fetching = start(Fetch(bundleName));
	co_await ended(fetching);
	// Asked of Assets after the wait, so callers that shared one fetch all get the same answer.
	callback(Assets::bundle(bundleName));
}

Task PADManager::Fetch(std::string bundleName) {
	for (int attempt = 0; attempt < maxRetries; ++attempt) {
		LoadPADAssetBundleOnce(bundleName);
		if (Assets::bundle(bundleName)) co_return;
		// The pause follows the last failed try too, before the web server is asked.
		co_await seconds(0.1);
	}
	// The label is copied into the callback. A share of 0.456 shows as 46%.
	const auto showProgress = [this, label = bundleLabel(bundleName)](float share) {
		infoText->setText(joined(label, " ", std::lround(100 * share), "%"));
	};
	co_await ZV_S3_Manager::Instance().LoadR2AssetBundle(bundleName, {this, showProgress});
	infoText->setText("");
	if (Assets::bundle(bundleName)) co_return;
	Log::error("[LoadPADAssetBundle] PAD (x", maxRetries, ") and S3 load failed for ", bundleName, ".");
}

void PADManager::LoadPADAssetBundleOnce(const std::string& bundleName) {
	if (Assets::bundle(bundleName)) return;
	// An exception that got out here would end Fetch() before its next try and before the web
	// server's turn.
	try {
		AssetDelivery::RetrieveAssetBundle(bundleName);
		Log::debug("[LoadPADAssetBundle] Successfully loaded ", bundleName, ".");
	} catch (const std::exception& error) {
		Log::error("[LoadPADAssetBundle] Exception while retrieving ", bundleName, " from PAD. | ", error.what(), "\n",
		           GetReportString());
	}
}
