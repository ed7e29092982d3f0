#include "server/Server.h"

#include <iostream>

namespace server {
Server::Server(const Options& options)
    : m_store(options.folder, options.clock), m_api(m_store, options.newcomers), m_listener(options.place, m_api) {
	if (options.prepare) {
		m_thread = std::jthread([this, prepare = options.prepare] { prepareThenStart(prepare); });
	} else {
		m_listener.start();
	}
}

void Server::prepareThenStart(const std::function<void(Store&)>& prepare) {
	try {
		prepare(m_store);
	} catch (const std::exception& error) {
		std::cerr << std::string("error: the server could not prepare its store: ") + error.what() + '\n';
	}
	try {
		m_listener.start();
	} catch (const std::exception& error) {
		std::cerr << std::string("error: the server answers nobody: ") + error.what() + '\n';
	}
}
} // namespace server
