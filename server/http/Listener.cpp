/*
 * Takes HTTP and HTTPS calls through libmicrohttpd and has a Service answer them. The constructor
 * binds the socket, so visitors can queue before start() lets the library's threads in. A call
 * then goes through the callbacks: its head is checked before its body is read, the body is
 * gathered in a Visit, and the service answers on the library's thread or, for laborious calls, on
 * a worker while the connection is suspended. Whether the Visit has a reply yet decides what each
 * later callback does.
 */
#include "server/http/Listener.h"

#include "server/Refusal.h"

#include <fcntl.h>
#include <microhttpd.h>
#include <netdb.h>
#include <poll.h>
#include <unistd.h>

#include <algorithm>
#include <charconv>
#include <cstring>
#include <fstream>
#include <iostream>
#include <iterator>
#include <optional>
#include <stdexcept>
#include <utility>
#include <vector>

namespace server {
namespace {
constexpr unsigned mostConnections = 800; // a process may open some thousand files
constexpr std::size_t connectionsOfOneSender = 32;
constexpr std::size_t longestHead = 8192; // with what the library notes about it
constexpr int mostFields = 8;
constexpr int hardWorkers = 4; // to hash a password takes 64 MB, to read a huge game some 30

std::string contentOf(const std::filesystem::path& file) {
	std::ifstream stream(file);
	const std::string content{std::istreambuf_iterator(stream), {}};
	// A file that can't be opened leaves the content empty too, so one check serves for both.
	if (content.empty()) throw std::runtime_error("can't read " + file.native());
	return content;
}

bool isLoopback(const sockaddr* address) {
	if (address->sa_family == AF_INET6)
		return IN6_IS_ADDR_LOOPBACK(&reinterpret_cast<const sockaddr_in6*>(address)->sin6_addr);
	return ntohl(reinterpret_cast<const sockaddr_in*>(address)->sin_addr.s_addr) == INADDR_LOOPBACK;
}

// A socket on which visitors queue.
int listeningAt(const Listener::Place& place) {
	const auto fail = [&](const std::string& reason) {
		throw std::runtime_error("can't listen on " + place.withPort(place.port) + ": " + reason);
	};
	addrinfo hints{};
	hints.ai_flags = AI_PASSIVE | AI_NUMERICSERV;
	hints.ai_socktype = SOCK_STREAM;
	addrinfo* found = nullptr;
	if (getaddrinfo(place.host.c_str(), std::to_string(place.port).c_str(), &hints, &found) != 0)
		fail("that is no address");
	// Frees the list on each way out, also when an exception is thrown below. Only the first
	// address found is used.
	const std::unique_ptr<addrinfo, decltype(&freeaddrinfo)> address(found, freeaddrinfo);
	if (place.certificate.empty() && !isLoopback(found->ai_addr))
		throw std::runtime_error("beyond the loopback address the server needs a certificate and its key");
	const int made = socket(found->ai_family, SOCK_STREAM | SOCK_CLOEXEC | SOCK_NONBLOCK, 0), on = 1;
	// Lets a restarted server have its port again while old connections still linger in the
	// system.
	setsockopt(made, SOL_SOCKET, SO_REUSEADDR, &on, sizeof on);
	if (bind(made, found->ai_addr, found->ai_addrlen) != 0 || listen(made, SOMAXCONN) != 0) {
		// Kept first, since close() may change errno.
		const int error = errno;
		close(made);
		fail(error == EADDRINUSE      ? "another program, or this server already, has that port"
		     : error == EADDRNOTAVAIL ? "this computer doesn't have that address"
		                              : std::strerror(error));
	}
	return made;
}

// Whoever has one IPv6 address has all of its network, so those count as one sender.
std::string senderAt(const sockaddr* address) {
	sockaddr_in6 known{}; // large enough for either kind
	// An IPv4 address is the shorter structure; to copy the size of the larger one would read past
	// its end.
	const socklen_t length = address->sa_family == AF_INET6 ? sizeof(sockaddr_in6) : sizeof(sockaddr_in);
	std::copy_n(reinterpret_cast<const char*>(address), length, reinterpret_cast<char*>(&known));
	in6_addr& host = known.sin6_addr;
	// The IPv6 loopback address would become the unspecified one if its last half were cleared,
	// and mapped IPv4 addresses would all become the same.
	if (known.sin6_family == AF_INET6 && !IN6_IS_ADDR_LOOPBACK(&host) && !IN6_IS_ADDR_V4MAPPED(&host)) {
		std::fill_n(host.s6_addr + 8, 8, 0);
	}
	char text[NI_MAXHOST] = "";
	getnameinfo(reinterpret_cast<const sockaddr*>(&known), length, text, sizeof text, nullptr, 0, NI_NUMERICHOST);
	return text;
}

int socketOf(MHD_Connection* connection) {
	return MHD_get_connection_info(connection, MHD_CONNECTION_INFO_CONNECTION_FD)->connect_fd;
}

// Or has only ended the sending half, and waits for the answer like others.
bool mayBeGone(int socket) {
	// Waits for nothing. Errors and a full hangup are reported by poll() even though only
	// POLLRDHUP is asked for.
	pollfd visitor{socket, POLLRDHUP, 0};
	return poll(&visitor, 1, 0) > 0;
}

std::string senderOf(MHD_Connection* connection) {
	return senderAt(MHD_get_connection_info(connection, MHD_CONNECTION_INFO_CLIENT_ADDRESS)->client_addr);
}

Call headOf(MHD_Connection* connection, const char* method, const char* path) {
	Call call{method, path, "", senderOf(connection)};
	// Names are made small because Call::header() looks for them so. Of a header that comes twice,
	// the first stays.
	const auto keep = [](void* headers, MHD_ValueKind, const char* name, const char* value) {
		std::string small = name;
		for (char& letter : small) letter = static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
		static_cast<decltype(call.headers)*>(headers)->emplace(small, value ? value : "");
		return MHD_YES;
	};
	MHD_get_connection_values(connection, MHD_HEADER_KIND, keep, &call.headers);
	return call;
}

// A body in chunks or a packed one would not say in advance how large it becomes.
std::size_t bodyLength(const Call& call) {
	if (call.headers.contains("transfer-encoding") || call.headers.contains("content-encoding")) {
		throw Refusal(Refusal::Malformed, "a body must come as it is, with its length");
	}
	// No length means no body, so 0. "12x", "-1" and a number too large for size_t are refused.
	const std::string text = call.header("content-length");
	std::size_t length = 0;
	const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), length);
	if (!text.empty() && (error != std::errc() || end != text.data() + text.size())) {
		throw Refusal(Refusal::Malformed, "that is no length");
	}
	return length;
}

