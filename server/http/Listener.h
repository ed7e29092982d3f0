#pragma once

#include "server/http/Call.h"

#include <filesystem>
#include <functional>
#include <memory>

namespace server {
// Takes calls over HTTP or HTTPS, one a connection, and has them answered on threads of its own.
class Listener {
public:
	struct Place {
		std::string host = "127.0.0.1";
		int port = 0; // 0 for any that is free
		// Both in PEM form. Without them it speaks plain HTTP, and only on the loopback address.
		std::filesystem::path certificate, key;
		int threads = 64; // at least four: one sender gets a quarter of them
	};
	// Either may raise a Refusal. The first is asked before the body is read.
	struct Service {
		virtual ~Service() = default;
		virtual std::size_t largestBody(const Call& call) = 0;
		virtual Reply answer(const Call& call) = 0;
	};

	// Visitors queue from here on. Raises an exception when the place can't be had.
	Listener(const Place& place, Service& service);
	~Listener();

	int port() const;
	// Answers until another thread stops it.
	void run();
	void stop();

private:
	class Http;
	std::unique_ptr<Http> m_http;
};
} // namespace server
