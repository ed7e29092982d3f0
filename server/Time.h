#pragma once

#include <chrono>
#include <functional>

namespace server {
// The time since 1970 began in UTC.
using Time = std::chrono::milliseconds;
// Says the time. A test brings its own.
using Clock = std::function<Time()>;

inline Time systemTime() {
	return std::chrono::duration_cast<Time>(std::chrono::system_clock::now().time_since_epoch());
}
} // namespace server
