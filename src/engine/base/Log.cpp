#include "engine/base/Log.h"

#include <cstdio>
#include <utility>

namespace {
LogLevel s_lowest = LogLevel::Debug;
Log::Listener s_listener;
} // namespace

void Log::setLevel(LogLevel lowest) { s_lowest = lowest; }

LogLevel Log::level() { return s_lowest; }

Log::Listener Log::setListener(Listener listener) { return std::exchange(s_listener, std::move(listener)); }

void Log::write(LogLevel level, const std::string& text) {
	static constexpr const char* marks[] = {"debug", "info", "warning", "error"};
	std::fprintf(stderr, "%s: %s\n", marks[static_cast<int>(level)], text.c_str());
	if (s_listener) s_listener(level, text);
}
