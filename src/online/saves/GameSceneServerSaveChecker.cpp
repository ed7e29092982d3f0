#include "online/saves/GameSceneServerSaveChecker.h"

#include "core/texts/ReadXML.h"
#include "frame/popups/PlayerRests.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"
#include "online/saves/ServerSaveManager.h"
#include "services/GameAnalyticsManager.h"

LISTED(GameSceneServerSaveChecker)

namespace {
constexpr float framesOfANote = 180;

void noteOnCopy(const char* id) {
	GlobalErrorTooltipManager::instance().showTooltip(ReadXML::getString(ReadXML::Game, id), framesOfANote);
}
} // namespace

void GameSceneServerSaveChecker::update() {
	ServerSaveManager& server = ServerSaveManager::instance();
	if (server.hasServerCopy() && playerRests()) CompareWithServerSave(server.takeServerCopy());
}

void GameSceneServerSaveChecker::CompareWithServerSave(const std::string& copy) {
	switch (SaveChooser::judge(copy)) {
	case SaveChooser::Verdict::Outdated:
		return noteOnCopy("menu_server_upToDate");
	case SaveChooser::Verdict::Different:
		return m_chooser->Offer(copy);
	case SaveChooser::Verdict::Declined:
		return;
	case SaveChooser::Verdict::Unreadable:
		GameAnalyticsManager::NewErrorEvent(GameAnalyticsManager::Severity::Error,
		                                    "CompareServerSavePopup | ParseServerSaveData returned null");
		return noteOnCopy("menu_server_corrupted");
	}
}
