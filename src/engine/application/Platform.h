#pragma once

#include <filesystem>
#include <functional>
#include <string>

// The desktop that the game runs on. Where there is none, what would open a window only goes to the log.
class Platform {
public:
	// What the desktop calls the game, in the titles of dialogs and beside its volume. To be said before either is
	// seen.
	static void setName(const char* name);
	// Whether the player sees the game in a window.
	static bool hasDesktop();
	// Shows a web page in the player's browser. Anything but an http or https address is refused.
	static bool openAddress(const std::string& address);
	// Shows a file with the program that the player's desktop has for its kind.
	static bool openFile(const std::filesystem::path& file);
	// Starts a program that goes on by itself. No shell reads the argument.
	static bool launch(const std::string& program, const std::string& argument);
	// Brings the game's window back to a player who asks for it elsewhere on the desktop. Newer desktops give a token
	// along with the wish, and want to see it again.
	static void returnToGame(const std::string& token);
	// Where the player keeps their pictures, under the name that the desktop gave that folder. It may not exist yet.
	static std::filesystem::path picturesFolder();

	static std::string clipboard();
	static void setClipboard(const std::string& text);

	// Shows a message with one button in a window of its own, while the game runs on. A dialog that isn't dismissable
	// goes away by its button only. The answer to the button runs on another thread.
	static void showDialog(const std::string& text, const std::string& button, bool dismissable,
	                       std::function<void()> pressed = {});
	// The same for a game that isn't running: returns when the dialog has gone, and whether by its button. There may be
	// another one beside it.
	static bool showDialogAndWait(const std::string& text, const std::string& button, const std::string& other = "");

	// Two small letters, such as "de", and two capitals, such as "AT"; either may be empty when the player's system
	// doesn't say.
	static std::string language();
	static std::string region();
	// Names for support requests, such as "Debian GNU/Linux 12 (bookworm)".
	static std::string systemName();
	static std::string deviceName();
};
