#pragma once

#include "server/Api.h"

#include <thread>

namespace server {
// A running server: it answers on threads of its own for as long as it lives.
class Server {
public:
	struct Options {
		std::filesystem::path folder;
		Listener::Place place;
		Api::Newcomers newcomers = Api::Newcomers::Welcome;
		Clock clock = systemTime;
		// Runs on a thread of its own before the first call is answered.
		std::function<void(Store&)> prepare;
	};

	// Doesn't wait for the disk. Raises an exception when the place can't be had.
	explicit Server(const Options& options);

	int port() const { return m_listener.port(); }
	Store& store() { return m_store; }

private:
	void prepareThenStart(const std::function<void(Store&)>& prepare);

	Store m_store;
	Api m_api;
	Listener m_listener;
	std::jthread m_thread;
};
} // namespace server
