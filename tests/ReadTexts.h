#pragma once

#include "core/texts/ReadXML.h"

// Gives the game these sheets, as a file of texts holds them, in place of its own.
inline void readTexts(std::string_view sheets) {
	TextFile file;
	file.read(sheets);
	ReadXML::LoadOneXMLFile(file);
}
