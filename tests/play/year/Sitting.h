#pragma once

class Play;

// How somebody plays who has half an hour a day, at noon and in the evening, and who only has a look each evening.
struct Pace {
	int sittingsADay = 2;
	double minutes = 15;
};

// One sitting. The first one begins a new game, each later one goes on where the last one ended, in a folder that holds
// both the game and the diary.
void playSitting(Play& play, Pace pace);
