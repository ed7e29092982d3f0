#pragma once

#include <optional>
#include <string>

// A repair that support has prepared behind a code, whose ending says its kind.
class SupportCase {
public:
	enum class Kind { Time, Redeem, Save, PassReset };

	// Only letters, digits and underscores of what was typed.
	static std::string codeIn(std::string typed);
	static std::optional<Kind> kindOf(const std::string& code);

	// Carries it out and saves. False, with nothing changed, for a text that doesn't fit its kind.
	static bool apply(Kind kind, const std::string& text);

private:
	static void resetTime();
	static bool redeemFromTextFile(const std::string& text);
	static bool resetEventPass(const std::string& text);
};
