/*
 * Turns written melodies, chord names and patterns into timed tones and lets instruments play them
 * into m_room. The constructor reads the harmony first, since the length of the tune and the size
 * of the room follow from it. Melodies pass through read, while accompaniments take the chords
 * that chordsFor leaves them and step through a pattern. Most tones then go through tone, which
 * turns beats into seconds and adds swing, accents and unevenness; swell and end give their times
 * in seconds themselves.
 */
#include "sounds/Score.h"

#include <algorithm>
#include <cmath>
#include <sstream>
#include <stdexcept>
#include <string>

namespace {
// Half tones above C, and what is left of the text.
int pitchClass(std::string_view& text) {
	constexpr int steps[] = {9, 11, 0, 2, 4, 5, 7}; // A to G
	if (text.empty() || text[0] < 'A' || text[0] > 'G') throw std::runtime_error("no such note: " + std::string(text));
	int note = steps[text[0] - 'A'];
	text.remove_prefix(1);
	if (text.starts_with('#'))
		++note, text.remove_prefix(1);
	else if (text.starts_with('b'))
		--note, text.remove_prefix(1);
	// Not wrapped into the octave: Cb gives -1 and B# gives 12, so that read puts Cb4 right below
	// C4, at 59.
	return note;
}

// Cuts the text into words with the beats that follow a colon.
std::vector<std::pair<std::string, double>> words(std::string_view text, double usual) {
	std::vector<std::pair<std::string, double>> words;
	std::string plain(text);
	std::ranges::replace(plain, '|', ' ');
	std::istringstream in(plain);
	for (std::string word; in >> word;) {
		const std::size_t colon = word.find(':');
		// Without a colon, substr takes the whole word. "C/E:2" gives "C/E" and 2.
		words.emplace_back(word.substr(0, colon), colon == word.npos ? usual : std::stod(word.substr(colon + 1)));
	}
	return words;
}

// Beats count from the start of the tune: with four to a bar, 32 pass as 8 bars and 30 throw. The
// tolerance allows for fractions such as thirds, which don't add up exactly.
void checkBars(double beat, int beatsPerBar, const std::string_view text) {
	const double bars = beat / beatsPerBar;
	if (std::abs(bars - std::round(bars)) > 1e-6) throw std::runtime_error("no whole bars: " + std::string(text));
}

// The game begins the next song when a hundredth of the last one is left, which therefore holds only an echo.
double echoAfter(double music, Then then) { return then == Then::Again ? music / 99 : 5; }
} // namespace

// The members are set in the order of their declaration, and each of these needs earlier ones:
// m_harmony needs m_beatsPerBar, m_beats the last chord, m_room the length in seconds. The verses
// must therefore hold at least one chord. For Then::Again, 99 seconds of music get 1 second of
// echo, a hundredth of the whole.
Tune::Tune(double beatsPerMinute, int beatsPerBar, const std::vector<std::string>& verses, double swing, Then then)
    : m_secondsPerBeat(60 / beatsPerMinute), m_beatsPerBar(beatsPerBar), m_harmony(readHarmony(verses)),
      m_beats(m_harmony.back().beat + m_harmony.back().beats), m_swing(swing),
      m_room(m_beats * m_secondsPerBeat + echoAfter(m_beats * m_secondsPerBeat, then), then == Then::Again ? 0.3 : 3) {}

std::vector<Tune::Note> Tune::read(int bar, std::string_view melody) const {
	std::vector<Note> notes;
	double beat = bar * m_beatsPerBar;
	for (const auto& [word, beats] : words(melody, 1)) {
		// A rest makes no note but still moves the beat on.
		if (word != "-") {
			std::string_view rest = word;
			const int note = pitchClass(rest);
			// Pitches are MIDI numbers: A4 is 12 * 5 + 9 = 69.
			notes.push_back({beat, beats, 12.0 * (std::stoi(std::string(rest)) + 1) + note});
		}
		beat += beats;
	}
	checkBars(beat, m_beatsPerBar, melody);
	return notes;
}

