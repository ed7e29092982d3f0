/*
 * Loads the content bundles side by side and hands them to CatTypeDatabase, whose delivery slots
 * IsLoaded and the start-up task then watch. StartLoadBundlesCo starts a LoadPADAssetBundle for
 * each needed bundle; that waits for the one Load task that m_loading holds for the name. Load
 * tries the delivery service through LoadPADAssetBundleOnce, then ZV_S3_Manager. These steps
 * return no result: success means that Assets::bundle finds the name afterwards.
 */
#include "app/delivery/PADManager.h"

#include "app/delivery/DeliveryReport.h"
#include "app/delivery/ZV_S3_Manager.h"
#include "app/language/LocalizationBundleLoader.h"
#include "engine/assets/Rules.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "heroes/CatTypeDatabase.h"
#include "services/GameAnalyticsManager.h"
#include "services/delivery/BundleList.h"

LISTED(PADManager)

namespace {
// Counts attempts, not repeats after a first one: with 2, Load runs attempts 0 and 1 and then
// turns to the web server.
constexpr int maxRetries = 2;
// With two attempts that both run out, a bundle waits about 240 seconds before the web server is
// asked.
constexpr int timeout = 120; // seconds for each of them

// The slot is a pointer to member, applied to the database only when the bundle arrives, so the
// list can be built without touching the database.
struct Wanted {
	std::string bundle;
	CatTypeDatabase::Delivery CatTypeDatabase::*delivery;
};
std::vector<Wanted> neededAtStart(Languages language) {
	using Content = CatTypeDatabase;
	return {
	    {LocalizationBundleLoader::GetLocBundleName(language), &Content::LocBundle},
	    {"catspritepackbundle", &Content::CatBundle},
	    {"playercatspritebundle", &Content::PlayerCatSpriteBundle},
	    {"cutscenespritebundle", &Content::CutsceneSpriteBundle},
	    {"musicclipbundle", &Content::MusicClipBundle},
	    {"battlebackgrounds", &Content::BattleBackroundsBundle},
	    {"enemyprefabbundle", &Content::EnemyPrefabBundle},
	};
}

// Only the first entry of neededAtStart depends on the language, so going through the languages is
// what covers the localization bundles. A bundle added to that list needs an entry in BundleList
// too.
const Rule<BundleList> s_bundlesRule([](const BundleList&) {
	for (const auto& [unused, language] : enumNames(Languages::ENG).all()) {
		for (const Wanted& wanted : neededAtStart(static_cast<Languages>(language)))
			Rules::demand(BundleList::find(wanted.bundle), joined("The game needs a bundle \"", wanted.bundle, "\""));
	}
});

// Failed attempts are reported even if a later one succeeds. When both attempts end in an error
// and the web server fails too, at least four events go out: one for each attempt and two from
// Load.
void ReportError(const std::string& text) {
	GameAnalyticsManager::NewErrorEvent(GameAnalyticsManager::Severity::Critical, "CatTypeDatabase " + text);
}
} // namespace

void PADManager::created() {
	Persistent::created();
	Scenes::OnLoaded.add(this, [this](const std::string&) { checklistParent->setActive(false); });
}

void PADManager::StartLoading() {
	checklistParent->setActive(true);
	start(StartLoadBundlesCo());
}

// LoadLangBundle clears LocBundle.hasArrived, so this can turn false again after the start, until
// the newly chosen language has arrived.
bool PADManager::IsLoaded() {
	const CatTypeDatabase& heroes = CatTypeDatabase::instance();
	return heroes.allBundlesLoaded() && heroes.LocBundle.hasArrived;
}

Task PADManager::StartLoadBundlesCo() {
	co_await seconds(1);
	for (const Wanted& wanted : neededAtStart(LocalizationBundleLoader::GetLang())) {
		// The tasks are started, not awaited, so they run together. The callback copies its entry
		// because the list is gone when the loop ends. It calls arrive even with a null bundle, so
		// that one given up doesn't hold up the wait below.
		start(LoadPADAssetBundle(wanted.bundle, {this, [this, wanted](const Ref<Bundle>& bundle) {
			                                         PADBundleCallback(wanted.bundle, bool(bundle));
			                                         (CatTypeDatabase::instance().*wanted.delivery).arrive(bundle);
		                                         }}));
	}
	co_await until([] { return CatTypeDatabase::instance().allBundlesLoaded(); });
	// Must come after the wait: ShouldFetchBundleFromDB compares against this stored version.
	// Written earlier, it would make a file kept from an older version look like a damaged one of
	// this version, which is not opened when its download fails.
	ZV_S3_Manager::Instance().SetR2_Version();
	co_await seconds(2);
	checklistParent->setActive(false);
}

