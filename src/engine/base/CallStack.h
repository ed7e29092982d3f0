#pragma once

#include <string>

// Names for log lines, as far as the program knows them.
std::string functionAt(const void* address);
// The callers of the function that asks, the nearest first, one a line.
std::string callStack();
