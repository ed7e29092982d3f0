#pragma once

#include <string>

// Names for log lines, as far as the program knows them.
std::string functionAt(const void* address);
// Who called the function that asks, and so on, one a line.
std::string callStack();
