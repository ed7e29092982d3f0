/*
 * Serves one visitor at a time on a loopback port: the thread accepts, reads until the request is
 * whole, and passes it to the answer function. The destructor shuts both sockets down to wake that
 * thread from any blocking call, then joins it.
 */
#include "tests/WebServer.h"

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <stdexcept>

namespace {
bool isWhole(const std::string& request) {
	const std::size_t end = request.find("\r\n\r\n"), length = request.find("Content-Length: ");
	if (end == std::string::npos) return false;
	// Without the header, length is npos and the blank line ends the request. With the blank line
	// at 60 and a length of 5, it is whole from 69 bytes on.
	return length > end || request.size() >= end + 4 + std::stoul(request.substr(length + 16));
}
} // namespace

WebServer::WebServer(Answer answer) : m_socket(socket(AF_INET, SOCK_STREAM, 0)), m_answer(std::move(answer)) {
	// The port is left at zero, so the system picks a free one and getsockname reads it back.
	sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
	socklen_t size = sizeof address;
	const auto place = reinterpret_cast<sockaddr*>(&address);
	if (bind(m_socket, place, size) != 0 || listen(m_socket, 8) != 0 || getsockname(m_socket, place, &size) != 0)
		throw std::runtime_error("cannot open a server");
	m_address = joined("http://127.0.0.1:", ntohs(address.sin_port));
	m_thread = std::thread([this] { serve(); });
}

WebServer::~WebServer() {
	{
		const std::lock_guard lock(m_mutex);
		m_isOver = true;
		shutdown(m_socket, SHUT_RDWR);
		shutdown(m_visitor, SHUT_RDWR); // who may have stopped reading what is being sent
	}
	m_thread.join();
	close(m_socket);
}

void WebServer::receive(int visitor) {
	const std::lock_guard lock(m_mutex);
	// Closed under the lock, so that the destructor cannot shut down a number that has since been
	// given to another file.
	if (m_visitor >= 0) close(m_visitor);
	m_visitor = visitor;
	// A visitor accepted just after the destructor took its turn would otherwise keep recv waiting
	// and the join with it.
	if (m_isOver) shutdown(m_visitor, SHUT_RDWR);
}

void WebServer::serve() {
	for (int visitor; (visitor = accept(m_socket, nullptr, nullptr)) >= 0; receive(-1)) {
		receive(visitor);
		std::string request;
		while (!isWhole(request)) {
			char bytes[4096];
			const ssize_t count = recv(visitor, bytes, sizeof bytes, 0);
			if (count <= 0) break;
			request.append(bytes, static_cast<std::size_t>(count));
		}
		m_answer(request, visitor);
	}
}

// MSG_NOSIGNAL makes a visitor who has hung up an error of the call, not a signal that ends the
// process.
void WebServer::say(int visitor, const std::string& text) { ::send(visitor, text.data(), text.size(), MSG_NOSIGNAL); }

void WebServer::answer(int visitor, const char* status, const std::string& body) {
	say(visitor,
	    joined("HTTP/1.1 ", status, "\r\nContent-Length: ", body.size(), "\r\nConnection: close\r\n\r\n", body));
}
