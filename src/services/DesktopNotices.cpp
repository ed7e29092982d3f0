#include "services/DesktopNotices.h"

#include "engine/base/Log.h"

#include <dbus/dbus.h>

#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <string_view>
#include <utility>

namespace {
constexpr const char* service = "org.freedesktop.Notifications";
constexpr const char* tap = "default"; // the action of a notice itself, as opposed to its buttons
// What the service tells of notices, and that another one has taken its place.
constexpr const char* signals[] = {"type='signal',sender='org.freedesktop.Notifications'",
                                   "type='signal',member='NameOwnerChanged',arg0='org.freedesktop.Notifications'"};

// Of the session's bus, as every program finds it.
std::string busAddress() {
	const char *address = std::getenv("DBUS_SESSION_BUS_ADDRESS"), *folder = std::getenv("XDG_RUNTIME_DIR");
	if (address && *address) return address;
	std::error_code failed;
	const std::string socket = joined(folder ? folder : "", "/bus");
	if (!std::filesystem::is_socket(socket, failed)) return "autolaunch:";
	char* const escaped = dbus_address_escape_value(socket.c_str());
	const std::string found = joined("unix:path=", escaped);
	dbus_free(escaped);
	return found;
}

DBusMessage* call(const char* operation) {
	return dbus_message_new_method_call(service, "/org/freedesktop/Notifications", service, operation);
}

// The text of a notice may hold markup.
std::string withoutMarkup(const std::string& text) {
	std::string plain;
	for (const char c : text) {
		switch (c) {
		case '&':
			plain += "&amp;";
			break;
		case '<':
			plain += "&lt;";
			break;
		default:
			plain += c;
		}
	}
	return plain;
}

bool listsActions(DBusMessage* capabilities) {
	char** names = nullptr;
	int count = 0;
	if (!dbus_message_get_args(capabilities, nullptr, DBUS_TYPE_ARRAY, DBUS_TYPE_STRING, &names, &count,
	                           DBUS_TYPE_INVALID))
		return false;
	const bool isListed = std::find(names, names + count, std::string_view("actions")) != names + count;
	dbus_free_string_array(names);
	return isListed;
}
} // namespace

bool DesktopNotices::connect() {
	if (m_bus && dbus_connection_get_is_connected(m_bus)) return true;
	disconnect();
	DBusError error = DBUS_ERROR_INIT;
	// The library's own way to the session's bus would wait for its greeting, which a bus that hangs never sends.
	m_bus = dbus_connection_open_private(busAddress().c_str(), &error);
	if (!m_bus) {
		Log::warning("The desktop shows no notices: ", error.message);
		dbus_error_free(&error);
		return false;
	}
	const auto take = [](DBusConnection*, DBusMessage* message, void* notices) {
		static_cast<DesktopNotices*>(notices)->take(message);
		return DBUS_HANDLER_RESULT_NOT_YET_HANDLED;
	};
	dbus_connection_add_filter(m_bus, take, this, nullptr);
	send(dbus_message_new_method_call(DBUS_SERVICE_DBUS, DBUS_PATH_DBUS, DBUS_INTERFACE_DBUS, "Hello"));
	for (const char* wanted : signals) dbus_bus_add_match(m_bus, wanted, nullptr);
	return true;
}

void DesktopNotices::disconnect() {
	if (!m_bus) return;
	dbus_connection_close(m_bus);
	dbus_connection_unref(m_bus);
	m_bus = nullptr;
	m_notices.clear();
}

void DesktopNotices::show(int id, const std::string& title, const std::string& text) {
	if (!connect()) return;
	Notice& notice = m_notices[id];
	notice.title = title;
	notice.text = text;
	notice.isSent = false;
	send(call("GetServerInformation"));
	notice.question = send(call("GetCapabilities"));
}

void DesktopNotices::closeAll() {
	for (const auto& [id, notice] : m_notices) close(notice.number);
	m_notices.clear();
}

std::optional<std::string> DesktopNotices::takeTap() {
	if (!m_bus) return std::nullopt;
	dbus_connection_read_write(m_bus, 0);
	while (dbus_connection_dispatch(m_bus) == DBUS_DISPATCH_DATA_REMAINS) {
	}
	return std::exchange(m_tap, std::nullopt);
}

