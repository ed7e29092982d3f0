#pragma once

#include <cstdlib>
#include <filesystem>
#include <pwd.h>
#include <unistd.h>

// Where the user's own files are, also for a program that was started without HOME, as services often are.
inline std::filesystem::path homeFolder() {
	if (const char* home = std::getenv("HOME"); home && *home) return home;
	const passwd* user = getpwuid(getuid());
	return user ? user->pw_dir : "/";
}
