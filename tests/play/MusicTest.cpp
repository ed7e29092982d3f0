/*
 * Listens to which clip the music controller plays as scenes, dates and settings change. Chance
 * picks many of the songs, so the tests compare the beginnings of clip names or gather the names
 * of many draws. The first test is one long story in which each step starts from the music that
 * the last one left, so its steps can't be reordered.
 */
#include "core/Player.h"
#include "engine/base/Clock.h"
#include "engine/base/Unicode.h"
#include "events/ZevrinEventManager.h"
#include "frame/sound/MusicController.h"
#include "tests/play/Play.h"

#include <gtest/gtest.h>

#include <set>

namespace {
std::string song() {
	const Ref<SoundSource> source = World::find<MusicController>()->find<SoundSource>();
	// A source can keep its clip after it has stopped, so silence is told by isPlaying() and
	// becomes an empty name.
	return source->isPlaying() ? source->clip()->name() : "";
}
} // namespace

PLAY(HearsSongAfterSong) {
	play.open("Game");
	MusicController& music = MusicController::instance();
	play.wait(0.1);
	EXPECT_EQ(song(), "title");
	const auto isOfTheHall = [] { return song().starts_with("hall-"); };
	play.waitUntil("a song of the hall", isOfTheHall, 600); // chance may bring the title's again first
	// Five seconds in, a position above 4 proves that the song ran on through the change of scene.
	// After startMainMusic() a position below 1 proves a fresh start, even if chance picks the
	// same song.
	play.wait(5);
	const std::string heard = song();
	play.open("IceboxScene");
	EXPECT_EQ(song(), heard) << "it goes on inside the fortress";
	EXPECT_GT(music.find<SoundSource>()->position(), 4);
	music.startMainMusic();
	play.wait(0.1);
	EXPECT_TRUE(song().starts_with("hall-") || song() == "title") << song();
	EXPECT_LT(music.find<SoundSource>()->position(), 1);

	music.startBattleMusic();
	play.wait(0.1);
	EXPECT_TRUE(song().starts_with("battle")) << song();
	Clock::advance(TimeSpan(0, 10, 0)); // a load that takes so long that no frame sees the end of the song
	play.wait(0.1);
	EXPECT_TRUE(song().starts_with("battle")) << song();

	music.PauseMusic();
	// A song asked for during a pause stays silent for all of the 100 seconds and is heard only
	// after UnPauseMusic().
	music.startMiniGameMusic();
	play.wait(100);
	EXPECT_EQ(song(), "");
	music.UnPauseMusic();
	play.wait(0.1);
	EXPECT_TRUE(song().starts_with("minigame")) << song();

	Player::instance().MusicOn = false; // as in a game from elsewhere
	music.startMainMusic();
	play.wait(1);
	EXPECT_EQ(song(), "") << "switched off";
	music.StartMusic();
	play.wait(0.1);
	EXPECT_NE(song(), "") << "and on again";
	EXPECT_FALSE(song().starts_with("minigame"));

	Player::instance().MusicOn = true;
	play.open("CutsceneReplaySceneV2");
	play.wait(0.1);
	EXPECT_TRUE(song() == "story" || song() == "hall-tale") << song();
}

PLAY(HearsTheSongOfEachSeason) {
	play.open("Game");
	const auto songsOn = [&play](DateTime date) {
		play.setDate(date);
		play.wait(1.1);
		std::set<std::string> songs;
		// If four songs are drawn evenly, 30 draws miss one of them less than once in a thousand
		// times.
		for (int turn = 0; turn < 30; ++turn) {
			MusicController::instance().startMainMusic();
			play.wait(0.05);
			songs.insert(song());
		}
		return songs;
	};
	int year = 2027;
	for (const auto& event : ZevrinEventManager::getSettings().m_events) {
		// A year for each event, from 2028 on, keeps the clock from running backwards between
		// events, whatever their months.
		++year;
		const auto songs = songsOn(DateTime(year, event.m_startMonth, event.m_startDay, 12));
		EXPECT_TRUE(songs.contains("season-" + Unicode::lowerCase(event.kind()))) << event.kind();
		EXPECT_EQ(songs.size(), 4) << event.kind();
		for (const auto& phase : event.m_subEvents) {
			const auto more = songsOn(DateTime(year, phase.m_startMonth, phase.m_startDay, 12));
			EXPECT_TRUE(more.contains("season-" + Unicode::lowerCase(phase.m_name))) << phase.m_name;
		}
	}
	for (const std::string& song : songsOn(DateTime(++year, 3, 1, 12)))
		EXPECT_FALSE(song.starts_with("season")) << song << " when the season is over";
}

PLAY_AFTER(StartsANewGame, HearsMusicForAsLongAsTheTitleShows) {
	play.open("Start");
	play.waitFor("Play");
	for (int songs = 0; songs < 5; ++songs) {
		// Each skip jumps five minutes and then plays about a second of frames, in which a song
		// that ended meanwhile must be followed by the title again.
		play.skip(TimeSpan::fromMinutes(5));
		EXPECT_EQ(song(), "title");
	}
}
