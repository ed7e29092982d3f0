/*
 * Writes fourteen pieces as text, namely chord rows, accompaniment patterns and melodies, which
 * each function hands to a local Tune and turns into a Recording with finish. Melodies and chords
 * are tied together by bar number alone, so a melody that is played twice needs a matching chord
 * row at both places. Half of the pieces call end just before finish; the other half are built
 * with Then::Again and go without it. tunes lists the functions beside their output names, and
 * nothing is composed until one of them is called.
 */
#include "sounds/Score.h"
#include "sounds/Sounds.h"

namespace {
// A slow waltz: the storybook opens.
Recording title() {
	const char* const first = "G D/F# Em Bm C G/B Am7 D";
	const char* const second = "G D/F# Em Bm C D7 G G";
	// The last two bars are G and then G7, not G twice as in second, because the G7 leads on to
	// the C that opens fourth.
	const char* const third = "C D Bm Em Am D7 G G7";
	const char* const fourth = "C D/C Bm Em Am7 D7 G G";
	Tune tune(112, 3, {first, second, third, fourth});
	const Place harps{-0.35f, 0.55f, 0.25f}, flutes{0.1f, 0.62f, 0.3f}, bells{0.45f, 0.3f, 0.4f},
	    strings{0, 0.8f, 0.3f};

	tune.breakChords(harp(), {0}, "012321", 0.5, 55, harps);
	tune.walk({0}, "1..", 1, {0, 1.5f, 0.1f}, 0.7);
	tune.swell({8}, 57, strings, 0.5);

	const char* const opening = "B4 D5 G5 | A5:2 F#5 | G5:2 E5 | D5:3 |"
	                            "E5 G5 C6 | B5:2 G5 | A5 G5 E5 | F#5:2 D5 |";
	const char* const answer = "B4 D5 G5 | A5:2 D6 | B5:2 G5 | F#5 G5 A5 |"
	                           "C6:2 A5 | B5 A5 F#5 | G5:3 | -:3 |";
	const char* const rise = "E5:2 G5 | F#5:2 A5 | F#5 B5 D6 | B5:3 |"
	                         "C6:2 B5 | A5:2 F#5 | G5 A5 B5 | D6:3 |";
	const char* const home = "E6 D6 C6 | A5 D6 C6 | D6 B5 F#5 | G5:2 B5 |"
	                         "C6 B5 A5 | F#5 G5 A5 | G5:3 | -:3 |";
	const char* const under = "G5:2 A5 | F#5:2 A5 | F#5:2 D5 | E5:2 G5 | A5 G5 E5 | D5 E5 F#5 | B4:3 | -:3 |";
	tune.play(kalimba(), 0, opening, {0.1f, 0.55f, 0.3f}, 0.8);
	tune.play(flute(), 8, answer, flutes, 0.75);
	tune.play(flute(), 16, rise, flutes, 0.8);
	tune.play(flute(), 24, home, flutes, 0.85);
	tune.play(ocarina(), 24, under, {-0.25f, 0.4f, 0.3f}, 0.7);
	tune.play(celesta(), 16, rise, bells, 0.6);
	// Fills the end of the flute's answer. That melody starts at 8 and is eight bars long, so in
	// bar 14 it holds G5 and in bar 15 it rests; here the celesta climbs and falls in six half
	// beats, 6 x 0.5 = 3, and then holds G6. The call at 30 does the same under the last two bars
	// of home.
	tune.play(celesta(), 14, "G5:.5 B5:.5 D6:.5 G6:.5 D6:.5 B5:.5 | G6:3 |", bells, 0.5);
	tune.play(celesta(), 30, "G5:.5 B5:.5 D6:.5 G6:1.5 | -:3 |", bells, 0.45);
	tune.end(harp(), "G", 55, harps);
	return tune.finish();
}

// A bright morning in the yard, with a spring in its step.
Recording morning() {
	const char* const first = "G Em C D G Em C:2 D7:2 G";
	const char* const second = "G Em C D G Em Am:2 D7:2 G";
	const char* const third = "C G/B Am Em C G/B Am7 D7";
	const char* const last = "G Em C D G/B C Am:2 D7:2 G";
	Tune tune(104, 4, {first, second, third, last}, 0.08);
	const Place lutes{-0.4f, 0.95f, 0.2f}, woods{0.4f, 0.55f, 0.2f}, whistle{0.05f, 0.6f, 0.28f},
	    back{0.3f, 0.3f, 0.1f};

	// This figure and the one on the next line share the piece between them: {0, 16, 24} leaves
	// out bars 16 to 23, and {16, 24} is just those bars. The two walk calls split in the same
	// way, so the whole accompaniment changes for the row third and changes back after it.
	tune.breakChords(guitar(), {0, 16, 24}, "0.21.2.1", 0.5, 55, lutes, 0.6);
	tune.breakChords(guitar(), {16, 24}, "01232123", 0.5, 55, lutes, 0.6);
	tune.breakChords(marimba(), {0, 16, 24}, ".3.4", 0.5, 52, woods, 0.5);
	tune.swell({16, 24}, 55, {0, 0.7f, 0.3f}, 0.5);
	tune.walk({0, 16, 24}, "1.5.", 1, {0, 1.5f, 0.1f}, 0.75);
	tune.walk({16, 24}, "1...", 1, {0, 1.5f, 0.1f}, 0.75);
	tune.beat(playShaker, {8, 16, 24}, "oxox", 0.5, 60, back, 0.7);

	const char* const theme =
	    "B4:.5 D5:.5 E5 D5 B4 | G4:.5 A4:.5 B4 A4 G4 | E5 D5:.5 C5:.5 E5 G5 | F#5:1.5 E5:.5 D5:2 |";
	const char* const close =
	    "B4:.5 D5:.5 E5 D5 G5 | G5:.5 F#5:.5 E5 D5:.5 E5:.5 B4 | C5:.5 D5:.5 E5 D5:.5 C5:.5 A4 | G4:3 - |";
	const char* const higher = "B4:.5 D5:.5 E5 D5 G5 | A5 G5:.5 E5:.5 G5 E5 | E5 C5 D5:.5 E5:.5 F#5 | G5:3 - |";
	const char* const dream =
	    "E5:3 G5 | D5:3 B4 | C5 B4 A4 C5 | B4:4 | E5:3 G5 | B5:2 A5 G5 | A5 G5 E5 C5 | D5:2 E5 F#5 |";
	const char* const ending = "G5:1.5 D5:.5 B4 D5 | E5:1.5 G5:.5 E5:2 | C5:.5 E5:.5 A5 F#5:.5 E5:.5 D5 | G5:3 - |";
	const char* const under = "D5:1.5 B4:.5 G4 B4 | C5:1.5 E5:.5 C5:2 | A4:.5 C5:.5 E5 D5:.5 C5:.5 A4 | B4:3 - |";
	// The melodies here come in halves of four bars, with theme as the first half and close,
	// higher or ending as the second. That is why the calls are four bars apart, at 0 and 4, 8 and
	// 12, 24 and 28. The rows under them are eight bars, so each pair covers one row.
	tune.play(marimba(), 0, theme, {0.1f, 0.7f, 0.25f}, 0.85);
	tune.play(marimba(), 4, close, {0.1f, 0.7f, 0.25f}, 0.85);
	tune.play(ocarina(), 8, theme, whistle, 0.75);
	tune.play(ocarina(), 12, higher, whistle, 0.8);
	tune.play(flute(), 16, dream, whistle, 0.7);
	// Two short figures in the second half of bars 18 and 19, each after two beats of rest. They
	// are spelled from the chords of those bars in the row third: E, A and C for Am, then G, B and
	// E for Em. Another chord there needs other notes here.
	tune.play(kalimba(), 18, "-:2 E5:.5 A5:.5 C6 | -:2 G5:.5 B5:.5 E6 |", {0.5f, 0.35f, 0.4f}, 0.6);
	tune.play(ocarina(), 24, theme, whistle, 0.8);
	// The 12 lifts theme by an octave above the ocarina, which plays it as written. The marimba
	// stops after these four bars, and from 28 the flute takes over as second voice with under.
	tune.play(marimba(), 24, theme, {0.3f, 0.4f, 0.25f}, 0.7, 12);
	tune.play(ocarina(), 28, ending, whistle, 0.85);
	tune.play(flute(), 28, under, {-0.25f, 0.35f, 0.3f}, 0.7);
	tune.end(guitar(), "G", 55, lutes);
	return tune.finish();
}

// A slow afternoon by the hearth. Somebody plays to himself, until the others listen.
Recording hearth() {
	const char* const first = "Dmaj7 Bm7 Gmaj7 A7 Dmaj7 Bm7 Em7:2 A7:2 D";
	const char* const second = "Gmaj7 F#m7 Em7 A7 Gmaj7 F#m7 Em7:2 A7:2 D";
	// The first row is an introduction of four bars, so the later rows start at 4, 12 and 20
	// instead of at multiples of eight. The guitar alone begins at 0; the walk, the swells and the
	// melodies wait for 4 or later.
	Tune tune(80, 4, {"Dmaj7 Gmaj7 Dmaj7 A7", first, second, first});
	const Place guitars{-0.3f, 1, 0.25f}, flutes{0.15f, 0.5f, 0.3f}, thumbs{0.3f, 0.5f, 0.3f};

	tune.breakChords(guitar(), {0}, "02132132", 0.5, 54, guitars, 0.55);
	tune.walk({4}, "1..5", 1, {0, 1.6f, 0.1f}, 0.7);
	tune.swell({4, 12}, 57, {0, 0.6f, 0.3f}, 0.3);
	tune.swell({12}, 57, {0, 0.6f, 0.3f}, 0.5);

	const char* const theme = "F#5:1.5 E5:.5 D5 A4 | B4 D5 E5:.5 D5:.5 B4 | G5:1.5 F#5:.5 E5 D5 | E5:3 - |"
	                          "F#5:1.5 E5:.5 D5 A5 | B5 A5:.5 F#5:.5 A5 F#5 | G5 E5 C#5:.5 D5:.5 E5 | D5:3 - |";
	const char* const answer = "B4 D5 F#5:1.5 D5:.5 | A4 C#5 E5:2 | G4 B4 D5:1.5 B4:.5 | C#5:2 E5 G5 |"
	                           "B5:1.5 A5:.5 G5 D5 | A5:1.5 F#5:.5 E5 C#5 | G5 F#5:.5 E5:.5 E5 C#5 | D5:3 - |";
	tune.play(kalimba(), 4, theme, thumbs, 0.8);
	tune.play(flute(), 12, answer, flutes, 0.65);
	tune.play(flute(), 20, theme, flutes, 0.7);
	// Answers the flute's theme, which also starts at 20. Theme holds a long note in its fourth
	// and eighth bars, E5:3 and D5:3, and the kalimba speaks in the second half of just those two,
	// bars 23 and 27. The bars of -:4 are needed as counted silence; dropping one would bring the
	// next figure in a bar early.
	tune.play(kalimba(), 20, "-:4 | -:4 | -:4 | -:2 E6:.5 C#6:.5 A5 | -:4 | -:4 | -:4 | -:2 D6:.5 A5:.5 F#5 |", thumbs,
	          0.6);
	tune.end(guitar(), "Dmaj7", 50, guitars, 0.5);
	return tune.finish();
}

// The lamps are lit, and the youngest are asleep.
Recording evening() {
	const char* const first = "C Em F C/E Dm7 G7 C G7";
	const char* const second = "C Em F C/E Dm7 G7 C C7";
	const char* const third = "F G Em Am F C/E Dm7 G7";
	const char* const last = "C Em F C/E Dm7 G7 C C";
	Tune tune(92, 3, {first, second, third, last});
	const Place harps{-0.35f, 0.6f, 0.3f}, bells{0.35f, 0.45f, 0.4f}, flutes{0.1f, 0.55f, 0.32f};

	tune.breakChords(harp(), {0, 16, 24}, "01232.", 0.5, 52, harps, 0.5);
	tune.breakChords(harp(), {16, 24}, "0.1.2.", 0.5, 52, harps, 0.5);
	tune.walk({0}, "1..", 1, {0, 1.3f, 0.1f}, 0.6);
	tune.swell({8}, 55, {0, 0.7f, 0.3f}, 0.4);

	const char* const lullaby = "E5:2 G5 | B4:2 D5 | C5:2 A4 | G4:3 | F4 A4 D5 | B4:2 D5 | C5:3 | -:3 |";
	const char* const higher = "E5:2 G5 | B5:2 G5 | A5:2 F5 | G5:3 | F5 A5 D6 | B5:2 G5 | C6:3 | -:3 |";
	const char* const window = "A5:2 C6 | B5:2 G5 | G5:2 E5 | C5:3 | A5 G5 F5 | G5:2 E5 | D5 F5 A5 | G5:3 |";
	const char* const asleep = "E5:2 G5 | B5:2 G5 | A5:2 F5 | G5:3 | F5 G5 A5 | D5:2 B4 | C5:3 | -:3 |";
	const char* const under = "C5:2 E5 | G5:2 E5 | F5:2 C5 | E5:3 | D5 E5 F5 | B4:2 G4 | G4:3 | -:3 |";
	tune.play(celesta(), 0, lullaby, bells, 0.75);
	tune.play(ocarina(), 8, higher, flutes, 0.65);
	tune.play(kalimba(), 16, window, {0.15f, 0.6f, 0.35f}, 0.75);
	tune.play(celesta(), 19, "-:1 E5 A5 |", bells, 0.5);
	tune.play(flute(), 24, asleep, flutes, 0.65);
	tune.play(ocarina(), 24, under, {-0.25f, 0.4f, 0.32f}, 0.6);
	// Three rising notes over the last two bars. The flute and the ocarina hold their final notes
	// in bar 30 and rest in bar 31, so the C6 there stands without a melody against it until the
	// harp closes.
	tune.play(celesta(), 30, "-:1 E5 G5 | C6:3 |", bells, 0.5);
	tune.end(harp(), "C", 55, harps, 0.5);
	return tune.finish();
}

// A jig among the vegetable beds. Its beats are the six short ones of a bar.
Recording garden() {
	const char* const first = "D G D A7 D G A7 D";
	const char* const second = "Bm G D A7 Bm G A7 D";
	// Five rows make 40 bars. The row first stands at 0, 8 and 32 and second at 16 and 24, so jig
	// belongs to the former three places and hedge to the latter two. Bars are counted in six
	// short beats, as in D5:2 E5 F#5:2 A5, 2 + 1 + 2 + 1.
	Tune tune(264, 6, {first, first, second, second, first});
	const Place lutes{-0.4f, 0.8f, 0.2f}, whistle{0.1f, 0.55f, 0.28f}, harps{0.35f, 0.55f, 0.28f},
	    back{0.3f, 0.25f, 0.1f};

	tune.breakChords(guitar(), {0, 16, 24}, "0.21.2", 1, 54, lutes, 0.6);
	tune.breakChords(guitar(), {16, 24}, "0.1.2.", 1, 54, lutes, 0.6);
	tune.walk({0, 16, 24}, "1..5..", 1, {0, 1.3f, 0.1f}, 0.7);
	tune.walk({16, 24}, "1.....", 1, {0, 1.3f, 0.1f}, 0.7);
	tune.swell({16, 24}, 54, {0, 0.7f, 0.3f}, 0.45);
	tune.beat(playShaker, {8, 16, 24}, "x.oo.o", 1, 60, back, 0.6);

	const char* const jig = "D5:2 E5 F#5:2 A5 | B5:2 G5 D5:2 G5 | A5:2 F#5 D5 E5 F#5 | E5:3 C#5:2 A4 |"
	                        "D5:2 E5 F#5:2 A5 | B5:2 D6 B5:2 G5 | A5 G5 F#5 E5:2 C#5 | D5:5 - |";
	const char* const hedge = "B5:2 C#6 D6:2 B5 | G5:2 A5 B5:2 G5 | F#5:2 G5 A5:2 D5 | E5:2 F#5 E5:3 |"
	                          "D6:2 C#6 B5:2 F#5 | G5:2 B5 D6:2 B5 | A5 B5 A5 G5:2 E5 | D5:5 - |";
	const char* const under = "A4:2 C#5 D5:2 F#5 | G5:2 D5 B4:2 D5 | F#5:2 D5 A4 C#5 D5 | C#5:3 A4:2 E4 |"
	                          "A4:2 C#5 D5:2 F#5 | G5:2 B5 G5:2 D5 | C#5 E5 D5 C#5:2 A4 | A4:5 - |";
	tune.play(harp(), 0, jig, harps, 0.8);
	tune.play(flute(), 8, jig, whistle, 0.7);
	tune.play(ocarina(), 16, hedge, whistle, 0.65);
	tune.play(harp(), 24, hedge, harps, 0.75);
	tune.play(marimba(), 24, hedge, {0, 0.4f, 0.25f}, 0.6, -12);
	tune.play(flute(), 32, jig, whistle, 0.75);
	tune.play(ocarina(), 32, under, {-0.25f, 0.4f, 0.28f}, 0.65);
	tune.end(guitar(), "D", 54, lutes);
	return tune.finish();
}

// An old tale, told once more while it snows. It begins and ends with one voice.
Recording tale() {
	const char* const first = "Am C G D Am C G Am";
	const char* const second = "F C/E Dm7 G F C/E Em Am";
	Tune tune(88, 4, {first, first, second, first, "Am C G Am"});
	const Place harps{-0.3f, 0.65f, 0.3f}, lead{0.15f, 0.55f, 0.3f}, thumbs{0.4f, 0.4f, 0.35f};

	// These lists make the single voice of the opening and the close. This figure runs from 8 to
	// 15 and from 24 to 31, the next line fills 16 to 23, and the walk goes from 8 to 31. Before
	// bar 8 and from bar 32 on the harp's melody has only the swell beneath it.
	tune.breakChords(guitar(), {8, 16, 24, 32}, "01213121", 0.5, 52, harps, 0.5);
	tune.breakChords(guitar(), {16, 24}, "0.1.2.1.", 0.5, 52, harps, 0.5);
	tune.walk({8, 32}, "1..5", 1, {0, 1.3f, 0.1f}, 0.65);
	tune.swell({0}, 55, {0, 0.65f, 0.3f}, 0.45);

	const char* const told = "A4:1.5 B4:.5 C5 E5 | G5:1.5 E5:.5 C5:2 | D5:1.5 E5:.5 D5 B4 | A4:2 D5 F#5 |"
	                         "E5:1.5 C5:.5 A4 C5 | G5:1.5 E5:.5 C5 E5 | D5 B4 G4 B4 | A4:3 - |";
	const char* const snow = "C5:2 F5 A5 | G5:3 E5 | F5:1.5 E5:.5 D5 C5 | B4:2 D5 G5 |"
	                         "A5:1.5 G5:.5 F5 A5 | G5:2 E5 C5 | B4 E5 G5 B5 | A5:3 - |";
	const char* const under = "E4:1.5 G4:.5 A4 C5 | E5:1.5 C5:.5 G4:2 | B4:1.5 C5:.5 B4 G4 | F#4:2 A4 D5 |"
	                          "C5:1.5 A4:.5 E4 A4 | E5:1.5 C5:.5 G4 C5 | B4 G4 D4 G4 | E4:3 - |";
	tune.play(harp(), 0, told, {0.15f, 0.8f, 0.3f}, 0.8);
	tune.play(flute(), 8, told, lead, 0.65);
	tune.play(ocarina(), 16, snow, lead, 0.65);
	tune.play(celesta(), 17, "-:2 C6:.5 G5:.5 E5 | -:4 | -:2 D6:.5 B5:.5 G5 |", thumbs, 0.45);
	tune.play(flute(), 24, told, lead, 0.7);
	tune.play(ocarina(), 24, under, {-0.25f, 0.45f, 0.3f}, 0.65);
	tune.play(kalimba(), 24, told, thumbs, 0.55, 12);
	// A short form of told, made of its bars 1, 2, 7 and 8. The last row, Am C G Am, takes the
	// same four bars out of first, so melody and chords still agree. To change how the tale ends,
	// change both.
	tune.play(harp(), 32, "A4:1.5 B4:.5 C5 E5 | G5:1.5 E5:.5 C5:2 | D5 B4 G4 B4 | A4:3 - |", {0.15f, 0.8f, 0.3f}, 0.7);
	tune.end(guitar(), "Am", 52, harps, 0.5);
	return tune.finish();
}

// Claws out, but nobody is really hurt.
Recording battle() {
	const char* const first = "Em Em C D Em G C B7";
	const char* const second = "Am D G C Am Em B7 B7";
	const char* const last = "Em D C D Em G Am:2 B7:2 Em";
	// The seven pieces built with Then::Again make no call to end. The rows have to lead back to
	// their own beginning instead: the last bar here is Em, and so is the first.
	Tune tune(138, 4, {first, first, second, last}, 0, Then::Again);
	const Place low{-0.3f, 0.55f, 0.12f}, woods{0.35f, 0.45f, 0.2f}, lead{0.05f, 0.6f, 0.25f}, drums{0, 0.5f, 0.15f};

	tune.breakChords(guitar(), {0}, "00200121", 0.5, 52, low, 0.75);
	tune.walk({0}, "1.11.11.", 0.5, {0, 0.8f, 0.08f}, 0.85);
	tune.breakChords(marimba(), {8}, ".43.4.35", 0.5, 59, woods, 0.55);
	tune.swell({16}, 59, {0, 0.8f, 0.25f}, 0.55);
	tune.beat(playDrum, {0}, "x..ox.o.", 0.5, 38, drums, 0.8);
	tune.beat(playShaker, {0}, "xoxo", 0.5, 60, {0.4f, 0.13f, 0.1f}, 0.7);
	tune.beat(playWoodblock, {8}, "..x...x.", 0.5, 79, {-0.5f, 0.16f, 0.2f}, 0.7);

	const char* const theme = "E5:1.5 F#5:.5 G5 B5 | A5:.5 G5:.5 F#5 E5:2 | E5:1.5 G5:.5 C6 B5 | A5:2 F#5 D5 |"
	                          "E5:1.5 F#5:.5 G5 B5 | D6:1.5 B5:.5 G5:2 | C6 B5:.5 A5:.5 G5 E5 | F#5:2 D#5:2 |";
	// A melody of this piece only. It hides nothing that is used here, but it is not the function
	// chase further down.
	const char* const chase = "C6:1.5 B5:.5 A5:2 | A5:1.5 G5:.5 F#5:2 | B5:1.5 A5:.5 G5:2 | G5:1.5 F#5:.5 E5:2 |"
	                          "E5 A5 C6 E6 | B5:2 G5:2 | F#5 G5 A5 F#5 | D#5:2 F#5:2 |";
	const char* const triumph = "E5:1.5 F#5:.5 G5 B5 | A5:1.5 G5:.5 F#5 D5 | E5:1.5 G5:.5 C6 B5 | A5 B5:.5 C6:.5 D6:2 |"
	                            "E6:1.5 D6:.5 B5 G5 | B5:1.5 A5:.5 G5:2 | A5 C6 B5:.5 A5:.5 F#5 | E5:3 - |";
	const char* const under = "B4:1.5 D5:.5 E5 G5 | F#5:1.5 E5:.5 D5 A4 | C5:1.5 E5:.5 G5 G5 | F#5 G5:.5 A5:.5 F#5:2 |"
	                          "G5:1.5 F#5:.5 G5 E5 | G5:1.5 F#5:.5 D5:2 | C5 E5 D#5:.5 F#5:.5 D#5 | B4:3 - |";
	tune.play(harp(), 0, theme, {0.1f, 0.75f, 0.25f}, 0.9);
	tune.play(flute(), 8, theme, lead, 0.8);
	tune.play(flute(), 16, chase, lead, 0.8);
	tune.play(harp(), 16, chase, {0.3f, 0.5f, 0.25f}, 0.8, -12);
	tune.play(flute(), 24, triumph, lead, 0.9);
	tune.play(ocarina(), 24, under, {-0.3f, 0.45f, 0.25f}, 0.8);
	tune.play(celesta(), 24, triumph, {0.4f, 0.3f, 0.35f}, 0.7);
	return tune.finish();
}

// Over the fence, through the field, and after them. At the gate all are out of breath, and it is jumped in long leaps.
// Its beats are the six short ones of a bar.
Recording chase() {
	const char* const first = "Am Am F G Am C Dm:3 E7:3 Am";
	const char* const second = "F G C Am F G E7 E7";
	const char* const third = "C C G G Am Em F E7";
	Tune tune(390, 6, {first, second, first, third, second, first}, 0, Then::Again);
	const Place low{-0.3f, 0.55f, 0.12f}, woods{0.35f, 0.45f, 0.2f}, lead{0.05f, 0.6f, 0.25f}, harps{0.2f, 0.7f, 0.25f};

	tune.breakChords(guitar(), {0, 24, 32}, "021021", 1, 52, low, 0.7);
	tune.strum(guitar(), {24, 32}, "x.x.x.", 1, 52, low, 0.5);
	tune.walk({0, 24, 32}, "1.11..", 1, {0, 0.9f, 0.08f}, 0.8);
	tune.walk({24, 32}, "1.1.5.", 1, {0, 0.9f, 0.08f}, 0.8);
	tune.breakChords(marimba(), {8, 24, 32}, ".43.45", 1, 57, woods, 0.5);
	tune.swell({8, 16, 24}, 57, {0, 0.75f, 0.25f}, 0.5);
	// The three drum calls that follow share the piece without overlapping: bars 0 to 7, then 8 to
	// 23 together with 32 to the end, then 24 to 31. A list changed alone would leave a hole or
	// sound two patterns at once.
	tune.beat(playDrum, {0, 8}, "x.....", 1, 40, {0, 0.5f, 0.15f}, 0.8);
	tune.beat(playDrum, {8, 24, 32}, "x..o.o", 1, 40, {0, 0.5f, 0.15f}, 0.8);
	tune.beat(playDrum, {24, 32}, "x.o.o.", 1, 40, {0, 0.5f, 0.15f}, 0.8);
	tune.beat(playShaker, {0}, "xooxoo", 1, 60, {0.4f, 0.13f, 0.1f}, 0.7);

	const char* const fence = "A4 B4 C5 E5:3 | A5:2 G5 E5:3 | F5 E5 F5 A5:3 | G5 F5 D5 B4:3 |"
	                          "A4 B4 C5 E5:3 | C6:2 B5 G5:3 | A5 F5 D5 E5 D5 B4 | A4:5 - |";
	const char* const field = "C6 A5 F5 A5:3 | B5 G5 D5 G5:3 | E5 G5 C6 G5:3 | A5:2 B5 C6:3 |"
	                          "A5 C6 A5 F5:3 | G5 B5 D6 B5:3 | E5 G#5 B5 D6:3 | B5:2 G#5 E5:3 |";
	// The leaps come from dividing the six beats by two instead of by three. Fence and field
	// mostly move in halves, as in A4 B4 C5 E5:3, which is 3 + 3; gate moves in long steps, as in
	// E5:2 G5:2 C6:2, which is 2 + 2 + 2. The patterns x.x.x. and x.o.o. for bars 24 to 31 are
	// grouped the same way, while the shaker keeps xooxoo against them.
	const char* const gate = "E5:2 G5:2 C6:2 | E6:4 C6:2 | B5:2 G5:2 D6:2 | B5:4 -:2 |"
	                         "C6:2 A5:2 E6:2 | B5:4 G5:2 | A5:2 C6:2 F5:2 | G#5:2 B5:2 E5:2 |";
	const char* const under = "E4 G4 A4 C5:3 | E5:2 E5 C5:3 | C5 C5 C5 F5:3 | D5 D5 B4 G4:3 |"
	                          "E4 G4 A4 C5:3 | E5:2 G5 E5:3 | F5 D5 A4 B4 B4 G#4 | E4:5 - |";
	tune.play(harp(), 0, fence, harps, 0.9);
	tune.play(flute(), 8, field, lead, 0.8);
	tune.play(harp(), 16, fence, harps, 0.85);
	tune.play(marimba(), 16, fence, {-0.2f, 0.45f, 0.25f}, 0.7);
	tune.play(squeezebox(), 24, gate, {0.05f, 0.35f, 0.25f}, 0.85);
	tune.play(celesta(), 24, gate, {0.4f, 0.3f, 0.35f}, 0.6);
	tune.play(ocarina(), 32, field, lead, 0.8);
	tune.play(harp(), 32, field, harps, 0.75, -12);
	tune.play(flute(), 40, fence, lead, 0.9);
	tune.play(ocarina(), 40, under, {-0.3f, 0.45f, 0.25f}, 0.8);
	tune.play(celesta(), 40, fence, {0.4f, 0.3f, 0.35f}, 0.7, 12);
	return tune.finish();
}

// Two wooden spoons cross: one of them thrusts, the other one parries, and at last they bow together.
Recording duel() {
	const char* const first = "G C:2 D7:2 G D7 Em Am C:2 D7:2 G";
	const char* const second = "Em B7 Em D C G/B Am7 D7";
	const char* const crossed = "Em Em C C Am Am D7 D7";
	Tune tune(158, 4, {first, first, second, crossed, first, second, first}, 0, Then::Again);
	const Place lutes{-0.4f, 0.6f, 0.15f}, one{-0.35f, 0.5f, 0.22f}, other{0.35f, 0.55f, 0.22f},
	    boxes{0.05f, 0.35f, 0.22f}, woods{0.35f, 0.5f, 0.2f};

	tune.strum(guitar(), {0, 24, 32}, ".x.x.xxx", 0.5, 55, lutes, 0.45);
	tune.strum(pizzicato(), {24, 32}, "x...x...", 0.5, 55, lutes, 0.6);
	tune.walk({0, 24, 32}, "1.5.1.55", 0.5, {0, 1, 0.08f}, 0.85);
	tune.walk({24, 32}, "1..1..1.", 0.5, {0, 1, 0.08f}, 0.85);
	tune.swell({16, 24, 40}, 55, {0, 0.75f, 0.25f}, 0.5);
	tune.beat(playDrum, {0, 24, 32}, "x...o.x.", 0.5, 41, {0, 0.45f, 0.15f}, 0.8);
	tune.beat(playDrum, {24, 32}, "x..x..x.", 0.5, 43, {0, 0.45f, 0.15f}, 0.8);
	tune.beat(playShaker, {8, 24, 32}, "oxox", 0.5, 60, {0.4f, 0.14f, 0.1f}, 0.7);
	tune.beat(playWoodblock, {8, 24, 32}, "...x..x.", 0.5, 76, {-0.5f, 0.16f, 0.2f}, 0.7);
	tune.beat(playWoodblock, {24, 32}, "x.xx....", 0.5, 81, {-0.5f, 0.28f, 0.2f}, 0.8); // one spoon
	tune.beat(playWoodblock, {24, 32}, "....x.xx", 0.5, 76, {0.5f, 0.28f, 0.2f}, 0.8);  // and the other

	const char* const salute = "D5:.5 G5:.5 B5 B5:.5 A5:.5 G5 | E5:.5 G5:.5 C6 A5 F#5 |"
	                           "D5:.5 G5:.5 B5 D6:.5 C6:.5 B5 | A5:1.5 F#5:.5 D5:2 |"
	                           "E5:.5 G5:.5 B5 B5:.5 A5:.5 G5 | E5:.5 A5:.5 C6 C6:.5 B5:.5 A5 |"
	                           "G5 E5 F#5:.5 G5:.5 A5 | G5 D5 G5 - |";
	const char* const under = "B4:.5 D5:.5 G5 G5:.5 F#5:.5 D5 | C5:.5 E5:.5 G5 F#5 D5 |"
	                          "B4:.5 D5:.5 G5 B5:.5 A5:.5 G5 | F#5:1.5 D5:.5 A4:2 |"
	                          "B4:.5 E5:.5 G5 G5:.5 F#5:.5 E5 | C5:.5 E5:.5 A5 A5:.5 G5:.5 E5 |"
	                          "E5 C5 D5:.5 E5:.5 F#5 | D5 B4 D5 - |";
	// Thrusts and parries are salute cut into bars and dealt out to two players. This one has bars
	// 1, 3 and 5 and rests in 2, 4 and 6, where parries has the notes. In the last two bars both
	// play, this one the end of salute and the other the end of under. A change to salute has to
	// be carried over to both.
	const char* const thrusts = "D5:.5 G5:.5 B5 B5:.5 A5:.5 G5 | -:4 | D5:.5 G5:.5 B5 D6:.5 C6:.5 B5 | -:4 |"
	                            "E5:.5 G5:.5 B5 B5:.5 A5:.5 G5 | -:4 | G5 E5 F#5:.5 G5:.5 A5 | G5 D5 G5 - |";
	const char* const parries = "-:4 | E5:.5 G5:.5 C6 A5 F#5 | -:4 | A5:1.5 F#5:.5 D5:2 |"
	                            "-:4 | E5:.5 A5:.5 C6 C6:.5 B5:.5 A5 | E5 C5 D5:.5 E5:.5 F#5 | D5 B4 D5 - |";
	const char* const stairs =
	    "B5:1.5 A5:.5 G5 E5 | F#5:1.5 G5:.5 A5 F#5 | G5:1.5 A5:.5 B5 E6 | D6 A5:.5 F#5:.5 D5:2 |"
	    "E5:1.5 F#5:.5 G5 C6 | B5:1.5 A5:.5 G5 D5 | C6 B5:.5 A5:.5 E5 G5 | F#5 A5:.5 B5:.5 C6 F#5 |";
	tune.play(harp(), 0, salute, {0.1f, 0.8f, 0.22f}, 0.9);
	tune.play(flute(), 8, thrusts, one, 0.85);
	tune.play(clarinet(), 8, parries, other, 0.85);
	tune.play(flute(), 16, stairs, {0.05f, 0.55f, 0.25f}, 0.8);
	// Here the exchange is twice as quick. For six bars the flute has the first two beats and the
	// clarinet the last two: in bar 24, E5:.5 G5:.5 B5 is 2 beats and -:2 the rest. In the seventh
	// and eighth bars they play together. The woodblock patterns x.xx.... and ....x.xx split the
	// bar at the same point.
	tune.play(flute(), 24,
	          "E5:.5 G5:.5 B5 -:2 | G5:.5 B5:.5 E6 -:2 | E5:.5 G5:.5 C6 -:2 | G5:.5 C6:.5 E6 -:2 |"
	          "A5:.5 E5:.5 C5 -:2 | C6:.5 A5:.5 E5 -:2 | D5 F#5 A5 C6 | D6:.5 C6:.5 A5 F#5 A5 |",
	          one, 0.85);
	tune.play(clarinet(), 24,
	          "-:2 B4:.5 E5:.5 G5 | -:2 E5:.5 G5:.5 B5 | -:2 C5:.5 E5:.5 G5 | -:2 E5:.5 G5:.5 C6 |"
	          "-:2 C6:.5 A5:.5 E5 | -:2 E5:.5 C5:.5 A4 | A4 D5 F#5 A5 | F#5:.5 A5:.5 F#5 D5 F#5 |",
	          other, 0.85);
	tune.play(flute(), 32, salute, one, 0.85);
	tune.play(clarinet(), 32, under, other, 0.8);
	tune.play(squeezebox(), 40, stairs, boxes, 0.85);
	tune.play(marimba(), 40, stairs, woods, 0.7);
	tune.play(flute(), 48, salute, one, 0.9);
	tune.play(clarinet(), 48, under, other, 0.8);
	tune.play(marimba(), 48, salute, woods, 0.75);
	tune.play(celesta(), 48, salute, {0.45f, 0.28f, 0.35f}, 0.6);
	return tune.finish();
}

// The floor shakes. Whoever comes is very large, in no hurry, and treads on the first beat of each bar; the small ones
// run between his feet.
Recording giant() {
	const char* const steps = "Em Em C C Am F B7 Em";
	const char* const feet = "C D G Em C Am B7 B7";
	const char* const shadow = "Em F Em F Em F B7 B7";
	Tune tune(118, 4, {steps, steps, feet, shadow, steps}, 0, Then::Again);
	const Place low{-0.3f, 0.8f, 0.15f}, woods{0.35f, 0.42f, 0.2f}, reeds{-0.1f, 0.42f, 0.28f},
	    flutes{0.2f, 0.55f, 0.28f}, tread{0, 0.7f, 0.25f};

	tune.breakChords(guitar(), {0, 24, 32}, "0.010.12", 0.5, 47, {-0.35f, 0.6f, 0.15f}, 0.7);
	tune.breakChords(marimba(), {8, 24, 32}, ".3.4.354", 0.5, 52, woods, 0.6);
	tune.walk({0}, "1..1..5.", 0.5, {0, 1, 0.1f}, 0.9);
	tune.swell({8}, 52, {0, 0.85f, 0.3f}, 0.55);
	// The tread: eight steps of half a beat make one bar of four, so this strikes once a bar, on
	// its first beat, from beginning to end. The two other drum patterns leave their first step
	// empty, and filling it would put a second drum on top of the tread.
	tune.beat(playDrum, {0}, "x.......", 0.5, 35, tread, 0.95);
	tune.beat(playDrum, {0, 24, 32}, "...o..o.", 0.5, 43, {0.1f, 0.4f, 0.2f}, 0.8);
	tune.beat(playDrum, {24, 32}, "..xo..xo", 0.5, 48, {0.25f, 0.3f, 0.25f}, 0.7);
	tune.beat(playShaker, {8}, "xoxo", 0.5, 60, {0.4f, 0.13f, 0.1f}, 0.7);
	// The bell holds an E for a whole bar, so it is set where the chord is Em: bars 0, 8 and 32
	// open the row steps, and 24 and 28 are the first and fifth bars of shadow. Bar 16 is left
	// out, since feet opens with C.
	for (const int bar : {0, 8, 24, 28, 32}) tune.play(handbell(), bar, "E3:4 |", {-0.2f, 0.7f, 0.45f}, 0.6);

	const char* const stride = "E5:1.5 B4:.5 E5 G5 | G5:.5 F#5:.5 E5 B4:2 | C5:1.5 G4:.5 C5 E5 | E5:.5 D5:.5 C5 G4:2 |"
	                           "A4 C5 E5:1.5 A5:.5 | A5 F5 C5 F5 | F#5 D#5 B4:.5 C#5:.5 D#5 | E5:3 - |";
	const char* const scurry = "G5:.5 E5:.5 C5 E5:.5 G5:.5 C6 | A5:.5 F#5:.5 D5 F#5:.5 A5:.5 D6 | B5:1.5 A5:.5 G5 B5 |"
	                           "G5:.5 F#5:.5 E5 B5:2 | E6:.5 C6:.5 G5 C6:.5 G5:.5 E5 | C6:.5 A5:.5 E5 A5:.5 E5:.5 C5 |"
	                           "B4:.5 D#5:.5 F#5 A5 F#5 | B5:2 A5 D#5 |";
	const char* const looming = "B5:3 G5 | A5:3 F5 | G5:3 E5 | F5:2 C5:2 | E5:1.5 G5:.5 B5:2 | A5:1.5 C6:.5 F5:2 |"
	                            "D#5:1.5 F#5:.5 A5:2 | B5:3 - |";
	// Made to go above stride, which the oboe and the zither play in the same eight bars. It holds
	// long notes where stride is busy: B5:3 G5 stands over E5:1.5 B4:.5 E5 G5. Both must keep to
	// the chords of steps.
	const char* const brave =
	    "B5:3 G5 | E6:2 B5:2 | C6:3 G5 | E6:2 C6:2 | C6:2 A5:2 | C6:2 A5:2 | B5 A5 F#5:2 | G5:3 - |";
	tune.play(zither(), 0, stride, low, 0.9, -12);
	tune.play(oboe(), 8, stride, reeds, 0.8);
	tune.play(zither(), 8, stride, low, 0.7, -12);
	tune.play(flute(), 16, scurry, flutes, 0.8);
	tune.play(harp(), 16, scurry, {0.4f, 0.6f, 0.25f}, 0.8);
	tune.play(oboe(), 24, looming, reeds, 0.8);
	tune.play(clarinet(), 24, looming, {-0.3f, 0.45f, 0.28f}, 0.7, -12);
	tune.play(oboe(), 32, stride, reeds, 0.85);
	tune.play(zither(), 32, stride, low, 0.8, -12);
	tune.play(flute(), 32, brave, flutes, 0.8);
	tune.play(celesta(), 32, brave, {0.45f, 0.28f, 0.35f}, 0.6);
	return tune.finish();
}

// Somebody bats at a ball of wool.
Recording minigame() {
	const char* const first = "G Em C D G Em Am:2 D7:2 G";
	const char* const second = "C Bm Am D7 C Bm Am:2 D7:2 G";
	Tune tune(122, 4, {first, second, first}, 0.1, Then::Again);
	const Place woods{-0.35f, 0.6f, 0.2f}, thumbs{0.1f, 0.65f, 0.25f}, bells{0.4f, 0.35f, 0.35f};

	// The digits stand on the second, fourth, sixth and eighth half beats, so the marimba comes in
	// between the notes of the walk, which fall on the first and third beats. The shaker's .x.x
	// lies on the same off-beats. A digit moved by one step would land on a beat and spoil the
	// sway.
	tune.breakChords(marimba(), {0}, ".2.3.2.4", 0.5, 54, woods, 0.55);
	tune.walk({0}, "1.5.", 1, {0, 1.3f, 0.1f}, 0.75);
	tune.beat(playShaker, {0}, ".x.x", 0.5, 60, {0.3f, 0.2f, 0.1f}, 0.6);
	tune.beat(playWoodblock, {8}, "x..o..x.", 0.5, 76, {-0.5f, 0.15f, 0.2f}, 0.6);

	const char* const theme =
	    "G5:.5 B5:.5 D6 B5 G5 | E5:.5 G5:.5 B5 G5 E5 | C6:.5 B5:.5 A5:.5 G5:.5 E5 G5 | F#5 A5 D6:2 |"
	    "D6:.5 B5:.5 G5 B5 D6 | E6:.5 D6:.5 B5 G5 B5 | C6 A5 F#5:.5 G5:.5 A5 | G5:3 - |";
	const char* const answer =
	    "E6 C6:.5 B5:.5 C6 G5 | D6 B5:.5 A5:.5 B5 F#5 | C6 A5:.5 G5:.5 A5 E5 | F#5:.5 G5:.5 A5 C6 A5 |"
	    "E6 C6:.5 B5:.5 C6 E6 | D6 B5:.5 D6:.5 F#6 D6 | C6 E6 D6:.5 C6:.5 A5 | B5 G5 G5 - |";
	tune.play(kalimba(), 0, theme, thumbs, 0.8);
	tune.play(ocarina(), 8, answer, {0.1f, 0.5f, 0.28f}, 0.7);
	tune.play(kalimba(), 16, theme, thumbs, 0.8);
	tune.play(celesta(), 16, theme, bells, 0.6);
	return tune.finish();
}

// On tiptoe past a dog who may be asleep.
Recording tiptoe() {
	const char* const first = "Am Am E7 E7 Dm Am B7:2 E7:2 Am";
	const char* const second = "C G7 G7 C F C/E B7 E7";
	Tune tune(112, 4, {first, second, first}, 0.06, Then::Again);
	const Place picked{-0.4f, 0.75f, 0.2f}, reeds{0.05f, 0.5f, 0.25f}, thumbs{0.35f, 0.5f, 0.28f};

	tune.strum(pizzicato(), {0}, "..x...xx", 0.5, 57, picked, 0.5);
	tune.walk({0}, "1..1.5..", 0.5, {0, 1.3f, 0.1f}, 0.75);
	tune.swell({8, 16}, 57, {0, 0.6f, 0.3f}, 0.45);
	tune.beat(playShaker, {8}, "..x...x.", 0.5, 60, {0.3f, 0.2f, 0.1f}, 0.6);
	tune.beat(playWoodblock, {8}, "x.....o.", 0.5, 74, {-0.5f, 0.16f, 0.2f}, 0.6);

	// The seventh bar shows how closely this follows its row. The chords there are B7:2 E7:2, and
	// the melody changes with them: F#5, A5 and D#5 belong to B7 and fill two beats, G#5, B5 and
	// D5 belong to E7 and fill the other two.
	const char* const paws = "E5:.5 A5:.5 C6 B5:.5 A5:.5 E5 | F5:.5 E5:.5 C5 E5 - |"
	                         "E5:.5 G#5:.5 B5 A5:.5 G#5:.5 D5 | F5:.5 E5:.5 B4 E5 - |"
	                         "F5:.5 A5:.5 D6 C6:.5 B5:.5 A5 | C6:.5 B5:.5 A5 E5 A5 |"
	                         "F#5:.5 A5:.5 D#5 G#5:.5 B5:.5 D5 | C5:.5 E5:.5 A5 A5 - |";
	const char* const biscuits = "G5:2 E5 C5 | D5 F5 B5:2 | A5:.5 G5:.5 F5 D5 F5 | E5:3 - |"
	                             "A5:2 F5 C6 | G5:2 C6 E6 | D#6 B5 A5 F#5 | E5 G#5 B5:2 |";
	tune.play(kalimba(), 0, paws, thumbs, 0.8);
	tune.play(clarinet(), 8, biscuits, reeds, 0.7);
	tune.play(clarinet(), 16, paws, reeds, 0.75);
	tune.play(kalimba(), 16, paws, thumbs, 0.6, 12);
	return tune.finish();
}

// One pebble sets the next one rolling, five by five.
Recording pebbles() {
	// The five beats divide as 3 + 2. Dm7:3 G7:2 changes chord at that point, the walk 1..5. has
	// its second note there, and stream is written in the same lengths, as in A5:3 C6:2. Parts
	// with steps of half a beat need ten signs for a bar.
	const char* const first = "C Am F G C Am Dm7:3 G7:2 C";
	const char* const second = "F Em Dm7 G7 F Em Dm7 G7";
	Tune tune(152, 5, {first, second, first}, 0, Then::Again);
	const Place woods{-0.35f, 0.6f, 0.2f}, thumbs{0.3f, 0.6f, 0.25f}, whistle{0.05f, 0.5f, 0.28f};

	tune.breakChords(marimba(), {0}, "0.213.2.1.", 0.5, 52, woods, 0.5);
	tune.walk({0}, "1..5.", 1, {0, 1.3f, 0.1f}, 0.7);
	tune.swell({8, 16}, 55, {0, 0.6f, 0.3f}, 0.45);
	tune.beat(playShaker, {8}, "x.oox", 1, 60, {0.3f, 0.2f, 0.1f}, 0.6);
	tune.beat(playWoodblock, {8}, "x..x.", 1, 79, {-0.5f, 0.14f, 0.2f}, 0.6);

	const char* const hill =
	    "E5:.5 G5:.5 C6 G5 E5 G5 | C6 B5:.5 A5:.5 E5 A5:2 | F5:.5 A5:.5 C6 A5 F5 A5 | B5 A5:.5 G5:.5 D5 G5:2 |"
	    "E5:.5 G5:.5 C6 G5 E5 G5 | C6 D6:.5 E6:.5 C6 A5:2 | F5 A5:.5 F5:.5 D5 B4 D5 | C5:3 -:2 |";
	const char* const stream =
	    "A5:3 C6:2 | B5:3 G5:2 | A5:3 F5:2 | G5:3 D5:2 | A5:3 C6:2 | E6:3 B5:2 | D6 C6 A5 F5:2 | G5:3 B5:2 |";
	tune.play(kalimba(), 0, hill, thumbs, 0.8);
	tune.play(flute(), 8, stream, whistle, 0.7);
	tune.play(ocarina(), 16, hill, whistle, 0.75);
	tune.play(celesta(), 16, hill, {0.4f, 0.35f, 0.35f}, 0.6);
	return tune.finish();
}

// The lamp above the town went out, and somebody goes to look for the flame.
Recording story() {
	const char* const dark = "Bm G D A Bm G Em F#";
	const char* const road = "Bm G D A Bm G Em A7";
	const char* const light = "D A/C# Bm G D/F# G A7 D";
	const char* const home = "D G D A Bm G A7 D";
	Tune tune(172, 6, {dark, road, light, home});
	const Place harps{-0.3f, 0.65f, 0.3f}, reeds{0.1f, 0.4f, 0.32f}, flutes{0.15f, 0.5f, 0.32f};

	tune.breakChords(harp(), {0, 8}, "0.2.1.", 1, 54, harps, 0.45);
	tune.breakChords(harp(), {8}, "012321", 1, 54, harps, 0.45);
	tune.walk({0}, "1.....", 1, {0, 1.2f, 0.1f}, 0.6);
	tune.swell({8}, 54, {0, 0.75f, 0.32f}, 0.45);

	// Played at 0 over dark and at 8 over road, which differ only in their last chord, F# against
	// A7. The long C#5 at the end belongs to both chords, so one melody serves for the two rows.
	const char* const lamp = "F#5:2 E5 D5:2 B4 | B4:2 D5 G5:3 | F#5:2 G5 A5:2 F#5 | E5:5 - |"
	                         "F#5:2 E5 D5:2 B4 | B4:2 D5 G5:3 | G5:2 F#5 E5:2 B4 | C#5:5 - |";
	const char* const flame = "A5:2 F#5 A5:2 D6 | C#6:3 A5:3 | B5:2 A5 F#5:2 D5 | G5:3 B5:3 |"
	                          "A5:2 F#5 A5:2 D6 | B5:2 A5 G5:2 B5 | A5:2 G5 E5:2 C#5 | D5:5 - |";
	// Lamp again, now in D major. In the first four bars one note differs, A4 instead of B4,
	// because the chord beneath is D and no longer Bm. The second half goes its own way and comes
	// to rest on D5, where lamp stops on C#5.
	const char* const lit = "F#5:2 E5 D5:2 A4 | B4:2 D5 G5:3 | F#5:2 G5 A5:2 F#5 | E5:5 - |"
	                        "F#5:2 E5 D5:2 F#5 | B5:2 A5 G5:3 | E5:2 G5 E5:2 C#5 | D5:5 - |";
	const char* const under = "D5:2 C#5 A4:2 F#4 | G4:2 B4 D5:3 | D5:2 E5 F#5:2 D5 | C#5:5 - |"
	                          "D5:2 C#5 B4:2 D5 | G5:2 F#5 D5:3 | C#5:2 E5 C#5:2 A4 | F#4:5 - |";
	tune.play(kalimba(), 0, lamp, {0.2f, 0.85f, 0.35f}, 0.75);
	tune.play(oboe(), 8, lamp, reeds, 0.65);
	tune.play(flute(), 16, flame, flutes, 0.7);
	// Two falling figures in the second half of bars 17 and 19, after three beats of rest. They
	// spell the chords of light at those bars: E, C# and A for A/C#, then D, B and G for G.
	tune.play(celesta(), 17, "-:3 E6 C#6 A5 | -:6 | -:3 D6 B5 G5 |", {0.45f, 0.35f, 0.4f}, 0.45);
	tune.play(flute(), 24, lit, flutes, 0.7);
	tune.play(clarinet(), 24, under, {-0.25f, 0.42f, 0.3f}, 0.6);
	tune.play(celesta(), 24, lit, {0.45f, 0.25f, 0.4f}, 0.5);
	tune.end(harp(), "D", 54, harps, 0.5);
	return tune.finish();
}
} // namespace

// The functions above sit in an unnamed namespace and cannot be named from other source files, so
// a new piece is out of reach until it has a row here. A row gives the name first and the function
// second, and leaves quality at 0.4.
std::vector<Sound> tunes() {
	return {{"music/title", title},
	        {"music/hall-morning", morning},
	        {"music/hall-hearth", hearth},
	        {"music/hall-evening", evening},
	        {"music/hall-garden", garden},
	        {"music/hall-tale", tale},
	        {"music/battle", battle},
	        {"music/battle-chase", chase},
	        {"music/battle-duel", duel},
	        {"music/battle-giant", giant},
	        {"music/minigame", minigame},
	        {"music/minigame-tiptoe", tiptoe},
	        {"music/minigame-pebbles", pebbles},
	        {"music/story", story}};
}
