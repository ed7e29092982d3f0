#pragma once

#include "sounds/Instruments.h"

#include <string>
#include <string_view>
#include <vector>

// What follows a tune: a breath before the next song, or the same one again without losing a beat.
enum class Then { Rest, Again };

// When somebody joins in, and falls silent, and joins in again, in bars counted from 0: {8} plays from the ninth bar to
// the end, and {0, 16, 24} leaves out eight bars.
using Cues = std::vector<int>;

// A tune in the making: its harmony, verse by verse, and those who play to it.
//
// Melodies are written as "G4:1.5 A4:.5 B4 - |": a pitch, or a rest, and its beats, one unless given; bar lines are
// for the eye. Harmonies are written as "G Em C/E:2 D7:2", a bar each unless beats are given.
class Tune {
public:
	Tune(double beatsPerMinute, int beatsPerBar, const std::vector<std::string>& verses, double swing = 0,
	     Then then = Then::Rest);

	void play(const Ringing& instrument, int bar, std::string_view melody, const Place& place, double force = 0.8,
	          int up = 0);
	void play(const Blown& instrument, int bar, std::string_view melody, const Place& place, double force = 0.8,
	          int up = 0);

	// Breaks the chords into single notes: each digit of the pattern is a note of the chord, counted upward from the
	// lowest one allowed, and lasts a step; the pattern begins anew with each chord.
	void breakChords(const Ringing& instrument, const Cues& cues, std::string_view pattern, double step, double lowest,
	                 const Place& place, double force = 0.6);
	// All of a chord's notes together, for each x of the pattern. The hand stops them after a step.
	void strum(Ringing instrument, const Cues& cues, std::string_view pattern, double step, double lowest,
	           const Place& place, double force = 0.5);
	// The chords' roots, and their fifths for each 5 of the pattern.
	void walk(const Cues& cues, std::string_view pattern, double step, const Place& place, double force = 0.8);
	void swell(const Cues& cues, double lowest, const Place& place, double force = 0.6);
	// x is a strong stroke, o a soft one.
	using Stroke = void (*)(Room&, const Tone&, const Place&);
	void beat(Stroke stroke, const Cues& cues, std::string_view pattern, double step, double pitch, const Place& place,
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
		int bass = 0;
		std::vector<int> classes;
		double beat = 0, beats = 0;
		double note(int index, double lowest) const;
	};
	std::vector<Note> read(int bar, std::string_view melody) const;
	static Chord readChord(std::string_view name);
	std::vector<Chord> readHarmony(const std::vector<std::string>& verses) const;
	bool isPlaying(const Cues& cues, double beat) const;
	std::vector<Chord> chordsFor(const Cues& cues) const;
	Tone tone(double beat, double beats, double pitch, double force);

	double m_secondsPerBeat;
	int m_beatsPerBar;
	std::vector<Chord> m_harmony;
	double m_beats; // of the whole tune
	double m_swing;
	Room m_room;
	Noise m_hands{3};
};
