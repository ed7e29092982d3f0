/*
 * Reads and writes one visitor's socket, with or without TLS, against a deadline. All waiting
 * happens in persist(), which repeats an operation that can't go on yet; greet(), receive() and
 * write() hand it theirs. The head of a request is read through a buffer of fixed size, and
 * readBody() first takes what that buffer holds beyond the head.
 */
#include "server/http/Connection.h"

#include <fcntl.h>
#include <poll.h>

namespace server {
namespace {
constexpr std::chrono::seconds patience{10};
constexpr std::size_t slowestBytesASecond = 20'000;
constexpr int millisecondsBetweenLooks = 50;

// At 20,000 bytes a second, a body of 50,000 bytes is worth 2.5 seconds, on top of the patience.
std::chrono::microseconds timeFor(std::size_t bytes) {
	return std::chrono::microseconds(bytes * 1'000'000 / slowestBytesASecond);
}

// Whoever has one IPv6 address has all of its network, so those count as one sender.
std::string senderAt(int socket) {
	sockaddr_in6 address{}; // large enough for either kind
	socklen_t length = sizeof address;
	auto* const general = reinterpret_cast<sockaddr*>(&address);
	if (getpeername(socket, general, &length) != 0) return {};
	in6_addr& host = address.sin6_addr;
	// The first 8 of 16 bytes are kept. A mapped IPv4 address has its own part in the last 8, so
	// cutting those would make all such senders one.
	if (address.sin6_family == AF_INET6 && !IN6_IS_ADDR_LOOPBACK(&host) && !IN6_IS_ADDR_V4MAPPED(&host)) {
		std::fill_n(host.s6_addr + 8, 8, 0);
	}
	char text[NI_MAXHOST] = "";
	getnameinfo(general, length, text, sizeof text, nullptr, 0, NI_NUMERICHOST);
	return text;
}
} // namespace

Connection::Connection(int socket, SSL_CTX* tls, std::function<bool()> isServing)
    : m_socket(socket), m_sender(senderAt(socket)), m_tls(tls ? SSL_new(tls) : nullptr),
      m_isServing(std::move(isServing)) {
	// Without this an operation could block inside the system, and persist() would not get to look
	// at its deadline.
	fcntl(m_socket, F_SETFL, O_NONBLOCK);
	fcntl(m_socket, F_SETFD, FD_CLOEXEC);
	if (m_tls) SSL_set_fd(m_tls, m_socket);
	grantTimeFor(0);
}

Connection::~Connection() {
	if (m_tls && SSL_is_init_finished(m_tls)) SSL_shutdown(m_tls);
	SSL_free(m_tls);
	shutdown(m_socket, SHUT_RDWR);
	close(m_socket);
}

void Connection::grantTimeFor(std::size_t bytes) {
	m_deadline = std::chrono::steady_clock::now() + patience + timeFor(bytes);
}

template<class Operation> ssize_t Connection::persist(short awaited, Operation operation) {
	// Looks at least every 50 milliseconds whether the server still serves. The result is positive
	// or -1: a visitor who has hung up counts as a failure.
	while (m_isServing() && std::chrono::steady_clock::now() < m_deadline) {
		// OpenSSL keeps a queue of errors for each thread, and SSL_get_error would take an old one
		// for this operation's.
		if (m_tls) ERR_clear_error();
		const ssize_t result = operation();
		if (result > 0) return result;
		if (m_tls) {
			const int error = SSL_get_error(m_tls, static_cast<int>(result));
			if (error != SSL_ERROR_WANT_READ && error != SSL_ERROR_WANT_WRITE) break;
			// TLS may have to read before it can write, or the reverse, so what to wait for can
			// change with each try.
			awaited = error == SSL_ERROR_WANT_READ ? POLLIN : POLLOUT;
		} else if (result == 0 || (errno != EAGAIN && errno != EINTR)) {
			break;
		}
		pollfd watched{m_socket, awaited};
		poll(&watched, 1, millisecondsBetweenLooks);
	}
	return -1;
}

bool Connection::greet() {
	return !m_tls || persist(POLLIN, [this] { return SSL_accept(m_tls); }) > 0;
}

ssize_t Connection::receive(char* bytes, std::size_t size) {
	return persist(POLLIN, [&]() -> ssize_t {
		return m_tls ? SSL_read(m_tls, bytes, static_cast<int>(size)) : recv(m_socket, bytes, size, 0);
	});
}

ssize_t Connection::read(char* bytes, std::size_t size) {
	if (m_taken == m_received) {
		// The buffer is never used again from its start, so once 4096 bytes have come and been
		// taken, reading fails. That is what ends a head without end.
		const ssize_t count =
		    m_received < m_head.size() ? receive(&m_head[m_received], m_head.size() - m_received) : -1;
		if (count < 0) return -1;
		m_received += count;
	}
	size = std::min(size, m_received - m_taken);
	std::copy_n(&m_head[m_taken], size, bytes);
	m_taken += size;
	return static_cast<ssize_t>(size);
}

bool Connection::readBody(std::string& body, std::size_t length) {
	grantTimeFor(0);
	body.assign(m_head.data() + m_taken, std::min(length, m_received - m_taken));
	std::size_t filled = body.size();
	body.resize(length);
	while (filled < length) {
		const ssize_t count = receive(&body[filled], length - filled);
		if (count < 0) return false;
		filled += count;
		// Time is added only for bytes that have come, so whoever sends more slowly than the set
		// rate uses up the patience.
		m_deadline += timeFor(count);
	}
	return true;
}

ssize_t Connection::write(const char* bytes, std::size_t size) {
	grantTimeFor(size);
	for (std::size_t sent = 0; sent < size;) {
		// A repeated SSL_write must get the same bytes and size, so `sent` changes only after
		// persist() has returned.
		const ssize_t count = persist(POLLOUT, [&]() -> ssize_t {
			return m_tls ? SSL_write(m_tls, bytes + sent, static_cast<int>(size - sent))
			             : send(m_socket, bytes + sent, size - sent, MSG_NOSIGNAL);
		});
		if (count < 0) return -1;
		sent += count;
	}
	return static_cast<ssize_t>(size);
}
} // namespace server
