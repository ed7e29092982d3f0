/*
 * Lets the player mark a language and then confirm it. SelectLang changes only m_selectedLang and
 * the highlight; chooseLanguage saves the choice and loads its texts, and the screen is rewritten
 * once the bundle has arrived.
 */
#include "frame/texts/ChooseLanguage.h"

#include "engine/data/Preferences.h"
#include "engine/scene/World.h"
#include "frame/texts/LocalizationBundleLoader.h"
#include "frame/texts/LocalizeText.h"

LISTED(ChooseLanguage)

namespace {
constexpr std::string_view languageNames[] = {
    "English", "Русский", "Deutsch",  "Français", "Español", "Português(BR)", "Polski",
    "繁",      "简",      "Italiano", "Svenska",  "Suomi",   "日本語",
};

// The enum's value is the index, so languageNames must keep the order of Languages.
std::string nameOf(Languages language) { return std::string(languageNames[static_cast<std::size_t>(language)]); }
} // namespace

// From the first start on the language stays, whatever the desktop speaks later.
void ChooseLanguage::created() {
	m_selectedLang = LocalizationBundleLoader::GetLang();
	saveLang();
	for (const Ref<Object>& flag : m_flags->children()) {
		// Each child of m_flags must bear the name of a Languages value, as the result is used
		// without a test.
		const Languages language = *enumValue<Languages>(flag->name());
		flag->setActive(ReadXML::speaks(language));
		flag->findBelow<Label>()->setText(nameOf(language));
	}
	showSelected();
	nameCurrent();
}

void ChooseLanguage::Show() {
	// Forgets a flag that was marked earlier but never confirmed.
	m_selectedLang = LocalizationBundleLoader::GetLang();
	showSelected();
	HallPopup::Show();
}

void ChooseLanguage::SelectLang(Languages language) {
	m_selectedLang = language;
	showSelected();
}

void ChooseLanguage::chooseLanguage() {
	ReadXML::LoadSplashscreenLocalization(m_selectedLang);
	saveLang();
	// Runs when the bundle is loaded; until then the menu stays open and the other texts stay as
	// they are.
	const auto goOn = [this] {
		Log::debug("LoadBundleAssetCallback ", m_selectedLang);
		UpdateVisuals();
		Hide();
	};
	LocalizationBundleLoader::instance().LoadLangBundle(m_selectedLang, {this, goOn});
}

void ChooseLanguage::UpdateVisuals() {
	for (const Ref<LocalizeText>& text : World::findAll<LocalizeText>()) text->Read();
	OnTextsChanged();
	showSelected();
	nameCurrent();
}

void ChooseLanguage::showSelected() {
	m_highlight->setParent(m_flags->find(enumText(shownLang())));
	m_highlight->setFirstSibling();
}

void ChooseLanguage::nameCurrent() {
	if (m_openMenuText) m_openMenuText->setText(nameOf(shownLang()));
}

// What nobody has translated yet is spoken in English.
Languages ChooseLanguage::shownLang() const {
	// Only what is shown falls back. m_selectedLang keeps the player's choice, and saveLang stores
	// that.
	return ReadXML::speaks(m_selectedLang) ? m_selectedLang : Languages::ENG;
}

void ChooseLanguage::saveLang() const {
	// Stored as a number, which DisableIncorrectLangObjects compares too, so renumbering Languages
	// would change the meaning of saved choices.
	Preferences::instance().set("Language", static_cast<int>(m_selectedLang));
	Preferences::instance().set("LanguageChosen", 1);
}
