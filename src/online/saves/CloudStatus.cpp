/*
 * Runs two tasks over one label: fetch() reads the slot while count() ticks. A fetch ends as timed
 * out, empty, unreadable or found, and only the last fires OnGameFound. LoadSave() stops earlier
 * tasks first, so that no older answer can write over a newer one.
 */
#include "online/saves/CloudStatus.h"

#include "core/Player.h"
#include "core/texts/Filled.h"
#include "frame/screens/Window.h"
#include "online/saves/DescribeGame.h"
#include "online/saves/GPG_CloudSaveSystem.h"
#include "services/GameAnalyticsManager.h"

LISTED(CloudStatus)

void CloudStatus::clear() {
	stopTasks();
	say("");
}

void CloudStatus::show(const ServerSaveData& game) { say(describe(game, m_sheet)); }

void CloudStatus::LoadSave() {
	clear();
	start(fetch());
}

Task CloudStatus::count() {
	for (int waited = 0;; ++waited) {
		say(filled(text("menu_cloud_fetching"), waited));
		co_await seconds(1);
	}
}

void CloudStatus::reportUnreadable() {
	say(text("menu_cloud_failed"));
	const std::string popup = object()->findAbove<Window>()->object()->name();
	GameAnalyticsManager::NewErrorEvent(GameAnalyticsManager::Severity::Error,
	                                    popup + " | deserializePlayer returned null");
}

Task CloudStatus::fetch() {
	const Ref<RunningTask> counting = start(count());
	std::optional<std::string> document;
	co_await GPG_CloudSaveSystem::instance().LoadFromCloud(document);
	// The counter never ends by itself, and its next tick would write over the result.
	if (counting) counting->stop();
	if (!document) co_return say(text("menu_cloud_timeouterror"));
	if (document->empty()) co_return say(text("menu_cloud_noSave"));
	const auto game = ServerSaveData::read(*document);
	if (!game) co_return reportUnreadable();

	show(*game);
	// This comes after show(), so that a listener may put another game's text in the label.
	OnGameFound(*document);
}
