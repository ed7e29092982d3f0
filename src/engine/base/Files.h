#pragma once

#include <filesystem>
#include <functional>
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

	// The whole file, or none when there is no such file. A link that leads to a missing folder is no such case: the
	// drive may only not be there.
	static std::optional<std::string> read(const std::filesystem::path& path);
	// Tells a file from any other, and from itself before it was written to.
	struct Identity {
		std::string written; // with the time of the last write, which a tool may set back
		std::string changed; // the time of the last change, be it one of names, which nobody can set back
		bool operator==(const Identity&) const = default;
	};
	static Identity identity(const std::filesystem::path& path);

	enum class Access { Everyone, OwnerOnly };
	struct Way {
		Access access = Access::Everyone;
		// Not waiting for the disk is quicker; a power cut soon after may then take the old file and the new one.
		bool waits = true;
		// The last chance to keep the old file. What this raises leaves it where it is.
		std::function<void()> beforeReplacing = {};
	};
	// Replaces the whole file, in a folder made when it is missing, and returns once it is safe on the disk. Whatever
	// happens meanwhile, a full disk, a killed program or a power cut, leaves either the old file or the new one. A
	// link stays one: what it leads to is replaced. Returns the new file's identity, though another may have taken its
	// place already.
	static Identity write(const std::filesystem::path& path, std::string_view contents, const Way& way);
	static void write(const std::filesystem::path& path, std::string_view contents) { write(path, contents, Way()); }
	// Returns once a file that somebody else has written, or an earlier run, is safe on the disk.
	static void sync(const std::filesystem::path& path);
	// Keeps a file that is about to be replaced under another name, too. What has that name is replaced in one step.
	static void keepAs(const std::filesystem::path& path, const std::filesystem::path& name);
	// What a link leads to, also through other links, whether it exists or not.
	static std::filesystem::path target(std::filesystem::path path);
};
