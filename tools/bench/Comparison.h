#pragma once

#include <functional>
#include <string>

// Times two ways of doing the same, turn by turn in one run, so that a busy machine slows both alike. Prints how many
// times as long ours takes.
void compare(const std::string& what, const std::function<void()>& ours, const std::string& other,
             const std::function<void()>& theirs);

// The usual time of one thing alone, in milliseconds.
double usualTime(const std::function<void()>& work, int times = 15);
