#include "sounds/Score.h"
#include "sounds/Sounds.h"

namespace {
// He stands below her window, and will knock after one more turn round the roses.
Recording valentine() {
	Tune tune(108, 3, 32);
	const char* const first = "Ab Ab/C Db Eb7 Ab/C Fm Bbm7 Eb7";
	const char* const second = "Ab Ab/C Db Eb7 Cm Fm Eb7 Ab";
	const char* const third = "Db Ab/C Bbm7 Fm Db Cm Bb7 Eb7";
	const Place lutes{-0.4f, 0.6f, 0.2f}, harps{-0.3f, 0.5f, 0.28f}, he{-0.15f, 0.5f, 0.28f}, she{0.25f, 0.5f, 0.3f};

	int bar = 0;
	for (const char* chords : {first, second, third, second}) {
		if (bar == 16)
			tune.breakChords(harp(), bar, chords, "012321", 0.5, 53, harps, 0.55);
		else
			tune.strum(guitar(), bar, chords, ".xx", 1, 55, lutes, 0.4);
		tune.walk(bar, chords, "1..", 1, {0, 1.4f, 0.1f}, 0.7);
		if (bar > 0) tune.swell(bar, chords, 56, {0, 0.7f, 0.3f}, bar == 8 ? 0.35 : 0.5);
		bar += 8;
	}

	const char* const shy = "Eb5 C6:2 | Bb5 Ab5 Eb5 | F5:2 Ab5 | G5:2 - | Eb5 C6:2 | Ab5 G5 F5 | Db5:2 F5 | Eb5:2 - |";
	const char* const bold = "Eb5 C6:2 | Bb5 Ab5 Eb5 | F5:2 Ab5 | Bb5:2 - |"
	                         "Eb6:1.5 C6:.5 G5 | C6:1.5 Ab5:.5 F5 | G5 F5 G5 | Ab5:2 - |";
	const char* const under = "C5 Ab5:2 | Eb5:2 C5 | Db5:2 F5 | G5:2 - |"
	                          "C6:1.5 G5:.5 Eb5 | Ab5:1.5 F5:.5 C5 | Eb5 Db5:2 | C5:2 - |";
	tune.play(clarinet(), 0, shy, he, 0.7);
	tune.play(flute(), 8, bold, she, 0.7);
	tune.play(clarinet(), 16, "F5:1.5 Eb5:.5 Db5 | Eb5:2 Ab4 | Db5:1.5 Eb5:.5 F5 | Ab5:2 - |", he, 0.75);
	tune.play(flute(), 20, "Ab5:1.5 Bb5:.5 Db6 | C6:2 G5 | F5 Ab5 D5 | Eb5 G5 Bb5 |", she, 0.75);
	tune.play(flute(), 24, bold, she, 0.8);
	tune.play(clarinet(), 24, under, he, 0.7);
	tune.play(celesta(), 24, bold, {0.45f, 0.25f, 0.4f}, 0.55);
	tune.end(guitar(), "Ab", 56, lutes, 0.5);
	return tune.finish();
}

// Paper lanterns rise over the tarn. All of it lies on the black keys, among which nothing rubs.
Recording lunar() {
	Tune tune(98, 4, 24);
	const char* const first = "Gb Ebm7 Absus Dbsus Gb Ebm7 Absus:2 Dbsus:2 Gb";
	const char* const second = "Ebm7 Absus Dbsus Gb/Bb Ebm7 Absus Dbsus Dbsus";
	const Place harps{-0.35f, 0.55f, 0.3f}, strings{0.2f, 0.95f, 0.25f}, reeds{0.05f, 0.5f, 0.32f};

	int bar = 0;
	for (const char* chords : {first, second, first}) {
		tune.breakChords(harp(), bar, chords, bar == 8 ? "0.2.1.3." : "0.213.2.", 0.5, 54, harps, 0.5);
		tune.walk(bar, chords, "1..5", 1, {0, 1.2f, 0.1f}, 0.6);
		tune.play(handbell(), bar, "Gb3:4 |", {-0.1f, 0.85f, 0.45f}, 0.5);
		if (bar > 0) tune.swell(bar, chords, 56, {0, 0.65f, 0.3f}, 0.45);
		if (bar > 0) tune.beat(playDrum, bar, 8, "x.....o.", 0.5, 43, {0, 0.25f, 0.3f}, 0.6);
		bar += 8;
	}

	const char* const lanterns =
	    "Db5:1.5 Eb5:.5 Gb5:2 | Bb5 Ab5:.5 Gb5:.5 Eb5:2 | Db5:.5 Eb5:.5 Ab5:1.5 Gb5:.5 Eb5 | Db5:4 |"
	    "Db5:1.5 Eb5:.5 Gb5:1.5 Ab5:.5 | Bb5:2 Db6 Bb5 | Ab5 Eb5 Gb5:.5 Ab5:.5 Db5 | Gb5:3 - |";
	const char* const sky = "Bb5:2 Db6 Eb6 | Db6:1.5 Bb5:.5 Ab5:2 | Gb5:.5 Ab5:.5 Bb5 Ab5 Db5 | Gb5:3 - |"
	                        "Bb5:2 Db6 Eb6 | Gb6:1.5 Eb6:.5 Db6:2 | Bb5 Ab5:.5 Gb5:.5 Ab5 Eb5 | Db5:3 - |";
	tune.play(zither(), 0, lanterns, strings, 0.8);
	tune.play(zither(), 3, "-:1 Ab5:.5 Gb5:.5 Eb5:.5 Db5:.5 Ab4 |", strings, 0.55);
	tune.play(flute(), 8, sky, reeds, 0.7);
	tune.play(zither(), 11, "-:1 Db6:.5 Bb5:.5 Ab5:.5 Gb5:.5 Db5 |", strings, 0.55);
	tune.play(zither(), 15, "-:1 Ab4:.5 Db5:.5 Eb5:.5 Ab5:.5 Db6 |", strings, 0.55);
	tune.play(flute(), 16, lanterns, reeds, 0.75);
	tune.play(zither(), 16, lanterns, strings, 0.65, -12);
	tune.play(celesta(), 19, "-:1 Ab5:.5 Bb5:.5 Db6:.5 Eb6:.5 Ab6 |", {0.45f, 0.3f, 0.4f}, 0.45);
	tune.end(harp(), "Gb", 54, harps, 0.5);
	return tune.finish();
}

// A thousand painted eggs are rolling about, and one of them ticks.
Recording easter() {
	Tune tune(112, 2, 48);
	const char* const first = "A A D A E7 A E7 A";
	const char* const second = "F#m F#m B7 E D A/C# B7 E7";
	const char* const third = "D D G D Em A7 D E7";
	const Place picked{-0.4f, 0.8f, 0.2f}, woods{0.35f, 0.5f, 0.2f}, reeds{0.05f, 0.5f, 0.25f};

	int bar = 0;
	for (const char* chords : {first, first, second, first, third, first}) {
		const bool quiet = bar == 32;
		tune.strum(pizzicato(), bar, chords, quiet ? "...x" : ".x.x", 0.5, 56, picked, 0.5);
		tune.walk(bar, chords, quiet ? "1." : "15", 1, {0, 1.3f, 0.1f}, 0.7);
		if (bar == 16 || quiet) tune.swell(bar, chords, 56, {0, 0.65f, 0.3f}, 0.45);
		if (bar > 0 && !quiet) tune.beat(playShaker, bar, 8, ".xox", 0.5, 60, {0.3f, 0.17f, 0.1f}, 0.6);
		bar += 8;
	}
	tune.beat(playWoodblock, 32, 8, "x.", 0.5, 84, {-0.45f, 0.16f, 0.2f}, 0.6);
	tune.beat(playWoodblock, 32, 8, ".x", 0.5, 79, {-0.45f, 0.16f, 0.2f}, 0.6);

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
	Tune tune(244, 7, 32);
	const char* const first = "E E F E Am Dm F E";
	const char* const second = "Am G F E Am G F E";
	const Place lutes{-0.35f, 0.6f, 0.22f}, reeds{0.1f, 0.38f, 0.3f}, strings{0.3f, 0.85f, 0.22f};

	int bar = 0;
	for (const char* chords : {first, first, second, first}) {
		tune.breakChords(guitar(), bar, chords, "0.12.1.", 1, 52, lutes, 0.55);
		tune.walk(bar, chords, "1..1.5.", 1, {0, 1.2f, 0.1f}, 0.7);
		if (bar > 0) tune.swell(bar, chords, 52, {0, 0.65f, 0.3f}, 0.45);
		tune.beat(playDrum, bar, 8, "x..o...", 1, 41, {0, 0.35f, 0.2f}, 0.7);
		if (bar > 0) tune.beat(playDrum, bar, 8, "..o..xo", 1, 60, {0.25f, 0.13f, 0.2f}, 0.6);
		if (bar > 0) tune.beat(playShaker, bar, 8, "...x.o.", 1, 60, {-0.3f, 0.14f, 0.1f}, 0.6);
		bar += 8;
	}

	const char* const road = "E5:3 F5:2 G#5:2 | A5 G#5 F5 G#5:2 E5:2 | F5:3 A5:2 C6:2 | B5:3 G#5:4 |"
	                         "A5:3 B5:2 C6:2 | D6 C6 B5 A5:2 F5:2 | C6 A5 F5 A5:2 F5:2 | E5:5 -:2 |";
	const char* const sea = "C6:3 B5:2 A5:2 | B5:3 A5:2 G5:2 | A5 G5 F5 A5:2 C6:2 | B5:5 G#5:2 |"
	                        "E6:3 D6:2 C6:2 | D6 C6 B5 G5:2 B5:2 | C6 B5 A5 F5:2 A5:2 | G#5:3 B5:2 -:2 |";
	const char* const under = "G#4:3 A4:2 B4:2 | C5 B4 A4 B4:2 G#4:2 | A4:3 C5:2 F5:2 | E5:3 E5:4 |"
	                          "C5:3 E5:2 E5:2 | F5 A5 F5 F5:2 D5:2 | A5 F5 C5 F5:2 C5:2 | B4:5 -:2 |";
	tune.play(zither(), 0, road, strings, 0.8);
	tune.play(oboe(), 8, road, reeds, 0.7);
	tune.play(flute(), 16, sea, {0.1f, 0.52f, 0.3f}, 0.7);
	tune.play(zither(), 19, "-:5 E5 G#5 | A5 -:6 |", strings, 0.5);
	tune.play(oboe(), 24, road, reeds, 0.75);
	tune.play(clarinet(), 24, under, {-0.2f, 0.4f, 0.28f}, 0.65);
	tune.play(zither(), 24, road, strings, 0.55);
	tune.end(guitar(), "E", 52, lutes, 0.5);
	return tune.finish();
}

// A play on the beach. The rock has the best part.
Recording summer() {
	Tune tune(126, 4, 32);
	const char* const first = "E E A B7 E C#m F#m:2 B7:2 E";
	const char* const second = "A B7 G#m C#m A F#m B7 B7";
	const Place strummed{-0.4f, 0.55f, 0.18f}, pans{0.3f, 0.6f, 0.25f}, whistle{0.05f, 0.52f, 0.28f};

	int bar = 0;
	for (const char* chords : {first, first, second, first}) {
		tune.strum(ukulele(), bar, chords, bar == 16 ? "x..x..x." : "x.xx.xx.", 0.5, 59, strummed, 0.45);
		tune.walk(bar, chords, "1..1..5.", 0.5, {0, 1.2f, 0.1f}, 0.75);
		if (bar == 16) tune.swell(bar, chords, 56, {0, 0.65f, 0.3f}, 0.45);
		if (bar > 0) tune.beat(playShaker, bar, 8, "oxox", 0.5, 60, {0.3f, 0.2f, 0.1f}, 0.6);
		if (bar > 0) tune.beat(playDrum, bar, 8, "x.....x.", 0.5, 45, {0, 0.25f, 0.15f}, 0.6);
		bar += 8;
	}
	tune.beat(playWoodblock, 8, 24, "x..x..x...x.x...", 0.5, 81, {-0.5f, 0.12f, 0.2f}, 0.6);

	const char* const beach =
	    "B4:.5 E5 G#5:.5 B5 G#5 | G#5:.5 F#5 E5:.5 B4:2 | C#5:.5 E5 A5:.5 C#6 A5 | B5:.5 A5 F#5:.5 D#5:2 |"
	    "B4:.5 E5 G#5:.5 B5 G#5 | C#6:.5 B5 G#5:.5 E5:2 | A5:.5 F#5:.5 C#5 D#5:.5 F#5:.5 A5 | G#5 E5 E5 - |";
	const char* const waves =
	    "C#6:3 B5 | A5:2 F#5:2 | B5:3 G#5 | E5:4 | C#6:2 E6:2 | C#6 A5 F#5 A5 | B5:.5 A5 F#5:.5 A5:2 | D#5 F#5 B5:2 |";
	const char* const under =
	    "G#4:.5 B4 E5:.5 G#5 E5 | E5:.5 D#5 B4:.5 G#4:2 | A4:.5 C#5 E5:.5 A5 E5 | F#5:.5 F#5 D#5:.5 B4:2 |"
	    "G#4:.5 B4 E5:.5 G#5 E5 | G#5:.5 G#5 E5:.5 C#5:2 | F#5:.5 C#5:.5 A4 B4:.5 D#5:.5 F#5 | E5 B4 B4 - |";
	tune.play(marimba(), 0, beach, pans, 0.85);
	tune.play(ocarina(), 8, beach, whistle, 0.75);
	tune.play(flute(), 16, waves, whistle, 0.7);
	tune.play(marimba(), 19, "-:2 G#5:.5 B5:.5 E6 |", pans, 0.6);
	tune.play(ocarina(), 24, beach, whistle, 0.8);
	tune.play(marimba(), 24, under, pans, 0.75);
	tune.play(kalimba(), 24, beach, {0.45f, 0.35f, 0.3f}, 0.55, 12);
	tune.end(ukulele(), "E", 59, strummed, 0.6);
	return tune.finish();
}

// The whole town dances round a cake of nine tiers. A beat is one of the nine short ones of a bar.
Recording birthday() {
	Tune tune(306, 9, 32);
	const char* const first = "Bb Eb:6 F7:3 Gm Eb:6 F7:3 Bb Eb:6 F7:3 Gm:3 Eb:3 F7:3 Bb";
	const char* const second = "Eb Bb/D Cm F7 Gm Eb:6 Bb/D:3 Cm:6 F7:3 Bb";
	const Place lutes{-0.4f, 0.55f, 0.2f}, reeds{0.1f, 0.33f, 0.25f}, harps{0.35f, 0.6f, 0.28f};

	int bar = 0;
	for (const char* chords : {first, first, second, first}) {
		tune.strum(guitar(), bar, chords, "..x", 1, 53, lutes, 0.4);
		tune.walk(bar, chords, "1..", 1, {0, 1.2f, 0.1f}, 0.7);
		if (bar == 16) tune.swell(bar, chords, 53, {0, 0.65f, 0.3f}, 0.45);
		if (bar > 0) tune.beat(playDrum, bar, 8, "x..o..o.o", 1, 43, {0, 0.35f, 0.2f}, 0.65);
		if (bar > 0) tune.beat(playShaker, bar, 8, "x.ox.ox.o", 1, 60, {0.3f, 0.16f, 0.1f}, 0.6);
		bar += 8;
	}

	const char* const tiers = "F5:2 D5 F5:2 G5 F5:2 D5 | G5:2 Bb5 G5 F5 Eb5 C5:2 F5 | D5:2 G5 Bb5:2 G5 D6:2 Bb5 |"
	                          "C6 Bb5 G5 Eb5:2 G5 F5:3 | F5:2 D5 F5:2 G5 F5:2 D5 | G5:2 Bb5 G5 F5 Eb5 C5:2 F5 |"
	                          "Bb5:2 G5 G5 Eb5 G5 A5:2 C6 | Bb5:5 - F5:2 - |";
	const char* const candles =
	    "Bb5:3 G5:2 Bb5 Eb6:3 | D6:2 C6 Bb5:3 F5:3 | Eb5:2 G5 C6:2 Bb5 G5:3 | A5:2 G5 F5:3 C5:3 |"
	    "D5:2 G5 Bb5:2 A5 G5:3 | G5:2 Bb5 Eb6:3 D6:3 | C6 Bb5 G5 Eb5:2 G5 A5:2 C6 | Bb5:3 F5:3 -:3 |";
	const char* const under = "D5:2 Bb4 D5:2 Eb5 D5:2 Bb4 | Eb5:2 G5 Eb5 D5 Bb4 A4:2 C5 | Bb4:2 D5 G5:2 D5 Bb5:2 G5 |"
	                          "G5 G5 Eb5 Bb4:2 Eb5 C5:3 | D5:2 Bb4 D5:2 Eb5 D5:2 Bb4 | Eb5:2 G5 Eb5 D5 Bb4 A4:2 C5 |"
	                          "G5:2 D5 Eb5 Bb4 Eb5 F5:2 A5 | F5:5 - D5:2 - |";
	tune.play(harp(), 0, tiers, harps, 0.85);
	tune.play(squeezebox(), 8, tiers, reeds, 0.75);
	tune.play(flute(), 16, candles, {0.1f, 0.52f, 0.28f}, 0.7);
	tune.play(harp(), 16, candles, harps, 0.5);
	tune.play(squeezebox(), 24, tiers, reeds, 0.8);
	tune.play(clarinet(), 24, under, {-0.25f, 0.4f, 0.28f}, 0.65);
	tune.play(celesta(), 24, tiers, {0.45f, 0.28f, 0.35f}, 0.55);
	tune.end(guitar(), "Bb", 53, lutes);
	return tune.finish();
}

// Something howls in the woods. It has lovely manners and plays the lute.
Recording halloween() {
	Tune tune(122, 4, 32, 0.14);
	const char* const first = "Cm Cm Ab G7 Cm Fm G7 Cm";
	const char* const second = "Fm Bb7 Eb Ab Fm Cm D7 G7";
	const Place lutes{0.2f, 0.85f, 0.25f}, picked{-0.4f, 0.7f, 0.22f}, reeds{0.05f, 0.5f, 0.3f}, owl{0.5f, 0.5f, 0.5f};

	int bar = 0;
	for (const char* chords : {first, first, second, first}) {
		const bool warm = bar == 16;
		if (warm)
			tune.breakChords(guitar(), bar, chords, "01213121", 0.5, 53, {-0.3f, 0.7f, 0.25f}, 0.5);
		else
			tune.strum(pizzicato(), bar, chords, "..x...x.", 0.5, 55, picked, 0.5);
		tune.walk(bar, chords, warm ? "1..5" : "1.5.", 1, {0, 1.3f, 0.1f}, 0.7);
		if (bar > 0) tune.swell(bar, chords, 55, {0, 0.65f, 0.3f}, warm ? 0.5 : 0.35);
		if (bar > 0 && !warm) tune.beat(playWoodblock, bar, 8, "..x..x..", 0.5, 67, {-0.5f, 0.2f, 0.3f}, 0.6);
		if (!warm) tune.play(handbell(), bar, "C4:4 |", {-0.2f, 0.7f, 0.5f}, 0.5);
		bar += 8;
	}

	const char* const tiptoe =
	    "C5:.5 D5:.5 Eb5 G5 - | F#5:.5 G5:.5 Eb5 C5 - | C5:.5 Eb5:.5 Ab5 G5 F5:.5 Eb5:.5 | D5:2 B4 - |"
	    "C5:.5 D5:.5 Eb5 G5 - | Ab5:.5 G5:.5 F5 C5 F5 | D5:.5 F5:.5 B4 D5 G4 | C5:3 - |";
	const char* const gentle = "Ab5:2 C6 Bb5:.5 Ab5:.5 | F5:3 - | G5:2 Bb5 G5 | Eb5:3 C5 |"
	                           "Ab5:2 F5 C5 | Eb5:2 G5 C6 | F#5:1.5 A5:.5 D5:2 | G5:2 F5 D5 |";
	const char* const under = "Eb4:.5 G4:.5 C5 Eb5 - | D5:.5 Eb5:.5 C5 G4 - | Ab4:.5 C5:.5 Eb5 Eb5 C5 | B4:2 G4 - |"
	                          "Eb4:.5 G4:.5 C5 Eb5 - | F5:.5 Eb5:.5 C5 Ab4 C5 | B4:.5 D5:.5 G4 B4 F4 | Eb4:3 - |";
	tune.play(guitar(), 0, tiptoe, lutes, 0.8);
	tune.play(clarinet(), 8, tiptoe, reeds, 0.75);
	tune.play(flute(), 16, gentle, reeds, 0.7);
	tune.play(clarinet(), 24, tiptoe, reeds, 0.8);
	tune.play(guitar(), 24, under, lutes, 0.7);
	tune.play(celesta(), 24, tiptoe, {0.45f, 0.28f, 0.4f}, 0.5, 12);
	for (const int night : {1, 9, 25}) tune.play(ocarina(), night, "-:3 G4:.5 G4:.5 |", owl, 0.7);
	tune.end(guitar(), "Cm", 55, lutes, 0.5);
	return tune.finish();
}

// A gingerbread sledge on its round, with all its bells on.
Recording winter() {
	Tune tune(136, 4, 32);
	const char* const first = "Eb Bb/D Cm Gm Ab Eb/G Fm7 Bb7";
	const char* const second = "Eb Bb/D Cm Gm Ab Eb/G Fm7:2 Bb7:2 Eb";
	const char* const third = "Cm Gm Ab Eb Fm Cm F7 Bb7";
	const Place lutes{-0.4f, 0.7f, 0.2f}, bells{0.25f, 0.5f, 0.35f}, reeds{0.05f, 0.52f, 0.3f};

	int bar = 0;
	for (const char* chords : {first, second, third, second}) {
		tune.breakChords(guitar(), bar, chords, bar == 16 ? "0.1.2.1." : "0.212.21", 0.5, 55, lutes, 0.5);
		tune.walk(bar, chords, bar == 16 ? "1..." : "1.5.", 1, {0, 1.3f, 0.1f}, 0.7);
		if (bar > 0) tune.swell(bar, chords, 55, {0, 0.7f, 0.3f}, 0.5);
		tune.beat(playSleighBells, bar, 8, bar == 16 ? "x...o..." : "x.o.x.oo", 0.5, 106, {0.35f, 0.24f, 0.2f}, 0.6);
		bar += 8;
	}

	const char* const sledge = "G5 G5:.5 Ab5:.5 Bb5 G5 | F5:2 Bb5:2 | Eb5 Eb5:.5 F5:.5 G5 Eb5 | D5:2 G5:2 |"
	                           "C5 Eb5 Ab5 C6 | Bb5:2 G5:2 | Ab5 G5 F5 Eb5 | F5:2 D5:2 |";
	const char* const home = "G5 G5:.5 Ab5:.5 Bb5 G5 | F5:2 Bb5:2 | Eb5 Eb5:.5 F5:.5 G5 Eb5 | D5:2 G5:2 |"
	                         "C6 Bb5 Ab5 C6 | Bb5:2 Eb6:2 | C6 Ab5 F5 D5 | Eb5:3 - |";
	const char* const window =
	    "G5:3 Eb5 | D5:3 G5 | C6:2 Bb5 Ab5 | G5:4 | Ab5:3 F5 | Eb5:2 G5 C6 | A5:2 C6 F5 | Bb5:2 Ab5 F5 |";
	const char* const under = "Eb5 Eb5:.5 F5:.5 G5 Eb5 | D5:2 F5:2 | C5 C5:.5 D5:.5 Eb5 C5 | Bb4:2 D5:2 |"
	                          "Ab5 G5 Eb5 Ab5 | G5:2 Bb5:2 | Ab5 F5 D5 Bb4 | G4:3 - |";
	tune.play(handbell(), 0, sledge, bells, 0.75);
	tune.play(flute(), 8, home, reeds, 0.7);
	tune.play(clarinet(), 16, window, reeds, 0.7);
	tune.play(handbell(), 19, "-:2 Bb5:.5 Eb6:.5 G6 |", bells, 0.45);
	tune.play(flute(), 24, home, reeds, 0.8);
	tune.play(ocarina(), 24, under, {-0.25f, 0.42f, 0.3f}, 0.7);
	tune.play(handbell(), 24, home, bells, 0.6);
	tune.end(harp(), "Eb", 55, bells, 0.6);
	return tune.finish();
}
} // namespace

std::vector<Sound> seasonTunes() {
	return {{"music/season-valentine", valentine, 0.1}, {"music/season-lunar", lunar, 0.1},
	        {"music/season-easter", easter, 0.1},       {"music/season-rezaroveze", caravan, 0.1},
	        {"music/season-summer", summer, 0.1},       {"music/season-anniversary", birthday, 0.1},
	        {"music/season-halloween", halloween, 0.1}, {"music/season-winter", winter, 0.1}};
}
