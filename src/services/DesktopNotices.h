#pragma once

#include <map>
#include <string>

struct DBusConnection;
struct DBusPendingCall;

// The desktop's own notices, as its notification service shows them. Nothing here waits for an answer.
class DesktopNotices {
public:
	DesktopNotices() = default;
	DesktopNotices(const DesktopNotices&) = delete;
	DesktopNotices& operator=(const DesktopNotices&) = delete;
	~DesktopNotices();

	// Takes the place of what is shown under the same id.
	void show(int id, const std::string& title, const std::string& text);
	void closeAll();

private:
	// What the service calls a notice is known once it has answered.
	struct Shown {
		DBusPendingCall* answer = nullptr;
		unsigned number = 0;
	};
	bool connect();
	void readAnswers();
	void close(Shown& shown);

	DBusConnection* m_bus = nullptr;
	std::map<int, Shown> m_shown;
};
