/*
 * Writes out one song per function. Each gives a Tune its chords section by section, lays patterns
 * over them, places melodies by bar number, adds an ending and returns what finish() makes. Bars
 * are counted from 0 across all sections, so a chord string that grows or shrinks moves everything
 * behind it, while the bar numbers in the calls stay as they are. phaseTunes() pairs the functions
 * with names and does not call them.
 */
#include "sounds/Score.h"
#include "sounds/Sounds.h"

// The songs that a season's later phase brings. Each has a form of its own.
namespace {
// Paper lanterns rise over the tarn. All of it lies on five notes, among which nothing rubs.
Recording lunar() {
	// A chord fills a bar unless it carries a number of beats: Asus:2 and Dsus:2 share one, so
	// these nine chords make eight bars. The three sections start at bars 0, 8 and 16, the numbers
	// used all through the calls below.
	const char* const first = "G Em7 Asus Dsus G Em7 Asus:2 Dsus:2 G";
	const char* const second = "Em7 Asus Dsus G/B Em7 Asus Dsus Dsus";
	Tune tune(98, 4, {first, second, first});
	const Place harps{-0.35f, 0.55f, 0.3f}, strings{0.2f, 0.95f, 0.25f}, reeds{0.05f, 0.5f, 0.32f};

	tune.breakChords(harp(), {0, 8, 16}, "0.213.2.", 0.5, 55, harps, 0.5);
	tune.breakChords(harp(), {8, 16}, "0.2.1.3.", 0.5, 55, harps, 0.5);
	tune.walk({0}, "1..5", 1, {0, 1.2f, 0.1f}, 0.6);
	tune.swell({8}, 57, {0, 0.65f, 0.3f}, 0.45);
	tune.beat(playDrum, {8}, "x.....o.", 0.5, 43, {0, 0.25f, 0.3f}, 0.6);
	for (const int gong : {0, 8, 16}) tune.play(handbell(), gong, "G3:4 |", {-0.1f, 0.85f, 0.45f}, 0.5);

	const char* const lanterns = "D5:1.5 E5:.5 G5:2 | B5 A5:.5 G5:.5 E5:2 | D5:.5 E5:.5 A5:1.5 G5:.5 E5 | D5:4 |"
	                             "D5:1.5 E5:.5 G5:1.5 A5:.5 | B5:2 D6 B5 | A5 E5 G5:.5 A5:.5 D5 | G5:3 - |";
	const char* const sky = "B5:2 D6 E6 | D6:1.5 B5:.5 A5:2 | G5:.5 A5:.5 B5 A5 D5 | G5:3 - |"
	                        "B5:2 D6 E6 | G6:1.5 E6:.5 D6:2 | B5 A5:.5 G5:.5 A5 E5 | D5:3 - |";
	tune.play(zither(), 0, lanterns, strings, 0.8);
	// The short answers fall where the tune holds a long note. Bar 3 is the D5:4 of the first
	// melody, and the answer rests for one beat before it runs. Bars 11, 15 and 19 are the held
	// notes of the later sections in the same way.
	tune.play(zither(), 3, "-:1 A5:.5 G5:.5 E5:.5 D5:.5 A4 |", strings, 0.55);
	tune.play(flute(), 8, sky, reeds, 0.7);
	tune.play(zither(), 11, "-:1 D6:.5 B5:.5 A5:.5 G5:.5 D5 |", strings, 0.55);
	tune.play(zither(), 15, "-:1 A4:.5 D5:.5 E5:.5 A5:.5 D6 |", strings, 0.55);
	tune.play(flute(), 16, lanterns, reeds, 0.75);
	// The -12 puts the zither an octave under the flute, which plays the same notes from the same
	// bar.
	tune.play(zither(), 16, lanterns, strings, 0.65, -12);
	tune.play(celesta(), 19, "-:1 A5:.5 B5:.5 D6:.5 E6:.5 A6 |", {0.45f, 0.3f, 0.4f}, 0.45);
	tune.end(harp(), "G", 55, harps, 0.5);
	return tune.finish();
}

// A round: each of the four sings the same tune, eight bars after the last one. Petals fall, and then come the bees.
Recording blossom() {
	const std::string ground = "G Em Am D Bm C Am D7";
	// Six grounds are what the last voice needs: it enters at bar 24 and sings for 24 bars, which
	// makes 48, or six times eight.
	Tune tune(132, 3, std::vector<std::string>(6, ground));
	const Place harps{-0.35f, 0.55f, 0.28f};
	tune.breakChords(harp(), {0}, "012321", 0.5, 55, harps, 0.5);
	tune.walk({8, 40}, "1..", 1, {0, 1.3f, 0.1f}, 0.65);
	tune.swell({16, 40}, 55, {0, 0.65f, 0.3f}, 0.4);

	// Three strains of eight bars and a last note. As the voices enter eight bars apart, different
	// strains sound at once from bar 8 on, so each has to fit the same eight chords and the other
	// two. The closing G5:3 is a 25th bar that falls on the first chord of the next ground, or for
	// the last voice just after the sixth.
	const char* const round =
	    "D5:2 G4 | B4:3 | E5:2 C5 | A4:3 | D5:2 B4 | G4:3 | C5 B4 A4 | D5:2 A5 |"
	    "B5:3 | G5 A5 B5 | C6:2 A5 | F#5 G5 A5 | B5:2 D6 | C6:2 G5 | A5:2 C6 | A5:2 F#5 |"
	    "G5:.5 F#5:.5 G5:.5 A5:.5 G5 | E5:.5 D5:.5 E5:.5 F#5:.5 E5 | A5:.5 G5:.5 A5:.5 B5:.5 A5 |"
	    "D5:.5 C5:.5 D5:.5 E5:.5 D5 | F#5:.5 E5:.5 F#5:.5 G5:.5 F#5 | G5:.5 F#5:.5 G5:.5 A5:.5 G5 |"
	    "E5:.5 D5:.5 E5:.5 F#5:.5 E5 | D5 E5 F#5 | G5:3 |";
	tune.play(kalimba(), 0, round, {0.35f, 0.6f, 0.32f}, 0.8);
	tune.play(flute(), 8, round, {0.1f, 0.5f, 0.3f}, 0.7);
	tune.play(clarinet(), 16, round, {-0.3f, 0.45f, 0.28f}, 0.7);
	tune.play(ocarina(), 24, round, {0.3f, 0.5f, 0.3f}, 0.7);
	tune.end(harp(), "G", 55, harps, 0.5);
	return tune.finish();
}

// The same four steps down, again and again, and over them the dragon's tale: told, doubted, sworn to, and for one turn
// in earnest, when the moon comes out and the tale is true.
Recording dragonMoon() {
	const std::string ground = "Am G F E7", moonlit = "A E/G# D/F# E7";
	// Each section is four bars long, so the sixth, moonlit, covers bars 20 to 23.
	Tune tune(92, 4, {ground, ground, ground, ground, ground, moonlit, ground, ground});
	const Place harps{-0.35f, 0.55f, 0.3f}, strings{0.3f, 0.85f, 0.28f}, reeds{0.1f, 0.38f, 0.32f},
	    flutes{0.1f, 0.52f, 0.32f};
	tune.walk({0}, "1..1", 1, {0, 1.4f, 0.1f}, 0.8);
	tune.beat(playDrum, {0, 20, 24}, "x.....o.", 0.5, 41, {0, 0.4f, 0.25f}, 0.7);
	tune.beat(playDrum, {12, 20, 24, 28}, "...o..oo", 0.5, 58, {0.25f, 0.14f, 0.2f}, 0.6);
	tune.breakChords(harp(), {8, 16, 20, 24, 28}, "0.1.2.1.", 0.5, 57, harps, 0.5);
	tune.breakChords(harp(), {16, 20, 24, 28}, "01232123", 0.5, 57, harps, 0.5);
	tune.swell({12, 28}, 57, {0, 0.7f, 0.32f}, 0.45);
	for (const int gong : {0, 8, 16, 24}) tune.play(handbell(), gong, "A3:4 |", {-0.2f, 0.8f, 0.5f}, 0.5);

	const char* const sand = "C5:3 E5 | B4:3 D5 | A4:3 C5 | G#4:1.5 A4:.5 B4:2 |";
	const char* const tale = "A5:2 C6:1.5 A5:.5 | B5:2 G5 D5 | A5:2 F5:1.5 G5:.5 | E5 F5 G#5:2 |";
	const char* const doubt = "C5 E5 A5 E5 | D5 G5 B5 G5 | C5 F5 A5 F5 | B4 D5 G#5 B5 |";
	const char* const oath = "A5:2 E5 A5 | B5:2 G5 B5 | C6:2 A5 C6 | D6:2 B5 G#5 |";
	// This melody belongs to bar 20 alone: its C#6 fits the A major chord there and would rub
	// against the C of Am. The other four are each written over the ground and can be stacked, as
	// oath, sand and doubt are at bar 24.
	const char* const truth = "C#6:1.5 D6:.5 E6:2 | B5:1.5 C#6:.5 G#5:2 | A5:1.5 B5:.5 F#5:2 | G#5 A5 B5:2 |";
	tune.play(zither(), 4, sand, strings, 0.8);
	tune.play(oboe(), 8, tale, reeds, 0.7);
	tune.play(oboe(), 12, tale, reeds, 0.75);
	tune.play(zither(), 12, doubt, strings, 0.65);
	tune.play(flute(), 16, oath, flutes, 0.75);
	tune.play(ocarina(), 20, truth, flutes, 0.7);
	tune.play(celesta(), 20, truth, {0.45f, 0.3f, 0.4f}, 0.5);
	tune.play(flute(), 24, oath, flutes, 0.8);
	tune.play(oboe(), 24, sand, reeds, 0.7);
	tune.play(zither(), 24, doubt, strings, 0.6);
	tune.play(zither(), 28, sand, strings, 0.75);
	tune.end(harp(), "Am", 57, harps, 0.5);
	return tune.finish();
}

// A shanty for a tub: one of them calls, the crew answers, and all join in when they row. The last stretch they row a
// whole tone higher.
Recording regatta() {
	const std::string calls = "G G F G G G C:2 F:2 G", rowing = "C G F G C G F G";
	// The sections begin at bars 0, 8, 16, 24, 32 and 36, since the fifth has just four bars. The
	// last is the rowing section with each chord a whole tone higher: C becomes D, G becomes A and
	// F becomes G.
	Tune tune(138, 4, {calls, rowing, calls, rowing, "G G A A", "D A G A D A G A"});
	// Ukulele and bass line share this list so that they stay together. Its 2, 6, 18 and 22 are
	// the bars where the squeezebox answers, at verse + 2 and verse + 6.
	const Cues crew{2, 4, 6, 16, 18, 20, 22, 32, 36};
	const Place strummed{-0.4f, 0.55f, 0.2f}, boxes{0.1f, 0.33f, 0.25f}, reeds{-0.25f, 0.42f, 0.25f},
	    whistle{0.25f, 0.52f, 0.28f};
	tune.strum(ukulele(), crew, "..x...xx", 0.5, 59, strummed, 0.45);
	tune.walk(crew, "1.5.", 1, {0, 1.3f, 0.1f}, 0.75);
	tune.walk({32, 36}, "1.1.1.15", 0.5, {0, 1.3f, 0.1f}, 0.8);
	tune.beat(playDrum, {0}, "x...x...", 0.5, 43, {0, 0.4f, 0.18f}, 0.7); // feet on the planks
	tune.beat(playShaker, {8, 16, 24}, "oxox", 0.5, 60, {0.3f, 0.2f, 0.1f}, 0.6);
	tune.beat(playWoodblock, {8, 16, 24}, "..x..x..", 0.5, 76, {-0.5f, 0.15f, 0.2f}, 0.6);

	const char* const call = "D5 G5:.5 A5:.5 B5 G5 | A5:.5 G5:.5 F5 D5:2 |";
	const char* const louder = "D5 G5:.5 A5:.5 B5 D6 | C6:.5 B5:.5 A5 G5:2 |";
	const char* const boast = "D6:.5 B5:.5 G5 B5 D6 | C6:.5 B5:.5 A5 F5:2 |";
	const char* const answer = "F5 F5 A5:.5 G5:.5 F5 | G5:3 - |";
	const char* const agreed = "E5 G5 A5 F5 | G5:3 - |";
	tune.play(ocarina(), 0, call, whistle, 0.8);
	tune.play(ocarina(), 4, louder, whistle, 0.8);
	tune.play(clarinet(), 16, boast, whistle, 0.8);
	tune.play(clarinet(), 20, louder, whistle, 0.8);
	for (const int verse : {0, 16}) {
		tune.play(squeezebox(), verse + 2, answer, boxes, 0.8);
		tune.play(clarinet(), verse + 2, "C5 C5 F5:.5 E5:.5 C5 | D5:3 - |", reeds, 0.7);
		tune.play(squeezebox(), verse + 6, agreed, boxes, 0.8);
		tune.play(clarinet(), verse + 6, "C5 E5 F5 C5 | D5:3 - |", reeds, 0.7);
	}

	const char* const row = "E5:1.5 E5:.5 G5:2 | D5:1.5 D5:.5 G5:2 | C6:1.5 A5:.5 F5 A5 | B5:3 - |"
	                        "C6:1.5 B5:.5 G5 E5 | D5 G5 B5 G5 | A5 F5 C5:.5 D5:.5 F5 | G5:3 - |";
	const char* const under = "C5:1.5 C5:.5 E5:2 | B4:1.5 B4:.5 D5:2 | A5:1.5 F5:.5 C5 F5 | G5:3 - |"
	                          "G5:1.5 G5:.5 E5 C5 | B4 D5 G5 D5 | F5 C5 A4:.5 B4:.5 C5 | D5:3 - |";
	for (const int refrain : {8, 24, 36}) {
		// The two half tones have to match the chords of the last section, which are already
		// written higher. The melodies are moved here instead, so one text serves all three
		// refrains; the flute joins from the second on.
		const int up = refrain == 36 ? 2 : 0;
		tune.play(squeezebox(), refrain, row, boxes, 0.8, up);
		tune.play(clarinet(), refrain, under, reeds, 0.7, up);
		if (refrain > 8) tune.play(flute(), refrain, row, whistle, 0.7, up);
	}
	tune.play(marimba(), 32, "G4 D5:.5 G4:.5 F4 D5 | G4 D5:.5 G4:.5 F4 D5 | A4 E5:.5 A4:.5 G4 E5 | A4 E5 G5 A5 |",
	          {0.35f, 0.6f, 0.22f}, 0.8);
	tune.end(ukulele(), "A", 57, strummed, 0.6);
	return tune.finish();
}

// A bake sale in twelve bars. The second time round everybody has their mouth full, and only the marimba goes on.
Recording bakeSale() {
	const std::string twelve = "G7 C7 G7 G7 C7 C7 G7 E7 Am7 D7 G:2 E7:2 Am7:2 D7:2";
	// The last round ends on two bars of G, where the others turn back through E7, Am7 and D7 to
	// lead into a repeat. All four rounds have twelve bars, so they start at 0, 12, 24 and 36.
	Tune tune(132, 4, {twelve, twelve, twelve, "G7 C7 G7 G7 C7 C7 G7 E7 Am7 D7 G G"}, 0.16);
	const Place strummed{-0.4f, 0.55f, 0.2f}, reeds{0.1f, 0.5f, 0.25f}, woods{0.35f, 0.6f, 0.22f},
	    flutes{0.3f, 0.52f, 0.28f};
	tune.strum(ukulele(), {0, 12, 20}, "..x...x.", 0.5, 60, strummed, 0.45);
	tune.strum(ukulele(), {12, 20}, "x.......", 0.5, 60, strummed, 0.5);
	tune.walk({0, 12, 20}, "1515", 1, {0, 1.3f, 0.1f}, 0.75);
	tune.walk({12, 20}, "1", 4, {0, 1.3f, 0.1f}, 0.75);
	tune.beat(playShaker, {0, 12, 20}, "..xo..xo", 0.5, 60, {0.3f, 0.2f, 0.1f}, 0.6);
	tune.beat(playWoodblock, {24}, "x..o..x.", 0.5, 72, {-0.5f, 0.15f, 0.2f}, 0.6);

	const char* const buns =
	    "G5:.5 E5:.5 D5 B4:.5 D5:.5 G5 | E5:.5 G5:.5 Bb5:1.5 G5:.5 E5 | D5:.5 E5:.5 G5 B5 D6 | B5:2 -:2 |"
	    "G5:.5 E5:.5 C5 E5:.5 G5:.5 C6 | Bb5:1.5 G5:.5 E5 G5 | D5:.5 E5:.5 G5 B5 D6 | B5:1.5 G#5:.5 -:2 |"
	    "A5 C6:.5 B5:.5 A5 E5 | F#5 A5:.5 G5:.5 F#5 D5 | G5:3 - | -:4 |";
	const char* const crumbs =
	    "D5:.5 G5:.5 B5:.5 D6:.5 B5:.5 G5:.5 D5 | E5:.5 G5:.5 C6:.5 E6:.5 Bb5:.5 G5:.5 E5 |"
	    "D5:.5 F5:.5 G5:.5 B5:.5 D6 B5 | - G5:.5 Bb5:.5 B5 D6 |"
	    "E6:.5 C6:.5 G5:.5 E5:.5 G5 C6 | Bb5:.5 G5:.5 E5:.5 C5:.5 E5 G5 |"
	    "D5:.5 G5:.5 B5:.5 D6:.5 E6 D6 | B5:.5 G#5:.5 E5:.5 G#5:.5 B5 D6 |"
	    "C6:.5 A5:.5 E5:.5 A5:.5 C6 E6 | D6:.5 C6:.5 A5:.5 F#5:.5 A5 D5 | G5 B5 G#5 B5 | A5 C6 F#5 A5 |";
	const char* const asks = "B5 D6:.5 B5:.5 G5:2 | C6:1.5 Bb5:.5 G5:2 | -:4 | -:4 |"
	                         "E6 C6:.5 E6:.5 G5:2 | Bb5:.5 C6:.5 Bb5:.5 G5:.5 E5:2 | -:4 | -:4 |"
	                         "E6:1.5 C6:.5 A5 C6 | D6:1.5 C6:.5 A5 F#5 | G5:2 -:2 | -:4 |";
	// This fills the rests of the other voice: where asks plays bars 0 and 1 and is silent in 2
	// and 3, this does the opposite. They meet in bars 8 to 10 of the round, so a bar added to one
	// has to be added to the other.
	const char* const haggles = "-:4 | -:4 | G5 B5:.5 G5:.5 D5:2 | F5:1.5 E5:.5 D5:2 |"
	                            "-:4 | -:4 | D5 G5:.5 B5:.5 D6:2 | D6:.5 B5:.5 G#5 E5:2 |"
	                            "C6:1.5 A5:.5 E5 A5 | A5:1.5 A5:.5 F#5 D5 | D5:2 -:2 | -:4 |";
	const char* const under =
	    "D5:.5 C5:.5 B4 G4:.5 B4:.5 D5 | C5:.5 E5:.5 G5:1.5 E5:.5 C5 | B4:.5 C5:.5 D5 G5 B5 | G5:2 -:2 |"
	    "E5:.5 C5:.5 G4 C5:.5 E5:.5 G5 | G5:1.5 E5:.5 C5 E5 | B4:.5 C5:.5 D5 G5 B5 | G#5:1.5 E5:.5 -:2 |"
	    "E5 A5:.5 G5:.5 E5 C5 | D5 F#5:.5 E5:.5 D5 A4 | B4:3 - | -:4 |";
	tune.play(clarinet(), 0, buns, reeds, 0.75);
	tune.play(marimba(), 12, crumbs, woods, 0.85);
	tune.play(flute(), 24, asks, flutes, 0.75);
	tune.play(clarinet(), 24, haggles, reeds, 0.75);
	tune.play(flute(), 36, buns, flutes, 0.75);
	tune.play(clarinet(), 36, under, reeds, 0.7);
	tune.play(marimba(), 36, buns, woods, 0.65);
	// These are the last bars of the first and third rounds, 12 - 1 and 36 - 1, where the melodies
	// rest. The second round needs no filling, as the marimba plays through its last bar.
	for (const int turn : {11, 35}) tune.play(kalimba(), turn, "-:1 D6:.5 B5:.5 A5 F#5 |", {0.45f, 0.5f, 0.3f}, 0.6);
	tune.end(ukulele(), "G7", 60, strummed, 0.6);
	return tune.finish();
}

// One more lantern is lit in each verse, and then all of them are counted, back to the first. With the fifth, nobody is
// afraid of the dark any more.
Recording lanterns() {
	const struct {
		std::string chord, light;
		Ringing player;
	} lit[] = {{"C", "E5:.5 G5:.5 C6 G5 E5 |", kalimba()},
	           {"G", "D5:1.5 B4:.5 G4:2 |", guitar()},
	           {"D", "F#5:.5 A5:.5 F#5:.5 D5:.5 F#5 - |", marimba()},
	           {"Am", "C6:1.5 B5:.5 A5:2 |", zither()},
	           {"Em", "G5:.5 B5:.5 E6 D6:.5 B5:.5 G5 |", celesta()}};
	constexpr int count = std::size(lit);

	std::vector<std::string> verses;
	// A verse has two opening bars, one for each lantern lit so far, and a closing one: 4, 5, 6, 7
	// and 8 bars. The verses thus start at 0, 4, 9, 15 and 22, and the final section at 30.
	for (int verse = 0; verse < count; ++verse) {
		verses.push_back("Em B7:2 Em:2");
		for (int lantern = verse; lantern >= 0; --lantern) verses.push_back(lit[lantern].chord);
		verses.push_back("B7:2 Em:2");
	}
	verses.push_back("E A:2 B7:2 E");
	Tune tune(108, 4, verses);

	const Place lutes{-0.35f, 0.7f, 0.25f}, reeds{0.05f, 0.5f, 0.3f};
	int bar = 0;
	for (int verse = 0; verse < count; ++verse) {
		tune.play(clarinet(), bar, "B4 E5:1.5 F#5:.5 G5 | F#5 D#5 E5:2 |", reeds, 0.7);
		bar += 2;
		// The countdown has to run exactly like the one that built the chords, or a lantern's tune
		// would sound over another's chord. Each light is one bar long, which is why bar moves on
		// by one. The side goes from 0.5 for the first lantern to -0.5 for the fifth.
		for (int lantern = verse; lantern >= 0; --lantern)
			tune.play(lit[lantern].player, bar++, lit[lantern].light, {0.5f - 0.25f * lantern, 0.7f, 0.32f}, 0.8);
		tune.play(clarinet(), bar++, "B5:.5 A5:.5 F#5 E5:2 |", reeds, 0.7);
	}
	tune.play(flute(), bar, "B4 E5:1.5 F#5:.5 G#5 | A5 C#6 B5:.5 A5:.5 F#5 | G#5:3 - |", reeds, 0.75);
	tune.play(clarinet(), bar, "G#4 B4:1.5 D#5:.5 E5 | E5 A5 F#5:.5 F#5:.5 D#5 | E5:3 - |", {-0.25f, 0.42f, 0.3f}, 0.7);

	// And with each verse one more of the others dares to play.
	tune.breakChords(guitar(), {0}, "0.1.2.1.", 0.5, 52, lutes, 0.5);
	// The cues 4, 9, 15 and 22 are the starts of the second to fifth verses, worked out by hand;
	// another lantern or a longer verse would shift them.
	tune.walk({4}, "1.5.", 1, {0, 1.3f, 0.1f}, 0.7);
	tune.beat(playWoodblock, {9, 30}, "..x..x..", 0.5, 67, {-0.5f, 0.2f, 0.3f}, 0.6);
	tune.strum(pizzicato(), {15}, "..x...x.", 0.5, 55, {-0.4f, 0.65f, 0.22f}, 0.5);
	tune.swell({22}, 52, {0, 0.65f, 0.3f}, 0.5);
	tune.end(guitar(), "E", 52, lutes, 0.5);
	return tune.finish();
}

// The old year goes by the clock. It strikes twelve, and the new one dances to the same tune, at twice the pace.
Recording midnight() {
	// Sixteen bars of the old year and six of strokes come before the dance, so its three sections
	// start at 22, 30 and 38.
	const std::string old = "D D/F# G Em D Bm A7 A7 D D/F# G Em D/A A7 D D", strokes = "A7 D/A A7 D/A G/A A7";
	const std::string dance = "D G D A7 D G:2 Em:2 D:2 A7:2 D", turn = "G D A7 D G D Em:2 A7:2 D";
	Tune tune(126, 4, {old, strokes, dance, turn, dance});
	const Place lutes{-0.4f, 0.6f, 0.2f}, harps{-0.35f, 0.55f, 0.3f}, bells{0.4f, 0.55f, 0.38f},
	    flutes{0.1f, 0.52f, 0.3f}, boxes{-0.1f, 0.33f, 0.25f};

	// Tick falls on the first beat and tock on the third, five half tones lower. They need two
	// calls because each call has one pitch.
	tune.beat(playWoodblock, {0, 22}, "x...", 1, 84, {-0.45f, 0.2f, 0.3f}, 0.6); // tick
	tune.beat(playWoodblock, {0, 22}, "..x.", 1, 79, {-0.45f, 0.2f, 0.3f}, 0.6); // tock
	tune.breakChords(harp(), {0, 16}, "0.1.2.1.", 0.5, 54, harps, 0.6);
	tune.walk({0, 22}, "1...", 1, {0, 1.3f, 0.1f}, 0.65);
	tune.swell({8, 22}, 54, {0, 0.75f, 0.32f}, 0.5);
	const char* const air = "F#5 G5 A5:2 | D6:2 A5:2 | B5 C#6 D6:2 | B5:2 G5:2 |"
	                        "A5:2 F#5:2 | D5 E5 F#5:2 | E5:4 | C#5:3 - |"
	                        "F#5 G5 A5:2 | D6:2 A5:2 | B5:2 G5:2 | E5 F#5 G5:2 |"
	                        "F#5:2 A5:2 | G5 E5 C#5:2 | D5:4 | -:4 |";
	tune.play(celesta(), 0, air, bells, 0.75);
	tune.play(clarinet(), 8,
	          "D5 E5 F#5:2 | A5:2 F#5:2 | G5:2 D5:2 | B4 D5 E5:2 | D5:2 F#5:2 | E5 C#5 A4:2 | D5:4 | -:4 |",
	          {-0.2f, 0.45f, 0.3f}, 0.65);

	// Six bars with two strokes each make the twelve, and they fill the strokes section from 16 to
	// 21 exactly.
	for (int bar = 16; bar < 22; ++bar) tune.play(handbell(), bar, "A4:2 A4:2 |", {0, 0.9f, 0.45f}, 0.7);
	tune.play(flute(), 16, "E5:4 | F#5:4 | G5:4 | A5:4 | B5:4 | C#6:3 - |", flutes, 0.65);
	tune.beat(playDrum, {18, 20}, "o.o.o.o.", 0.5, 45, {0, 0.35f, 0.2f}, 0.6);
	tune.beat(playDrum, {20, 22}, "xxxxxxxx", 0.5, 45, {0, 0.35f, 0.2f}, 0.6);

	tune.strum(guitar(), {22}, ".x", 0.5, 54, lutes, 0.4);
	tune.walk({22}, "15", 1, {0, 1.3f, 0.1f}, 0.75);
	tune.beat(playShaker, {22}, "oxox", 0.5, 60, {0.3f, 0.2f, 0.1f}, 0.6);
	tune.beat(playDrum, {22}, "x...o...", 0.5, 43, {0, 0.35f, 0.18f}, 0.65);
	// This is the air in half the time: its first two bars, F#5 G5 A5:2 and D6:2 A5:2, become the
	// first bar here, and sixteen bars become eight.
	const char* const reel = "F#5:.5 G5:.5 A5 D6 A5 | B5:.5 C#6:.5 D6 B5 G5 | A5 F#5 D5:.5 E5:.5 F#5 | E5:2 C#5:2 |"
	                         "F#5:.5 G5:.5 A5 D6 A5 | B5 G5 E5:.5 F#5:.5 G5 | F#5 A5 G5:.5 E5:.5 C#5 | D5:3 - |";
	const char* const toast =
	    "B5 D6:.5 B5:.5 G5 B5 | A5 D6:.5 A5:.5 F#5 A5 | G5 E5 C#5 E5 | F#5:2 D5:2 |"
	    "B5 D6:.5 B5:.5 G5 B5 | A5:.5 B5:.5 A5:.5 F#5:.5 D5 F#5 | G5 B5 A5:.5 G5:.5 E5 | D5:3 - |";
	const char* const under = "D5:.5 E5:.5 F#5 A5 F#5 | G5:.5 A5:.5 B5 G5 D5 | F#5 D5 A4:.5 C#5:.5 D5 | C#5:2 A4:2 |"
	                          "D5:.5 E5:.5 F#5 A5 F#5 | G5 D5 B4:.5 D5:.5 E5 | D5 F#5 E5:.5 C#5:.5 A4 | A4:3 - |";
	tune.play(flute(), 22, reel, flutes, 0.8);
	tune.play(squeezebox(), 30, toast, boxes, 0.8);
	tune.play(flute(), 38, reel, flutes, 0.8);
	tune.play(squeezebox(), 38, under, boxes, 0.75);
	tune.play(celesta(), 38, reel, bells, 0.6);
	// Each is the last bar of a dance section, 22 + 7, 30 + 7 and 38 + 7, where the melody holds
	// its D5. The run waits two beats and then climbs in quarter beats.
	for (const int rocket : {29, 37, 45})
		tune.play(celesta(), rocket, "-:2 D5:.25 F#5:.25 A5:.25 D6:.25 F#6 |", bells, 0.55);
	tune.end(guitar(), "D", 54, lutes, 0.6);
	return tune.finish();
}
} // namespace

std::vector<Sound> phaseTunes() {
	// The functions are passed without being called. Some names differ from their function's, such
	// as music/season-charity for bakeSale, so look a song up here and not by its name.
	return {{"music/season-lunar", lunar},           {"music/season-blossom", blossom},
	        {"music/season-dragonmoon", dragonMoon}, {"music/season-regatta", regatta},
	        {"music/season-charity", bakeSale},      {"music/season-lanterns", lanterns},
	        {"music/season-newyears", midnight}};
}