// A row is made only when the outcome is known, so rows stand in the order in which the bundles
// finished. The name is part of the text's key, as in "menu_padloader_musicclipbundle".
void PADManager::PADBundleCallback(const std::string& bundleName, bool ok) {
	const Ref<PADChecklistElement> element = copy(elementPrefab, checklistLayoutGroupParent);
	element->setText(ReadXML::getString(ReadXML::Splashscreen, "menu_padloader_" + bundleName));
	if (ok) element->setCheckmark();
}

Task PADManager::LoadPADAssetBundle(std::string bundleName, Action<Ref<Bundle>> callback) {
	// The reference stays valid across the wait, since a std::map doesn't move its entries when
	// other names are added.
	Ref<RunningTask>& loading = m_loading[bundleName];
	if (!loading) loading = start(Load(bundleName));
	co_await ended(loading);
	callback(Assets::bundle(bundleName));
}

Task PADManager::Load(std::string bundleName) {
	for (int attempt = 0; attempt < maxRetries; ++attempt) {
		co_await LoadPADAssetBundleOnce(bundleName);
		// A request that ended without an error but left no bundle counts as failed here, and is
		// tried again.
		if (Assets::bundle(bundleName)) co_return;
		co_await seconds(0.1);
	}
	showInfo("");
	Log::info("[GetLoadedS3Bundle] fetching ", bundleName, " from S3.");
	// May come back at once without a download, if the bundle isn't listed or was tried before;
	// the check below covers that as well.
	co_await ZV_S3_Manager::Instance().LoadR2AssetBundle(bundleName);
	if (Assets::bundle(bundleName)) {
		Log::info("[GetLoadedS3Bundle] Success loading ", bundleName, ".");
	} else {
		ReportError(joined("[GetLoadedS3Bundle] S3 load failed for ", bundleName, "."));
		ReportError(joined("[LoadPADAssetBundle] PAD (x", maxRetries, ") and S3 load failed for ", bundleName, "."));
	}
}

Task PADManager::LoadPADAssetBundleOnce(std::string bundleName) {
	ReportMsg(joined("Checking if ", bundleName, " is already loaded."));
	if (Assets::bundle(bundleName)) {
		ReportMsg(joined(bundleName, " is already loaded, returning from cache."));
		co_return;
	}
	ReportMsg(joined("Starting to load ", bundleName, " from PAD."));
	std::shared_ptr<const AssetBundleRequest> request;
	try {
		request = AssetDelivery::instance().RetrieveAssetBundleAsync(bundleName);
	} catch (const std::exception& error) {
		// An exception ends only this attempt, and Load goes on to its next step. There is no
		// request to describe, so its fields are dumped as "null".
		ReportError(joined("[LoadPADAssetBundle] Exception while retrieving ", bundleName, " from PAD. | ",
		                   error.what(), " | ", DeliveryReport::GetReportString()));
		co_return;
	}

	double waited = 0;
	for (; !request->IsDone() && waited < timeout; waited += Time::frame()) {
		showInfo(
		    joined("Download progress for ", bundleName, ": ", withDecimals(100 * request->DownloadProgress, 1), "%"));
		co_await nextFrame();
	}
	// The request's outcome is still examined after a timeout, so one attempt can send two
	// reports.
	if (waited >= timeout) {
		ReportError(joined("[LoadPADAssetBundle] Download timeout after ", timeout, " seconds for ", bundleName, "."));
	}
	if (request->Error != AssetDeliveryErrorCode::NoError) {
		ReportError(DeliveryReport::ReportLoadPADErrors(*request, bundleName));
	} else if (request->AssetBundle) {
		ReportMsg(joined("Successfully loaded ", bundleName, "."));
	} else {
		ReportError(joined("PAD returned NoError, but AssetBundle was null for ", bundleName, ". | ",
		                   DeliveryReport::GetReportString(request.get())));
	}
}

// ZV_S3_Manager calls this just before it opens a file under the same name. Without a loaded
// bundle it does nothing.
void PADManager::UnloadIfAlreadyLoaded(std::string_view bundleName) {
	const Ref<Bundle> bundle = Assets::bundle(bundleName);
	if (!bundle) return;
	Log::info("Unloading bundle ", bundleName, " due to asset collision.");
	Assets::close(bundle);
}

void PADManager::ReportMsg(const std::string& text) {
	showInfo(text);
	Log::debug("[LoadPADAssetBundle] ", text);
}
