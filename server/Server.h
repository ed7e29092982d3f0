#pragma once

#include "server/Api.h"

#include <thread>

namespace server {
// A running server: it answers on threads of its own for as long as it lives.
class Server : Listener::Service {
public:
	struct Options {
		std::filesystem::path folder;
		Listener::Place place;
		Api::Newcomers newcomers = Api::Newcomers::Welcome;
		Clock clock = systemTime;
		// Runs on a thread of its own before the first call is answered. What fails, as on a full disk, is tried again
		// for each later call, which fails with it.
		std::function<void(Store&)> prepare;
	};

	// Doesn't wait for the disk. Raises an exception when the place can't be had.
	explicit Server(const Options& options);

	int port() const { return m_listener.port(); }
	Store& store() { return m_store; }

private:
	void prepareThenStart();
	void prepare();
	std::size_t largestBody(const Call& call) override { return m_api.largestBody(call); }
	std::string accountOf(const Call& call) override;
	bool isLaborious(const Call& call) override { return m_api.isLaborious(call); }
	Reply answer(const Call& call) override { return m_api.answer(call); }

	Store m_store;
	Api m_api;
	std::mutex m_preparing;
	std::function<void(Store&)> m_prepare; // empty when that is done
	Listener m_listener;
	std::jthread m_thread;
};
} // namespace server
