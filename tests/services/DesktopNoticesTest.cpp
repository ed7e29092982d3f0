/*
 * Plays a desktop's notification service over a real D-Bus connection and checks what
 * DesktopNotices sends to it and hands back. Desktop listens on a socket of its own, puts the
 * address into the environment and answers calls on a second thread, where it records notices and
 * closings. The tests read those records through a mutex and poll with waitUntil, because answers
 * arrive at no fixed moment. Desktop is made before DesktopNotices and so outlives them.
 */
#include "services/DesktopNotices.h"

#include <dbus/dbus.h>
#include <gtest/gtest.h>

#include <atomic>
#include <chrono>
#include <functional>
#include <mutex>
#include <poll.h>
#include <thread>

namespace {
struct Shown {
	std::string text, action;
	unsigned number;
};

// A desktop's notification service, and the bus on which the game finds it.
class Desktop {
	// Returns by value, so shown() and closed() hand out copies that the serving thread can't
	// change. The mutex isn't recursive: nothing called from change may come back here, which is
	// why answer() uses the fields directly.
	auto with(const auto& change) {
		const std::lock_guard lock(m_mutex);
		return change();
	}

public:
	Desktop() {
		m_server = dbus_server_listen("unix:tmpdir=/tmp", nullptr);
		const auto add = [](DBusWatch* door, void* self) {
			static_cast<Desktop*>(self)->m_door = door;
			return dbus_bool_t{true};
		};
		// libdbus calls add at once for the watch that already exists, so m_door is set before
		// serve() first asks for its descriptor.
		dbus_server_set_watch_functions(
		    m_server, add, [](DBusWatch*, void*) {}, [](DBusWatch*, void*) {}, this, nullptr);
		dbus_server_set_new_connection_function(m_server, welcome, this, nullptr);
		char* const address = dbus_server_get_address(m_server);
		setenv("DBUS_SESSION_BUS_ADDRESS", address, 1);
		dbus_free(address);
		m_thread = std::jthread([this](std::stop_token end) { serve(end); });
	}
	~Desktop() {
		// Assigning an empty jthread asks the old one to stop and joins it, so serve() no longer
		// uses the server or the connection when they are released below.
		m_thread = {};
		unsetenv("DBUS_SESSION_BUS_ADDRESS");
		dbus_server_disconnect(m_server);
		dbus_server_unref(m_server);
		if (!m_game) return;
		dbus_connection_close(m_game);
		dbus_connection_unref(m_game);
	}

	void become(const char* name, const char* capability) {
		with([&] {
			m_name = name;
			m_capability = capability;
		});
	}
	void setHangs(bool hangs) { m_hangs = hangs; }
	std::vector<Shown> shown() {
		return with([&] { return m_shown; });
	}
	std::vector<unsigned> closed() {
		return with([&] { return m_closed; });
	}
	void tell(const char* what, unsigned number, const char* text) {
		DBusMessage* const signal =
		    dbus_message_new_signal("/org/freedesktop/Notifications", "org.freedesktop.Notifications", what);
		dbus_message_append_args(signal, DBUS_TYPE_UINT32, &number, DBUS_TYPE_STRING, &text, DBUS_TYPE_INVALID);
		send(signal);
	}

private:
	// Does one thing a round: hang, serve the game, or wait for it to connect. The waits end after
	// 5 ms, so a stop request is soon seen. Once m_game is set the door isn't looked at again.
	void serve(const std::stop_token& end) {
		while (!end.stop_requested()) {
			pollfd door{dbus_watch_get_unix_fd(m_door), POLLIN};
			if (m_hangs)
				std::this_thread::yield();
			else if (m_game)
				dbus_connection_read_write_dispatch(m_game, 5);
			else if (poll(&door, 1, 5) > 0)
				dbus_watch_handle(m_door, DBUS_WATCH_READABLE);
		}
	}

	static void welcome(DBusServer*, DBusConnection* game, void* self) {
		const auto take = [](DBusConnection*, DBusMessage* call, void* self) {
			if (dbus_message_get_type(call) != DBUS_MESSAGE_TYPE_METHOD_CALL)
				return DBUS_HANDLER_RESULT_NOT_YET_HANDLED;
			auto& desktop = *static_cast<Desktop*>(self);
			desktop.with([&] { desktop.answer(call); });
			return DBUS_HANDLER_RESULT_HANDLED;
		};
		// The server drops its own reference after this callback; without another one the new
		// connection would be gone at once.
		static_cast<Desktop*>(self)->m_game = dbus_connection_ref(game);
		dbus_connection_add_filter(game, take, self, nullptr);
	}

