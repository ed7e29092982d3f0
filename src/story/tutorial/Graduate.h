#pragma once

class Player;

// Makes a new game that of a player who knows it, for tools and tests: the tutorial is over, every popup tutorial has
// been read, three heroes live in the hall, and the popups at the start of play have had their turn.
void graduate(Player& player);
