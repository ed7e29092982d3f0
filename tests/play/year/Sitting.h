#pragma once

class Play;

// One sitting of a player who plays for half an hour a day, at noon and in the evening. The first one begins a new
// game, each later one goes on where the last one ended, in a folder that holds both the game and the diary.
void playSitting(Play& play);
