/*
 * Takes each copy that the server sends and holds it against the player's game. watch() waits for
 * a copy and a quiet moment, then CompareWithServerSave() lets SaveChooser judge it. The verdict
 * leads to a short note, a question or silence. The logged values are only for the record and have
 * no part in the verdict.
 */
#include "online/saves/GameSceneServerSaveChecker.h"

#include "core/Player.h"
#include "core/save/KeptGames.h"
#include "core/texts/ReadXML.h"
#include "frame/popups/PlayerRests.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"
#include "online/saves/ServerSaveManager.h"
#include "services/GameAnalyticsManager.h"

LISTED(GameSceneServerSaveChecker)

namespace {
constexpr float framesOfANote = 180;

void noteOnCopy(const char* color, const char* id) {
	const std::string text = joined("<color=", color, ">", ReadXML::getString(ReadXML::Game, id), "</color>");
	GlobalErrorTooltipManager::instance().announce(text, framesOfANote);
}

void logValues(const char* whose, const ServerSaveData& game) {
	Log::info("CompareServerSavePopup: ", whose, " VALUES - SavePoints: ", game.totalSavePoints,
	          ", UniqueCats: ", game.uniqueCatsCount, ", Level: ", game.garrisonLevel, ", Exp: ", game.garrisonExp,
	          ", CatsCount: ", game.catsCount);
}

// In what the server's game has more.
void logBetter(const ServerSaveData& server, const ServerSaveData& local) {
	// Only a strictly higher value is logged: level 13 against 12 gives a line, 12 against 12
	// gives none.
	const auto compare = [](const char* counter, auto server, auto local) {
		if (server > local)
			Log::info("CompareServerSavePopup: Server has better ", counter, " (", server, " vs ", local, ")");
	};
	compare("totalSavePoints", server.totalSavePoints, local.totalSavePoints);
	compare("uniqueCatsCount", server.uniqueCatsCount, local.uniqueCatsCount);
	compare("garrisonLevel", server.garrisonLevel, local.garrisonLevel);
	compare("garrisonExp", server.garrisonExp, local.garrisonExp);
	compare("catsCount", server.catsCount, local.catsCount);
}
} // namespace

Task GameSceneServerSaveChecker::watch() {
	Log::info("Game scene detected, starting server save check process");
	while (true) {
		Log::info("Waiting for Player and Firebase to be ready...");
		// Both must hold in the same look. A copy that comes while the player is busy stays with
		// the manager until the player rests.
		co_await until([] { return ServerSaveManager::instance().hasServerCopy() && playerRests(); });
		Log::info("Player and Firebase are ready, triggering server save comparison");
		// The copy is taken only now, after the wait, so it is compared with the game as it stands
		// at this moment.
		CompareWithServerSave(ServerSaveManager::instance().takeServerCopy());
	}
}

void GameSceneServerSaveChecker::CompareWithServerSave(const std::string& copy) {
	const SaveChooser::Verdict verdict = SaveChooser::judge(copy);
	// Reading an unreadable copy yields no game, and value() would throw. The verdict is therefore
	// asked for first, and the values are logged only for the other three.
	if (verdict != SaveChooser::Verdict::Unreadable) {
		const ServerSaveData local = ServerSaveData::of(Player::instance()),
		                     server = ServerSaveData::read(copy).value();
		logValues("LOCAL", local);
		logValues("SERVER", server);
		logBetter(server, local);
	}
	switch (verdict) {
	// It is the server's copy that is outdated, so the player's game is the later one and the note
	// is green.
	case SaveChooser::Verdict::Outdated:
		Log::info("CompareServerSavePopup: Local save is up to date - showing info message");
		return noteOnCopy("green", "menu_server_upToDate");
	case SaveChooser::Verdict::Different:
		// The server goes on telling of the account's other garrison. The title has it for whoever has declined it
		// here.
		if (KeptGames::include(ServerSaveData::read(copy).value())) return;
		// The verdict says only that the games differ. In what the server has more, if in
		// anything, stands in the lines from logBetter().
		Log::info("CompareServerSavePopup: Server save is better - showing comparison popup");
		return m_chooser->Offer(copy);
	// The player has already answered for this copy, so neither a note nor a question follows.
	case SaveChooser::Verdict::Declined:
		return;
	case SaveChooser::Verdict::Unreadable:
		Log::info("CompareServerSavePopup Error: Server save data is corrupted");
		GameAnalyticsManager::NewErrorEvent(GameAnalyticsManager::Severity::Error,
		                                    "CompareServerSavePopup | ParseServerSaveData returned null");
		// The player gets only a note here, while the event above reports the failure. No question
		// is asked, as there are no values to compare.
		return noteOnCopy("red", "menu_server_corrupted");
	}
}
