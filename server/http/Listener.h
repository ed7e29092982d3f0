#pragma once

#include "server/http/Call.h"
#include "server/http/Patience.h"
#include "server/http/Seats.h"

#include <filesystem>
#include <memory>

struct MHD_Daemon;

namespace server {
// Takes calls over HTTP or HTTPS, one a connection, and has them answered on threads of its own. Whoever connects and
// then keeps silent takes up no thread, only one of the connections that a sender may have.
class Listener {
public:
	struct Place {
		std::string host = "127.0.0.1";
		int port = 0; // 0 for any that is free
		// Both in PEM form. Without them it speaks plain HTTP, and only on the loopback address.
		std::filesystem::path certificate, key;
		unsigned threads = 64;
		std::chrono::seconds patience{10}; // with those who are silent or slow
	};
	// Either may raise a Refusal. The first is asked before the body is read.
	struct Service {
		virtual ~Service() = default;
		virtual std::size_t largestBody(const Call& call) = 0;
		virtual Reply answer(const Call& call) = 0;
	};

	// Visitors queue from here on. Raises an exception when the place can't be had.
	Listener(const Place& place, Service& service);
	~Listener() { stop(); }

	int port() const;
	// Answers from now on, those who queued first. Raises an exception when the certificate can't be used.
	void start();
	// Waits for the calls that are being answered. From then on visitors are turned away.
	void stop();

private:
	struct Callbacks;

	const Place m_place;
	Service& m_service;
	Seats m_seats;
	Patience m_patience;
	int m_socket = -1;
	MHD_Daemon* m_daemon = nullptr;
};
} // namespace server
