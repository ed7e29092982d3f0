#pragma once

#include "sounds/Room.h"

#include <functional>
#include <string>
#include <vector>

// One file of the game's sound folder.
struct Sound {
	std::string name;
	std::function<Recording()> make;
	double quality = 0.4; // of the compression, from 0 to 1
};

std::vector<Sound> tunes();
std::vector<Sound> seasonTunes();
std::vector<Sound> phaseTunes();
std::vector<Sound> effects();
