#include "online/saves/GPG_CloudSaveSystem.h"

#include "core/Player.h"
#include "core/save/KeptGames.h"
#include "core/save/SavedGame.h"
#include "engine/data/Preferences.h"
#include "services/online/GameServices.h"

LISTED(GPG_CloudSaveSystem)

namespace {
constexpr const char* accountKey = "accountOfGarrison";
}

void GPG_CloudSaveSystem::created() {
	Persistent::created();
	GameServices::instance().OnChanged.add(this, &GPG_CloudSaveSystem::changeAccount);
	SavedGame::OnSaved.add(this, &GPG_CloudSaveSystem::copySave);
	Player::OnPlayerLoaded.add(this, [this] { copySave(Player::instance().getSave()); });
}

void GPG_CloudSaveSystem::changeAccount() {
	m_rest = m_restsUntil = 0;
	compareAnew();
}

// The copy that the player has chosen may still be on its way in. Whoever is told of the player hears of it then.
void GPG_CloudSaveSystem::setReconciled() {
	m_isReconciled = true;
	m_isLeftAlone = false;
	Preferences::instance().set(accountKey, GameServices::instance().accountId());
	if (Player::canSave()) OnGarrisonKnown();
}

bool GPG_CloudSaveSystem::hasStayedWithAccount() {
	return Preferences::instance().text(accountKey) == GameServices::instance().accountId();
}

bool GPG_CloudSaveSystem::isGarrisonKnown() const {
	return m_isReconciled || !GameServices::instance().isAuthenticated();
}

void GPG_CloudSaveSystem::copySave(const std::string& document) {
	if (isReconciled()) SaveToCloud(document);
}

void GPG_CloudSaveSystem::SaveToCloud(std::string localSave, Action<bool> callback) {
	const bool isSignedIn = GameServices::instance().isAuthenticated();
	if (!isSignedIn || Player::instance().tutManager.m_isTutorial) {
		// Copies that nobody has asked for only wait for the lessons to end.
		if (callback) Log::info("Error opening game: ", isSignedIn ? "the lessons run" : "nobody is signed in");
		return callback(false);
	}
	if (!m_next) m_next.emplace();
	m_next->account = GameServices::instance().accountId();
	m_next->document = std::move(localSave);
	if (callback) m_next->callbacks.push_back(std::move(callback));
	if (!m_writing) m_writing = start(writeAll());
}

Task GPG_CloudSaveSystem::writeAll() {
	while (m_next) {
		Write write = *std::exchange(m_next, std::nullopt);
		const DateTime now = ZevrinTimeWrapper::Now();
		const std::string description = "Saved at " + now.localText();
		bool isWritten = false;
		const bool isByHand = !write.callbacks.empty();
		bool mayWrite = m_isReconciled; // it may have been when the save came, and another computer has written since
		if (!mayWrite && isByHand) co_await keepReplacedCopy(mayWrite);
		// Somebody else may have signed in while it waited.
		if (mayWrite && write.account == GameServices::instance().accountId()) {
			CloudSlot::Outcome outcome{};
			co_await CloudSlot::write(std::move(write.document), now - Player::instance().m_startTime, description,
			                          m_version, outcome);
			isWritten = outcome == CloudSlot::Outcome::Written;
			if (write.account == GameServices::instance().accountId()) judge(outcome);
		}
		for (const Action<bool>& callback : write.callbacks) callback(isWritten);
	}
}

void GPG_CloudSaveSystem::judge(CloudSlot::Outcome outcome) {
	constexpr double shortestRest = 60, longestRest = 3600;
	m_hasFailed = outcome == CloudSlot::Outcome::Failed;
	if (m_hasFailed && !m_retrying) m_retrying = start(copyAgain());
	if (outcome == CloudSlot::Outcome::Written) {
		m_rest = m_restsUntil = 0;
		if (m_retrying) m_retrying->stop();
	}
	if (outcome != CloudSlot::Outcome::Overrun) return;
	m_restsUntil = Time::now() + m_rest;
	m_rest = std::clamp(2 * m_rest, shortestRest, longestRest);
	compareAnew();
	OnOverrun();
}

// The next save may be far off.
Task GPG_CloudSaveSystem::copyAgain() {
	constexpr double secondsBetweenTries = 60;
	co_await seconds(secondsBetweenTries);
	if (Player::canSave()) copySave(Player::instance().getSave());
}

// For a save by hand into a slot that nobody has looked at yet: it may hold another garrison.
Task GPG_CloudSaveSystem::keepReplacedCopy(bool& isKept) {
	std::optional<std::string> copy;
	co_await CloudSlot::read(copy, m_version);
	isKept = copy && (copy->empty() || KeptGames::keep(*copy));
}

Task GPG_CloudSaveSystem::LoadFromCloud(std::optional<std::string>& document) {
	co_await until([this] { return !m_writing; }, ServerCall::patience);
	// What is only looked at, while others may write to it, is not to be replaced.
	std::string version = m_version;
	co_await CloudSlot::read(document, version);
	if (!m_isReconciled) m_version = std::move(version);
	m_hasFailed = !document;
}
