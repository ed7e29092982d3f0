#pragma once

#include <cstddef>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <utility>

// A request to a web server that goes on while the game runs. Send it, then ask isDone() each frame: that also moves
// it on. It may take as long as it needs, unless the server falls silent for a minute. Destroying an unfinished request
// ends it at once.
//
// Only http and https addresses are served, and a secure server must prove who it is. Redirections are followed, from
// a secure address only to secure ones.
class HttpRequest {
public:
	using Fields = std::span<const std::pair<std::string, std::string>>;

	static HttpRequest get(std::string_view address);
	// Sends the body as it is.
	static HttpRequest post(std::string_view address, std::string body);
	// Sends the fields as a web page's form does.
	static HttpRequest postForm(std::string_view address, Fields fields);

	// Moves all requests on. Tests, whose time runs faster than a server's, wait until none is under way.
	static bool areUnderWay();
	// For tests, too: requests with these words, as in "POST https://example.org/", aren't done until there are none.
	static void keepBack(std::string words);

	HttpRequest(HttpRequest&&) noexcept;
	HttpRequest& operator=(HttpRequest&&) noexcept;
	~HttpRequest();

	// Raises std::invalid_argument when either part holds a line break or another control character.
	void setHeader(std::string_view name, std::string_view value);
	// A longer answer ends the request with an error. Unless set, the limit is 256 MB.
	void setSizeLimit(std::size_t bytes);
	// For a request that holds a secret: it follows no redirection, and passes no proxy that could read it.
	void keepToAddress();

	void send();

	bool isDone();
	// The part of the answer that has arrived, from 0 to 1; 0 while the server hasn't said how long it is.
	float progress() const;

	// The server answered, and with a status that means success.
	bool succeeded() const;
	// The server's status, such as 200 or 404; 0 when no answer came.
	int status() const;
	// Whatever the server sent, also with a status that means failure.
	const std::string& body() const;
	// Why the request did not succeed, for the log and for support; empty when it did.
	const std::string& error() const;
	// That was why: a secure server answered with a certificate that this computer doesn't trust.
	bool isUntrusted() const;

private:
	struct Transfer;
	explicit HttpRequest(std::string_view address);

	std::unique_ptr<Transfer> m_transfer;
};
