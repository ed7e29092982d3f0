/*
 * Works on one list in the player's record and passes it on to the platform. A new notice must be
 * of a wanted kind; expired entries are then dropped, and it replaces its kind's entry or joins
 * the list before it is handed over. Withdrawing one hands over the whole remaining list again.
 */
#include "core/markers/LocalPushManager.h"

#include "core/Player.h"
#include "core/ZevrinTimeWrapper.h"
#include "services/NotificationPlatform.h"

#include <algorithm>

namespace {
// A reference, so every change made through it lands directly in the player's record.
std::vector<NotificationWrapper>& kept() { return Player::instance().notifManager.localNotifications; }

void handOver(const NotificationWrapper& notice) {
	Log::info("SendNotification id ", notice.Id, " fireDate ", notice.dateTime.text(), " message ", notice.Message);
	NotificationPlatform::instance().SendNotification(static_cast<int>(notice.Id), notice.Message, notice.dateTime);
}

void logKept() {
	std::string list;
	for (const NotificationWrapper& notice : kept()) {
		list += joined(list.empty() ? "" : " | ", "ID: ", notice.Id, ", Time: ", notice.dateTime.text(),
		               ", Message: ", notice.Message);
	}
	Log::info("Notifications (", kept().size(), "): ", list);
}
} // namespace

bool LocalPushManager::IsWanted(PushNotifEnum kind) {
	const Player& player = Player::instance();
	// The set holds the kinds switched off, so an empty one lets all through while PushOn is set.
	return player.PushOn && !player.PushOnHashSet.contains(kind);
}

void LocalPushManager::SetPreference(PushNotifEnum kind, bool wanted) {
	auto& switchedOff = Player::instance().PushOnHashSet;
	// Both branches yield false when the choice was already so, which spares a needless save.
	const bool hasChanged = wanted ? switchedOff.erase(kind) > 0 : switchedOff.insert(kind).second;
	if (hasChanged) Player::Save(false);
}

void LocalPushManager::Notification(PushNotifEnum kind, double minutes, const std::string& message) {
	if (!IsWanted(kind)) return;
	CleanupExpiredNotifications();
	const NotificationWrapper notice{kind, message, ZevrinTimeWrapper::Now().addMinutes(minutes)};
	const auto known = std::ranges::find(kept(), kind, &NotificationWrapper::Id);
	if (known == kept().end()) {
		kept().push_back(notice);
	} else {
		*known = notice;
	}
	handOver(notice);
	logKept();
}

void LocalPushManager::Cancel(PushNotifEnum kind) {
	CleanupExpiredNotifications(); // what the desktop shows of them stays there
	if (std::erase_if(kept(), [kind](const auto& notice) { return notice.Id == kind; }) > 0) ScheduleAllNotifications();
}

void LocalPushManager::ScheduleAllNotifications() {
	NotificationPlatform::instance().CancelAllNotifications();
	CleanupExpiredNotifications();
	for (const NotificationWrapper& notice : kept()) handOver(notice);
}

void LocalPushManager::CleanupExpiredNotifications() {
	// A notice due exactly now counts as expired: at 10:00, one for 10:00 goes and one for 10:01
	// stays.
	std::erase_if(kept(), [now = ZevrinTimeWrapper::Now()](const auto& notice) { return notice.dateTime <= now; });
	Log::info("Expired notifications cleaned up from list");
}
