#pragma once

#include "sounds/Room.h"

#include <cstdint>
#include <functional>
#include <vector>

// A note as it is played: seconds, the pitch in half tones (60 is middle C), and how hard, from 0 to 1.
struct Tone {
	double time = 0, length = 0;
	double pitch = 60;
	double force = 1;
};

double frequency(double pitch);

// Noise that is the same each time the sounds are made.
class Noise {
public:
	explicit Noise(std::uint32_t seed = 1) : m_state(seed) {}
	// From -1 to 1.
	float operator()();

private:
	std::uint32_t m_state;
};

// Lets through a band around a frequency; the wider, the softer.
class Band {
public:
	float operator()(float sample, double frequency, double width);

private:
	float m_low = 0, m_band = 0;
};

// Anything that is struck or plucked and then rings: each of its modes is a pure tone that dies away by itself.
struct Ringing {
	struct Mode {
		double ratio, level, ring;
	};
	std::vector<Mode> modes;
	double ring;         // seconds until middle C has died away
	double shorter;      // the part of it that is left an octave higher
	double knock = 0;    // the noise of the finger or the mallet
	double knockAt = 0;  // and its frequency
	bool damped = false; // it stops with its note

	void play(Room& room, const Tone& tone, const Place& place) const;
};

Ringing harp();
Ringing guitar();
Ringing bass();
Ringing marimba();
Ringing kalimba();
Ringing celesta();
Ringing pizzicato();
Ringing ukulele();
Ringing zither();
Ringing handbell();
Ringing woodblock();

// Anything that is blown: one breath carries a whole line, gliding from note to note.
struct Blown {
	std::vector<double> overtones;
	double breath = 0.02;
	double attack = 0.05;
	double vibrato = 0.16; // in half tones
	double beside = 0;     // a second reed is out of tune by so many half tones

	void play(Room& room, const std::vector<Tone>& line, const Place& place) const;
};

Blown flute();
Blown ocarina();
Blown clarinet();
Blown oboe();
Blown squeezebox();

// A few strings that swell together, far back.
void playStrings(Room& room, const Tone& tone, const Place& place);

void playDrum(Room& room, const Tone& tone, const Place& place);
void playShaker(Room& room, const Tone& tone, const Place& place);
void playWoodblock(Room& room, const Tone& tone, const Place& place);
void playSleighBells(Room& room, const Tone& tone, const Place& place);

// A cat's voice, which rises by some half tones on the way.
void playMeow(Room& room, const Tone& tone, double rise, const Place& place);

// Moving air, paper, steps: noise that swells and fades while its band moves.
void playRush(Room& room, const Tone& tone, double fromFrequency, double toFrequency, double width, const Place& place);
