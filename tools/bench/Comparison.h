#pragma once

#include <functional>
#include <map>
#include <string>

// Times two ways of doing the same, turn by turn in one run, so that a busy machine slows both alike. Prints how many
// times as long ours takes.
void compare(const std::string& what, const std::function<void()>& ours, const std::string& other,
             const std::function<void()>& theirs);

// The usual time of one thing alone, in milliseconds.
double usualTime(const std::function<void()>& work, int times = 15);

// The usual processor time that it takes on this thread, in milliseconds. What other programs do meanwhile hardly
// changes it, and what the graphics driver draws on other threads doesn't count.
double usualWork(const std::function<void()>& work, int times = 15);

using Figures = std::map<std::string, double>;

// Has figures taken in a process of its own, where nothing was ever read, shown or built. Only before this process has
// opened the game.
Figures takenAlone(const std::function<Figures()>& work);

// Prints a ratio that has a limit.
void limit(const std::string& what, double ratio, const std::string& other, double most);
// Says again which limits were exceeded. False if there are any.
bool areLimitsKept();
