#pragma once

#include "engine/interface/AuthoredEvent.h"
#include "engine/interface/Label.h"
#include "frame/popups/HallPopup.h"
#include "frame/texts/Languages.h"

// The menu in which the player picks a language by its flag.
class ChooseLanguage : public HallPopup {
public:
	using Languages = ::Languages;

	void Show() override;
	// Only marks the flag; nothing changes until it is confirmed.
	void SelectLang(Languages language);
	// Confirms the flag that is marked.
	void chooseLanguage();

	// Has everything on the screen read its texts again, as when those of a language have arrived.
	void UpdateVisuals();
	// For those who keep texts that no LocalizeText shows.
	AuthoredEvent<> OnTextsChanged;

private:
	void created() override;
	void showSelected();
	void nameCurrent();
	Languages shownLang() const;
	void saveLang() const;

	Ref<Object> m_flags; // one below m_flags for each language, named as it is
	Ref<Object> m_highlight;
	Ref<Label> m_openMenuText;
	Languages m_selectedLang = Languages::ENG;

	FIELDS(ChooseLanguage, OnTextsChanged, m_flags, m_highlight, m_openMenuText)
	OPERATIONS(ChooseLanguage, SelectLang, chooseLanguage, UpdateVisuals)
};
