/*
 * Builds seven pieces of music, each in a function that fills one local Tune and returns what its
 * finish gives. The chord rows handed to the Tune are laid end to end and fix the bar numbers,
 * counted from 0, that the later calls use. Accompaniment calls take lists of bars at which they
 * start and stop by turns, while play sets a written melody down at one bar. seasonTunes pairs the
 * functions with output names and runs none of them. The pieces share no state, so one can be
 * changed without touching the others.
 */
#include "sounds/Score.h"
#include "sounds/Sounds.h"

namespace {
// He stands below her window, and will knock after one more turn round the roses.
Recording valentine() {
	// A chord without a length fills a whole bar, so this row is eight bars long. In the melodies
	// further down a note without a length lasts one beat instead: D5 B5:2 is 1 + 2 = 3 beats, one
	// bar of this piece.
	const char* const first = "G G/B C D7 G/B Em Am7 D7";
	const char* const second = "G G/B C D7 Bm Em D7 G";
	const char* const third = "C G/B Am7 Em C Bm A7 D7";
	// The four rows start at bars 0, 8, 16 and 24. The row second stands at 8 and at 24, and that
	// is why the melody bold fits at both places. If the rows are reordered, the play calls have
	// to move with them.
	Tune tune(108, 3, {first, second, third, second});
	const Place lutes{-0.4f, 0.6f, 0.2f}, harps{-0.3f, 0.5f, 0.28f}, he{-0.15f, 0.5f, 0.28f}, she{0.25f, 0.5f, 0.3f};

	// The guitar is on from 0, off at 16 and on again from 24 to the close. The harp's {16, 24} on
	// the next line fills just that gap, so a boundary changed in one list must be changed in the
	// other.
	tune.strum(guitar(), {0, 16, 24}, ".xx", 1, 54, lutes, 0.4);
	tune.breakChords(harp(), {16, 24}, "012321", 0.5, 52, harps, 0.55);
	tune.walk({0}, "1..", 1, {0, 1.4f, 0.1f}, 0.7);
	tune.swell({8, 16}, 55, {0, 0.7f, 0.3f}, 0.35);
	tune.swell({16}, 55, {0, 0.7f, 0.3f}, 0.5);

	const char* const shy = "D5 B5:2 | A5 G5 D5 | E5:2 G5 | F#5:2 - | D5 B5:2 | G5 F#5 E5 | C5:2 E5 | D5:2 - |";
	const char* const bold = "D5 B5:2 | A5 G5 D5 | E5:2 G5 | A5:2 - |"
	                         "D6:1.5 B5:.5 F#5 | B5:1.5 G5:.5 E5 | F#5 E5 F#5 | G5:2 - |";
	const char* const under = "B4 G5:2 | D5:2 B4 | C5:2 E5 | F#5:2 - |"
	                          "B5:1.5 F#5:.5 D5 | G5:1.5 E5:.5 B4 | D5 C5:2 | B4:2 - |";
	tune.play(clarinet(), 0, shy, he, 0.7);
	tune.play(flute(), 8, bold, she, 0.7);
	tune.play(clarinet(), 16, "E5:1.5 D5:.5 C5 | D5:2 G4 | C5:1.5 D5:.5 E5 | G5:2 - |", he, 0.75);
	tune.play(flute(), 20, "G5:1.5 A5:.5 C6 | B5:2 F#5 | E5 G5 C#5 | D5 F#5 A5 |", she, 0.75);
	tune.play(flute(), 24, bold, she, 0.8);
	tune.play(clarinet(), 24, under, he, 0.7);
	tune.play(celesta(), 24, bold, {0.45f, 0.25f, 0.4f}, 0.55);
	tune.end(guitar(), "G", 55, lutes, 0.5);
	return tune.finish();
}

// A thousand painted eggs are rolling about, and one of them ticks.
Recording easter() {
	const char* const first = "A A D A E7 A E7 A";
	const char* const second = "F#m F#m B7 E D A/C# B7 E7";
	const char* const third = "D D G D Em A7 D E7";
	Tune tune(112, 2, {first, first, second, first, third, first});
	const Place picked{-0.4f, 0.8f, 0.2f}, woods{0.35f, 0.5f, 0.2f}, reeds{0.05f, 0.5f, 0.25f};

	tune.strum(pizzicato(), {0, 32, 40}, ".x.x", 0.5, 56, picked, 0.5);
	tune.strum(pizzicato(), {32, 40}, "...x", 0.5, 56, picked, 0.5);
	tune.walk({0, 32, 40}, "15", 1, {0, 1.3f, 0.1f}, 0.7);
	tune.walk({32, 40}, "1.", 1, {0, 1.3f, 0.1f}, 0.7);
	tune.swell({16, 24, 32, 40}, 56, {0, 0.65f, 0.3f}, 0.45);
	tune.beat(playShaker, {8, 32, 40}, ".xox", 0.5, 60, {0.3f, 0.17f, 0.1f}, 0.6);
	// The two woodblock calls share one pulse. A step is half a beat: this pattern strikes on the
	// beat with 84, the next one half a beat later with 79. Two steps make one beat, so a bar of
	// two beats holds four strokes, 84, 79, 84, 79.
	tune.beat(playWoodblock, {32, 40}, "x.", 0.5, 84, {-0.45f, 0.16f, 0.2f}, 0.6);
	tune.beat(playWoodblock, {32, 40}, ".x", 0.5, 79, {-0.45f, 0.16f, 0.2f}, 0.6);

	const char* const hens = "E5:.5 E5:.5 C#5:.5 E5:.5 | A5 E5 | F#5:.5 F#5:.5 D5:.5 F#5:.5 | E5 C#5 |"
	                         "D5:.5 D5:.5 B4:.5 D5:.5 | C#5:.5 E5:.5 A5 | G#5:.5 E5:.5 D5:.5 B4:.5 | A4 A5:.5 -:.5 |";
	const char* const meadow = "C#5 F#5 | A5 F#5 | F#5:.5 D#5:.5 F#5:.5 A5:.5 | G#5:2 |"
	                           "F#5 A5 | E5 A5 | D#5:.5 F#5:.5 B5:.5 A5:.5 | G#5 E5 |";
	const char* const nest =
	    "F#5:1.5 G5:.5 | A5 F#5 | B5:1.5 A5:.5 | F#5:2 | G5:1.5 F#5:.5 | E5 C#5 | D5:2 | E5:.5 F#5:.5 G#5 |";
	const char* const under =
	    "C#5:.5 C#5:.5 A4:.5 C#5:.5 | E5 C#5 | D5:.5 D5:.5 A4:.5 D5:.5 | C#5 A4 |"
	    "B4:.5 B4:.5 G#4:.5 B4:.5 | A4:.5 C#5:.5 E5 | E5:.5 B4:.5 B4:.5 G#4:.5 | A4 C#5:.5 -:.5 |";
	tune.play(marimba(), 0, hens, woods, 0.85);
	tune.play(clarinet(), 8, hens, reeds, 0.75);
	tune.play(flute(), 16, meadow, reeds, 0.7);
	tune.play(clarinet(), 24, hens, reeds, 0.75);
	tune.play(marimba(), 24, hens, woods, 0.6, 12);
	tune.play(kalimba(), 32, nest, {0.2f, 0.85f, 0.3f}, 0.75);
	tune.play(flute(), 40, hens, {0.2f, 0.5f, 0.28f}, 0.75);
	tune.play(clarinet(), 40, under, {-0.2f, 0.45f, 0.25f}, 0.7);
	tune.play(marimba(), 40, hens, woods, 0.6);
	tune.end(pizzicato(), "A", 57, picked, 0.6);
	return tune.finish();
}

// The tortoise who went to see the sea, and took ninety-nine years. Her steps are the seven short ones of a bar.
Recording caravan() {
	const char* const first = "E E F E Am Dm F E";
	const char* const second = "Am G F E Am G F E";
	// The 244 counts the same short beats as the 7, hence the high figure. Patterns with step 1
	// need seven signs to fill a bar, as 0.12.1. does, and each bar of melody must add up to
	// seven: E5:3 F5:2 G#5:2.
	Tune tune(244, 7, {first, first, second, first});
	const Place lutes{-0.35f, 0.6f, 0.22f}, reeds{0.1f, 0.38f, 0.3f}, strings{0.3f, 0.85f, 0.22f};

	tune.breakChords(guitar(), {0}, "0.12.1.", 1, 52, lutes, 0.55);
	tune.walk({0}, "1..1.5.", 1, {0, 1.2f, 0.1f}, 0.7);
	tune.swell({8}, 52, {0, 0.65f, 0.3f}, 0.45);
	tune.beat(playDrum, {0}, "x..o...", 1, 41, {0, 0.35f, 0.2f}, 0.7);
	tune.beat(playDrum, {8}, "..o..xo", 1, 60, {0.25f, 0.13f, 0.2f}, 0.6);
	tune.beat(playShaker, {8}, "...x.o.", 1, 60, {-0.3f, 0.14f, 0.1f}, 0.6);

	const char* const road = "E5:3 F5:2 G#5:2 | A5 G#5 F5 G#5:2 E5:2 | F5:3 A5:2 C6:2 | B5:3 G#5:4 |"
	                         "A5:3 B5:2 C6:2 | D6 C6 B5 A5:2 F5:2 | C6 A5 F5 A5:2 F5:2 | E5:5 -:2 |";
	const char* const sea = "C6:3 B5:2 A5:2 | B5:3 A5:2 G5:2 | A5 G5 F5 A5:2 C6:2 | B5:5 G#5:2 |"
	                        "E6:3 D6:2 C6:2 | D6 C6 B5 G5:2 B5:2 | C6 B5 A5 F5:2 A5:2 | G#5:3 B5:2 -:2 |";
	const char* const under = "G#4:3 A4:2 B4:2 | C5 B4 A4 B4:2 G#4:2 | A4:3 C5:2 F5:2 | E5:3 E5:4 |"
	                          "C5:3 E5:2 E5:2 | F5 A5 F5 F5:2 D5:2 | A5 F5 C5 F5:2 C5:2 | B4:5 -:2 |";
	tune.play(zither(), 0, road, strings, 0.8);
	tune.play(oboe(), 8, road, reeds, 0.7);
	tune.play(flute(), 16, sea, {0.1f, 0.52f, 0.3f}, 0.7);
	// A small run into the next bar. The zither rests for five beats while the flute holds its B5,
	// then E5 and G#5 take the last two and lead to A5 at the start of bar 20, where the chord
	// turns from E to Am. The six beats of rest complete that bar.
	tune.play(zither(), 19, "-:5 E5 G#5 | A5 -:6 |", strings, 0.5);
	tune.play(oboe(), 24, road, reeds, 0.75);
	tune.play(clarinet(), 24, under, {-0.2f, 0.4f, 0.28f}, 0.65);
	tune.play(zither(), 24, road, strings, 0.55);
	tune.end(guitar(), "E", 52, lutes, 0.5);
	return tune.finish();
}

// A play on the beach. The rock has the best part.
Recording summer() {
	const char* const first = "D D G A7 D Bm Em:2 A7:2 D";
	const char* const second = "G A7 F#m Bm G Em A7 A7";
	// The short row A7 A7 puts two bars in at 24, so the last row starts at 26. That is where the
	// 26 in the lists and play calls comes from; the piece has 8 + 8 + 8 + 2 + 8 = 34 bars.
	Tune tune(126, 4, {first, first, second, "A7 A7", first});
	const Place strummed{-0.4f, 0.55f, 0.18f}, pans{0.3f, 0.6f, 0.25f}, whistle{0.05f, 0.52f, 0.28f};

	tune.strum(ukulele(), {0, 16, 26}, "x.xx.xx.", 0.5, 57, strummed, 0.45);
	tune.strum(ukulele(), {16, 24}, "x..x..x.", 0.5, 57, strummed, 0.45);
	tune.walk({0, 24, 26}, "1..1..5.", 0.5, {0, 1.2f, 0.1f}, 0.75);
	tune.swell({16, 24}, 54, {0, 0.65f, 0.3f}, 0.45);
	tune.beat(playShaker, {8, 24, 26}, "oxox", 0.5, 60, {0.3f, 0.2f, 0.1f}, 0.6);
	tune.beat(playDrum, {8, 24, 26}, "x.....x.", 0.5, 45, {0, 0.25f, 0.15f}, 0.6);
	tune.beat(playWoodblock, {8, 24, 26}, "x..x..x...x.x...", 0.5, 81, {-0.5f, 0.12f, 0.2f}, 0.6);
	// The other lists leave bars 24 and 25 empty, and no melody reaches into them. Sixteen steps
	// of half a beat make 8 beats, exactly these two bars, so the speech is heard once and alone.
	tune.beat(playWoodblock, {24, 26}, "x...x...x.xxx...", 0.5, 79, {0, 0.3f, 0.3f}, 0.8); // the rock's speech

	const char* const beach =
	    "A4:.5 D5 F#5:.5 A5 F#5 | F#5:.5 E5 D5:.5 A4:2 | B4:.5 D5 G5:.5 B5 G5 | A5:.5 G5 E5:.5 C#5:2 |"
	    "A4:.5 D5 F#5:.5 A5 F#5 | B5:.5 A5 F#5:.5 D5:2 | G5:.5 E5:.5 B4 C#5:.5 E5:.5 G5 | F#5 D5 D5 - |";
	const char* const waves =
	    "B5:3 A5 | G5:2 E5:2 | A5:3 F#5 | D5:4 | B5:2 D6:2 | B5 G5 E5 G5 | A5:.5 G5 E5:.5 G5:2 | C#5 E5 A5:2 |";
	const char* const under =
	    "F#4:.5 A4 D5:.5 F#5 D5 | D5:.5 C#5 A4:.5 F#4:2 | G4:.5 B4 D5:.5 G5 D5 | E5:.5 E5 C#5:.5 A4:2 |"
	    "F#4:.5 A4 D5:.5 F#5 D5 | F#5:.5 F#5 D5:.5 B4:2 | E5:.5 B4:.5 G4 A4:.5 C#5:.5 E5 | D5 A4 A4 - |";
	tune.play(marimba(), 0, beach, pans, 0.85);
	tune.play(ocarina(), 8, beach, whistle, 0.75);
	tune.play(flute(), 16, waves, whistle, 0.7);
	tune.play(marimba(), 19, "-:2 F#5:.5 A5:.5 D6 |", pans, 0.6);
	tune.play(ocarina(), 26, beach, whistle, 0.8);
	tune.play(marimba(), 26, under, pans, 0.75);
	tune.play(kalimba(), 26, beach, {0.45f, 0.35f, 0.3f}, 0.55, 12);
	tune.end(ukulele(), "D", 57, strummed, 0.6);
	return tune.finish();
}

// The whole town dances round a cake of nine tiers. A beat is one of the nine short ones of a bar.
Recording birthday() {
	// Chord lengths are counted in the short beats: F:6 G7:3 is 6 + 3 = 9, one bar, and so is Am:3
	// F:3 G7:3. The row still comes to eight bars, as the eight bars of tiers need.
	const char* const first = "C F:6 G7:3 Am F:6 G7:3 C F:6 G7:3 Am:3 F:3 G7:3 C";
	const char* const second = "F C/E Dm G7 Am F:6 C/E:3 Dm:6 G7:3 C";
	Tune tune(306, 9, {first, first, second, first});
	const Place lutes{-0.4f, 0.55f, 0.2f}, reeds{0.1f, 0.33f, 0.25f}, harps{0.35f, 0.6f, 0.28f};

	tune.strum(guitar(), {0}, "..x", 1, 55, lutes, 0.4);
	tune.walk({0}, "1..", 1, {0, 1.2f, 0.1f}, 0.7);
	tune.swell({16, 24}, 55, {0, 0.65f, 0.3f}, 0.45);
	tune.beat(playDrum, {8}, "x..o..o.o", 1, 43, {0, 0.35f, 0.2f}, 0.65);
	tune.beat(playShaker, {8}, "x.ox.ox.o", 1, 60, {0.3f, 0.16f, 0.1f}, 0.6);

	const char* const tiers = "G5:2 E5 G5:2 A5 G5:2 E5 | A5:2 C6 A5 G5 F5 D5:2 G5 | E5:2 A5 C6:2 A5 E6:2 C6 |"
	                          "D6 C6 A5 F5:2 A5 G5:3 | G5:2 E5 G5:2 A5 G5:2 E5 | A5:2 C6 A5 G5 F5 D5:2 G5 |"
	                          "C6:2 A5 A5 F5 A5 B5:2 D6 | C6:5 - G5:2 - |";
	const char* const candles = "C6:3 A5:2 C6 F6:3 | E6:2 D6 C6:3 G5:3 | F5:2 A5 D6:2 C6 A5:3 | B5:2 A5 G5:3 D5:3 |"
	                            "E5:2 A5 C6:2 B5 A5:3 | A5:2 C6 F6:3 E6:3 | D6 C6 A5 F5:2 A5 B5:2 D6 | C6:3 G5:3 -:3 |";
	// The second voice to tiers, with the same note lengths in the same order and each note lower.
	// A change to the rhythm of tiers has to be made here too, or the two come apart in the last
	// row.
	const char* const under = "E5:2 C5 E5:2 F5 E5:2 C5 | F5:2 A5 F5 E5 C5 B4:2 D5 | C5:2 E5 A5:2 E5 C6:2 A5 |"
	                          "A5 A5 F5 C5:2 F5 D5:3 | E5:2 C5 E5:2 F5 E5:2 C5 | F5:2 A5 F5 E5 C5 B4:2 D5 |"
	                          "A5:2 E5 F5 C5 F5 G5:2 B5 | G5:5 - E5:2 - |";
	tune.play(harp(), 0, tiers, harps, 0.85);
	tune.play(squeezebox(), 8, tiers, reeds, 0.75);
	tune.play(flute(), 16, candles, {0.1f, 0.52f, 0.28f}, 0.7);
	tune.play(harp(), 16, candles, harps, 0.5);
	tune.play(squeezebox(), 24, tiers, reeds, 0.8);
	tune.play(clarinet(), 24, under, {-0.25f, 0.4f, 0.28f}, 0.65);
	tune.play(celesta(), 24, tiers, {0.45f, 0.28f, 0.35f}, 0.55);
	tune.end(guitar(), "C", 55, lutes);
	return tune.finish();
}

// Something howls in the woods. It has lovely manners and plays the lute. Once all hold their breath: only the owl.
Recording halloween() {
	const char* const first = "Em Em C B7 Em Am B7 Em";
	const char* const second = "Am D7 G C Am Em F#7 B7";
	Tune tune(122, 4, {first, first, second, "B7 B7", first}, 0.14);
	const Place lutes{0.2f, 0.85f, 0.25f}, picked{-0.4f, 0.7f, 0.22f}, reeds{0.05f, 0.5f, 0.3f}, owl{0.5f, 0.5f, 0.5f};

	tune.strum(pizzicato(), {0, 16, 26}, "..x...x.", 0.5, 59, picked, 0.5);
	tune.breakChords(guitar(), {16, 24}, "01213121", 0.5, 57, {-0.3f, 0.7f, 0.25f}, 0.5);
	tune.walk({0, 16, 26}, "1.5.", 1, {0, 1.3f, 0.1f}, 0.7);
	tune.walk({16, 24}, "1..5", 1, {0, 1.3f, 0.1f}, 0.7);
	tune.swell({8, 16, 26}, 59, {0, 0.65f, 0.3f}, 0.35);
	tune.swell({16, 24}, 59, {0, 0.65f, 0.3f}, 0.5);
	tune.beat(playWoodblock, {8, 16, 26}, "..x..x..", 0.5, 67, {-0.5f, 0.2f, 0.3f}, 0.6);
	for (const int bell : {0, 8, 26}) tune.play(handbell(), bell, "E4:4 |", {-0.2f, 0.7f, 0.5f}, 0.5);

	const char* const tiptoe =
	    "E5:.5 F#5:.5 G5 B5 - | A#5:.5 B5:.5 G5 E5 - | E5:.5 G5:.5 C6 B5 A5:.5 G5:.5 | F#5:2 D#5 - |"
	    "E5:.5 F#5:.5 G5 B5 - | C6:.5 B5:.5 A5 E5 A5 | F#5:.5 A5:.5 D#5 F#5 B4 | E5:3 - |";
	const char* const gentle = "C6:2 E6 D6:.5 C6:.5 | A5:3 - | B5:2 D6 B5 | G5:3 E5 |"
	                           "C6:2 A5 E5 | G5:2 B5 E6 | A#5:1.5 C#6:.5 F#5:2 | B5:2 A5 F#5 |";
	const char* const under = "G4:.5 B4:.5 E5 G5 - | F#5:.5 G5:.5 E5 B4 - | C5:.5 E5:.5 G5 G5 E5 | D#5:2 B4 - |"
	                          "G4:.5 B4:.5 E5 G5 - | A5:.5 G5:.5 E5 C5 E5 | D#5:.5 F#5:.5 B4 D#5 A4 | G4:3 - |";
	tune.play(guitar(), 0, tiptoe, lutes, 0.8);
	tune.play(clarinet(), 8, tiptoe, reeds, 0.75);
	tune.play(flute(), 16, gentle, reeds, 0.7);
	tune.play(clarinet(), 26, tiptoe, reeds, 0.8);
	tune.play(guitar(), 26, under, lutes, 0.7);
	tune.play(celesta(), 26, tiptoe, {0.45f, 0.28f, 0.4f}, 0.5, 12);
	// The owl calls on the fourth beat, after three beats of rest. Bars 1, 9 and 27 are each the
	// second bar of tiptoe, which starts at 0, 8 and 26 and has its own rest on that beat, so the
	// call falls into a gap. Bars 24 and 25 are the two of B7 B7, which the other parts leave
	// empty. If tiptoe or the rows move, these numbers must follow.
	for (const int night : {1, 9, 24, 25, 27}) tune.play(ocarina(), night, "-:3 B4:.5 B4:.5 |", owl, 0.7);
	tune.end(guitar(), "Em", 59, lutes, 0.5);
	return tune.finish();
}

// A gingerbread sledge on its round, with all its bells on. It takes the last hill a whole tone higher.
Recording winter() {
	const char* const first = "C G/B Am Em F C/E Dm7 G7";
	const char* const second = "C G/B Am Em F C/E Dm7:2 G7:2 C";
	const char* const third = "Am Em F C Dm Am D7 G7";
	// The row second with each chord raised by two semitones: C becomes D, G/B becomes A/C#, and
	// so on to the end. The two must be kept in step, since home is played over both.
	const char* const higher = "D A/C# Bm F#m G D/F# Em7:2 A7:2 D";
	Tune tune(136, 4, {first, second, third, "A7 A7", higher});
	const Place lutes{-0.4f, 0.7f, 0.2f}, bells{0.25f, 0.5f, 0.35f}, reeds{0.05f, 0.52f, 0.3f};

	tune.breakChords(guitar(), {0, 16, 24}, "0.212.21", 0.5, 52, lutes, 0.5);
	tune.breakChords(guitar(), {16, 24}, "0.1.2.1.", 0.5, 52, lutes, 0.5);
	tune.walk({0, 16, 24}, "1.5.", 1, {0, 1.3f, 0.1f}, 0.7);
	tune.walk({16, 24}, "1...", 1, {0, 1.3f, 0.1f}, 0.7);
	tune.swell({8}, 52, {0, 0.7f, 0.3f}, 0.5);
	tune.beat(playSleighBells, {0, 16, 24}, "x.o.x.oo", 0.5, 106, {0.35f, 0.24f, 0.2f}, 0.6);
	tune.beat(playSleighBells, {16, 24}, "x...o...", 0.5, 106, {0.35f, 0.24f, 0.2f}, 0.6);

	const char* const sledge = "E5 E5:.5 F5:.5 G5 E5 | D5:2 G5:2 | C5 C5:.5 D5:.5 E5 C5 | B4:2 E5:2 |"
	                           "A4 C5 F5 A5 | G5:2 E5:2 | F5 E5 D5 C5 | D5:2 B4:2 |";
	const char* const home = "E5 E5:.5 F5:.5 G5 E5 | D5:2 G5:2 | C5 C5:.5 D5:.5 E5 C5 | B4:2 E5:2 |"
	                         "A5 G5 F5 A5 | G5:2 C6:2 | A5 F5 D5 B4 | C5:3 - |";
	const char* const window =
	    "E5:3 C5 | B4:3 E5 | A5:2 G5 F5 | E5:4 | F5:3 D5 | C5:2 E5 A5 | F#5:2 A5 D5 | G5:2 F5 D5 |";
	const char* const under = "C5 C5:.5 D5:.5 E5 C5 | B4:2 D5:2 | A4 A4:.5 B4:.5 C5 A4 | G4:2 B4:2 |"
	                          "F5 E5 C5 F5 | E5:2 G5:2 | F5 D5 B4 G4 | E4:3 - |";
	tune.play(handbell(), 0, sledge, bells, 0.75);
	tune.play(flute(), 8, home, reeds, 0.7);
	tune.play(clarinet(), 16, window, reeds, 0.7);
	tune.play(handbell(), 19, "-:2 G5:.5 C6:.5 E6 |", bells, 0.45);
	tune.play(handbell(), 24, "A4 C#5 E5 G5 | A5 G5 E5 C#5 |", bells, 0.6);
	// The final 2 raises the written notes by two semitones, so the E5 that opens home becomes F#5
	// and fits the D chord of the row higher. The ocarina and the handbell below carry the same 2;
	// a voice without it would stay in the old key and clash.
	tune.play(flute(), 26, home, reeds, 0.8, 2);
	tune.play(ocarina(), 26, under, {-0.25f, 0.42f, 0.3f}, 0.7, 2);
	tune.play(handbell(), 26, home, bells, 0.6, 2);
	tune.end(harp(), "D", 52, bells, 0.6);
	return tune.finish();
}
} // namespace

// The functions are stored, not called: a piece is made when somebody calls make. The pairs fill
// name and make, the first two fields of Sound, and quality keeps its 0.4. The names need not
// agree with the functions: music/season-rezaroveze comes from caravan and
// music/season-anniversary from birthday.
std::vector<Sound> seasonTunes() {
	return {{"music/season-valentine", valentine},  {"music/season-easter", easter},
	        {"music/season-rezaroveze", caravan},   {"music/season-summer", summer},
	        {"music/season-anniversary", birthday}, {"music/season-halloween", halloween},
	        {"music/season-winter", winter}};
}
