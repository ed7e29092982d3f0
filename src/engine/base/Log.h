#pragma once

#include "engine/base/Text.h"

#include <functional>

enum class LogLevel { Debug, Info, Warning, Error, Silent };

// The program's log. Lines below the chosen level are dropped; the others go to standard error and to
// whoever listens.
class Log {
public:
	template<class... Parts> static void debug(const Parts&... parts) { line(LogLevel::Debug, parts...); }
	template<class... Parts> static void info(const Parts&... parts) { line(LogLevel::Info, parts...); }
	template<class... Parts> static void warning(const Parts&... parts) { line(LogLevel::Warning, parts...); }
	template<class... Parts> static void error(const Parts&... parts) { line(LogLevel::Error, parts...); }

	static void setLevel(LogLevel lowest);
	static LogLevel level();

	using Listener = std::function<void(LogLevel, std::string_view)>;
	// Hears every line that passes the level; an empty listener ends that. Returns the one before.
	static Listener setListener(Listener listener);

private:
	template<class... Parts> static void line(LogLevel level, const Parts&... parts) {
		if (level >= Log::level()) write(level, joined(parts...));
	}
	static void write(LogLevel level, const std::string& text);
};