	// There is no bus daemon in between, so the calls meant for it, such as Hello, end up here
	// too. A member that isn't listed still gets an empty reply, so its caller doesn't wait in
	// vain.
	void answer(DBusMessage* call) {
		DBusMessage* const answer = dbus_message_new_method_return(call);
		if (dbus_message_has_member(call, "Hello")) {
			const char* name = ":1.1";
			dbus_message_append_args(answer, DBUS_TYPE_STRING, &name, DBUS_TYPE_INVALID);
		} else if (dbus_message_has_member(call, "GetServerInformation")) {
			dbus_message_append_args(answer, DBUS_TYPE_STRING, &m_name, DBUS_TYPE_STRING, &m_name, DBUS_TYPE_STRING,
			                         &m_name, DBUS_TYPE_STRING, &m_name, DBUS_TYPE_INVALID);
		} else if (dbus_message_has_member(call, "GetCapabilities")) {
			const char** names = &m_capability;
			dbus_message_append_args(answer, DBUS_TYPE_ARRAY, DBUS_TYPE_STRING, &names, 1, DBUS_TYPE_INVALID);
		} else if (dbus_message_has_member(call, "Notify")) {
			EXPECT_STREQ(dbus_message_get_signature(call), "susssasa{sv}i");
			const char *skipped, *text;
			char** actions;
			int count;
			unsigned number;
			dbus_message_get_args(call, nullptr, DBUS_TYPE_STRING, &skipped, DBUS_TYPE_UINT32, &number,
			                      DBUS_TYPE_STRING, &skipped, DBUS_TYPE_STRING, &skipped, DBUS_TYPE_STRING, &text,
			                      DBUS_TYPE_ARRAY, DBUS_TYPE_STRING, &actions, &count, DBUS_TYPE_INVALID);
			// 0 asks for a new notice, which gets the next number from 1 on; another number
			// replaces that notice and stays as it is.
			if (number == 0) number = ++m_count;
			m_shown.push_back({text, count ? actions[0] : "", number});
			dbus_free_string_array(actions);
			dbus_message_append_args(answer, DBUS_TYPE_UINT32, &number, DBUS_TYPE_INVALID);
		} else if (dbus_message_has_member(call, "CloseNotification")) {
			dbus_message_get_args(call, nullptr, DBUS_TYPE_UINT32, &m_closed.emplace_back(), DBUS_TYPE_INVALID);
		}
		send(answer);
	}

	void send(DBusMessage* message) {
		dbus_connection_send(m_game, message, nullptr);
		dbus_connection_flush(m_game);
		dbus_message_unref(message);
	}

	DBusServer* m_server;
	DBusWatch* m_door = nullptr;
	DBusConnection* m_game = nullptr;
	std::atomic<bool> m_hangs = false;
	std::mutex m_mutex;
	const char *m_name = "notify-osd", *m_capability = "body";
	unsigned m_count = 0;
	std::vector<Shown> m_shown;
	std::vector<unsigned> m_closed;
	std::jthread m_thread;
};

// A time-out fails the test but leaves only this function, so the lines after the call still run.
void waitUntil(const std::function<bool()>& condition) {
	const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(30);
	for (; !condition(); std::this_thread::sleep_for(std::chrono::milliseconds(1)))
		ASSERT_LT(std::chrono::steady_clock::now(), end);
}
} // namespace

TEST(DesktopNotices, TellOfTapsWhereTheDesktopKnowsThem) {
	Desktop desktop;
	DesktopNotices notices;
	std::optional<std::string> tap;
	const auto hasShown = [&](std::size_t count) {
		return [&, count] {
			tap = notices.takeTap();
			return desktop.shown().size() == count;
		};
	};
	const struct {
		const char *name, *capability, *action;
	} services[] = {{"notify-osd", "body", ""}, {"gnome-shell", "actions", ""}, {"Plasma", "actions", "default"}};
	for (int id = 1; const auto& [name, capability, action] : services) {
		desktop.become(name, capability);
		notices.show(id, "Tarnwick", "a < b");
		waitUntil(hasShown(id));
		EXPECT_EQ(desktop.shown().back().text, "a &lt; b");
		EXPECT_EQ(desktop.shown().back().action, action) << name;
		++id;
	}

	desktop.tell("ActionInvoked", 77, "default"); // of another program
	// The token precedes the action it belongs to, and is what takeTap() has to return. Had number
	// 77 counted, the tap would have come without it.
	desktop.tell("ActivationToken", 3, "let me in");
	desktop.tell("ActionInvoked", 3, "default");
	waitUntil([&] { return (tap = notices.takeTap()).has_value(); });
	EXPECT_EQ(tap, "let me in");
	EXPECT_EQ(notices.takeTap(), std::nullopt);

	notices.show(4, "Tarnwick", "late");
	waitUntil(hasShown(4));
	notices.closeAll(); // maybe before the service's answer was read
	waitUntil([&] {
		notices.takeTap();
		return desktop.closed() == std::vector<unsigned>{1, 2, 3, 4};
	});
}

TEST(DesktopNotices, ComeLateFromABusThatHangs) {
	Desktop desktop;
	DesktopNotices notices;
	// With the bus silent, show() and takeTap() must still return, or the test would be held up
	// before the line that ends the hang.
	desktop.setHangs(true);
	notices.show(1, "Tarnwick", "late");
	EXPECT_EQ(notices.takeTap(), std::nullopt);
	desktop.setHangs(false);
	waitUntil([&] {
		notices.takeTap();
		return desktop.shown().size() == 1;
	});
}
