/*
 * Turns a table of named effects into recipes that render short sounds. Each function strikes
 * notes and noises into the Room it is given, at times in seconds from that Room's start. The
 * table pairs such a function with a length and a loudness, and effects() wraps each row in a
 * lambda that makes a fresh Room, plays into it and finishes it. Rows share no state, and noise is
 * seeded from constants and the notes' own numbers, so an effect comes out the same each time.
 */
#include "sounds/Instruments.h"
#include "sounds/Sounds.h"

namespace {
constexpr Place s_near{0, 1, 0.08f}, s_room{0, 1, 0.2f}, s_hall{0, 1, 0.35f};

// Notes one after the other, each a little later than the last.
void run(Room& room, const Ringing& instrument, std::initializer_list<double> pitches, double start, double step,
         double force, const Place& place = s_room) {
	// The 1 is a length in seconds, which Ringing::play heeds just for damped instruments. None of
	// those used here is damped, so the notes ring on over each other however small the step is.
	for (const double pitch : pitches) {
		instrument.play(room, {start, 1, pitch, force}, place);
		start += step;
	}
}

// Twelve milliseconds between notes are too short to hear as a melody, yet they spread the strike:
// four notes at 0.2 fall on 0.2, 0.212, 0.224 and 0.236.
void chord(Room& room, const Ringing& instrument, std::initializer_list<double> pitches, double start, double force) {
	run(room, instrument, pitches, start, 0.012, force, s_hall);
}

Ringing metal() { return {{{1, 1, 1}, {1.47, 0.7, 0.8}, {2.09, 0.5, 0.6}, {2.93, 0.3, 0.4}}, 1.1, 0.62, 0.1, 6000}; }

// What the hand does: short, dry and quiet, since it is heard thousands of times.
template<int pitch> void click(Room& room) {
	// The pitch is a template argument and so a constant, which braces accept as an int where Tone
	// holds a double. With an ordinary int parameter this would be a narrowing error.
	woodblock().play(room, {0, 1, pitch - 3, 0.6}, s_near);
	marimba().play(room, {0, 1, pitch, 0.3}, s_near);
}
void close(Room& room) { run(room, marimba(), {74, 67}, 0, 0.06, 0.5, s_near); }
void accept(Room& room) {
	run(room, marimba(), {74, 79}, 0, 0.075, 0.7);
	run(room, kalimba(), {86, 91}, 0, 0.075, 0.3);
}
void decline(Room& room) { run(room, marimba(), {65, 60}, 0, 0.1, 0.6, s_near); }
// A rush takes its third number as the seed of its noise, not as a pitch, so 3 here and 4 in
// panelClose pick different grains. Opening sweeps the band up and steps from 62 to 69; closing
// runs both the other way.
void panelOpen(Room& room) {
	playRush(room, {0, 0.24, 3, 0.5}, 350, 1500, 0.9, s_near);
	run(room, marimba(), {62, 69}, 0.03, 0.07, 0.4);
}
void panelClose(Room& room) {
	playRush(room, {0, 0.2, 4, 0.5}, 1300, 300, 0.9, s_near);
	run(room, marimba(), {69, 62}, 0.02, 0.07, 0.35);
}
template<int paper> void cardFlip(Room& room) {
	playRush(room, {0, 0.07, paper, 0.8}, 1500, 3600, 0.8, s_near);
	// This starts at 0.07, just as the first rush ends, and sweeps back down. The seed paper + 1
	// keeps it from repeating the first one's noise: cardFlip<23> uses 23 and 24.
	playRush(room, {0.07, 0.05, paper + 1, 0.9}, 2800, 1000, 0.9, s_near);
	playDrum(room, {0.09, 1, 50, 0.12}, s_near);
}
void camera(Room& room) {
	playRush(room, {0, 0.03, 7, 1}, 2500, 3500, 0.8, s_near);
	woodblock().play(room, {0.005, 1, 84, 0.4}, s_near);
	playRush(room, {0.09, 0.04, 8, 0.9}, 3500, 1800, 0.8, s_near);
	woodblock().play(room, {0.1, 1, 79, 0.4}, s_near);
}

// What the player gets.
template<int rim> void coin(Room& room) {
	// A step of 3.3 half tones lies between the notes of the scale, so the pair rattles more than
	// it sings. The celesta stays at 91 for each coin and falls on the second strike, at 0.06.
	run(room, metal(), {rim, rim + 3.3}, 0, 0.06, 0.5);
	celesta().play(room, {0.06, 1, 91, 0.4}, s_room);
}
void gem(Room& room) { run(room, celesta(), {83, 88, 95}, 0, 0.065, 0.6, s_hall); }
void collect(Room& room) {
	run(room, marimba(), {79, 86}, 0, 0.05, 0.6);
	kalimba().play(room, {0.05, 1, 91, 0.4}, s_room);
}
void purchase(Room& room) {
	run(room, metal(), {94, 97.4, 95.2}, 0, 0.055, 0.35);
	chord(room, marimba(), {67, 71, 74, 79}, 0.2, 0.6);
	chord(room, celesta(), {86, 91}, 0.22, 0.4);
}
void reward(Room& room) {
	playRush(room, {0, 0.6, 9, 0.15}, 2500, 6500, 0.7, s_hall);
	run(room, celesta(), {79, 83, 86, 91, 95, 98}, 0, 0.06, 0.5, s_hall);
	// The six celesta notes start at 0 to 0.3 in steps of 0.06, so 0.36 is where a seventh would
	// fall and the chord follows without a gap.
	chord(room, harp(), {67, 74, 79, 83}, 0.36, 0.6);
}
template<int weight> void chestLand(Room& room) {
	playDrum(room, {0, 1, weight, 0.8}, s_room);
	run(room, woodblock(), {weight + 14, weight + 17, weight + 12}, 0.004, 0.09, 0.8, s_near);
	run(room, metal(), {weight + 43, weight + 45}, 0.05, 0.08, 0.12, s_near);
}
template<int latch> void chestOpen(Room& room) {
	run(room, woodblock(), {latch, latch + 7}, 0, 0.05, 0.6, s_near);
	metal().play(room, {0.05, 1, latch + 18, 0.25}, s_near);
	playRush(room, {0.06, 0.25, 13, 0.4}, 500, 4000, 0.9, s_room);
}
template<int low, int middle> void prize(Room& room) {
	marimba().play(room, {0, 1, low, 0.6}, s_near);
	run(room, kalimba(), {middle, low + 12}, 0.03, 0.04, 0.4, s_room);
}
void levelUp(Room& room) {
	run(room, harp(), {62, 67, 71, 74, 79, 83, 86}, 0, 0.055, 0.6, s_hall);
	chord(room, marimba(), {67, 71, 74, 79}, 0.42, 0.8);
	chord(room, celesta(), {83, 86, 91}, 0.42, 0.5);
}
void questWon(Room& room) {
	const std::vector<Tone> call{{0, 0.14, 74, 0.7},   {0.16, 0.14, 79, 0.75}, {0.32, 0.14, 83, 0.8},
	                             {0.48, 0.3, 86, 0.9}, {0.8, 0.14, 83, 0.8},   {0.96, 0.9, 91, 0.9}};
	ocarina().play(room, call, {0.1f, 0.8f, 0.35f});
	// The marimba reads the same list as the ocarina, so it follows when a note of the call is
	// moved. The guitar chords do not: their 0.48 and 0.96 repeat the times of the fourth and last
	// notes by hand.
	for (const Tone& tone : call) marimba().play(room, {tone.time, 1, tone.pitch - 12, 0.7}, s_hall);
	chord(room, guitar(), {55, 62, 67, 71, 74}, 0.48, 0.6);
	chord(room, guitar(), {55, 62, 67, 71, 79}, 0.96, 0.7);
	run(room, celesta(), {86, 91, 95, 98}, 1.0, 0.06, 0.35, s_hall);
}
void questLost(Room& room) {
	run(room, kalimba(), {75, 74, 70}, 0, 0.24, 0.6, s_hall);
	// In step with the run this note would come at 0.72. It waits until 0.78 and falls together
	// with the minor chord, so the descent drags at its end.
	kalimba().play(room, {0.78, 1, 67, 0.55}, s_hall);
	chord(room, guitar(), {48, 55, 60, 63}, 0.78, 0.45);
}
void evolve(Room& room) {
	for (const double pitch : {55, 62, 67, 71}) playStrings(room, {0, 1.5, pitch, 1}, s_hall);
	playRush(room, {0, 1.6, 10, 0.15}, 400, 6000, 0.7, s_hall);
	// Each gap is 7% shorter than the one before, so the scale hurries. Its thirteen notes start
	// at 0.1 and the last falls near 1.43, shortly before the drum at 1.55; one more note or a
	// longer first step would eat into that pause. Force follows time, from 0.37 to about 0.64.
	double time = 0.1, step = 0.16;
	for (const double pitch : {55, 59, 62, 64, 67, 71, 74, 76, 79, 83, 86, 88, 91}) {
		harp().play(room, {time, 1, pitch, 0.35 + time * 0.2}, s_hall);
		time += step;
		step *= 0.93;
	}
	playDrum(room, {1.55, 1, 40, 0.5}, s_hall);
	chord(room, marimba(), {55, 67, 71, 74, 79}, 1.55, 0.8);
	chord(room, celesta(), {83, 86, 91, 95}, 1.56, 0.6);
}

// What cats do.
void meowAsking(Room& room) { playMeow(room, {0, 0.62, 72, 1}, 5, s_room); }
void meowShort(Room& room) { playMeow(room, {0, 0.36, 76, 1}, 3, s_room); }
void meowLong(Room& room) { playMeow(room, {0, 0.85, 69, 1}, 6, s_room); }
template<int pitch> void woof(Room& room) {
	// Voice and breath are both seeded from the pitch, which is the same for both barks, so the
	// second repeats the first 0.2 seconds later.
	for (const double time : {0.0, 0.2}) {
		playMeow(room, {time, 0.14, pitch, 1}, 7, s_room);
		playRush(room, {time, 0.1, pitch, 0.5}, 900, 400, 1, s_near);
	}
}
template<int weight> void thud(Room& room) {
	playDrum(room, {0, 1, weight, 0.8}, s_near);
	playDrum(room, {0.4, 1, weight + 4, 0.3}, s_near);
	playRush(room, {0, 0.2, 12, 0.6}, 600, 200, 1, s_near);
}
void boing(Room& room) {
	playDrum(room, {0, 1, 50, 0.6}, s_near);
	run(room, kalimba(), {55, 62, 67, 74}, 0.02, 0.035, 0.6);
}
void toss(Room& room) {
	playRush(room, {0, 0.25, 12, 0.6}, 700, 2600, 1, s_near);
	run(room, celesta(), {88, 93, 91}, 0.02, 0.05, 0.3);
}
template<int paw> void footstep(Room& room) {
	playDrum(room, {0, 1, paw, 0.4}, s_near);
	playRush(room, {0, 0.06, paw, 0.8}, 900, 400, 1, s_near);
}

// What happens in games and battles.
void match(Room& room) {
	marimba().play(room, {0, 1, 79, 0.8}, s_room);
	kalimba().play(room, {0, 1, 91, 0.4}, s_room);
}
template<int to> void tileSwap(Room& room) {
	playRush(room, {0, 0.12, to, 0.6}, 700, 2000, 0.9, s_near);
	woodblock().play(room, {0.09, 1, to, 0.3}, s_near);
}
void tileSpecial(Room& room) { run(room, celesta(), {79, 83, 86, 91, 95}, 0.08, 0.04, 0.5, s_hall); }
void tileRocket(Room& room) {
	playDrum(room, {0, 1, 52, 0.5}, s_near);
	playRush(room, {0, 0.5, 15, 1}, 600, 5200, 0.5, s_room);
	run(room, marimba(), {72, 76, 79, 84, 88, 91}, 0.03, 0.055, 0.35);
}
void tileBomb(Room& room) {
	playRush(room, {0, 0.22, 16, 0.3}, 3000, 6000, 0.6, s_near);
	for (const double pitch : {36, 43}) playDrum(room, {0.22, 1, pitch, 0.9}, s_room);
	// The noise starts ahead of the drums at 0.22 because a rush swells from silence: it peaks
	// about 0.37 of the way through its length, here near 0.37 seconds.
	playRush(room, {0.2, 0.45, 17, 1}, 1100, 180, 1.2, s_room);
	playRush(room, {0.21, 0.2, 21, 1}, 1600, 500, 1.2, s_room);
	run(room, woodblock(), {72, 67, 76, 64}, 0.27, 0.05, 0.25, s_near);
}
void tileRainbow(Room& room) {
	run(room, harp(), {67, 71, 74, 76, 79, 83, 86, 88, 91, 95}, 0, 0.04, 0.5, s_hall);
	chord(room, celesta(), {86, 91, 95, 98}, 0.42, 0.6);
}
void cardDeal(Room& room) {
	// Six rushes 0.1 apart and 0.09 long leave a small gap after each card, and the last ends at
	// 0.59. Seeds 5 to 10 give each its own noise. The 5.0 makes the sum a double, since column is
	// no constant and braces would refuse an int.
	for (int column = 0; column < 6; ++column)
		playRush(room, {0.1 * column, 0.09, 5.0 + column, 0.8}, 1200, 3000, 0.8, s_near);
}
void cardPair(Room& room) {
	run(room, marimba(), {72, 79}, 0, 0.09, 0.7);
	run(room, celesta(), {84, 91}, 0, 0.09, 0.4, s_hall);
}
void craft(Room& room) {
	run(room, metal(), {84, 84.5, 91}, 0, 0.13, 0.45);
	run(room, woodblock(), {69, 69, 76}, 0, 0.13, 0.5);
}
// The length is divided by 1000.0 because whole numbers would give 0 and no noise at all. hit<50,
// 2600, 60> is a higher, brighter and shorter blow than the defaults give: 0.06 seconds, sweeping
// from 2600 down to 500.
template<int pitch, int brightness = 1800, int milliseconds = 90> void hit(Room& room) {
	playDrum(room, {0, 1, pitch, 0.8}, s_near);
	woodblock().play(room, {0.004, 1, pitch + 22, 0.35}, s_near);
	playRush(room, {0, milliseconds / 1000.0, pitch, 1}, brightness, 500, 1, s_near);
}
void poof(Room& room) {
	playRush(room, {0, 0.45, 12, 1}, 900, 250, 1.1, s_room);
	run(room, kalimba(), {79, 74, 71}, 0.03, 0.05, 0.3);
}
// The claws' air goes from one brightness to the other, and they land in the middle of it.
template<int pitch, int from = 5200, int to = 1400, int milliseconds = 110> void slash(Room& room) {
	const double length = milliseconds / 1000.0;
	playRush(room, {0, length, pitch, 1}, from, to, 0.7, s_near);
	playDrum(room, {length * 0.45, 1, pitch, 0.3}, s_near);
}
void ultimateReady(Room& room) { run(room, celesta(), {86, 91, 98}, 0, 0.07, 0.6, s_hall); }
void ultimateThrow(Room& room) {
	playMeow(room, {0, 0.22, 77, 0.6}, 5, s_room);
	playRush(room, {0.04, 0.5, 14, 1}, 400, 3600, 0.8, s_room);
}
void ultimateSpell(Room& room) {
	playRush(room, {0, 0.6, 15, 0.3}, 1500, 6000, 0.7, s_hall);
	run(room, harp(), {67, 71, 74, 79, 83, 86, 91}, 0, 0.04, 0.6, s_hall);
}
void blast(Room& room) {
	playDrum(room, {0, 1, 38, 0.9}, s_room);
	playDrum(room, {0.03, 1, 45, 0.6}, s_room);
	playRush(room, {0, 0.18, 22, 1}, 1800, 500, 1.2, s_room);
	playRush(room, {0, 0.5, 16, 0.9}, 1500, 150, 1.1, s_room);
}
void growl(Room& room) {
	// Two voices that rub against each other make a rough throat.
	for (const double pitch : {40.0, 41.6}) playMeow(room, {0, 0.45, pitch, 0.7}, 4, s_room);
	playRush(room, {0, 0.4, 17, 0.5}, 260, 520, 0.8, s_near);
}
void whip(Room& room) {
	playRush(room, {0, 0.14, 18, 0.5}, 700, 5000, 0.6, s_near);
	woodblock().play(room, {0.13, 1, 93, 1}, s_room);
}
// Heard some 260 times in a ballista's minute.
template<int pitch, int from = 1500, int to = 3800> void twang(Room& room) {
	guitar().play(room, {0, 0.1, pitch, 0.7}, s_near);
	playRush(room, {0, 0.1, pitch, 0.6}, from, to, 0.7, s_near);
}
void gulp(Room& room) {
	run(room, marimba(), {55, 58, 62}, 0, 0.11, 0.7, s_near);
	run(room, celesta(), {79, 86, 91}, 0.34, 0.05, 0.45);
}
// It falls for as long as the lance does.
void lance(Room& room) {
	run(room, metal(), {88, 95}, 0, 0.1, 0.4, s_hall);
	playRush(room, {0.6, 0.62, 20, 1}, 5000, 500, 0.5, s_room);
}
// High above the yard: a soft thump, and the stars crackle as they go out.
template<int pitch> void firework(Room& room) {
	playDrum(room, {0, 1, pitch, 0.8}, s_hall);
	playRush(room, {0, 0.5, pitch, 0.6}, 1100, 250, 1.1, s_hall);
	// The pitch as seed gives each firework its own scatter, the same on every run. As chance()
	// lies between -1 and 1, star 0 falls between 0.25 and 0.35 seconds and star 15 between 1 and
	// 1.1, while the force sinks from 0.8 to 0.2. Values in braces are worked out from left to
	// right, so the first draw sets the time and the second the pitch.
	Noise chance(pitch);
	for (int star = 0; star < 16; ++star)
		woodblock().play(room, {0.3 + 0.05 * (star + chance()), 1, 98 + 7 * chance(), 0.8 - 0.04 * star}, s_hall);
}
void tally(Room& room) {
	for (int i = 0; i < 14; ++i) woodblock().play(room, {0.1 * i, 1, 72.0 + i, 0.5}, s_near);
}

// A bare function pointer keeps the table constexpr but leaves no room for further arguments, so
// variants such as click<78> have to be instances of a template.
struct Effect {
	const char* name;
	void (*play)(Room&);
	double seconds, loudness;
};
constexpr double s_plain = -15, s_quiet = -21;
// Nothing ties a row's length to the times inside its function, so a function that gains a later
// note needs its row looked at as well: tally starts its last tap at 1.3 and has 1.6 seconds. The
// order of the rows is the order of the result.
constexpr Effect s_effects[] = {
    {"click", click<79>, 0.2, s_quiet},
    {"click-2", click<78>, 0.2, s_quiet},
    {"click-3", click<81>, 0.2, s_quiet},
    {"close", close, 0.35, s_quiet},
    {"accept", accept, 0.7, s_quiet + 2},
    {"decline", decline, 0.5, s_quiet + 2},
    {"panel-open", panelOpen, 0.6, s_quiet},
    {"panel-close", panelClose, 0.5, s_quiet},
    {"card-flip", cardFlip<5>, 0.3, s_quiet},
    {"card-flip-2", cardFlip<23>, 0.3, s_quiet},
    {"camera", camera, 0.35, s_quiet},
    {"coin", coin<95>, 0.6, s_quiet + 2},
    {"coin-2", coin<93>, 0.6, s_quiet + 2},
    {"coin-3", coin<96>, 0.6, s_quiet + 2},
    {"gem", gem, 1, s_quiet + 2},
    {"collect", collect, 0.6, s_quiet + 2},
    {"purchase", purchase, 1.2, s_plain},
    {"reward", reward, 1.8, s_plain},
    {"chest-land", chestLand<43>, 0.5, s_quiet + 2},
    {"chest-land-2", chestLand<41>, 0.5, s_quiet + 2},
    {"chest-open", chestOpen<72>, 0.5, s_quiet},
    {"chest-open-2", chestOpen<70>, 0.5, s_quiet},
    {"prize", prize<76, 83>, 0.5, s_quiet + 1},
    {"prize-2", prize<74, 79>, 0.5, s_quiet + 1},
    {"prize-3", prize<79, 86>, 0.5, s_quiet + 1},
    {"level-up", levelUp, 2, s_plain},
    {"quest-won", questWon, 2.8, s_plain},
    {"quest-lost", questLost, 2.2, s_plain - 2},
    {"evolve", evolve, 3.5, s_plain},
    {"meow-1", meowAsking, 0.9, s_plain - 2},
    {"meow-2", meowShort, 0.6, s_plain - 2},
    {"meow-3", meowLong, 1.1, s_plain - 2},
    {"woof-1", woof<53>, 0.6, s_plain - 2},
    {"woof-2", woof<57>, 0.6, s_plain - 2},
    {"thud", thud<43>, 0.7, s_quiet},
    {"thud-2", thud<46>, 0.7, s_quiet},
    {"boing", boing, 0.7, s_quiet + 2},
    {"toss", toss, 0.6, s_quiet},
    {"footstep", footstep<50>, 0.2, s_quiet - 6},
    {"footstep-2", footstep<52>, 0.2, s_quiet - 6},
    {"footstep-3", footstep<49>, 0.2, s_quiet - 6},
    {"match", match, 0.7, s_quiet + 2},
    {"tile-swap", tileSwap<74>, 0.25, s_quiet - 2},
    {"tile-swap-2", tileSwap<71>, 0.25, s_quiet - 2},
    {"tile-special", tileSpecial, 1, s_quiet + 2},
    {"tile-rocket", tileRocket, 0.9, s_plain - 2},
    {"tile-bomb", tileBomb, 1.1, s_plain},
    {"tile-rainbow", tileRainbow, 1.6, s_plain - 1},
    {"card-deal", cardDeal, 0.8, s_quiet},
    {"card-pair", cardPair, 0.9, s_quiet + 3},
    {"craft", craft, 0.8, s_quiet + 2},
    {"hit-1", hit<45>, 0.35, s_quiet + 2},
    {"hit-2", hit<48>, 0.35, s_quiet + 2},
    {"hit-3", hit<43>, 0.35, s_quiet + 2},
    {"hit-4", hit<50, 2600, 60>, 0.25, s_quiet + 2},
    {"hit-5", hit<41, 1300, 130>, 0.45, s_quiet + 2},
    {"hit-6", hit<46, 3200, 110>, 0.4, s_quiet + 2},
    {"hit-7", hit<52, 1500, 50>, 0.2, s_quiet + 2},
    {"poof", poof, 0.8, s_quiet + 2},
    {"slash-1", slash<55>, 0.3, s_quiet - 2},
    {"slash-2", slash<59>, 0.3, s_quiet - 2},
    {"slash-3", slash<52, 3800, 900, 170>, 0.4, s_quiet - 2},
    {"slash-4", slash<63, 6400, 2400, 80>, 0.2, s_quiet - 2},
    {"slash-5", slash<57, 1600, 5600, 150>, 0.35, s_quiet - 2},
    {"slash-6", slash<50, 2400, 1100, 100>, 0.25, s_quiet - 2},
    {"ultimate-ready", ultimateReady, 1, s_quiet + 2},
    {"ultimate-throw", ultimateThrow, 0.8, s_plain - 2},
    {"ultimate-spell", ultimateSpell, 1.3, s_plain - 2},
    {"blast", blast, 0.9, s_plain},
    {"growl", growl, 0.7, s_plain - 2},
    {"whip", whip, 0.5, s_plain - 2},
    {"twang-1", twang<45>, 0.25, s_quiet - 6},
    {"twang-2", twang<43, 1200, 3200>, 0.25, s_quiet - 6},
    {"twang-3", twang<47, 1900, 4300>, 0.25, s_quiet - 6},
    {"twang-4", twang<50, 1700, 3000>, 0.25, s_quiet - 6},
    {"twang-5", twang<40, 2300, 4900>, 0.25, s_quiet - 6},
    {"gulp", gulp, 1.1, s_plain - 2},
    {"lance", lance, 1.4, s_plain - 2},
    {"tally", tally, 1.6, s_quiet},
    {"firework", firework<41>, 1.5, s_quiet - 2},
    {"firework-2", firework<44>, 1.5, s_quiet - 2},
};
} // namespace

std::vector<Sound> effects() {
	std::vector<Sound> sounds;
	for (const Effect& effect : s_effects) {
		// The row is captured by copy, so each lambda carries its own function and numbers. The
		// loop itself plays nothing; the work is done when the lambda is called.
		const auto make = [effect] {
			// A new Room for each call keeps earlier notes out of it. All playing has to come
			// before finish(), whose result is what the lambda returns.
			Room room(effect.seconds, effect.seconds / 3);
			effect.play(room);
			return room.finish(effect.loudness);
		};
		sounds.push_back({effect.name, make, 0.3});
	}
	return sounds;
}
