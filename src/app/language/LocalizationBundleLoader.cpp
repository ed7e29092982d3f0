/*
 * Settles which language applies, fetches its bundle through PADManager and reads text sheets out
 * of it. CatTypeDatabase's LocBundle joins the two halves: LoadLangBundle fills it and LoadSheet
 * reads from it, so the bundle must have arrived before the sheets are asked for.
 */
#include "app/language/LocalizationBundleLoader.h"

#include "app/delivery/PADManager.h"
#include "engine/application/Platform.h"
#include "engine/data/Preferences.h"
#include "heroes/CatTypeDatabase.h"

#include <algorithm>

LISTED(LocalizationBundleLoader)

namespace {
// A language with a bundle of its own, and what desktops call it.
struct Translation {
	Languages language;
	std::string_view bundle, code;
};
// Searched by code for the system's language and by language for the bundle's name; what has no
// row ends up with English both times. For example "de" gives GER and then "loc_ger", while "sv"
// gives ENG and then "loc_eng".
constexpr Translation translations[] = {
    {Languages::RUS, "loc_rus", "ru"},   {Languages::GER, "loc_ger", "de"}, {Languages::FRA, "loc_fra", "fr"},
    {Languages::SPA, "loc_spa", "es"},   {Languages::POL, "loc_pol", "pl"}, {Languages::ITA, "loc_ita", "it"},
    {Languages::BRPT, "loc_brpt", "pt"},
};
} // namespace

Languages LocalizationBundleLoader::GetLang() {
	const Preferences& preferences = Preferences::instance();
	if (preferences.number("LanguageChosen") > 0) return static_cast<Languages>(preferences.number("Language"));
	return CheckSystemLang();
}

Languages LocalizationBundleLoader::CheckSystemLang() {
	const auto known = std::ranges::find(translations, Platform::language(), &Translation::code);
	return known == std::end(translations) ? Languages::ENG : known->language;
}

std::string LocalizationBundleLoader::GetLocBundleName(Languages language) {
	const auto own = std::ranges::find(translations, language, &Translation::language);
	return std::string(own == std::end(translations) ? "loc_eng" : own->bundle);
}

void LocalizationBundleLoader::LoadLangBundle(Languages language, Action<> callback) {
	Log::debug("LocalizationBundleLoader LoadLocBundle ", language);
	// Makes PADManager::IsLoaded false until the new bundle has arrived or was given up.
	CatTypeDatabase::instance().LocBundle.hasArrived = false;
	const auto take = [language, callback](const Ref<Bundle>& bundle) {
		// If GER is confirmed and then FRA, the German bundle finds GetLang at FRA and is dropped
		// without its callback; the French one completes the change.
		if (language != GetLang()) return; // the player has chosen another one meanwhile
		CatTypeDatabase::instance().LocBundle.arrive(bundle);
		callback();
	};
	start(PADManager::instance().LoadPADAssetBundle(GetLocBundleName(language), take));
}

Task LocalizationBundleLoader::LoadAllSheetsCo() {
	// Read once, so that a change of language between two frames doesn't mix languages within one
	// pass.
	const Languages language = GetLang();
	using enum ReadXML::xmlSheet;
	for (const auto sheet : {Cutscene, Game, Resources, Cats, Quests, EventCutscene, Alchemy})
		co_await LoadSheet(language, sheet);
}

Task LocalizationBundleLoader::LoadSheet(Languages language, ReadXML::xmlSheet sheet) {
	const Ref<Bundle> bundle = CatTypeDatabase::instance().LocBundle.bundle;
	if (!bundle) {
		Log::error("Localization AssetBundle is not loaded!");
		co_return;
	}
	// Both names are looked up in the same bundle. A sheet found at once takes one frame; one for
	// which English must stand in takes two.
	for (const Languages tried : {language, Languages::ENG}) {
		co_await nextFrame();
		if (const auto file = Assets::findIn<TextFile>(bundle, ReadXML::GetLocFileName(tried, sheet))) {
			ReadXML::LoadOneXMLFile(*file);
			co_return;
		}
	}
	Log::error("Failed to load localization asset with ID: ", ReadXML::GetLocFileName(language, sheet));
}
