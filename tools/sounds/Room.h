#pragma once

#include <cstddef>
#include <string>
#include <vector>

constexpr int rate = 44'100;

// Where in the room a sound stands, from -1 on the left to 1 on the right, how loud it is, and how much the walls
// answer it.
struct Place {
	float side = 0, level = 1, echo = 0.2f;
};

// A small wooden room with a recording in progress, which fades during its last seconds.
class Room {
public:
	Room(double seconds, double fade);

	// Adds one sample of a sound; outside the recording, nothing is kept.
	void add(std::ptrdiff_t at, float sample, const Place& place) {
		const auto size = static_cast<std::ptrdiff_t>(m_left.size());
		if (at < 0 || at >= size) return;
		sample *= place.level;
		m_left[at] += sample * (1 - place.side) / 2;
		m_right[at] += sample * (1 + place.side) / 2;
		m_sent[at] += sample * place.echo;
	}

	// The finished recording, brought to the given loudness (in LUFS).
	class Recording finish(double loudness);

private:
	void echo();

	std::vector<float> m_left, m_right, m_sent;
	double m_fade;
};

// Left and right in turn.
class Recording {
public:
	std::vector<float> samples;

	double peak() const;
	// As ears hear it: of a whole tune, or of the loudest moment of an effect.
	double loudness() const;
	void save(const std::string& file, double quality) const;
};
