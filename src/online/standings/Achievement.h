#pragma once

#include <map>
#include <string>
#include <vector>

// A garrison level or a number of different heroes that the server remembers the player to have reached.
struct Achievement {
	enum class Kind { Level, Heroes };

	static const std::vector<Achievement>& all();
	// What to report for that level or that many heroes: all the steps of each achievement that it reaches.
	static std::map<std::string, int> stepsFor(Kind kind, int reached);

	// "level_10"
	std::string id() const;

	Kind kind;
	int goal;
	int steps; // with which it is earned
};
