#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

// The files that the game keeps on the player's machine. What fails raises std::system_error, which names the file
// and the reason.
class Files {
public:
	// The folder for all that the player owns. It may not exist yet: writing a file makes it.
	static std::filesystem::path dataFolder();
	// Sends all that is read and written from now on elsewhere.
	static void setDataFolder(std::filesystem::path folder);
	// Takes the data folder for this program alone, until it ends in whatever way. False when another one has it.
	static bool claimDataFolder();
	// Whose the data folder is, where that keeps this program out of it; otherwise empty.
	static std::string foreignOwner();

	// The whole file, or none when there is no such file.
	static std::optional<std::string> read(const std::filesystem::path& path);

	enum class Access { Everyone, OwnerOnly };
	struct Way {
		Access access = Access::Everyone;
		// Not waiting for the disk is quicker; a power cut soon after may then take the old file and the new one.
		bool waits = true;
		// Where the old file goes. Without a name for it, it is gone.
		std::filesystem::path former = {};
	};
	// Replaces the whole file, in a folder made when it is missing, and returns once it is safe on the disk. Whatever
	// happens meanwhile, a full disk, a killed program or a power cut, leaves either the old file or the new one.
	static void write(const std::filesystem::path& path, std::string_view contents) { write(path, contents, Way()); }
	static void write(const std::filesystem::path& path, std::string_view contents, const Way& way);
};
