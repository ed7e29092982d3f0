#include "engine/application/Platform.h"

#include "engine/base/Log.h"
#include "engine/base/TimeZone.h"
#include "engine/draw/Screen.h"
#include "engine/draw/WindowCall.h"

#include <SDL.h>
#include <algorithm>
#include <csignal>
#include <cstdlib>
#include <cstring>
#include <fstream>
#include <iomanip>
#include <mutex>
#include <pthread.h>
#include <spawn.h>
#include <sstream>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

namespace {
// Addresses may come from other players. No proper one holds blanks, quotes or control characters.
bool isWebAddress(std::string_view address) {
	return (address.starts_with("https://") || address.starts_with("http://")) &&
	       std::ranges::all_of(address, [](unsigned char c) { return c > ' ' && c != 127 && c != '"' && c != '\''; });
}

enum class Answer { Pressed, Closed, NotShown };

// A dialog is drawn by a process of its own.
thread_local bool s_isAsking = false;
void prepareDialog() {
	if (!s_isAsking) return;
	setenv("LC_ALL", "C.UTF-8", 1);   // it knows the letters of its locale only, and this one has them all
	prctl(PR_SET_PDEATHSIG, SIGKILL); // it shares all that the game has open, also the lock of the data folder
}
[[maybe_unused]] const int s_preparing = pthread_atfork(nullptr, nullptr, prepareDialog);

Answer ask(const std::string& text, const std::string& button, const std::string& other = "") {
	const SDL_MessageBoxButtonData buttons[] = {{SDL_MESSAGEBOX_BUTTON_RETURNKEY_DEFAULT, 1, button.c_str()},
	                                            {SDL_MESSAGEBOX_BUTTON_ESCAPEKEY_DEFAULT, 0, other.c_str()}};
	const char* const title = SDL_GetHint(SDL_HINT_APP_NAME);
	SDL_Window* const game = Screen::current() ? Screen::current()->window() : nullptr; // it stays in front of that
	const SDL_MessageBoxData dialog{
	    SDL_MESSAGEBOX_INFORMATION, game, title ? title : "", text.c_str(), other.empty() ? 1 : 2, buttons, nullptr};
	int pressed = 0;
	s_isAsking = true;
	const bool isShown = SDL_ShowMessageBox(&dialog, &pressed) == 0;
	s_isAsking = false;
	if (isShown) return pressed == 1 ? Answer::Pressed : Answer::Closed;
	Log::error("cannot show a dialog: ", SDL_GetError());
	return Answer::NotShown;
}

// Of the environment; empty when it isn't set.
std::string variable(const char* name) {
	const char* value = std::getenv(name);
	return value ? value : "";
}

// The player's locale, such as "de_AT.UTF-8".
std::string locale() {
	for (const char* name : {"LC_ALL", "LC_MESSAGES"})
		if (const std::string value = variable(name); !value.empty()) return value;
	return variable("LANG");
}

// The environment without what is meant for the game alone: libraries that its launcher loads into it, and its zone.
std::vector<char*> environmentOfOthers() {
	static const std::string ownZone = joined("TZ=", desktopTimeZone);
	std::vector<char*> others;
	for (char** entry = environ; *entry; ++entry)
		if (!std::string_view(*entry).starts_with("LD_PRELOAD=") && *entry != ownZone) others.push_back(*entry);
	others.push_back(nullptr);
	return others;
}

// The rest of the first line that begins so.
std::string lineAfter(const char* file, std::string_view beginning) {
	std::ifstream lines(file);
	for (std::string line; std::getline(lines, line);)
		if (line.starts_with(beginning)) return line.substr(beginning.size());
	return "";
}
} // namespace

void Platform::setName(const char* name) { SDL_SetHint(SDL_HINT_APP_NAME, name); }

bool Platform::hasDesktop() {
	if (const char* driver = SDL_GetCurrentVideoDriver())
		return driver != std::string_view("offscreen") && driver != std::string_view("dummy");
	return std::getenv("DISPLAY") || std::getenv("WAYLAND_DISPLAY");
}

