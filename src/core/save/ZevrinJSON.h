#pragma once

#include <optional>
#include <string>

// Helpers for texts that players type and for documents that are damaged. Lines are counted from 0.
class ZevrinJSON {
public:
	// Takes the blanks around a name or a quote away, and makes those that keep a line together plain ones. False when
	// nothing is left.
	static bool ValidateInputString(std::string& text);

	// Nothing when there are fewer lines.
	static std::optional<std::string> GetLineFromString(const std::string& text, int line);
	// Empties that line. Where others read the same, they stay.
	static std::string RemoveLineFromString(std::string text, int line);
};
