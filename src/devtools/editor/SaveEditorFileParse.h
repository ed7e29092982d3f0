#pragma once

#include "engine/scene/Component.h"

// Takes the levels of a table from a text such as "guild level,12;calendar day,4", as if each had been typed.
class SaveEditorFileParse : public Component {
public:
	// A key without a number after it is told of and passed over.
	void ParseFromSaveFile(std::string text);
	// For a table of several lines, which no field can hold.
	void ParseFromClipboard();

private:
	struct Key {
		std::string key;   // in small letters
		std::string field; // its name on the page of levels

		FIELDS(Key, key, field)
	};

	std::vector<Key> m_saveFileKeys;

	FIELDS(SaveEditorFileParse, m_saveFileKeys)
	OPERATIONS(SaveEditorFileParse, ParseFromSaveFile, ParseFromClipboard)
};
