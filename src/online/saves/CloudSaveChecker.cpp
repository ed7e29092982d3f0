#include "online/saves/CloudSaveChecker.h"

#include "core/Player.h"
#include "core/save/KeptGames.h"
#include "core/save/SaveDocument.h"
#include "core/save/SavedGame.h"
#include "core/texts/ReadXML.h"
#include "frame/popups/PlayerRests.h"
#include "frame/screens/ScreenStack.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"
#include "online/saves/GPG_CloudSaveSystem.h"
#include "online/saves/InstallGame.h"
#include "services/GameAnalyticsManager.h"
#include "services/online/GameServices.h"
#include "services/online/OnlineServer.h"

LISTED(CloudSaveChecker)
LISTED(UnreadableCopyPopup)

namespace {
// All that a copy of an earlier state may have and the player's garrison lacks: an older game kept it on another
// computer, or dropped it here.
void takePlaceOf(const std::string& copy) {
	if (const auto earlier = SaveDocument::readWhole(copy)) Player::instance().takePlaceOf(*earlier);
}
} // namespace

void CloudSaveChecker::started() {
	GameServices::instance().OnChanged.add(this, &CloudSaveChecker::check);
	GPG_CloudSaveSystem::instance().OnOverrun.add(this, [this] { start(checkInAMoment()); });
	check();
}

void CloudSaveChecker::check() {
	if (m_checking) m_checking->stop();
	const GPG_CloudSaveSystem& cloud = GPG_CloudSaveSystem::instance();
	if (!GameServices::instance().isAuthenticated() || cloud.isReconciled() || cloud.isLeftAlone()) return;
	m_checking = start(compareSaves());
}

// The player may be in the midst of something, and a question may follow.
Task CloudSaveChecker::checkInAMoment() {
	co_await until(&playerRests);
	check();
}

Task CloudSaveChecker::compareSaves() {
	constexpr double secondsBetweenTries = 60;
	GPG_CloudSaveSystem& cloud = GPG_CloudSaveSystem::instance();
	std::optional<std::string> copy;
	if (!cloud.isResting()) co_await cloud.LoadFromCloud(copy);
	while (!copy) {
		co_await seconds(secondsBetweenTries);
		// A question may follow.
		co_await until([&cloud] { return !cloud.isResting() && ScreenStack::instance().isBaseOnTop(); });
		co_await cloud.LoadFromCloud(copy);
	}
	co_await until([] { return !SavedGame::isChoiceDue(); }); // one question at a time
	if (copy->empty()) co_return useLocal();
	judge(*copy);
}

void CloudSaveChecker::judge(const std::string& copy) {
	switch (SaveChooser::judge(copy)) {
	case SaveChooser::Verdict::Outdated:
		takePlaceOf(copy);
		return useLocal();
	case SaveChooser::Verdict::Declined:
		return useLocal();
	case SaveChooser::Verdict::Different:
		// The game's own server keeps nothing that this computer doesn't.
		if (OnlineServer::isOwn() && KeptGames::include(ServerSaveData::read(copy).value())) return useLocal();
		return offer(copy);
	case SaveChooser::Verdict::Unreadable:
		GameAnalyticsManager::NewErrorEvent(GameAnalyticsManager::Severity::Error,
		                                    "CompareCloudSavePopup | deserializePlayer returned null");
		if (!m_unreadablePopup.ifMade()) m_unreadablePopup->OnClosed.add(this, &CloudSaveChecker::noteClosed);
		return m_unreadablePopup->Offer(copy);
	}
}

// Whoever went on here while signed out, and then made way for somebody else, has a later state than the slot.
void CloudSaveChecker::offer(const std::string& copy) {
	const std::string latest = KeptGames::latestStateOf(copy);
	Lazy<SaveChooser>& chooser = latest == copy ? m_chooser : m_formerChooser;
	if (!chooser.ifMade()) chooser->OnClosed.add(this, &CloudSaveChecker::noteClosed);
	chooser->Offer(latest, [unseen = latest == copy ? "" : copy](bool) { useLocalAfterKeeping(unseen); });
}

void CloudSaveChecker::noteClosed() {
	GPG_CloudSaveSystem& cloud = GPG_CloudSaveSystem::instance();
	if (cloud.isReconciled()) return;
	cloud.leaveAlone();
	GlobalErrorTooltipManager::instance().announce(ReadXML::getString(ReadXML::Game, "menu_cloud_leftAlone"));
}

// While a chosen copy is being installed, saves are held back; the first one after that is the copy's own.
void CloudSaveChecker::useLocal() {
	GPG_CloudSaveSystem::instance().setReconciled();
	Player::Save(false);
}

void CloudSaveChecker::useLocalAfterKeeping(const std::string& unseen) {
	if (unseen.empty() || KeptGames::keep(unseen)) useLocal();
}

void UnreadableCopyPopup::Offer(std::string copy) {
	Show();
	m_copy = std::move(copy);
}

void UnreadableCopyPopup::Replace() {
	if (!keepDeclinedCopy(m_copy)) return;
	CloudSaveChecker::useLocal();
	Hide();
}
