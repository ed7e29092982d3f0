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
		// Runs before each call, which fails with it, as on a full disk. The first time it has a thread of its own.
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
	const std::function<void(Store&)> m_prepare;
	Listener m_listener;
	std::jthread m_thread;
};
} // namespace server
