#include "server/Server.h"

#include <iostream>

namespace server {
namespace {
void attempt(const char* failure, const std::function<void()>& step) {
	try {
		step();
	} catch (const std::exception& error) {
		std::cerr << std::string("error: the server ") + failure + ": " + error.what() + '\n';
	}
}
} // namespace

Server::Server(const Options& options)
    : m_store(options.folder, options.clock), m_api(m_store, options.newcomers), m_listener(options.place, m_api) {
	if (options.prepare) {
		m_thread = std::jthread([this, prepare = options.prepare] { prepareThenStart(prepare); });
	} else {
		m_listener.start();
	}
}

// Visitors have been queueing, so they are answered even if the preparation fails.
void Server::prepareThenStart(const std::function<void(Store&)>& prepare) {
	attempt("could not prepare its store", [&] { prepare(m_store); });
	attempt("answers nobody", [&] { m_listener.start(); });
}
} // namespace server
