/*
 * Runs web requests side by side through one curl multi handle, without a thread of its own. The
 * factories set up a Transfer, send() puts it among the running ones, and from then on data moves
 * only while somebody calls isDone() or areUnderWay(). Each such call moves every running request,
 * collects the answers through receive() and settles the ended ones through finish(), so asking
 * after one request may complete another. The shared handle and the kept back words have no lock,
 * so all calls must come from one thread.
 */
#include "engine/application/HttpRequest.h"

#include "engine/base/Text.h"

#include <algorithm>
#include <curl/curl.h>
#include <new>
#include <stdexcept>

namespace {
// All requests together, so that they share their connections. Never destroyed: a request may outlive everything else.
CURLM* transfers() {
	static CURLM* const transfers = [] {
		curl_global_init(CURL_GLOBAL_DEFAULT);
		return curl_multi_init();
	}();
	return transfers;
}

std::string s_keptBack;

std::string escaped(CURL* handle, const std::string& text) {
	// The length goes along, and for an empty text, where it is 0, curl measures for itself and
	// finds 0 as well. "a b&c" becomes "a%20b%26c".
	char* const escaped = curl_easy_escape(handle, text.c_str(), static_cast<int>(text.size()));
	if (!escaped) throw std::bad_alloc();
	std::string result = escaped;
	curl_free(escaped);
	return result;
}
} // namespace

// Curl keeps bare pointers to this object and to its texts and headers, so it must stay where it
// is in memory. HttpRequest holds it by pointer for that reason and can be moved even while the
// request runs.
struct HttpRequest::Transfer {
	CURL* const handle = curl_easy_init();
	std::string request; // as "GET https://example.org/"
	curl_slist* headers = nullptr;
	std::string sent;
	std::string received;
	std::size_t sizeLimit = 256 << 20;
	std::string error = "not sent";
	int status = 0;
	bool isSecure = false, isUntrusted = false;
	enum { Waiting, Running, Done } state = Waiting;

	Transfer() {
		if (!transfers() || !handle) throw std::bad_alloc();
	}
	// The order matters: the handle must leave the shared one before it is cleaned up, and the
	// headers, which curl doesn't copy, must last until it is gone.
	~Transfer() {
		stop();
		curl_easy_cleanup(handle);
		curl_slist_free_all(headers);
	}

	void addHeader(const std::string& line) {
		// On failure curl returns null and leaves the old list as it was, so headers is replaced
		// only afterwards and the destructor can still free it.
		curl_slist* const longer = curl_slist_append(headers, line.c_str());
		if (!longer) throw std::bad_alloc();
		headers = longer;
	}

	void stop() {
		if (state == Running) curl_multi_remove_handle(transfers(), handle);
	}

	// A failed transfer outweighs the status: an answer of 200 that breaks off is still an error.
	// With a 404 the transfer itself went well, so the error tells the status and the body remains
	// readable.
	void finish(CURLcode result) {
		stop();
		state = Done;
		long answer = 0;
		curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &answer);
		status = static_cast<int>(answer);
		error.clear();
		isUntrusted = result == CURLE_PEER_FAILED_VERIFICATION;
		if (result == CURLE_WRITE_ERROR)
			error = "the answer is too long";
		else if (result != CURLE_OK)
			error = curl_easy_strerror(result); // its longer message may name the server
		else if (status < 200 || status > 299)
			error = joined("the server answered with status ", status);
	}

	static std::size_t receive(char* bytes, std::size_t, std::size_t count, void* self) {
		Transfer& transfer = *static_cast<Transfer*>(self);
		// Taking fewer bytes than were offered makes curl end the transfer with CURLE_WRITE_ERROR,
		// which finish() turns into its message. With a limit of 10 and 8 bytes held, 2 more fit,
		// but 3 end it.
		if (count > transfer.sizeLimit - transfer.received.size()) return 0;
		transfer.received.append(bytes, count);
		return count;
	}
};

HttpRequest::HttpRequest(std::string_view address) : m_transfer(std::make_unique<Transfer>()) {
	CURL* const handle = m_transfer->handle;
	m_transfer->request = joined("GET ", address);
	m_transfer->isSecure = address.starts_with("https:");
	// Curl copies this text, so the temporary may go. It doesn't copy what CURLOPT_POSTFIELDS gets
	// in post().
	curl_easy_setopt(handle, CURLOPT_URL, std::string(address).c_str());
	curl_easy_setopt(handle, CURLOPT_PROTOCOLS_STR, "http,https");
	curl_easy_setopt(handle, CURLOPT_REDIR_PROTOCOLS_STR, m_transfer->isSecure ? "https" : "http,https");
	curl_easy_setopt(handle, CURLOPT_FOLLOWLOCATION, 1L);
	curl_easy_setopt(handle, CURLOPT_MAXREDIRS, 10L);
	curl_easy_setopt(handle, CURLOPT_QUICK_EXIT, 1L); // or ending it early would wait for a slow name server
	curl_easy_setopt(handle, CURLOPT_LOW_SPEED_LIMIT, 1L);
	curl_easy_setopt(handle, CURLOPT_LOW_SPEED_TIME, 60L);
	// Lets areUnderWay() find the Transfer again from nothing but curl's handle.
	curl_easy_setopt(handle, CURLOPT_PRIVATE, m_transfer.get());
	curl_easy_setopt(handle, CURLOPT_WRITEFUNCTION, &Transfer::receive);
	curl_easy_setopt(handle, CURLOPT_WRITEDATA, m_transfer.get());
}

