#include "online/saves/CloudSaveChecker.h"

#include "core/Player.h"
#include "online/saves/GPG_CloudSaveSystem.h"
#include "services/GameAnalyticsManager.h"
#include "services/online/GameServices.h"

LISTED(CloudSaveChecker)
LISTED(UnreadableCopyPopup)

void CloudSaveChecker::started() {
	GameServices::instance().OnChanged.add(this, &CloudSaveChecker::check);
	check();
}

void CloudSaveChecker::check() {
	if (m_checking) m_checking->stop();
	if (!GameServices::instance().isAuthenticated() || GPG_CloudSaveSystem::instance().isReconciled()) return;
	m_checking = start(compareSaves());
}

Task CloudSaveChecker::compareSaves() {
	GPG_CloudSaveSystem& cloud = GPG_CloudSaveSystem::instance();
	std::optional<std::string> copy;
	co_await cloud.LoadFromCloud(copy);
	if (!copy) co_return; // the next visit of the hall tries again

	switch (copy->empty() ? SaveChooser::Verdict::NotAhead : SaveChooser::judge(*copy)) {
	case SaveChooser::Verdict::NotAhead:
		co_return useLocal();
	case SaveChooser::Verdict::Ahead:
		co_return m_chooser->Offer(*copy, [](bool) { useLocal(); });
	case SaveChooser::Verdict::Unreadable:
		if (!cloud.shouldAskToReplace()) co_return;
		GameAnalyticsManager::NewErrorEvent(GameAnalyticsManager::Severity::Error,
		                                    "CompareCloudSavePopup | deserializePlayer returned null");
		m_unreadablePopup->Show();
	}
}

// While a chosen copy is being installed, saves are held back; the first one after that is the copy's own.
void CloudSaveChecker::useLocal() {
	GPG_CloudSaveSystem::instance().setReconciled();
	Player::Save(false);
}

void UnreadableCopyPopup::Replace() {
	CloudSaveChecker::useLocal();
	Hide();
}