std::string unescaped(std::string text) {
	// The plus signs go first, or an escaped one would become a blank too: "a%2Bb+c" is to give
	// "a+b c". The library then unescapes in place and returns the new length, which is never
	// greater.
	std::ranges::replace(text, '+', ' ');
	text.resize(MHD_http_unescape(text.data()));
	return text;
}

void readForm(Call& call) {
	if (!call.header("content-type").starts_with("application/x-www-form-urlencoded")) return;
	// Seven separators make eight fields, which is the most; an eighth separator is refused before
	// anything is copied.
	if (std::ranges::count(call.body, '&') >= mostFields) throw Refusal(Refusal::Malformed, "too many fields");
	for (std::size_t start = 0; start < call.body.size();) {
		const std::size_t end = std::min(call.body.find('&', start), call.body.size());
		const std::string field = call.body.substr(start, end - start);
		// Without "=" the whole field is the name and its value is empty. "a=1&b&=2" gives a as
		// "1" and b as "", and the part without a name is skipped. A name that comes twice keeps
		// its first value.
		const std::size_t equals = std::min(field.find('='), field.size());
		if (equals > 0) {
			const std::string value = field.substr(std::min(equals + 1, field.size()));
			call.fields.emplace(unescaped(field.substr(0, equals)), unescaped(value));
		}
		start = end + 1;
	}
}

// The reply must stay until the connection is done with the call: copies for many slow visitors would take much memory.
MHD_Result send(MHD_Connection* connection, const Reply& reply) {
	MHD_Response* const response = MHD_create_response_from_buffer(
	    reply.body.size(), const_cast<char*>(reply.body.data()), MHD_RESPMEM_PERSISTENT);
	if (!response) return MHD_NO;
	MHD_add_response_header(response, MHD_HTTP_HEADER_CONTENT_TYPE, reply.type);
	MHD_add_response_header(response, MHD_HTTP_HEADER_CONNECTION, "close");
	MHD_add_response_header(response, MHD_HTTP_HEADER_CACHE_CONTROL, "no-store"); // a gateway would repeat old ones
	const MHD_Result result = MHD_queue_response(connection, static_cast<unsigned>(reply.status), response);
	// Gives up only this function's hold; the queued response has one of its own until it is sent.
	MHD_destroy_response(response);
	return result;
}
} // namespace

