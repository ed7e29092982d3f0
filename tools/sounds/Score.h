#pragma once

#include "sounds/Instruments.h"

#include <string_view>

// What follows a tune: a breath before the next song, or the same one again without losing a beat.
enum class Then { Rest, Again };

// A tune in the making: a tempo, a number of bars, and those who play.
//
// Melodies are written as "G4:1.5 A4:.5 B4 - |": a pitch, or a rest, and its beats, one unless given; bar lines are
// for the eye. Harmonies are written as "G Em C/E:2 D7:2", a bar each unless beats are given.
class Tune {
public:
	Tune(double beatsPerMinute, int beatsPerBar, int bars, double swing = 0, Then then = Then::Rest);

	// Bars count from 0.
	void play(const Ringing& instrument, int bar, std::string_view melody, const Place& place, double force = 0.8,
	          int up = 0);
	void play(const Blown& instrument, int bar, std::string_view melody, const Place& place, double force = 0.8,
	          int up = 0);

	// Breaks the chords into single notes: each digit of the pattern is a note of the chord, counted upward from the
	// lowest one allowed, and lasts a step; the pattern begins anew with each chord.
	void breakChords(const Ringing& instrument, int bar, std::string_view chords, std::string_view pattern, double step,
	                 double lowest, const Place& place, double force = 0.6);
	// All of a chord's notes together, for each x of the pattern. The hand stops them after a step.
	void strum(Ringing instrument, int bar, std::string_view chords, std::string_view pattern, double step,
	           double lowest, const Place& place, double force = 0.5);
	// The chords' roots, and their fifths for each 5 of the pattern.
	void walk(int bar, std::string_view chords, std::string_view pattern, double step, const Place& place,
	          double force = 0.8);
	void swell(int bar, std::string_view chords, double lowest, const Place& place, double force = 0.6);
	// Strokes for a number of bars: x is a strong one, o a soft one.
	using Stroke = void (*)(Room&, const Tone&, const Place&);
	void beat(Stroke stroke, int bar, int bars, std::string_view pattern, double step, double pitch, const Place& place,
	          double force = 0.6);

	// A last chord after the last bar, its notes one after the other from the lowest up, left to ring.
	void end(const Ringing& instrument, std::string_view chord, double lowest, const Place& place, double force = 0.6);

	// As loud as all tunes: behind the effects, and pleasant for hours.
	Recording finish() { return m_room.finish(-18); }

private:
	struct Note {
		double beat, beats, pitch;
	};
	struct Chord {
		double beat, beats;
		int bass;
		std::vector<int> classes;
		double note(int index, double lowest) const;
	};
	std::vector<Note> read(int bar, std::string_view melody) const;
	std::vector<Chord> readChords(int bar, std::string_view chords) const;
	Tone tone(double beat, double beats, double pitch, double force);

	double m_secondsPerBeat;
	int m_beatsPerBar, m_bars;
	double m_swing;
	Room m_room;
	Noise m_hands{3};
};
