#pragma once

#include "core/texts/Languages.h"
#include "engine/interface/Label.h"

#include <map>
#include <optional>
#include <string>
#include <vector>

// Says what is on the screen in another language, without leaving the screen: it knows the English texts, and what they
// are in the others. So one screen, set up once, is seen in all of them.
class ScreenTranslator {
public:
	static const ScreenTranslator& instance();

	// All that the game speaks.
	const std::vector<Languages>& languages() const { return m_languages; }
	// Values that the text holds are kept. A text that is none of the game's stays as it is.
	std::string translated(const Label& label, Languages language) const;

private:
	using Texts = std::map<std::string, std::string>; // by sheet and id

	// A text with places for values, such as "{0} of {1}".
	struct Pattern {
		Pattern(std::string id, const std::string& text);
		// The values that a filled text holds; nothing where it is another text.
		std::optional<std::vector<std::string>> valuesIn(const std::string& shown) const;

		std::string id;
		std::vector<std::string> marks;
		std::vector<std::string> between; // before, between and after the marks
		std::size_t letters = 0;
	};

	ScreenTranslator();
	static Texts read(Languages language);
	std::string translated(const std::string& shown, Languages language) const;
	std::optional<std::string> whole(const std::string& shown, const Texts& texts) const;
	std::optional<std::string> timeSpan(const std::string& shown, const Texts& texts) const;

	std::vector<Languages> m_languages;
	std::map<Languages, Texts> m_texts;
	std::multimap<std::string, std::string> m_ids; // by the English text
	std::vector<Pattern> m_patterns;               // what says most comes first
};

// Shows the whole screen in another language for as long as it lives.
class InLanguage {
public:
	explicit InLanguage(Languages language);
	~InLanguage();

private:
	std::vector<std::pair<Ref<Label>, std::string>> m_before;
};
