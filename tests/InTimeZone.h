#pragma once

#include <cstdlib>
#include <ctime>
#include <optional>
#include <string>

// Holds the machine in a time zone with summer time.
class InTimeZone {
public:
	// From 2:00 on the last Sunday of March to 3:00 on the last Sunday of October.
	static constexpr const char* berlin = "CET-1CEST,M3.5.0,M10.5.0/3";
	// The same Sundays, but at midnight: the one in March begins at 1:00.
	static constexpr const char* beirut = "EET-2EEST,M3.5.0/0,M10.5.0/0";

	explicit InTimeZone(const char* zone) { enter(zone); }
	~InTimeZone() { enter(m_before ? m_before->c_str() : nullptr); }

private:
	static void enter(const char* zone) {
		zone ? setenv("TZ", zone, 1) : unsetenv("TZ");
		tzset();
	}
	std::optional<std::string> m_before = getenv("TZ") ? std::optional<std::string>(getenv("TZ")) : std::nullopt;
};
