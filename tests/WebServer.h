#pragma once

#include "engine/base/Text.h"

#include <functional>
#include <mutex>
#include <thread>

// A web server on this machine that gives each visitor to the same function: what was asked, where to answer. The
// function runs on a thread of its own.
class WebServer {
public:
	using Answer = std::function<void(const std::string& request, int visitor)>;

	explicit WebServer(Answer answer);
	~WebServer();

	std::string operator/(const char* path) const { return joined(m_address, '/', path); }

	static void say(int visitor, const std::string& text);
	// A whole page, with a status such as "200 OK".
	static void answer(int visitor, const char* status, const std::string& body);

private:
	void serve();
	// In place of the one before; -1 is nobody.
	void receive(int visitor);

	const int m_socket;
	std::mutex m_mutex; // guards the next two
	int m_visitor = -1;
	bool m_isOver = false;
	Answer m_answer;
	std::string m_address;
	std::thread m_thread;
};
