/*
 * Cleans each entry once and gives the same text to standard error and then to the listener; the
 * level isn't checked here, since the header's templates drop lines below it before joining their
 * parts.
 */
#include "engine/base/Log.h"

#include "engine/base/HomeFolder.h"

#include <cctype>
#include <cstdio>
#include <utility>

namespace {
LogLevel s_lowest = LogLevel::Debug;
Log::Listener s_listener;

// What a server or a saved game says may look like further entries, and the home folder is named after its user.
std::string asEntry(std::string_view text) {
	static const std::string home = homeFolder().native();
	constexpr std::size_t longest = 4000;
	std::string entry;
	for (const char sign : text.substr(0, longest)) {
		if (sign == '\n')
			entry += "\n  ";
		else
			entry += std::iscntrl(static_cast<unsigned char>(sign)) ? ' ' : sign;
	}
	// With a home of /home/me, /home/me/x becomes ~/x, but /home/me2 stays, as the slash must
	// match too.
	for (std::size_t at = 0; home.size() > 1 && (at = entry.find(home + '/', at)) != entry.npos;)
		entry.replace(at, home.size(), "~");
	return entry;
}
} // namespace

void Log::setLevel(LogLevel lowest) { s_lowest = lowest; }

LogLevel Log::level() { return s_lowest; }

Log::Listener Log::setListener(Listener listener) { return std::exchange(s_listener, std::move(listener)); }

void Log::write(LogLevel level, const std::string& text) {
	const std::string entry = asEntry(text);
	// Indexed by the level, so the order must follow LogLevel.
	static constexpr const char* marks[] = {"debug", "info", "warning", "error"};
	std::fprintf(stderr, "%s: %s\n", marks[static_cast<int>(level)], entry.c_str());
	if (s_listener) s_listener(level, entry);
}
