#pragma once

#include "engine/data/Fields.h"
#include "engine/scene/Task.h"

#include <map>
#include <optional>

class HttpRequest;

// One call to the server, which goes on while the game runs and ends with the task that waits for it:
//
//	ServerCall call = ServerCall::get("/achievements");
//	co_await call.answered();
//	if (const auto steps = call.read<Steps>()) show(*steps);
class ServerCall {
public:
	using Fields = std::vector<std::pair<std::string, std::string>>;

	static ServerCall get(std::string path) { return ServerCall(std::move(path)); }
	static ServerCall postJson(std::string path, std::string document);
	static ServerCall postForm(std::string path, Fields fields);
	void setHeader(const std::string& name, std::string value) { m_headers[name] = std::move(value); }
	void authorize(const std::string& token) { setHeader("Authorization", "Bearer " + token); }
	// For what must not be done twice: see RequestNumber.
	void setNumber(std::string number) { setHeader("X-Request-Number", std::move(number)); }

	// Sends it, also a second time. It ends with the answer, or when that takes too long or grows too large.
	Task answered();
	// Ends it without sending it.
	void refuse(std::string reason);

	bool succeeded() const { return m_error.empty(); }
	// 0 when no answer came.
	int status() const { return m_status; }
	bool isUnauthorized() const { return m_status == 401; }
	bool isTooOften() const { return m_status == 429; }
	// The server hasn't answered, or only a gateway in its place, or its answer broke off: it may or may not have done
	// what was asked.
	bool isUnanswered() const { return m_status < 400 ? !succeeded() : m_status >= 502; }
	// This computer doesn't trust the server's certificate, so nothing was sent.
	bool isUntrusted() const { return m_isUntrusted; }
	const std::string& body() const { return m_answer; }
	// For the log, when the call has not given what was wanted.
	std::string error() const { return succeeded() ? "the answer is not one of this game's server" : m_error; }
	// None unless the call succeeded and its answer is such a document.
	template<class T> std::optional<T> read() const;
	// Whether the server itself says that it is done, and not some page that answers in its place.
	bool isConfirmed() const;

	// Whether a token of the server's can stand in a header or a path.
	static bool isToken(std::string_view text);

	static constexpr int patience = 36; // seconds

private:
	explicit ServerCall(std::string path);
	HttpRequest request() const;

	std::string m_path;
	std::optional<std::string> m_document;
	Fields m_fields;
	std::map<std::string, std::string> m_headers;

	int m_status = 0;
	bool m_isUntrusted = false;
	std::string m_answer, m_error = "not sent";
};

template<class T> std::optional<T> ServerCall::read() const {
	if (!succeeded()) return std::nullopt;
	try {
		JsonReader reader(m_answer);
		T value{};
		readValue(reader, value);
		reader.end();
		return value;
	} catch (const JsonError&) {
		return std::nullopt;
	}
}
