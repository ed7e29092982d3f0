#pragma once

#include "engine/assets/TextId.h"
#include "engine/interface/Label.h"

// Writes a text in the player's language on a label.
class LocalizeText : public Component {
public:
	// For all, after a change of language. A hidden label whose sheet has not arrived yet is written when it is first
	// shown.
	static void ReadAllAgain();
	// The player speaks another language now: for components that write texts of their own.
	static inline Event<> OnLanguageChanged;
	const TextId& text() const { return m_text; }

private:
	void created() override { Read(); }
	void Read();

	TextId m_text;
	std::string m_prefix, m_suffix;
	Ref<Label> m_label; // unless set, the label of its own object

	FIELDS(LocalizeText, m_text, m_prefix, m_suffix, m_label)
};
