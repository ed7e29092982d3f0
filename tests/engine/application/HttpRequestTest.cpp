#include "engine/application/HttpRequest.h"

#include "tests/WebServer.h"

#include <gtest/gtest.h>

#include <sys/socket.h>

#include <atomic>
#include <chrono>

namespace {
// Plays frames until the request is done or the condition holds.
bool waitFor(
    HttpRequest& request, const std::function<bool()>& condition = [] { return false; }) {
	const auto limit = std::chrono::steady_clock::now() + std::chrono::seconds(60); // on a busy machine
	while (!request.isDone() && !condition()) {
		if (std::chrono::steady_clock::now() > limit) return false;
		std::this_thread::sleep_for(std::chrono::milliseconds(1));
	}
	return true;
}
} // namespace

TEST(HttpRequest, SendsBodiesHeadersAndForms) {
	const WebServer server(
	    [](const std::string& request, int visitor) { WebServer::answer(visitor, "200 OK", request); });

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

TEST(HttpRequest, TellsRefusalsFromSilence) {
	const WebServer server([](const std::string& request, int visitor) {
		if (request.starts_with("GET /missing")) WebServer::answer(visitor, "404 Not Found", "no such page");
		if (request.starts_with("GET /away"))
			WebServer::say(visitor,
			               "HTTP/1.1 302 Found\r\nLocation: file:///etc/hostname\r\nConnection: close\r\n\r\n");
		if (request.starts_with("GET /long")) WebServer::answer(visitor, "200 OK", std::string(2000, 'x'));
		if (request.starts_with("GET /cut"))
			WebServer::say(visitor, "HTTP/1.1 200 OK\r\nContent-Length: 100\r\nConnection: close\r\n\r\nhalf");
	});
	const struct {
		std::string address;
		int status;
		const char *body, *error;
	} rows[] = {
	    {server / "missing", 404, "no such page", "the server answered with status 404"},
	    {server / "away", 302, "", "protocol"},
	    {server / "long", 200, "", "the answer is too long"},
	    {server / "cut", 200, "half", "partial"},
	    {server / "silent", 0, "", "nothing"},
	    {"http://127.0.0.1:1/", 0, "", "connect"},
	    {"file:///etc/hostname", 0, "", "protocol"},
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

TEST(HttpRequest, RunsBesideTheGame) {
	std::atomic<bool> goOn = false;
	const WebServer server([&](const std::string& request, int visitor) {
		const bool never = request.starts_with("GET /never");
		WebServer::say(visitor, "HTTP/1.1 200 OK\r\nContent-Length: 8\r\nConnection: close\r\n\r\nhalf");
		char byte;
		while (!never && !goOn) std::this_thread::yield();
		if (never)
			::recv(visitor, &byte, 1, 0); // until the other side hangs up
		else
			WebServer::say(visitor, "done");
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

	HttpRequest forgotten = HttpRequest::get(server / "never");
	forgotten.send();
	ASSERT_TRUE(waitFor(forgotten, [&] { return forgotten.progress() > 0; }));
}
