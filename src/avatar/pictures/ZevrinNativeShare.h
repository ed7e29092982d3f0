#pragma once

#include <filesystem>
#include <string>

// Sharing on a desktop: the picture opens in the desktop's own program, and its words wait on the clipboard.
class ZevrinNativeShare {
public:
	static void Share(const std::string& shareText, const std::filesystem::path& imagePath);
	// Where others can get the game. Empty unless it is set.
	static const std::string& storeLink();
	static std::string withLink(const std::string& text, const std::string& link);
};
