#include "server/http/Listener.h"

#include "server/Refusal.h"
#include "server/http/Connection.h"
#include "server/http/Seats.h"

#include <charconv>
#include <iostream>

namespace server {
namespace {
constexpr int mostFields = 8;

using Tls = std::unique_ptr<SSL_CTX, decltype(&SSL_CTX_free)>;

Tls tlsFor(const Listener::Place& place) {
	if (place.certificate.empty()) {
		if (place.host == "127.0.0.1" || place.host == "::1") return {nullptr, SSL_CTX_free};
		throw std::runtime_error("beyond the loopback address the server needs a certificate and its key");
	}
	Tls tls(SSL_CTX_new(TLS_server_method()), SSL_CTX_free);
	if (!tls || !SSL_CTX_set_min_proto_version(tls.get(), TLS1_2_VERSION) ||
	    SSL_CTX_use_certificate_chain_file(tls.get(), place.certificate.c_str()) != 1 ||
	    SSL_CTX_use_PrivateKey_file(tls.get(), place.key.c_str(), SSL_FILETYPE_PEM) != 1) {
		throw std::runtime_error("the certificate or its key can't be read, or they don't belong together");
	}
	return tls;
}

Call headOf(const httplib::Request& request) {
	Call call{request.method, request.path, "", request.remote_addr};
	for (const auto& [name, value] : request.headers) {
		std::string small = name;
		for (char& letter : small) letter = static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
		call.headers.emplace(small, value);
	}
	return call;
}

// A body in chunks or a packed one would not say in advance how large it becomes.
std::size_t bodyLength(const Call& call) {
	if (call.headers.contains("transfer-encoding") || call.headers.contains("content-encoding")) {
		throw Refusal(Refusal::Malformed, "a body must come as it is, with its length");
	}
	const std::string text = call.header("content-length");
	std::size_t length = 0;
	const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), length);
	if (!text.empty() && (error != std::errc() || end != text.data() + text.size())) {
		throw Refusal(Refusal::Malformed, "that is no length");
	}
	return length;
}

void readForm(Call& call) {
	if (!call.header("content-type").starts_with("application/x-www-form-urlencoded")) return;
	if (std::ranges::count(call.body, '&') >= mostFields) throw Refusal(Refusal::Malformed, "too many fields");
	httplib::Params fields;
	httplib::detail::parse_query_text(call.body, fields);
	call.fields.insert(fields.begin(), fields.end());
}
} // namespace

class Listener::Http : public httplib::Server {
public:
	Http(const Place& place, Service& service) : m_service(service), m_tls(tlsFor(place)), m_seats(place.threads / 4) {
		new_task_queue = [threads = place.threads] { return new httplib::ThreadPool(threads); };
		set_tcp_nodelay(true);
		// The library's own options would let a second program listen on the same port.
		set_socket_options([](socket_t socket) {
			const int on = 1;
			setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &on, sizeof on);
		});
		set_pre_routing_handler([this](const httplib::Request& request, httplib::Response& response) {
			Reply reply = replyTo(request);
			response.status = reply.status;
			response.body = std::move(reply.body);
			response.set_header("Content-Type", reply.type);
			return HandlerResponse::Handled;
		});
		port = place.port == 0 ? bind_to_any_port(place.host) : bind_to_port(place.host, place.port) ? place.port : -1;
		if (port < 0) throw std::runtime_error("can't listen on " + place.host + ":" + std::to_string(place.port));
		::listen(svr_sock_, SOMAXCONN); // the library lets only five wait
	}

	// Unlike the library's stop, this also works before the listening has begun.
	void close() {
		const socket_t socket = svr_sock_.exchange(INVALID_SOCKET);
		if (socket == INVALID_SOCKET) return;
		::shutdown(socket, SHUT_RDWR);
		::close(socket);
	}

	int port = -1;

private:
	bool process_and_close_socket(socket_t socket) override {
		Connection connection(socket, m_tls.get(), [this] { return svr_sock_ != INVALID_SOCKET; });
		if (!m_seats.take(connection.sender())) return false;
		s_connection = &connection;
		bool wasClosed = false;
		const auto answerPlainly = [](httplib::Request& request) {
			request.ranges.clear();
			request.headers.erase("Accept-Encoding");
		};
		const bool isAnswered = connection.greet() && process_request(connection, true, wasClosed, answerPlainly);
		s_connection = nullptr;
		m_seats.leave(connection.sender());
		return isAnswered;
	}

	Reply replyTo(const httplib::Request& request) {
		try {
			Call call = headOf(request);
			const std::size_t length = bodyLength(call);
			if (length > m_service.largestBody(call)) throw Refusal(Refusal::TooLarge, "too large");
			if (!s_connection->readBody(call.body, length)) throw Refusal(Refusal::Malformed, "the body broke off");
			readForm(call);
			return m_service.answer(call);
		} catch (const Refusal& refusal) {
			return {refusal.what(), "text/plain", refusal.status};
		} catch (const std::exception& error) {
			std::cerr << std::string("error: the server failed in a call: ") + error.what() + '\n';
			return {"the server failed", "text/plain", 500};
		}
	}

	static inline thread_local Connection* s_connection = nullptr; // the one that this thread serves
	Service& m_service;
	const Tls m_tls;
	Seats m_seats;
};

Listener::Listener(const Place& place, Service& service) : m_http(std::make_unique<Http>(place, service)) {}

Listener::~Listener() { stop(); }

int Listener::port() const { return m_http->port; }

void Listener::run() { m_http->listen_after_bind(); }

void Listener::stop() { m_http->close(); }
} // namespace server
