#include "core/save/SaveDocument.h"

#include "core/Player.h"
#include "core/save/ZevrinJSON.h"
#include "services/GameAnalyticsManager.h"

namespace {
// Any object reads as a player, a new one at worst. A game is known by these records, each with a member that it
// always has.
const std::map<std::string_view, std::string_view> marksOfAGame{
    {"cats", "catCollection"}, {"garrison", "_level"}, {"tutManager", "m_isTutorial"}};

// Of a document that is a well-formed object.
std::size_t countMarksOfAGame(const std::string& document) {
	std::set<std::string_view> found;
	JsonReader reader(document);
	reader.object([&](std::string_view record) {
		const auto mark = marksOfAGame.find(record);
		if (mark == marksOfAGame.end() || reader.next() != JsonReader::Kind::Object) return reader.skip();
		reader.object([&](std::string_view member) {
			if (member == mark->second && reader.next() != JsonReader::Kind::Null) found.insert(mark->first);
			reader.skip();
		});
	});
	return found.size();
}

// Old documents put two classes where they no longer are.
void renameOldClasses(std::string& document) {
	for (const std::string_view name : {"Quest", "TimedBuff"}) {
		const std::string old = joined(R"("$type": "Zevrin.)", name, ", ", savedModule, '"');
		for (auto at = document.find(old); at != document.npos; at = document.find(old, at)) {
			document.erase(at + old.find("Zevrin."), std::string_view("Zevrin.").size());
		}
	}
}

std::unique_ptr<Player> readPlayer(const std::string& document, JsonErrorHandler onUnusable = {}) {
	auto player = std::make_unique<Player>();
	readDocument(document, *player, std::move(onUnusable));
	return player;
}

void reportUnreadable(const std::exception& error) {
	GameAnalyticsManager::NewErrorEvent(GameAnalyticsManager::Severity::Critical,
	                                    joined("Player Exception: ", error.what()));
}
} // namespace

std::string SaveDocument::write(const Player& player) {
	int count = 0;
	std::string errors;
	const auto collect = [&](const std::exception& error) {
		++count;
		errors += joined(error.what(), '\n');
		return true;
	};
	JsonWriter writer({.indent = 2, .onError = collect});
	writeValue(writer, player);
	if (count > 0) {
		GameAnalyticsManager::NewErrorEvent(
		    GameAnalyticsManager::Severity::Debug,
		    joined("Player InternalSave() | Failed serializing saved Player | Errors (Count: ", count, "): ", errors));
	}
	return writer.take();
}

std::string SaveDocument::history(const Player& player) {
	JsonWriter writer({.indent = 2});
	writer.beginObject();
	writer.member("m_history", [&] { writeValue(writer, player.m_history); });
	return writer.take().substr(1); // without the bracket
}

std::unique_ptr<Player> SaveDocument::readWhole(std::string document) {
	if (document.empty()) return nullptr;
	try {
		renameOldClasses(document);
		return countMarksOfAGame(document) == marksOfAGame.size() ? readPlayer(document) : nullptr;
	} catch (const std::exception& error) {
		reportUnreadable(error);
		return nullptr;
	}
}

// A value of the wrong kind is passed over, broken text is cut out line by line. The members that stood there keep
// their first values.
std::unique_ptr<Player> SaveDocument::repair(std::string& document) {
	constexpr int mostRepairs = 100;
	const auto passOver = [](const std::exception& error) {
		reportUnreadable(error);
		return true;
	};
	renameOldClasses(document);
	for (int repairs = 0; repairs < mostRepairs; ++repairs) {
		try {
			return readPlayer(document, passOver);
		} catch (const JsonError& error) {
			reportUnreadable(error);
			const int line = error.line - 1;
			const std::string text = ZevrinJSON::GetLineFromString(document, line).value_or("");
			if (text.empty()) return nullptr;
			Log::info("Player | deserializeJSON, tries to load save (", repairs + 1, ")");
			// The rest of the line may be a name.
			Log::error("Player | deserializeJSON(str) Msg:", error.what(), ", Line: ", text.substr(0, text.find(':')));
			document = ZevrinJSON::RemoveLineFromString(std::move(document), line);
		}
	}
	GameAnalyticsManager::NewErrorEvent(
	    GameAnalyticsManager::Severity::Critical,
	    joined("Player  | deserializeJSON(str): Player deserialize tries went over limit (", mostRepairs, ")"));
	return nullptr;
}

std::unique_ptr<Player> SaveDocument::rescue(std::string document) {
	if (document.empty()) return nullptr;
	auto player = repair(document);
	return player && countMarksOfAGame(document) > 0 ? std::move(player) : nullptr;
}