Tune::Chord Tune::readChord(std::string_view name) {
	std::string_view rest = name;
	const int root = pitchClass(rest);
	// What stands between the root and a slash, or the end if there is none.
	const std::string_view kind = rest.substr(0, rest.find('/'));
	std::vector<int> steps;
	if (kind.empty())
		steps = {0, 4, 7};
	else if (kind == "m")
		steps = {0, 3, 7};
	else if (kind == "7")
		steps = {0, 4, 7, 10};
	else if (kind == "maj7")
		steps = {0, 4, 7, 11};
	else if (kind == "m7")
		steps = {0, 3, 7, 10};
	else if (kind == "sus")
		steps = {0, 5, 7};
	else
		throw std::runtime_error("no such chord: " + std::string(name));
	Chord chord{root, {}};
	// The root comes first, and walk relies on that. G7 gives 7, 11, 2 and 5.
	for (const int step : steps) chord.classes.push_back((root + step) % 12);
	if (rest.find('/') != rest.npos) {
		rest.remove_prefix(rest.find('/') + 1);
		chord.bass = pitchClass(rest);
	}
	return chord;
}

std::vector<Tune::Chord> Tune::readHarmony(const std::vector<std::string>& verses) const {
	std::vector<Chord> harmony;
	double beat = 0;
	for (const std::string& verse : verses) {
		for (const auto& [name, beats] : words(verse, m_beatsPerBar)) {
			Chord& chord = harmony.emplace_back(readChord(name));
			chord.beat = beat;
			chord.beats = beats;
			beat += beats;
		}
		checkBars(beat, m_beatsPerBar, verse);
	}
	return harmony;
}

bool Tune::isPlaying(const Cues& cues, double beat) const {
	// Each cue switches between playing and silence, so an odd number of cues reached means
	// playing. With {0, 16, 24}, bar 20 has passed two and is silent.
	const auto past = std::ranges::count_if(cues, [&](int bar) { return bar * m_beatsPerBar < beat + 1e-6; });
	return past % 2 == 1;
}

std::vector<Tune::Chord> Tune::chordsFor(const Cues& cues) const {
	std::vector<Chord> chords = m_harmony;
	// Only a chord's beginning is tested: one that begins before a cue to fall silent is still
	// played in full.
	std::erase_if(chords, [&](const Chord& chord) { return !isPlaying(cues, chord.beat); });
	return chords;
}

double Tune::Chord::note(int index, double lowest) const {
	std::vector<double> pitches;
	// Lifts each class into the octave that starts at lowest; the 120 keeps fmod from seeing a
	// negative number. For C major and lowest 55 the sorted pitches are 55, 60 and 64, and index 3
	// starts over an octave higher, at 67.
	for (const int one : classes) pitches.push_back(lowest + std::fmod(one - lowest + 120, 12));
	std::ranges::sort(pitches);
	return pitches[index % pitches.size()] + 12 * (index / static_cast<int>(pitches.size()));
}

// Hands are never quite even, and lean on the first beat of a bar.
Tone Tune::tone(double beat, double beats, double pitch, double force) {
	const double inBar = std::fmod(beat, m_beatsPerBar), inBeat = std::fmod(beat, 1);
	const double accent = inBar == 0 ? 1 : inBeat == 0 ? 0.9 : 0.8;
	// Swing delays only what begins on the half beat. The delay is taken off the length as well,
	// so the tone still ends where it would have.
	const double late = std::abs(inBeat - 0.5) < 0.01 ? m_swing : 0;
	return {(beat + late) * m_secondsPerBeat + 0.005 * (m_hands() + 1), (beats - late) * m_secondsPerBeat, pitch,
	        force * accent * (1 + 0.07 * m_hands())};
}

void Tune::play(const Ringing& instrument, int bar, std::string_view melody, const Place& place, double force, int up) {
	for (const Note& note : read(bar, melody))
		instrument.play(m_room, tone(note.beat, note.beats, note.pitch + up, force), place);
}

void Tune::play(const Blown& instrument, int bar, std::string_view melody, const Place& place, double force, int up) {
	std::vector<Tone> line;
	// A blown instrument gets the melody as one line in a single call, not note by note as a
	// ringing one does.
	for (const Note& note : read(bar, melody)) line.push_back(tone(note.beat, note.beats, note.pitch + up, force));
	instrument.play(m_room, line, place);
}

