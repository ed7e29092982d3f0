/*
 * Joins the store, the calls and the listener, and settles when visitors are first answered. The
 * place is taken at once, but with a preparation the listener starts only after that has run on a
 * thread of its own.
 */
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
    : m_store(options.folder, options.clock), m_api(m_store, options.newcomers), m_prepare(options.prepare),
      m_listener(options.place, *this) {
	if (m_prepare) {
		m_thread = std::jthread([this] { prepareThenStart(); });
	} else {
		m_listener.start();
	}
}

// Visitors have been queueing, so they are answered even if the preparation fails.
void Server::prepareThenStart() {
	attempt("could not prepare its store", [this] { prepare(); });
	attempt("answers nobody", [this] { m_listener.start(); });
}

void Server::prepare() {
	// Calls come on several threads, and the preparation must not run twice at a time.
	const std::lock_guard lock(m_preparing);
	if (m_prepare) m_prepare(m_store);
}

std::string Server::accountOf(const Call& call) {
	prepare();
	return m_api.accountOf(call);
}
} // namespace server
