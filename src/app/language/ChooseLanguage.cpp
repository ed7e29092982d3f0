/*
 * Lets the player mark a language and then confirm it. SelectLang only stores the mark and moves
 * the highlight; chooseLanguage writes the choice to the preferences through speak and then loads
 * the bundle. That order matters, because LoadLangBundle drops a bundle whose language isn't the
 * one that GetLang reads from the preferences.
 */
#include "app/language/ChooseLanguage.h"

#include "app/language/LocalizationBundleLoader.h"
#include "engine/data/Preferences.h"
#include "engine/interface/Label.h"
#include "frame/texts/LocalizeText.h"

#include <array>

LISTED(ChooseLanguage)

namespace {
// In the order of Languages, each in its own language.
constexpr auto languageNames = std::to_array<std::string_view>({
    "English",
    "Русский",
    "Deutsch",
    "Français",
    "Español",
    "Português(BR)",
    "Polski",
    "繁",
    "简",
    "Italiano",
    "Svenska",
    "Suomi",
    "日本語",
});

// A language beyond the end of the list makes at() throw, so a new one needs its name here at the
// same position.
std::string nameOf(Languages language) { return std::string(languageNames.at(static_cast<std::size_t>(language))); }

// What nobody has translated yet is spoken in English.
Languages spokenFor(Languages language) { return ReadXML::speaks(language) ? language : Languages::ENG; }
} // namespace

void ChooseLanguage::created() {
	for (const Ref<Object>& flag : m_flags->children()) {
		// The result is used unchecked, so each child of m_flags must bear the name of a Languages
		// value.
		const Languages language = *enumValue<Languages>(flag->name());
		flag->setActive(ReadXML::speaks(language));
		flag->findBelow<Label>()->setText(nameOf(language));
	}
}

void ChooseLanguage::Show() {
	Window::Show();
	SelectLang(LocalizationBundleLoader::GetLang());
}

void ChooseLanguage::SelectLang(Languages language) {
	m_selectedLang = language;
	// For an untranslated language the highlight goes to the English flag, while m_selectedLang
	// keeps the language itself.
	m_highlight->setParent(m_flags->find(enumText(spokenFor(language))));
	m_highlight->setFirstSibling();
}

void ChooseLanguage::chooseLanguage() {
	speak(m_selectedLang);
	// Runs even if the bundle can't be had, so the window closes then too.
	const auto goOn = [this] {
		Log::info("LoadBundleAssetCallback ", LocalizationBundleLoader::GetLang());
		UpdateVisuals();
		Hide();
	};
	LocalizationBundleLoader::instance().LoadLangBundle(m_selectedLang, {this, goOn});
}

void ChooseLanguage::speak(Languages language) {
	ReadXML::LoadSplashscreenLocalization(language);
	// Stored as a number, so reordering Languages would change what players have chosen.
	Preferences::instance().set("Language", static_cast<int>(language));
	Preferences::instance().set("LanguageChosen", 1);
	Preferences::instance().keep();
}

std::string ChooseLanguage::currentName() { return nameOf(spokenFor(LocalizationBundleLoader::GetLang())); }

void ChooseLanguage::UpdateVisuals() {
	LocalizeText::ReadAllAgain();
	LocalizeText::OnLanguageChanged();
}
