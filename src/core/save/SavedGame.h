#pragma once

#include "core/save/ServerSaveData.h"
#include "engine/base/Event.h"
#include "engine/data/Preferences.h"

#include <memory>
#include <optional>
#include <string>

class Player;

// The game that lies in the preferences: what takes its place when it is damaged, and what the player must be told.
class SavedGame {
public:
	// Before each save. Whoever still owes the player something pays it now.
	static inline Event<> OnSaving;
	// With the document, after each save.
	static inline Event<std::string> OnSaved;
	// The saved game can't be loaded, and only a restart helps.
	static inline Event<> OnGivenUp;

	// A file of the saved game that is there, but can't be read just now, which each call tries anew. Nothing may begin
	// before there is none.
	static std::optional<GuardedFile::Unread> findUnread();
	// Puts the best that is left in the place of a damaged game, and another garrison that the former file still holds
	// among the KeptGames. It is done when the program starts, before any write can push the former file out.
	static void recover();
	// A new player when no game was saved; null when one was, and nothing is left of it.
	static std::unique_ptr<Player> load();
	// Puts aside a game that can't be loaded, so that the next start begins a new one.
	static void giveUp();

	// The caller keeps or flushes the preferences.
	static void store(const std::string& document);
	// Puts the stored game, if there is one, among the KeptGames. False when that fails.
	static bool keepAsReplaced();

	// The player's game as they last left it. Opening a game saves it, so until something is done there, the time and
	// the computer are those of the save before.
	static ServerSaveData stateAsLeft();

	// What became of a damaged game, or of another one that was found in its place. It is remembered, also over
	// restarts, until the player has been told.
	struct Damage {
		enum class Outcome { Replaced, Older, Repaired, Lost } outcome; // from the mildest to the worst
		std::string keptFile;
	};
	static std::optional<Damage> untoldDamage();
	static void damageWasTold();

	// A game that was found in the saved one's place, or beside it, and is kept as this file. If it has something that
	// the saved one lacks, the player is to choose between them, before anything else opens by itself.
	static void noteReplaced(std::filesystem::path keptFile);
	static bool isChoiceDue();
	// The other game. Empty when there is nothing to choose after all, or not yet.
	static std::string findOtherGame();
};
