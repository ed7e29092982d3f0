#pragma once

#include <map>
#include <string>

namespace server {
// What a visitor asks.
struct Call {
	// Empty where there is none. Headers are named in small letters.
	std::string header(const std::string& name) const { return valueOf(headers, name); }
	std::string field(const std::string& name) const { return valueOf(fields, name); }

	std::string method, path, body;
	std::string sender;  // the address that it came from; of IPv6, only the network
	std::string account; // whose token it carries; empty where it needs none
	std::map<std::string, std::string> headers;
	std::map<std::string, std::string> fields; // of a form

private:
	static std::string valueOf(const std::map<std::string, std::string>& values, const std::string& name) {
		const auto found = values.find(name);
		return found == values.end() ? "" : found->second;
	}
};

// What the visitor is answered.
struct Reply {
	std::string body;
	const char* type = "application/json";
	int status = 200;
};
} // namespace server
