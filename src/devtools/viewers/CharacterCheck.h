#pragma once

#include "engine/interface/Label.h"

// Tells, once, which characters one file uses that another doesn't list: what a translation would need of the fonts.
class CharacterCheck : public Component {
public:
	// Four lines: how many characters the text uses, and which; then the same with those to ignore left blank.
	static std::vector<std::string> report(std::string_view text, std::string_view ignored);

private:
	void started() override;

	std::string m_folder; // of both files; a relative one is taken from where the game was started
	std::string textfile, ignorefile;
	Ref<Label> m_result; // the log has it too

	FIELDS(CharacterCheck, m_folder, textfile, ignorefile, m_result)
};
