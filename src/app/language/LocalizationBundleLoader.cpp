#include "app/language/LocalizationBundleLoader.h"

#include "app/delivery/PADManager.h"
#include "engine/application/Platform.h"
#include "engine/data/Preferences.h"
#include "heroes/CatTypeDatabase.h"

#include <algorithm>

LISTED(LocalizationBundleLoader)

namespace {
struct SystemLanguage {
	std::string_view code;
	Languages language;
};
constexpr SystemLanguage systemLanguages[] = {
    {"fr", Languages::FRA},  {"de", Languages::GER}, {"it", Languages::ITA}, {"pl", Languages::POL},
    {"pt", Languages::BRPT}, {"ru", Languages::RUS}, {"es", Languages::SPA},
};
} // namespace

Languages LocalizationBundleLoader::GetLang() {
	const Preferences& preferences = Preferences::instance();
	if (preferences.number("LanguageChosen") > 0) return static_cast<Languages>(preferences.number("Language"));
	return CheckSystemLang();
}

Languages LocalizationBundleLoader::CheckSystemLang() {
	const auto known = std::ranges::find(systemLanguages, Platform::language(), &SystemLanguage::code);
	return known == std::end(systemLanguages) ? Languages::ENG : known->language;
}

std::string LocalizationBundleLoader::GetLocBundleName(Languages language) {
	switch (language) {
	case Languages::RUS:
		return "loc_rus";
	case Languages::GER:
		return "loc_ger";
	case Languages::FRA:
		return "loc_fra";
	case Languages::SPA:
		return "loc_spa";
	case Languages::BRPT:
		return "loc_brpt";
	case Languages::POL:
		return "loc_pol";
	case Languages::ITA:
		return "loc_ita";
	default:
		return "loc_eng";
	}
}

void LocalizationBundleLoader::LoadLangBundle(Languages language, Action<> callback) {
	Log::debug("LocalizationBundleLoader LoadLocBundle ", language);
	CatTypeDatabase::instance().LocBundle.hasArrived = false;
	const auto take = [language, callback](const Ref<Bundle>& bundle) {
		if (language != GetLang()) return; // the player has chosen another one meanwhile
		CatTypeDatabase::instance().LocBundle.arrive(bundle);
		callback();
	};
	start(PADManager::instance().LoadPADAssetBundle(GetLocBundleName(language), take));
}

Task LocalizationBundleLoader::LoadAllSheetsCo() {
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
	for (const Languages tried : {language, Languages::ENG}) {
		co_await nextFrame();
		if (const auto file = Assets::findIn<TextFile>(bundle, ReadXML::GetLocFileName(tried, sheet))) {
			ReadXML::LoadOneXMLFile(*file);
			co_return;
		}
	}
	Log::error("Failed to load localization asset with ID: ", ReadXML::GetLocFileName(language, sheet));
}
