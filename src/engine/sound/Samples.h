#pragma once

#include <cstdint>
#include <string>
#include <vector>

// Pairs of left and right, at the mixer's rate.
using Samples = std::vector<std::int16_t>;

// What an Ogg Vorbis or WAV file holds. Raises std::runtime_error when it is damaged.
Samples decoded(const std::string& file);
