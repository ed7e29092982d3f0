#include "engine/application/HttpRequest.h"

#include "engine/base/Text.h"

#include <gtest/gtest.h>

#include <arpa/inet.h>
#include <atomic>
#include <chrono>
#include <functional>
#include <stdexcept>
#include <sys/socket.h>
#include <thread>
#include <unistd.h>
#include <vector>

namespace {
// A web server on this machine that gives each visitor to the same function: what was asked, where to answer.
class Server {
public:
	using Answer = std::function<void(const std::string& request, int visitor)>;

	explicit Server(Answer answer) : m_answer(std::move(answer)) {
		sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
		socklen_t size = sizeof address;
		const auto place = reinterpret_cast<sockaddr*>(&address);
		if (bind(m_socket, place, size) != 0 || listen(m_socket, 8) != 0 || getsockname(m_socket, place, &size) != 0)
			throw std::runtime_error("cannot open a server");
		m_address = joined("http://127.0.0.1:", ntohs(address.sin_port));
		m_thread = std::thread([this] { serve(); });
	}
	~Server() {
		shutdown(m_socket, SHUT_RDWR);
		m_thread.join();
		close(m_socket);
	}

	std::string operator/(const char* path) const { return joined(m_address, '/', path); }

private:
	void serve() {
		for (int visitor; (visitor = accept(m_socket, nullptr, nullptr)) >= 0; close(visitor)) {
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
	static bool isWhole(const std::string& request) {
		const std::size_t end = request.find("\r\n\r\n"), length = request.find("Content-Length: ");
		if (end == std::string::npos) return false;
		return length > end || request.size() >= end + 4 + std::stoul(request.substr(length + 16));
	}

	const int m_socket = socket(AF_INET, SOCK_STREAM, 0);
	Answer m_answer;
	std::string m_address;
	std::thread m_thread;
};

void say(int visitor, const std::string& text) { ::send(visitor, text.data(), text.size(), MSG_NOSIGNAL); }

void answer(int visitor, const char* status, const std::string& body) {
	say(visitor,
	    joined("HTTP/1.1 ", status, "\r\nContent-Length: ", body.size(), "\r\nConnection: close\r\n\r\n", body));
}

// Plays frames until the request is done or the condition holds.
bool waitFor(
    HttpRequest& request, const std::function<bool()>& condition = [] { return false; }) {
	const auto limit = std::chrono::steady_clock::now() + std::chrono::seconds(10);
	while (!request.isDone() && !condition()) {
		if (std::chrono::steady_clock::now() > limit) return false;
		std::this_thread::sleep_for(std::chrono::milliseconds(1));
	}
	return true;
}

class HttpRequestTest : public testing::Test {
protected:
	static void SetUpTestSuite() { setenv("no_proxy", "*", 1); }
};
} // namespace

TEST_F(HttpRequestTest, SendsBodiesHeadersAndForms) {
	const Server server([](const std::string& request, int visitor) { answer(visitor, "200 OK", request); });

	std::string save(1'500'000, 'x');
	save += std::string("\0 end", 5);
	HttpRequest upload = HttpRequest::post(server / "upload", save);
	upload.setHeader("Content-Type", "application/json");
	upload.setHeader("X-Filename", "save.json");
	EXPECT_THROW(upload.setHeader("X-Filename", "a\r\nX-Owner: b"), std::invalid_argument);
	upload.send();
	ASSERT_TRUE(waitFor(upload));
	EXPECT_TRUE(upload.succeeded()) << upload.error();
	EXPECT_TRUE(upload.body().starts_with("POST /upload HTTP/1.1\r\n"));
	EXPECT_NE(upload.body().find("\r\nContent-Type: application/json\r\nX-Filename: save.json\r\n"), std::string::npos);
	EXPECT_TRUE(upload.body().ends_with("\r\n\r\n" + save));

	const std::pair<std::string, std::string> fields[] = {{"code", "a b&c=1"}, {"name", "Žofie"}};
	HttpRequest form = HttpRequest::postForm(server / "form", fields);
	form.send();
	ASSERT_TRUE(waitFor(form));
	EXPECT_TRUE(form.body().ends_with("\r\n\r\ncode=a%20b%26c%3D1&name=%C5%BDofie"));
	EXPECT_NE(form.body().find("application/x-www-form-urlencoded"), std::string::npos);
}

TEST_F(HttpRequestTest, TellsRefusalsFromSilence) {
	const Server server([](const std::string& request, int visitor) {
		if (request.starts_with("GET /missing")) answer(visitor, "404 Not Found", "no such page");
		if (request.starts_with("GET /away"))
			say(visitor, "HTTP/1.1 302 Found\r\nLocation: file:///etc/hostname\r\nConnection: close\r\n\r\n");
		if (request.starts_with("GET /long")) answer(visitor, "200 OK", std::string(2000, 'x'));
		if (request.starts_with("GET /cut"))
			say(visitor, "HTTP/1.1 200 OK\r\nContent-Length: 100\r\nConnection: close\r\n\r\nhalf");
	});
	const struct {
		std::string address;
		int status;
		const char *body, *error;
	} rows[] = {
	    {server / "missing", 404, "no such page", "the server answered with status 404"},
	    {server / "away", 302, "", "file"},
	    {server / "long", 200, "", "the answer is too long"},
	    {server / "cut", 200, "half", "remaining"},
	    {server / "silent", 0, "", "Empty reply"},
	    {"http://127.0.0.1:1/", 0, "", "connect"},
	    {"file:///etc/hostname", 0, "", "file"},
	};
	for (const auto& [address, status, body, error] : rows) {
		HttpRequest request = HttpRequest::get(address);
		request.setSizeLimit(1000);
		request.send();
		ASSERT_TRUE(waitFor(request)) << address;
		EXPECT_FALSE(request.succeeded()) << address;
		EXPECT_EQ(request.status(), status) << address;
		EXPECT_EQ(request.body(), body) << address;
		EXPECT_NE(request.error().find(error), std::string::npos) << address << ": " << request.error();
	}
}

TEST_F(HttpRequestTest, RunsBesideTheGame) {
	std::atomic<bool> goOn = false;
	const Server server([&](const std::string& request, int visitor) {
		const bool never = request.starts_with("GET /never");
		say(visitor, "HTTP/1.1 200 OK\r\nContent-Length: 8\r\nConnection: close\r\n\r\nhalf");
		char byte;
		while (!never && !goOn) std::this_thread::yield();
		if (never)
			recv(visitor, &byte, 1, 0); // until the other side hangs up
		else
			say(visitor, "done");
	});

	HttpRequest request = HttpRequest::get(server / "slow");
	request.send();
	ASSERT_TRUE(waitFor(request, [&] { return request.progress() > 0; }));
	EXPECT_FLOAT_EQ(request.progress(), 0.5f);
	EXPECT_FALSE(request.succeeded());
	goOn = true;
	ASSERT_TRUE(waitFor(request));
	EXPECT_EQ(request.body(), "halfdone");
	EXPECT_EQ(request.progress(), 1);

	HttpRequest late = HttpRequest::get(server / "never");
	late.setTimeout(0.05);
	late.send();
	ASSERT_TRUE(waitFor(late));
	EXPECT_FALSE(late.succeeded());
	EXPECT_NE(late.error(), "");

	HttpRequest unwanted = HttpRequest::get(server / "never");
	unwanted.send();
	ASSERT_TRUE(waitFor(unwanted, [&] { return unwanted.progress() > 0; }));
	unwanted.cancel();
	EXPECT_TRUE(unwanted.isDone());
	EXPECT_EQ(unwanted.error(), "cancelled");

	HttpRequest forgotten = HttpRequest::get(server / "never");
	forgotten.send();
	ASSERT_TRUE(waitFor(forgotten, [&] { return forgotten.progress() > 0; }));
}