void Tune::breakChords(const Ringing& instrument, const Cues& cues, std::string_view pattern, double step,
                       double lowest, const Place& place, double force) {
	for (const Chord& chord : chordsFor(cues)) {
		std::size_t at = 0;
		// The margin prevents an extra note when the added steps end up a hair below the chord's
		// length.
		for (double beat = 0; beat < chord.beats - 1e-6; beat += step, ++at) {
			const char sign = pattern[at % pattern.size()];
			if (sign == '.') continue;
			instrument.play(m_room, tone(chord.beat + beat, step, chord.note(sign - '0', lowest), force), place);
		}
	}
}

// The instrument is taken by value, so that damping it leaves the caller's own untouched.
void Tune::strum(Ringing instrument, const Cues& cues, std::string_view pattern, double step, double lowest,
                 const Place& place, double force) {
	instrument.damped = true;
	// One pass for each of the three lowest notes, with every x turned into that note's digit for
	// breakChords.
	for (const char note : {'0', '1', '2'}) {
		std::string strokes(pattern);
		std::ranges::replace(strokes, 'x', note);
		breakChords(instrument, cues, strokes, step, lowest, place, force);
	}
}

void Tune::walk(const Cues& cues, std::string_view pattern, double step, const Place& place, double force) {
	constexpr double lowest = 40; // E1 is felt more than heard on small speakers, so not below E2
	for (const Chord& chord : chordsFor(cues)) {
		std::size_t at = 0;
		for (double beat = 0; beat < chord.beats - 1e-6; beat += step, ++at) {
			const char sign = pattern[at % pattern.size()];
			if (sign == '.') continue;
			const int note = sign == '5' ? chord.classes[0] + 7 : chord.bass;
			// Steps until the next sign or the end of the pattern, the struck one included: in
			// "1..5" the first note gets 3 and the last 1.
			const std::size_t rests =
			    std::min(pattern.find_first_not_of('.', at % pattern.size() + 1), pattern.size()) - at % pattern.size();
			// Pitch 40 is an E, class 4, so the sum folds each note into 40 to 51: G becomes 43
			// and C 48. The factor 0.92 leaves a small gap before the next note.
			bass().play(
			    m_room,
			    tone(chord.beat + beat, step * static_cast<double>(rests) * 0.92, lowest + (note - 4 + 12) % 12, force),
			    place);
		}
	}
}

void Tune::swell(const Cues& cues, double lowest, const Place& place, double force) {
	for (const Chord& chord : chordsFor(cues))
		for (int i = 0; i < 3; ++i)
			playStrings(m_room,
			            {chord.beat * m_secondsPerBeat, chord.beats * m_secondsPerBeat, chord.note(i, lowest), force},
			            place);
}

void Tune::beat(Stroke stroke, const Cues& cues, std::string_view pattern, double step, double pitch,
                const Place& place, double force) {
	// Runs on through the whole tune, silent bars included, so the pattern is still in step when
	// the stroke joins in again.
	std::size_t at = 0;
	for (double beat = 0; beat < m_beats - 1e-6; beat += step, ++at) {
		const char sign = pattern[at % pattern.size()];
		if (sign != '.' && isPlaying(cues, beat))
			stroke(m_room, tone(beat, step, pitch, force * (sign == 'x' ? 1 : 0.55)), place);
	}
}

void Tune::end(const Ringing& instrument, std::string_view chord, double lowest, const Place& place, double force) {
	const double time = m_beats * m_secondsPerBeat;
	const Chord last = readChord(chord);
	// The same folding as in walk, since 8 is 12 - 4.
	bass().play(m_room, {time, 2.5, 40.0 + (last.bass + 8) % 12, force}, {0, 1.2f, 0.1f});
	// A chord of three notes goes on into the next octave for the last two. The fifth note starts
	// 0.28 seconds late, at 0.68 of the force.
	for (int i = 0; i < 5; ++i)
		instrument.play(m_room, {time + 0.07 * i, 1, last.note(i, lowest), force * (1 - 0.08 * i)}, place);
}
