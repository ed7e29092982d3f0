#pragma once

#include <httplib.h>

#include <array>
#include <chrono>
#include <functional>

namespace server {
// One visitor's socket, plain or secure. The library's own would read a line of any length, for any time; this one ends
// when its allowance of bytes or its time is used up.
class Connection : public httplib::Stream {
public:
	// Takes over the socket. Without a context for TLS it is plain. It also ends once `isServing` says no.
	Connection(int socket, SSL_CTX* tls, std::function<bool()> isServing);
	~Connection() override;

	const std::string& sender() const { return m_sender; }
	// Before anything is read; false when a secure connection doesn't come about.
	bool greet();
	// Reads so many bytes after the head of the request, for as long as they keep coming.
	bool readBody(std::string& body, std::size_t length);

	bool is_readable() const override { return true; }
	bool is_writable() const override { return true; }
	ssize_t read(char* bytes, std::size_t size) override;
	ssize_t write(const char* bytes, std::size_t size) override;
	void get_remote_ip_and_port(std::string& ip, int&) const override { ip = m_sender; }
	void get_local_ip_and_port(std::string&, int&) const override {}
	socket_t socket() const override { return m_socket; }

private:
	void grantTimeFor(std::size_t bytes);
	ssize_t receive(char* bytes, std::size_t size);
	// Tries an operation of the socket until it is done, has failed, or the time is over.
	template<class Operation> ssize_t persist(short awaited, Operation operation);

	const int m_socket;
	const std::string m_sender;
	SSL* const m_tls;
	const std::function<bool()> m_isServing;
	std::chrono::steady_clock::time_point m_deadline;
	std::array<char, 4096> m_head; // the request's head must fit; the body's beginning may follow it
	std::size_t m_received = 0, m_taken = 0;
};
} // namespace server