unsigned DesktopNotices::send(DBusMessage* message) {
	unsigned number = 0;
	dbus_connection_send(m_bus, message, &number);
	dbus_message_unref(message);
	return number;
}

// A service that doesn't know of taps may show a dialog in place of a notice that offers something. GNOME brings the
// game back by itself if nothing is offered, and else gives no token to a program that its menu doesn't have.
void DesktopNotices::send(Notice& notice, bool canBeTapped) {
	DBusMessage* const message = call("Notify");
	const std::string body = withoutMarkup(notice.text);
	const char *title = notice.title.c_str(), *icon = "", *text = body.c_str();
	const char *action[] = {tap, title}, **actions = action;
	const dbus_int32_t duration = -1; // as the desktop likes
	dbus_message_append_args(message, DBUS_TYPE_STRING, &title, DBUS_TYPE_UINT32, &notice.number, DBUS_TYPE_STRING,
	                         &icon, DBUS_TYPE_STRING, &title, DBUS_TYPE_STRING, &text, DBUS_TYPE_ARRAY,
	                         DBUS_TYPE_STRING, &actions, canBeTapped ? 2 : 0, DBUS_TYPE_INVALID);
	DBusMessageIter end, hints;
	dbus_message_iter_init_append(message, &end);
	dbus_message_iter_open_container(&end, DBUS_TYPE_ARRAY, "{sv}", &hints);
	dbus_message_iter_close_container(&end, &hints);
	dbus_message_iter_append_basic(&end, DBUS_TYPE_INT32, &duration);
	notice.question = send(message);
	notice.isSent = true;
}

void DesktopNotices::close(unsigned number) {
	if (number == 0) return;
	DBusMessage* const message = call("CloseNotification");
	dbus_message_append_args(message, DBUS_TYPE_UINT32, &number, DBUS_TYPE_INVALID);
	send(message);
}

void DesktopNotices::take(DBusMessage* message) {
	switch (dbus_message_get_type(message)) {
	case DBUS_MESSAGE_TYPE_METHOD_RETURN:
	case DBUS_MESSAGE_TYPE_ERROR:
		takeAnswer(message);
		break;
	case DBUS_MESSAGE_TYPE_SIGNAL:
		takeSignal(message);
		break;
	default:
		break;
	}
}

void DesktopNotices::takeAnswer(DBusMessage* answer) {
	const char* name = nullptr;
	if (dbus_message_has_signature(answer, "ssss") &&
	    dbus_message_get_args(answer, nullptr, DBUS_TYPE_STRING, &name, DBUS_TYPE_INVALID))
		m_isGnome = name == std::string_view("gnome-shell");

	const auto asked = std::ranges::find(m_notices, dbus_message_get_reply_serial(answer),
	                                     [](const auto& entry) { return entry.second.question; });
	const bool isWaitedFor = asked != m_notices.end();
	if (isWaitedFor && !asked->second.isSent) return send(asked->second, listsActions(answer) && !m_isGnome);

	unsigned number = 0;
	DBusError error = DBUS_ERROR_INIT;
	if (dbus_set_error_from_message(&error, answer) ||
	    !dbus_message_get_args(answer, &error, DBUS_TYPE_UINT32, &number, DBUS_TYPE_INVALID)) {
		if (isWaitedFor) Log::warning("The desktop did not show a notice: ", error.message);
		dbus_error_free(&error);
	} else if (isWaitedFor) {
		asked->second.number = number;
	} else {
		close(number); // it was taken away before the service had answered
	}
}

void DesktopNotices::takeSignal(DBusMessage* signal) {
	if (dbus_message_has_member(signal, "NameOwnerChanged"))
		for (auto& [id, notice] : m_notices) notice.number = 0; // the next service begins to count anew

	unsigned number = 0;
	const char* text = nullptr;
	if (!dbus_message_get_args(signal, nullptr, DBUS_TYPE_UINT32, &number, DBUS_TYPE_STRING, &text, DBUS_TYPE_INVALID))
		return;
	// Taps on the notices of other programs are told as well.
	const auto told = std::ranges::find(m_notices, number, [](const auto& entry) { return entry.second.number; });
	if (number == 0 || told == m_notices.end()) return;
	if (dbus_message_has_member(signal, "ActivationToken")) told->second.token = text;
	if (dbus_message_has_member(signal, "ActionInvoked") && text == std::string_view(tap)) m_tap = told->second.token;
}
