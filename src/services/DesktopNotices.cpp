#include "services/DesktopNotices.h"

#include "engine/base/Log.h"

#include <dbus/dbus.h>

#include <utility>

namespace {
constexpr const char* service = "org.freedesktop.Notifications";
constexpr int patience = 5'000; // milliseconds for an answer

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
} // namespace

DesktopNotices::~DesktopNotices() {
	if (!m_bus) return;
	for (auto& [id, shown] : m_shown) {
		if (shown.answer) dbus_pending_call_unref(shown.answer);
	}
	dbus_connection_close(m_bus);
	dbus_connection_unref(m_bus);
}

bool DesktopNotices::connect() {
	if (m_bus && dbus_connection_get_is_connected(m_bus)) return true;
	if (m_bus) dbus_connection_unref(m_bus);
	DBusError error = DBUS_ERROR_INIT;
	m_bus = dbus_bus_get_private(DBUS_BUS_SESSION, &error);
	if (!m_bus) {
		Log::warning("The desktop shows no notices: ", error.message);
		dbus_error_free(&error);
		return false;
	}
	dbus_connection_set_exit_on_disconnect(m_bus, false);
	return true;
}

void DesktopNotices::show(int id, const std::string& title, const std::string& text) {
	if (!connect()) return;
	readAnswers();
	Shown& shown = m_shown[id];

	DBusMessage* const message = call("Notify");
	const std::string body = withoutMarkup(text);
	const char *application = title.c_str(), *icon = "", *summary = title.c_str(), *bodyText = body.c_str();
	const dbus_int32_t duration = -1; // as the desktop likes
	dbus_message_append_args(message, DBUS_TYPE_STRING, &application, DBUS_TYPE_UINT32, &shown.number, DBUS_TYPE_STRING,
	                         &icon, DBUS_TYPE_STRING, &summary, DBUS_TYPE_STRING, &bodyText, DBUS_TYPE_INVALID);
	DBusMessageIter end, list;
	dbus_message_iter_init_append(message, &end);
	for (const char* noneOf : {"s", "{sv}"}) { // buttons, hints
		dbus_message_iter_open_container(&end, DBUS_TYPE_ARRAY, noneOf, &list);
		dbus_message_iter_close_container(&end, &list);
	}
	dbus_message_iter_append_basic(&end, DBUS_TYPE_INT32, &duration);
	if (shown.answer) dbus_pending_call_unref(shown.answer);
	dbus_connection_send_with_reply(m_bus, message, &shown.answer, patience);
	dbus_connection_flush(m_bus);
	dbus_message_unref(message);
}

void DesktopNotices::closeAll() {
	if (m_shown.empty() || !connect()) return;
	readAnswers();
	for (auto& [id, shown] : m_shown) close(shown);
	dbus_connection_flush(m_bus);
	m_shown.clear();
}

void DesktopNotices::close(Shown& shown) {
	if (shown.answer) dbus_pending_call_unref(shown.answer);
	if (shown.number == 0) return;
	DBusMessage* const message = call("CloseNotification");
	dbus_message_append_args(message, DBUS_TYPE_UINT32, &shown.number, DBUS_TYPE_INVALID);
	dbus_connection_send(m_bus, message, nullptr);
	dbus_message_unref(message);
}

void DesktopNotices::readAnswers() {
	dbus_connection_read_write(m_bus, 0);
	while (dbus_connection_dispatch(m_bus) == DBUS_DISPATCH_DATA_REMAINS) {
	}
	for (auto& [id, shown] : m_shown) {
		if (!shown.answer || !dbus_pending_call_get_completed(shown.answer)) continue;
		DBusMessage* const answer = dbus_pending_call_steal_reply(shown.answer);
		DBusError error = DBUS_ERROR_INIT;
		if (dbus_set_error_from_message(&error, answer) ||
		    !dbus_message_get_args(answer, &error, DBUS_TYPE_UINT32, &shown.number, DBUS_TYPE_INVALID)) {
			Log::warning("The desktop did not show a notice: ", error.message);
			dbus_error_free(&error);
		}
		dbus_message_unref(answer);
		dbus_pending_call_unref(std::exchange(shown.answer, nullptr));
	}
}
