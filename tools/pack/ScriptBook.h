#pragma once

#include "pack/HeroBook.h"

// Turns dialogs as authors write them, a line a step, into scripts and the English texts that these name.
// content/dialogs/README.md has the format.
class ScriptBook {
public:
	// What the words of a step mean, besides speakers and expressions; and who can speak.
	ScriptBook(const Source& words, const Source& cast) : m_words(words), m_cast(cast) {}

	void read(const Source& file);

	const std::vector<HeroBook::Record>& records() const { return m_records; }
	struct Text {
		std::string sheet, id;
		Source words;
	};
	const std::vector<Text>& texts() const { return m_texts; }

private:
	// Who stands where while a dialog is read, so that authors need not say it.
	class Stage {
	public:
		void place(YAML::Node step);

	private:
		std::map<std::string, std::string> m_speakers; // by their places
		std::string m_last = "SLowerRight";
	};

	YAML::Node readSteps(const std::string& sheet, const std::string& dialog, const Source& steps);
	YAML::Node fieldsOf(const Source& words) const;

	Source m_words, m_cast;
	std::vector<HeroBook::Record> m_records;
	std::vector<Text> m_texts;
};