bool Platform::openAddress(const std::string& address) {
	if (!isWebAddress(address)) {
		Log::error("not a web address: ", address);
		return false;
	}
	Log::info("opening ", address);
	return hasDesktop() && launch("xdg-open", address);
}

bool Platform::openFile(const std::filesystem::path& file) {
	// From the root, so that no name can pass for an option or an address.
	const std::string path = std::filesystem::absolute(file);
	Log::info("opening ", path);
	return hasDesktop() && launch("xdg-open", path);
}

bool Platform::launch(const std::string& program, const std::string& argument) {
	const char* const arguments[] = {program.c_str(), argument.c_str(), nullptr};
	posix_spawn_file_actions_t actions;
	posix_spawn_file_actions_init(&actions);
	posix_spawn_file_actions_addclosefrom_np(&actions, STDERR_FILENO + 1); // it may outlive the game
	pid_t child = 0;
	const int error = posix_spawnp(&child, arguments[0], &actions, nullptr, const_cast<char**>(arguments),
	                               environmentOfOthers().data());
	posix_spawn_file_actions_destroy(&actions);
	if (error != 0) {
		Log::warning("cannot start ", program, ": ", std::strerror(error));
		return false;
	}
	std::thread([child] { waitpid(child, nullptr, 0); }).detach();
	return true;
}

void Platform::returnToGame(const std::string& token) {
	if (Screen::current()) WindowCall::bringToFront(Screen::current()->window(), token);
}

// Desktops list the folder in a line such as XDG_PICTURES_DIR="$HOME/Bilder".
std::filesystem::path Platform::picturesFolder() {
	const std::string home = variable("HOME"), settings = variable("XDG_CONFIG_HOME");
	const std::string list = (settings.empty() ? home + "/.config" : settings) + "/user-dirs.dirs";
	std::string folder;
	std::istringstream(lineAfter(list.c_str(), "XDG_PICTURES_DIR=")) >> std::quoted(folder);
	if (folder.starts_with("$HOME")) folder.replace(0, std::strlen("$HOME"), home);
	return folder.starts_with('/') ? folder : home + "/Pictures";
}

std::string Platform::clipboard() {
	char* const text = SDL_GetClipboardText();
	std::string copy = text ? text : "";
	SDL_free(text);
	return copy;
}

void Platform::setClipboard(const std::string& text) {
	if (SDL_SetClipboardText(text.c_str()) != 0) Log::error("cannot use the clipboard: ", SDL_GetError());
}

void Platform::showDialog(const std::string& text, const std::string& button, bool dismissable,
                          std::function<void()> pressed) {
	Log::warning("to the player: ", text);
	if (!hasDesktop()) return;
	std::thread([=] {
		static std::mutex oneAtATime;
		const std::lock_guard lock(oneAtATime);
		Answer answer = ask(text, button);
		while (answer == Answer::Closed && !dismissable) answer = ask(text, button);
		if (answer == Answer::Pressed && pressed) pressed();
	}).detach();
}

bool Platform::showDialogAndWait(const std::string& text, const std::string& button, const std::string& other) {
	Log::warning("to the player: ", text);
	return hasDesktop() && ask(text, button, other) == Answer::Pressed;
}

std::string Platform::language() {
	const std::string name = locale();
	const std::string language = name.substr(0, name.find_first_of("_.@"));
	return language == "C" || language == "POSIX" ? "" : language;
}

std::string Platform::region() {
	const std::string name = locale();
	const std::size_t mark = name.find('_');
	return mark == std::string::npos ? "" : name.substr(mark + 1, name.find_first_of(".@", mark) - mark - 1);
}

std::string Platform::systemName() {
	std::string name = lineAfter("/etc/os-release", "PRETTY_NAME=");
	std::erase(name, '"');
	return name.empty() ? SDL_GetPlatform() : name;
}

std::string Platform::deviceName() { return lineAfter("/sys/class/dmi/id/product_name", ""); }
