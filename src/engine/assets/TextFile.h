#pragma once

#include "engine/assets/Asset.h"

// A text that the game reads as it stands, such as a sheet of one language.
class TextFile : public Asset {
public:
	const std::string& text() const { return m_text; }

	void read(std::string_view content) override { m_text = content; }

private:
	std::string m_text;

	FIELDS(TextFile)
};
