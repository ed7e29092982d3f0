/*
 * Plays through moments at which events are logged, then searches the text of the analytics file
 * for fragments of them. One play gives its consent by hand in the start scene; the other two call
 * setConsent(true) first, because events logged before consent are not written. Together they
 * cover what is noted, in which form, and what happens when there is too much to note or no way to
 * write it.
 */
#include "engine/base/Files.h"
#include "services/AnalyticsFile.h"
#include "services/GameAnalyticsManager.h"
#include "tests/play/Play.h"

#include <gtest/gtest.h>

namespace {
bool isNoted(std::string_view part) {
	return Files::read(AnalyticsFile::path()).value_or("").find(part) != std::string::npos;
}
} // namespace

PLAY(NothingIsNotedBeforeConsent) {
	play.open("Start");
	play.waitFor("Years");
	AnalyticsManager::LogFirebaseEvent("too_early");
	EXPECT_FALSE(exists(AnalyticsFile::path()));
	play.drag("Years/Way/Travel/Knob", {200, 0});
	play.tap("Yes");
	play.waitUntil("the first events", [] { return isNoted(R"("event":"gdpr","parameters":{"age":)"); });
	EXPECT_TRUE(isNoted("First_Time_User"));
	EXPECT_FALSE(isNoted("too_early"));
}

PLAY(EventsKeepTheTypesOfTheirParameters) {
	using enum GameAnalyticsManager::FlowType;
	AnalyticsFile::setConsent(true);
	AnalyticsManager::LogFirebaseEvent("all", {{"i", 3}, {"d", 0.5f}, {"b", true}, {"e", Sink}, {"t", "a\n\"b"}});
	EXPECT_TRUE(isNoted(R"({"i":3,"d":0.5,"b":"True","e":"Sink","t":"a\n\"b"})"));

	GameAnalyticsManager::NewResourceEvent(Sink, "Gem", 2.5f, "Speedup", "SpeedupQuest");
	// The same 2.5 is cut to 2 as the price, but stays 2.5 in the amount that is noted once Init
	// has run.
	EXPECT_TRUE(isNoted(R"("event":"Sink","parameters":{"price":2,"item_id":"SpeedupQuest","currency":"Gem"})"));
	EXPECT_FALSE(isNoted("resource")) << "before Init";
	GameAnalyticsManager::Init("", false);
	GameAnalyticsManager::NewResourceEvent(Sink, "Gem", 2.5f, "Speedup", "SpeedupQuest");
	EXPECT_TRUE(isNoted(R"("amount":2.5,"item_type":"Speedup")"));
}

PLAY(EventsNeverFillTheDisk) {
	AnalyticsFile::setConsent(true);
	// At 9000 letters each, these events come to at least 1.8 million bytes, and the last one must
	// still be found in the current file.
	for (int i = 0; i < 200; ++i) AnalyticsManager::LogFirebaseEvent(joined("n", i), {{"t", std::string(9000, 'x')}});
	EXPECT_LE(file_size(AnalyticsFile::path()), AnalyticsFile::s_limit);
	EXPECT_LE(file_size(AnalyticsFile::formerPath()), AnalyticsFile::s_limit);
	EXPECT_TRUE(isNoted("n199"));

	std::filesystem::remove(AnalyticsFile::path());
	// A folder in the file's place makes each attempt to write fail.
	std::filesystem::create_directory(AnalyticsFile::path());
	play.expectError("Failed to log event: lost");
	AnalyticsManager::LogFirebaseEvent("lost");
	play.expectError("Failed to log event: begun"); // and not whose game it is
	GameAnalyticsManager::Init("K7Q2M9XA", false);
}