// One call from its head to the end of its sending. The library holds the pointer between
// callbacks, and forget() deletes it, so the reply's body outlasts the response that points into
// it.
struct Listener::Visit {
	Call call;
	std::optional<Reply> reply;

	// A failure is the visitor's reply.
	template<class Operation> void attempt(Operation operation) {
		// A Refusal is a std::exception too, so it must be caught first, or each would become a
		// 500. The text of other failures goes only to the log, not to the visitor.
		try {
			operation();
		} catch (const Refusal& refusal) {
			reply = {refusal.what(), "text/plain", refusal.status};
		} catch (const std::exception& error) {
			std::cerr << std::string("error: the server failed in a call: ") + error.what() + '\n';
			reply = {"the server failed", "text/plain", 500};
		}
	}
	void answer(Service& service) {
		attempt([&] {
			// The service reads the fields, so they must be there before it is asked. A form that
			// is refused never reaches it.
			readForm(call);
			reply = service.answer(call);
		});
	}
};

// The library calls these from its threads.
struct Listener::Callbacks {
	static Listener& of(void* self) { return *static_cast<Listener*>(self); }

	static MHD_Result accept(void* self, const sockaddr* address, socklen_t) {
		// A no closes the connection before anything is read from it.
		return of(self).m_seats.take(senderAt(address)) ? MHD_YES : MHD_NO;
	}

	static void note(void* self, MHD_Connection* connection, void**, MHD_ConnectionNotificationCode event) {
		if (event == MHD_CONNECTION_NOTIFY_STARTED) return of(self).m_patience.begin(socketOf(connection));
		of(self).m_patience.end(socketOf(connection));
		// The seat is given back under the same shortened address by which accept() took it.
		of(self).m_seats.leave(senderOf(connection));
	}

	// Called for the head of a call, then for each part of its body, and at the end until there is a reply.
	static MHD_Result take(void* self, MHD_Connection* connection, const char* path, const char* method, const char*,
	                       const char* bytes, std::size_t* size, void** state) {
		auto* visit = static_cast<Visit*>(*state);
		// The state is null on the first callback of a call, when only the head is known.
		if (!visit) {
			*state = visit = new Visit{headOf(connection, method, path)};
			return begin(of(self), connection, *visit);
		}
		// Nothing more to read: the body is complete, or a worker has resumed the connection.
		if (*size == 0) return end(of(self), connection, *visit);
		// With a refusal already waiting, the bytes are dropped. They must still be reported as
		// taken below, or the library would offer them again.
		if (!visit->reply) visit->call.body.append(bytes, *size);
		of(self).m_patience.extend(socketOf(connection), *size);
		*size = 0;
		return MHD_YES;
	}

	// Too much is refused at once. An unknown sender is heard to the end, since not every client looks for an answer
	// before that, but nothing of it is kept.
	static MHD_Result begin(Listener& listener, MHD_Connection* connection, Visit& visit) {
		Service& service = listener.m_service;
		listener.m_patience.begin(socketOf(connection));
		visit.attempt([&] {
			// Judged by the announced length, before any of the body is kept. A path that the
			// service refuses ends here in the same way.
			if (bodyLength(visit.call) > service.largestBody(visit.call)) throw Refusal(Refusal::TooLarge, "too large");
		});
		if (visit.reply) return send(connection, *visit.reply);
		// A refusal stays in the visit until end() sends it.
		visit.attempt([&] { visit.call.account = service.accountOf(visit.call); });
		return MHD_YES;
	}

	static MHD_Result end(Listener& listener, MHD_Connection* connection, Visit& visit) {
		Service& service = listener.m_service;
		Patience& patience = listener.m_patience;
		const int socket = socketOf(connection);
		// A laborious call comes here twice: first without a reply, when it is handed to a worker,
		// and after the resumption with one, which is then sent.
		if (!visit.reply) {
			patience.end(socket); // from now on it is the visitor who waits
			if (service.isLaborious(visit.call)) {
				// Must come before the work is added, or a quick worker could resume a connection
				// that isn't suspended yet.
				MHD_suspend_connection(connection);
				// The visit is held by reference, which is sound while the connection is
				// suspended. Once it is resumed, the library's thread may send the reply and
				// delete the visit, so nothing may touch it after that.
				const auto answer = [connection, &visit, &service] {
					visit.answer(service);
					MHD_resume_connection(connection); // and this is called once more
				};
				// Looks at the visitor only when the call's turn comes. One who may be gone is put
				// behind those waiting, and is then answered without a second look, so nobody is
				// put off for ever.
				listener.m_workers.add([answer, socket, &workers = listener.m_workers] {
					mayBeGone(socket) ? workers.addLast(answer) : answer();
				});
				return MHD_YES;
			}
			visit.answer(service);
		}
		// Now the server waits for the visitor again, who gets more time for a longer reply.
		patience.begin(socket);
		patience.extend(socket, visit.reply->body.size());
		return send(connection, *visit.reply);
	}

