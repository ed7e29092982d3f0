#pragma once

class Play;
struct Temper;

// One sitting. The first one begins a new game, each later one goes on where the last one ended, in a folder that holds
// both the game and the diary.
void playSitting(Play& play, const Temper& temper);
