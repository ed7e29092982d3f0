/*
 * Gathers effects and tunes into one list, then makes, saves and measures the wanted ones in turn,
 * printing a row for each. A thrown exception ends the run with status 1, and sounds saved before
 * it stay on disk.
 */
#include "sounds/Sounds.h"

#include <cstdio>
#include <exception>
#include <filesystem>
#include <string>
#include <string_view>

// Makes the game's sounds: make-sounds FOLDER [NAME...]
int main(int count, char** arguments) try {
	if (count < 2) {
		std::fprintf(stderr, "usage: make-sounds FOLDER [NAME...]\n");
		return 2;
	}
	std::vector<Sound> sounds = effects();
	for (const auto& more : {tunes(), seasonTunes(), phaseTunes()})
		sounds.insert(sounds.end(), more.begin(), more.end());

	std::printf("%-18s %7s %7s %7s %7s\n", "sound", "seconds", "LUFS", "peak", "KB");
	for (const Sound& sound : sounds) {
		bool wanted = count == 2;
		for (int i = 2; i < count; ++i) wanted |= sound.name == arguments[i];
		if (!wanted) continue;
		const Recording recording = sound.make();
		const std::string file = std::string(arguments[1]) + '/' + sound.name + ".ogg";
		recording.save(file, sound.quality);
		// The sample count is halved because both channels share one vector. The size is read from
		// disk, so this must follow the save.
		std::printf("%-18s %7.2f %7.1f %7.2f %7.1f\n", sound.name.c_str(),
		            static_cast<double>(recording.samples.size()) / 2 / rate, recording.loudness(), recording.peak(),
		            static_cast<double>(std::filesystem::file_size(file)) / 1000);
	}
	return 0;
} catch (const std::exception& error) {
	std::fprintf(stderr, "%s\n", error.what());
	return 1;
}