	// Called however the call ended, also when the visitor left halfway. Without a visit the state
	// is null, which delete allows.
	static void forget(void*, MHD_Connection*, void** state, MHD_RequestTerminationCode) {
		delete static_cast<Visit*>(*state);
	}
};

std::string Listener::Place::withPort(int port) const {
	// The colons of an IPv6 address would run into the port's: "::1" with 8080 becomes
	// "[::1]:8080", while "localhost" stays as it is.
	const bool isIPv6 = host.find(':') != std::string::npos;
	return (isIPv6 ? '[' + host + ']' : host) + ':' + std::to_string(port);
}

Listener::Listener(const Place& place, Service& service)
    : m_place(place), m_service(service), m_seats(connectionsOfOneSender), m_patience(place.patience),
      m_workers(hardWorkers) {
	if (place.certificate.empty() != place.key.empty())
		throw std::runtime_error("HTTPS needs both a certificate and its key");
	m_socket = listeningAt(place);
}

void Listener::stop() {
	m_workers.stop(); // the library stops only when nobody waits for them
	// The daemon listens on a duplicate of the socket, so the port is free only when both are
	// closed. The exchanges keep a second stop() from closing either again.
	if (m_daemon) MHD_stop_daemon(std::exchange(m_daemon, nullptr));
	if (m_socket >= 0) close(std::exchange(m_socket, -1));
}

int Listener::port() const {
	// Asks the system instead of the place, since for port 0 the system chooses one.
	sockaddr_in6 address{};
	socklen_t length = sizeof address;
	getsockname(m_socket, reinterpret_cast<sockaddr*>(&address), &length);
	return ntohs(address.sin6_port); // which both kinds of address have in the same place
}

void Listener::start() {
	unsigned flags = MHD_USE_AUTO_INTERNAL_THREAD | MHD_ALLOW_SUSPEND_RESUME;
	std::vector<MHD_OptionItem> security;
	// The options below point into these two, so they must live until the daemon has started.
	std::string certificate, key;
	if (!m_place.certificate.empty()) {
		certificate = contentOf(m_place.certificate);
		key = contentOf(m_place.key);
		flags |= MHD_USE_TLS;
		// The priorities drop all versions of TLS, then allow 1.3 and 1.2 again.
		security = {{MHD_OPTION_HTTPS_MEM_CERT, 0, const_cast<char*>(certificate.c_str())},
		            {MHD_OPTION_HTTPS_MEM_KEY, 0, const_cast<char*>(key.c_str())},
		            {MHD_OPTION_HTTPS_PRIORITIES, 0, const_cast<char*>("NORMAL:-VERS-ALL:+VERS-TLS1.3:+VERS-TLS1.2")}};
	}
	// The array is handed over without TLS as well, and the library reads it up to this entry.
	security.push_back({MHD_OPTION_END, 0, nullptr});
	// The listener keeps its own socket, which port() and stop() use.
	const int socket = fcntl(m_socket, F_DUPFD_CLOEXEC, 0); // which the library closes
	// The library reads these arguments by the types that each option prescribes, and the compiler
	// converts none of them, so a changed constant must keep its type. MHD_OPTION_END must stay
	// last.
	m_daemon = MHD_start_daemon(
	    flags, 0, Callbacks::accept, this, Callbacks::take, this, MHD_OPTION_LISTEN_SOCKET, socket, MHD_OPTION_ARRAY,
	    security.data(), MHD_OPTION_THREAD_POOL_SIZE, m_place.threads, MHD_OPTION_CONNECTION_LIMIT, mostConnections,
	    MHD_OPTION_CONNECTION_MEMORY_LIMIT, longestHead, MHD_OPTION_CONNECTION_TIMEOUT,
	    static_cast<unsigned>(m_place.patience.count()), MHD_OPTION_NOTIFY_CONNECTION, Callbacks::note, this,
	    MHD_OPTION_NOTIFY_COMPLETED, Callbacks::forget, nullptr, MHD_OPTION_END);
	if (!m_daemon) throw std::runtime_error("the certificate or its key can't be used, or they don't belong together");
}
} // namespace server