// Defaulted here, where Transfer is a complete type that the pointer can delete.
HttpRequest::HttpRequest(HttpRequest&&) noexcept = default;
HttpRequest& HttpRequest::operator=(HttpRequest&&) noexcept = default;
HttpRequest::~HttpRequest() = default;

HttpRequest HttpRequest::get(std::string_view address) { return HttpRequest(address); }

HttpRequest HttpRequest::post(std::string_view address, std::string body) {
	HttpRequest request(address);
	Transfer& transfer = *request.m_transfer;
	transfer.request = joined("POST ", address);
	transfer.sent = std::move(body);
	transfer.addHeader("Expect:"); // long bodies would otherwise wait for a leave that few servers give
	// With the size given, a body that holds zero bytes goes out whole.
	curl_easy_setopt(transfer.handle, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(transfer.sent.size()));
	curl_easy_setopt(transfer.handle, CURLOPT_POSTFIELDS, transfer.sent.data());
	return request;
}

HttpRequest HttpRequest::postForm(std::string_view address, Fields fields) {
	CURL* const handle = curl_easy_init();
	std::string body;
	for (const auto& [name, value] : fields) {
		// From the second field on, the body holds at least a '='. The fields a = "1 2" and b =
		// "x&y" give "a=1%202&b=x%26y".
		if (!body.empty()) body += '&';
		body += escaped(handle, name) + '=' + escaped(handle, value);
	}
	curl_easy_cleanup(handle);
	return post(address, std::move(body));
}

void HttpRequest::setHeader(std::string_view name, std::string_view value) {
	const std::string line = joined(name, ": ", value);
	// A line break in a value would begin another header. Compared as unsigned, the bytes of UTF-8
	// letters lie above 127 and pass.
	if (std::ranges::any_of(line, [](unsigned char c) { return c < ' ' || c == 127; }))
		throw std::invalid_argument(joined("a header cannot hold control characters: ", name));
	m_transfer->addHeader(line);
}

void HttpRequest::setSizeLimit(std::size_t bytes) { m_transfer->sizeLimit = bytes; }

void HttpRequest::keepToAddress() {
	curl_easy_setopt(m_transfer->handle, CURLOPT_FOLLOWLOCATION, 0L);
	// Through a proxy, a secure request goes as an encrypted tunnel, but a plain one could be read
	// there. The empty name also rules out proxies that the environment sets.
	if (!m_transfer->isSecure) curl_easy_setopt(m_transfer->handle, CURLOPT_PROXY, "");
}

void HttpRequest::send() {
	if (m_transfer->state != Transfer::Waiting) throw std::logic_error("a request can be sent only once");
	// Handed over only now, since the list's beginning is null until the first header is added.
	// Headers must be set before this.
	curl_easy_setopt(m_transfer->handle, CURLOPT_HTTPHEADER, m_transfer->headers);
	curl_multi_add_handle(transfers(), m_transfer->handle);
	m_transfer->state = Transfer::Running;
}

bool HttpRequest::isDone() {
	if (m_transfer->state == Transfer::Running) areUnderWay();
	// Only this answer is held back; the transfer itself goes on, and succeeded() may already be
	// true.
	const bool isKeptBack = !s_keptBack.empty() && m_transfer->request.find(s_keptBack) != std::string::npos;
	return m_transfer->state == Transfer::Done && !isKeptBack;
}

bool HttpRequest::areUnderWay() {
	int running = 0, waiting = 0;
	curl_multi_perform(transfers(), &running);
	while (const CURLMsg* message = curl_multi_info_read(transfers(), &waiting)) {
		// Copied out first, because finish() removes the handle, and the message is not valid
		// after that.
		const CURLcode result = message->data.result;
		Transfer* finished = nullptr;
		curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &finished);
		finished->finish(result);
	}
	return running > 0;
}

void HttpRequest::keepBack(std::string words) { s_keptBack = std::move(words); }

float HttpRequest::progress() const {
	if (succeeded()) return 1;
	curl_off_t total = 0;
	curl_easy_getinfo(m_transfer->handle, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &total);
	// Curl reports -1 for an unknown length, which gives 0 here. With 50 of 200 bytes it is 0.25.
	return total > 0 ? static_cast<float>(m_transfer->received.size()) / static_cast<float>(total) : 0;
}

// The error starts out as "not sent" and is emptied only by finish(), so an unfinished request
// never counts as a success.
bool HttpRequest::succeeded() const { return m_transfer->state == Transfer::Done && m_transfer->error.empty(); }

int HttpRequest::status() const { return m_transfer->status; }

// Grows while the request runs, so before isDone() it may hold only the beginning.
const std::string& HttpRequest::body() const { return m_transfer->received; }

const std::string& HttpRequest::error() const { return m_transfer->error; }

bool HttpRequest::isUntrusted() const { return m_transfer->isUntrusted; }
