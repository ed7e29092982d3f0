#pragma once

#include "engine/interface/Label.h"

#include <string>
#include <vector>

// A line ends within a word, since the word is longer than a line.
bool hasTornWord(const Label& label);

// What keeps a player from reading the texts that are on the screen, as they lie there now. One is cut off, runs out of
// what it stands on, touches another text or a picture, is too small, or has a sign that no font has. Texts that
// something covers whole, as a popup does those behind it, are nobody's to read.
std::vector<std::string> textFaults();

// Which texts the tutorial's signs, questions and explanations hide, though they should lie where the ground is free.
std::vector<std::string> hiddenBySigns();

// Which texts and buttons stand where a message would, if it came now.
std::vector<std::string> inTheWayOfMessages();

// What stands in a row, a column or a grid, and no longer on the panel that those are for.
std::vector<std::string> rowsOutOfPanels();
