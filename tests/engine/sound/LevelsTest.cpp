/*
 * Measures the game's sound files after decoding: their highest sample, and the loudness of their
 * loudest stretch. The test walks through the sound folder and holds each .ogg file to a highest
 * peak. Then it compares the sounds of one kind with the median of that kind, from which they may
 * differ by 6 decibels.
 */
#include "engine/base/Files.h"
#include "engine/sound/Mixer.h"
#include "engine/sound/Samples.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <memory>
#include <string>
#include <vector>

namespace {
struct Level {
	int peak = 0;
	double loudness = 0; // of the loudest 0.2 seconds, in decibels below full scale
};

Level levelOf(const std::string& file) {
	const Samples samples = decoded(Files::read(file).value());
	// The samples of two channels take turns, so 0.2 seconds are twice a fifth of the rate.
	const std::size_t count = samples.size(), moment = 2 * Mixer::rate / 5;
	Level level;
	// Starts at 1 so that silence doesn't lead to the logarithm of 0; a silent file gets about -90
	// decibels.
	double most = 1;
	for (std::size_t from = 0; from < count; from += moment) {
		double energy = 0;
		for (std::size_t i = from; i < std::min(from + moment, count); ++i) {
			level.peak = std::max(level.peak, std::abs(int{samples[i]}));
			energy += std::pow(samples[i], 2);
		}
		// A shorter last stretch is still divided by the full length, so a very brief sound
		// measures quieter.
		most = std::max(most, energy / moment);
	}
	// Energy is a square, hence 10 here and 20 for the full scale: a steady 3277 gives 70.3 - 90.3
	// = -20.
	level.loudness = 10 * std::log10(most) - 20 * std::log10(32'768);
	return level;
}
} // namespace

TEST(Levels, NoSoundIsCutOffOrMuchLouderThanItsKind) {
	std::vector<std::vector<std::string>> kinds{
	    {"click", "close", "accept", "decline", "panel-open", "panel-close", "card-flip"},
	    {"coin", "gem", "collect", "prize", "craft"},
	    {"purchase", "reward", "level-up", "quest-won", "quest-lost", "evolve"},
	    {"meow-1", "meow-2", "meow-3", "woof-1", "woof-2", "growl"},
	    {"hit-1", "hit-2", "hit-3", "hit-4", "hit-5", "hit-6", "hit-7"},
	    {"slash-1", "slash-2", "slash-3", "slash-4", "slash-5", "slash-6", "twang-1", "twang-2", "twang-3", "twang-4",
	     "twang-5"},
	    {"ultimate-throw", "ultimate-spell", "blast", "whip", "lance"},
	    {}}; // and all songs
	const std::unique_ptr<char, void (*)(void*)> built(SDL_GetBasePath(), SDL_free);
	const std::string folder = std::string(built.get()) + "../content/sound/";
	for (const auto& file : std::filesystem::recursive_directory_iterator(folder)) {
		if (file.path().extension() != ".ogg") continue;
		EXPECT_LT(levelOf(file.path()).peak, 32'000) << file.path();
		// Songs are found, not listed, so new ones join by themselves; other sounds are compared
		// only if named above.
		if (file.path().parent_path().filename() == "music")
			kinds.back().push_back("music/" + file.path().stem().string());
	}
	for (const auto& kind : kinds) {
		std::vector<double> levels;
		for (const std::string& name : kind) levels.push_back(levelOf(folder + name + ".ogg").loudness);
		std::vector<double> sorted = levels;
		std::ranges::sort(sorted);
		for (std::size_t i = 0; i < kind.size(); ++i)
			EXPECT_NEAR(levels[i], sorted[sorted.size() / 2], 6) << kind[i] << " among its kind";
	}
}
