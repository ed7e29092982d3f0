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
} // namespace

// From the first start on the language stays, whatever the desktop speaks later.
void ChooseLanguage::created() {
	m_selectedLang = LocalizationBundleLoader::GetLang();
	saveLang();
	Hide();
}

void ChooseLanguage::Show() {
	m_selectedLang = LocalizationBundleLoader::GetLang();
	m_parent->setActive(true);
	showSelected();
}

void ChooseLanguage::Hide() { m_parent->setActive(false); }

void ChooseLanguage::SelectLang(Languages language) {
	m_selectedLang = language;
	showSelected();
}

void ChooseLanguage::chooseLanguage() {
	ReadXML::LoadSplashscreenLocalization(m_selectedLang);
	saveLang();
	LocalizationBundleLoader::instance().LoadLangBundle(m_selectedLang, {this, [this] {
		                                                                     UpdateVisuals();
		                                                                     Hide();
	                                                                     }});
}

void ChooseLanguage::UpdateVisuals() {
	for (const Ref<LocalizeText>& text : World::findAll<LocalizeText>()) text->Read();
	OnTextsChanged();
	showSelected();
}

void ChooseLanguage::showSelected() {
	if (const Ref<Object> flag = m_flags->find(enumText(m_selectedLang))) m_highlight->setParent(flag);
	const auto index = static_cast<std::size_t>(m_selectedLang);
	if (m_openMenuText && index < std::size(languageNames)) m_openMenuText->setText(std::string(languageNames[index]));
}

void ChooseLanguage::saveLang() const {
	Preferences::instance().set("Language", static_cast<int>(m_selectedLang));
	Preferences::instance().set("LanguageChosen", 1);
}
