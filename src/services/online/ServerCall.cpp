/*
 * Builds an HTTP request from a path, an optional body and headers, sends it inside a task, and
 * keeps status, body and error for the caller. The request is made afresh in answered(), so a call
 * can be sent again. A missing server, a timeout and a web page all pass through refuse(), which
 * leaves status 0 and a reason.
 */
#include "services/online/ServerCall.h"

#include "engine/application/HttpRequest.h"
#include "services/online/OnlineServer.h"

namespace {
constexpr std::size_t largestAnswer = 8 << 20;

// Of a hotel, say, where one has to sign in first. The server never sends any.
bool isWebPage(std::string_view answer) {
	constexpr std::string_view byteOrderMark = "\xEF\xBB\xBF";
	if (answer.starts_with(byteOrderMark)) answer.remove_prefix(byteOrderMark.size());
	// For a text of blanks alone the search gives npos, and removing more than the size is
	// undefined; cut to the size, it leaves an empty view, which is no web page.
	answer.remove_prefix(std::min(answer.find_first_not_of(" \t\r\n"), answer.size()));
	return answer.starts_with('<');
}

struct Confirmation {
	std::string status;

	FIELDS(Confirmation, status)
};
} // namespace

// A gateway may cut an answer and end it as if it were whole, which only JSON shows.
ServerCall::ServerCall(std::string path) : m_path(std::move(path)) { setHeader("Accept", "application/json"); }

ServerCall ServerCall::postJson(std::string path, std::string document) {
	ServerCall call(std::move(path));
	call.m_document = std::move(document);
	call.setHeader("Content-Type", "application/json");
	return call;
}

ServerCall ServerCall::postForm(std::string path, Fields fields) {
	ServerCall call(std::move(path));
	call.m_fields = std::move(fields);
	return call;
}

HttpRequest ServerCall::request() const {
	const std::string address = OnlineServer::address() + m_path;
	// An empty document still posts, since only its presence counts.
	HttpRequest request = m_document         ? HttpRequest::post(address, *m_document)
	                      : m_fields.empty() ? HttpRequest::get(address)
	                                         : HttpRequest::postForm(address, m_fields);
	for (const auto& [name, value] : m_headers) request.setHeader(name, value);
	request.setSizeLimit(largestAnswer);
	request.keepToAddress();
	return request;
}

Task ServerCall::answered() {
	if (OnlineServer::address().empty()) co_return refuse("there is no server");
	HttpRequest sent = request();
	sent.send();
	// The wait ends on the answer or when patience runs out, so isDone() must be asked again
	// afterwards.
	co_await until([&sent] { return sent.isDone(); }, patience);
	if (!sent.isDone()) co_return refuse("the server doesn't answer");
	if (isWebPage(sent.body())) co_return refuse("a web page came in the place of the server's answer");
	m_status = sent.status();
	m_answer = sent.body();
	m_error = sent.error();
	m_isUntrusted = sent.isUntrusted();
}

// The reason must not be empty, since succeeded() takes an empty error for success.
void ServerCall::refuse(std::string reason) {
	m_status = 0;
	m_isUntrusted = false;
	m_answer.clear();
	m_error = std::move(reason);
}

bool ServerCall::isConfirmed() const {
	const auto confirmation = read<Confirmation>();
	return confirmation && confirmation->status == "ok";
}

bool ServerCall::isToken(std::string_view text) {
	// std::isalnum is undefined for negative values, hence the unsigned char. Bytes from 128 up
	// are refused whatever the locale says, so an accented letter in UTF-8 fails.
	return !text.empty() &&
	       std::ranges::all_of(text, [](unsigned char sign) { return sign < 128 && std::isalnum(sign); });
}
