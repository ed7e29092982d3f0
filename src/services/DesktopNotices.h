#pragma once

#include <map>
#include <optional>
#include <string>

struct DBusConnection;
struct DBusMessage;

// The desktop's own notices, as its notification service shows them. Nothing here waits for an answer.
class DesktopNotices {
public:
	DesktopNotices() = default;
	DesktopNotices(const DesktopNotices&) = delete;
	DesktopNotices& operator=(const DesktopNotices&) = delete;
	~DesktopNotices() { disconnect(); }

	// Takes the place of what is shown under the same id.
	void show(int id, const std::string& title, const std::string& text);
	void closeAll();
	// Takes what the service has told, in every frame. When the player has tapped a notice, the answer is the token
	// with which the desktop lets a window come to the front. Older desktops ask for none: then it is empty.
	std::optional<std::string> takeTap();

private:
	struct Notice {
		std::string title, text;
		unsigned question = 0; // the last call for its sake: what the service can do, then to show it
		bool isSent = false;
		unsigned number = 0; // what the service calls it, once it has answered
		std::string token;
	};
	bool connect();
	void disconnect();
	// The number of the call, which the answer names.
	unsigned send(DBusMessage* call);
	void send(Notice& notice, bool canBeTapped);
	void close(unsigned number);

	void take(DBusMessage* message);
	void takeAnswer(DBusMessage* answer);
	void takeSignal(DBusMessage* signal);

	DBusConnection* m_bus = nullptr;
	bool m_isGnome = false;
	std::map<int, Notice> m_notices;
	std::optional<std::string> m_tap;
};
