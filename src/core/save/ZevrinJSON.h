#pragma once

#include <optional>
#include <string>

// Helpers for texts that players type and for documents that are damaged. Lines are counted from 0.
class ZevrinJSON {
public:
	// Whether a name or a quote can be saved and read again as it is. Blanks of other widths become plain ones.
	static bool ValidateInputString(std::string& text);

	// Nothing when there are fewer lines.
	static std::optional<std::string> GetLineFromString(const std::string& text, int line);
	// Empties that line. Where others read the same, they stay.
	static std::string RemoveLineFromString(std::string text, int line);
};
