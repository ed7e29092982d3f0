#pragma once

#include "core/texts/Languages.h"
#include "frame/screens/Window.h"

// The menu in which the player picks a language by its flag.
class ChooseLanguage : public Window {
public:
	void Show() override;
	// Only marks the flag; nothing changes until it is confirmed.
	void SelectLang(Languages language);
	// Confirms the flag that is marked.
	void chooseLanguage();

	// Keeps a language as the player's, and takes the texts in it that the title needs before any bundle has arrived.
	static void speak(Languages language);
	// The name of the language that the player reads, in that language.
	static std::string currentName();
	// Has everything on the screen read its texts again, as when those of a language have arrived.
	static void UpdateVisuals();

private:
	void created() override;

	Ref<Object> m_flags; // holds one for each language, named as it is
	Ref<Object> m_highlight;
	Languages m_selectedLang = Languages::ENG;

	FIELDS(ChooseLanguage, m_flags, m_highlight)
	OPERATIONS(ChooseLanguage, SelectLang, chooseLanguage)
};
