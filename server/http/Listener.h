#pragma once

#include "server/http/Call.h"
#include "server/http/Patience.h"
#include "server/http/Seats.h"
#include "server/http/Workers.h"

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

		// "127.0.0.1:8470" or "[::1]:8470"
		std::string withPort(int port) const;
	};
	// Each may raise a Refusal.
	struct Service {
		virtual ~Service() = default;
		// Asked when the head has come. No memory is spent on the body of a call that is refused.
		virtual std::size_t largestBody(const Call& call) = 0;
		virtual std::string accountOf(const Call& call) = 0;
		// Whether the answer takes so much work that only a few may be made at once.
		virtual bool isLaborious(const Call& call) = 0;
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
	struct Visit;

	const Place m_place;
	Service& m_service;
	Seats m_seats;
	Patience m_patience;
	Workers m_workers;
	int m_socket = -1;
	MHD_Daemon* m_daemon = nullptr;
};
} // namespace server
